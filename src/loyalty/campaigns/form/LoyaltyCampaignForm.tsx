/*
 * Edits a stored campaign or writes a new one, beside a live preview on a phone. A stored one is
 * loaded first and turned into form entries, a new one starts from the schema's defaults under an
 * id drawn here, and both then meet in Written. There the button pressed notes whether a draft or
 * a sending is wanted, the submit handler asks before anything leaves at once, and
 * useSavingCampaign writes the row. That note must be set before the form submits, which a
 * button's click does.
 */
import { Send } from 'lucide-react'
import { useRef, useState } from 'react'
import { useWatch } from 'react-hook-form'
import { newestRow } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { ActionBar, Button, ButtonLink, confirm, Form, Loaded, SubmitButton, useForm } from '@/core/ui'
import { BesidePhone } from '../../shared/BesidePhone'
import { FormPage } from '../../shared/FormPage'
import { CAMPAIGNS } from '../../shared/paths'
import type { LoyaltyProgram } from '../../shared/useLoyaltyProgram'
import { canPush, NoPushService } from '../NoPushService'
import type { Campaign } from '../useLoyaltyCampaigns'
import { CampaignFields } from './CampaignFields'
import { type CampaignEntries, type CampaignForm, campaignSchema, columnsOf, entriesOf } from './campaignForm'
import { LockScreen } from './LockScreen'
import { type Kept, useAudiences, useCampaign, useSavingCampaign } from './useCampaign'

/**
 * An id from the page means a stored campaign, none a new one. The key remounts the form when the
 * id changes, so entries typed for one campaign can't end up in another.
 */
export default function LoyaltyCampaignForm() {
  const { t } = useLanguage()
  return (
    <FormPage
      titles={[t('loyalty.campaigns.newTitle'), t('loyalty.campaigns.edit')]}
      back={{ to: CAMPAIGNS, label: t('loyalty.campaigns.back') }}
    >
      {(program, id) =>
        id ? <StoredCampaign key={id} id={id} program={program} /> : <NewCampaign program={program} />
      }
    </FormPage>
  )
}

/**
 * Holds the form back until the row is there, so KnownCampaign can count on a campaign.
 */
function StoredCampaign({ id, program }: { id: string; program: LoyaltyProgram }) {
  return <Loaded from={useCampaign(id)}>{(campaign) => <KnownCampaign campaign={campaign} program={program} />}</Loaded>
}

function KnownCampaign({ campaign, program }: { campaign: Campaign; program: LoyaltyProgram }) {
  // The loaded row and a newer read of it both pass through entriesOf, so the two have the same
  // shape and can be set against each other field by field.
  const form: CampaignForm = useForm(campaignSchema, {
    values: entriesOf(campaign),
    newest: async () => entriesOf(await newestRow('loyalty_campaigns', campaign.id)),
  })
  return <Written form={form} program={program} id={campaign.id} isStored />
}

function NewCampaign({ program }: { program: LoyaltyProgram }) {
  // Drawn once per mount and not per save, so a second try after a failed one names the same row
  // instead of adding another campaign.
  const [id] = useState(() => crypto.randomUUID())
  return <Written form={useForm(campaignSchema)} program={program} id={id} isStored={false} />
}

/**
 * What both ways in must supply; isStored decides between updating the row and inserting it under
 * the id.
 */
interface Written {
  form: CampaignForm
  program: LoyaltyProgram
  id: string
  isStored: boolean
}

function Written({ form, program, id, isStored }: Written) {
  const { t, count } = useLanguage()
  const save = useSavingCampaign(program.id, id, isStored)
  // Undefined until the counts arrive. The fields and the question below both manage without them,
  // so the form needn't wait.
  const audiences = useAudiences(program.id).data
  // Chooses only the wording of the button. Whether the message leaves at once is worked out in
  // send, from the day and hour together.
  const isPlanned = Boolean(useWatch({ control: form.control, name: 'day' }))
  // A ref and not state, since the click writes it and the submit that follows within the same
  // press has to read it already. It starts as a draft, so a submit with no button behind it would
  // send nothing.
  const wanted = useRef<Kept>('draft')

  // Runs with entries that have passed the schema. A draft or a future hour goes straight to
  // saving, and only a message that leaves now is asked about.
  const send = async (entries: CampaignEntries) => {
    // No day gives null, which counts as now. With today at 09:00 chosen, pressing at 09:05 leaves
    // now and asks, while pressing at 08:55 only plans.
    const { scheduled_at } = columnsOf(entries)
    // an hour that has passed sends it as well
    const leavesNow = wanted.current === 'scheduled' && (!scheduled_at || Date.parse(scheduled_at) <= Date.now())
    // The || keeps the question from opening when nothing leaves yet. Its button names the number
    // of customers if the counts have loaded, and otherwise just says to send.
    const isSure =
      !leavesNow ||
      (await confirm({
        title: t('loyalty.campaigns.askSend'),
        text: t('loyalty.campaigns.cannotTakeBack'),
        action: audiences
          ? `${t('loyalty.campaigns.sendTo')} ${count(audiences[entries.target], 'loyalty.campaigns.toCustomers')}`
          : t('loyalty.campaigns.sendNow'),
        danger: false,
      }))
    // A refusal hands false back to the form, and no row is written.
    return isSure ? save(entries, wanted.current) : false
  }
  return (
    <BesidePhone title={t('loyalty.campaigns.preview')} locked phone={<LockScreen form={form} program={program} />}>
      <NoPushService />
      <Form
        form={form}
        onSubmit={send}
        foot={
          <ActionBar
            apart={
              <Button variant="plain" type="submit" onClick={() => void (wanted.current = 'draft')}>
                {t('loyalty.campaigns.saveDraft')}
              </Button>
            }
          >
            <ButtonLink to={CAMPAIGNS}>{t('common.cancel')}</ButtonLink>
            {canPush() && (
              <SubmitButton icon={Send} onClick={() => void (wanted.current = 'scheduled')}>
                {t(isPlanned ? 'loyalty.campaigns.plan' : 'loyalty.campaigns.sendNow')}
              </SubmitButton>
            )}
          </ActionBar>
        }
      >
        <CampaignFields form={form} audiences={audiences} />
        {/* the first of a form's buttons answers the Enter key, and that is to save and send nothing */}
        <input type="submit" disabled hidden />
      </Form>
    </BesidePhone>
  )
}
