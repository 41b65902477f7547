/*
 * Shows the campaigns of one loyalty program in a table, with the actions that each campaign's
 * state allows. The page frame supplies the program id, the query its rows, and `useColumns` turns
 * a row into cells and buttons. Which actions appear rests on `status`, `started_at` and
 * `resumes_at` together, because a campaign keeps the status `scheduled` while it is being sent.
 */
import { Ban, Megaphone, Plus, Send, Trash2 } from 'lucide-react'
import { useNavigate } from 'react-router'
import { formatClock, shortDay, toPolishDay } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import {
  Badge,
  ButtonLink,
  type Column,
  confirm,
  EmptyState,
  formatWhole,
  IconButton,
  RecordHead,
  Table,
} from '@/core/ui'
import { LoyaltyPage } from '../shared/LoyaltyPage'
import { CAMPAIGNS } from '../shared/paths'
import { NoPushService } from './NoPushService'
import {
  type Campaign,
  isLate,
  useCancelCampaign,
  useDeleteCampaign,
  useLoyaltyCampaigns,
  useSendCampaignNow,
} from './useLoyaltyCampaigns'

export default function LoyaltyCampaigns() {
  return <LoyaltyPage part="campaigns">{({ id }) => <Campaigns programId={id} />}</LoyaltyPage>
}

/**
 * Decides which rows can be opened. Once sending has started the row is closed, even though its
 * status still says `scheduled`.
 */
const isOpen = ({ status, started_at }: Campaign) => status !== 'sent' && !started_at
/** The push service has taken nothing of it yet. */
const isCancellable = (campaign: Campaign) =>
  isOpen(campaign) || (campaign.status === 'scheduled' && campaign.resumes_at !== null)

function Campaigns({ programId }: { programId: string }) {
  const { t } = useLanguage()
  const navigate = useNavigate()
  const found = useLoyaltyCampaigns(programId)
  const columns = useColumns()
  // Used in the heading and in the empty state, but not in both at once: the heading drops it when
  // the list is known to be empty. While the list loads, its length is undefined and the heading
  // shows it.
  const add = (
    <ButtonLink variant="primary" icon={Plus} to={`${CAMPAIGNS}/new`}>
      {t('loyalty.campaigns.new')}
    </ButtonLink>
  )
  return (
    <>
      <RecordHead title={t('loyalty.campaigns.title')} tools={found.data?.length !== 0 && add} />
      <NoPushService />
      <Table
        aria-label={t('loyalty.campaigns.title')}
        rows={found.data}
        from={found}
        columns={columns}
        pageSize={50}
        canOpen={isOpen}
        onOpen={({ id }) => void navigate(`${CAMPAIGNS}/${id}`)}
        empty={
          <EmptyState icon={Megaphone} title={t('loyalty.campaigns.none')} action={add}>
            {t('loyalty.campaigns.sendFirst')}
          </EmptyState>
        }
      />
    </>
  )
}

/**
 * The instant becomes a Polish calendar day before it is shortened, so a time near midnight shows
 * the day it has in Poland.
 */
const day = (instant: string) => shortDay(toPolishDay(instant))

/**
 * A hook because the cells need the translations and the three mutations, so it must be called on
 * each render of the table's owner.
 */
function useColumns(): Column<Campaign>[] {
  const { t } = useLanguage()
  const cancel = useCancelCampaign()
  const sendNow = useSendCampaignNow()
  const remove = useDeleteCampaign()
  // Deletion alone waits for a confirmation, with the campaign's title as the text. Sending now
  // and cancelling act on the click.
  const ask = async ({ id, title }: Campaign) => {
    const isSure = await confirm({
      title: t('loyalty.campaigns.askDelete'),
      text: title,
      action: t('loyalty.campaigns.delete'),
    })
    if (isSure) remove.mutate(id)
  }
  return [
    {
      key: 'title',
      head: t('loyalty.campaigns.messageTitle'),
      phone: 'title',
      className: 'k-grows',
      cell: ({ title }) => <b>{title}</b>,
      second: ({ body }) => body,
    },
    {
      key: 'target',
      head: t('loyalty.campaigns.target'),
      phone: 'meta',
      cell: ({ target }) => t(`loyalty.campaigns.targets.${target}`),
    },
    {
      key: 'recipients',
      head: t('loyalty.campaigns.recipients'),
      number: true,
      phone: 'sum',
      // A count of null leaves the cell blank, as React renders false as nothing; a count of 0 is
      // still shown.
      cell: ({ recipients_count }) => recipients_count !== null && formatWhole(recipients_count),
    },
    {
      key: 'state',
      head: t('loyalty.campaigns.state'),
      phone: 'state',
      cell: (campaign) => {
        // Lateness is tested first, since the texts below depend only on status and start and
        // would not show it.
        if (isLate(campaign)) return <Badge tone="wait">{t('loyalty.campaigns.states.late')}</Badge>
        const { status, started_at } = campaign
        // `leaving` is no stored status: it stands for a scheduled campaign that has a
        // `started_at`.
        const text = t(`loyalty.campaigns.states.${status === 'scheduled' && started_at ? 'leaving' : status}`)
        return status === 'scheduled' ? <Badge>{text}</Badge> : <span className="k-soft">{text}</span>
      },
    },
    {
      key: 'date',
      head: t('loyalty.campaigns.date'),
      phone: 'meta',
      // Takes the most telling date there is: when it was sent, else when it is planned, else when
      // it was created.
      cell: ({ sent_at, scheduled_at, created_at }) => day(sent_at ?? scheduled_at ?? created_at),
      // The planned hour appears only while it still means something: not after sending, nor for a
      // cancelled campaign.
      second: ({ status, sent_at, scheduled_at }) =>
        status !== 'cancelled' &&
        !sent_at &&
        scheduled_at &&
        t('loyalty.campaigns.planned', { time: formatClock(scheduled_at) }),
    },
    {
      key: 'tools',
      head: t('loyalty.campaigns.cancel'),
      tools: true,
      phone: 'tools',
      // A row that is neither cancellable nor late gets no buttons. A scheduled one gets sending,
      // cancelling or both, each by its own test, so a late campaign that has not started shows
      // the two. The rest, such as a draft, can be deleted.
      cell: (campaign) =>
        (isCancellable(campaign) || isLate(campaign)) &&
        (campaign.status === 'scheduled' ? (
          <span className="flex justify-end">
            {isLate(campaign) && (
              <IconButton
                variant="plain"
                icon={Send}
                label={`${t('loyalty.campaigns.sendNow')}: ${campaign.title}`}
                onClick={() => sendNow.mutate(campaign.id)}
              />
            )}
            {isCancellable(campaign) && (
              <IconButton
                variant="plain"
                icon={Ban}
                label={`${t('loyalty.campaigns.cancel')}: ${campaign.title}`}
                onClick={() => cancel.mutate(campaign.id)}
              />
            )}
          </span>
        ) : (
          <IconButton
            variant="plain"
            icon={Trash2}
            label={`${t('loyalty.campaigns.delete')}: ${campaign.title}`}
            onClick={() => ask(campaign)}
          />
        )),
    },
  ]
}
