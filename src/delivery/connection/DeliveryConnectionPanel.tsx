/*
 * Shows the state of the selected branch's link to the aggregator and gathers the controls that
 * belong to it. The link is read once in the panel and handed down, so the parts below work with
 * the same connection and the same mutations. A connected branch gets its failures, the steps
 * still to do, the intake status, the history and the settings; any other gets an explanation.
 * Connecting and disconnecting are offered to super administrators, and everybody else is pointed
 * to support.
 */
import { Circle, CircleCheck, CircleX, ExternalLink } from 'lucide-react'
import { inPoland } from '@/core/dates'
import { useOrganization, usePosContext } from '@/core/organisation'
import { SupportLink } from '@/core/routes/SupportLink'
import { useLanguage } from '@/core/texts'
import {
  Alert,
  AlertDescription,
  AlertTitle,
  Badge,
  Button,
  confirm,
  Dot,
  ErrorState,
  Section,
  Spinner,
} from '@/core/ui'
import { DELIVERY_PLATFORM_INFO, DELIVERY_PLATFORM_ORDER } from '../orders/platforms'
import { ConnectionSettings } from './ConnectionSettings'
import { RestaurantStatus } from './RestaurantStatus'
import { StatusRegister } from './StatusRegister'
import { useHubriseOnboarding } from './useConnectionHistory'
import { type HubriseConnection, useHubriseConnection } from './useHubriseConnection'

/** Where platforms are attached to a location of the aggregator. */
const AGGREGATOR_PANEL_URL = 'https://manager.hubrise.com'

/** What is left to do before the first order comes. */
function Onboarding({ connection }: { connection: HubriseConnection }) {
  const { t } = useLanguage()
  // The two menu steps are judged by the history of this connection, the third by the connection
  // record itself.
  const { menuImported, menuSynced } = useHubriseOnboarding(connection.id)
  const menu = <b>{t('deliveryConnection.steps.menuTab')}</b>
  // Each step is ticked on its own evidence and does not wait for the ones before it, so the third
  // can be done while the first is still open. The numbers advise an order and do not enforce one.
  // Attaching a platform counts as done once the connection carries the time of a received
  // webhook.
  const steps = [
    {
      name: t('deliveryConnection.steps.import'),
      isDone: menuImported,
      hint: (
        <>
          {t('deliveryConnection.steps.tab')} {menu} {t('deliveryConnection.steps.importHint')}
        </>
      ),
    },
    {
      name: t('deliveryConnection.steps.sync'),
      isDone: menuSynced,
      hint: (
        <>
          {t('deliveryConnection.steps.tab')} {menu} {t('deliveryConnection.steps.syncHint')}
        </>
      ),
    },
    {
      name: t('deliveryConnection.steps.attach'),
      isDone: Boolean(connection.last_webhook_received_at),
      hint: (
        <>
          {t('deliveryConnection.steps.panel')}{' '}
          <a href={AGGREGATOR_PANEL_URL} target="_blank" rel="noopener noreferrer">
            HubRise <ExternalLink className="inline size-3.5" aria-hidden />
          </a>{' '}
          {t('deliveryConnection.steps.attachHint')}
        </>
      ),
    },
  ]
  // The section disappears only when all the steps are done. Until then finished ones stay in the
  // list, struck through and without their hint, so the numbering does not shift.
  if (steps.every(({ isDone }) => isDone)) return null
  return (
    <Section title={t('deliveryConnection.steps.title')}>
      <ol className="text-sm">
        {steps.map(({ name, isDone, hint }, index) => (
          <li key={name} className="flex gap-3 border-t border-line py-3">
            {isDone ? (
              <CircleCheck className="size-5 text-herb" aria-label={t('deliveryConnection.steps.done')} />
            ) : (
              <Circle className="size-5 text-soft" aria-hidden />
            )}
            <div>
              <span className={isDone ? 'text-soft line-through' : 'font-semibold'}>
                {index + 1}. {name}
              </span>
              {!isDone && <p className="text-soft">{hint}</p>}
            </div>
          </li>
        ))}
      </ol>
    </Section>
  )
}

/**
 * Tells of trouble on a link that still counts as connected. A failure with a time gets a title
 * and advice: a super administrator is told to connect again, others are sent to the contact form.
 * An error without a time shows just its text, since nothing says that the link has been failing
 * since some moment.
 */
function Failure({ connection, isSuperAdmin }: { connection: HubriseConnection; isSuperAdmin: boolean }) {
  const { t } = useLanguage()
  const { last_failed_at, last_failed_reason, last_error } = connection
  // Either field is enough to show the box; the reason of the failure goes before the last error
  // when both are there.
  if (!last_failed_at && !last_error) return null
  return (
    <Alert variant="destructive" className="mb-4">
      {last_failed_at && (
        <AlertTitle>
          {t('deliveryConnection.failingSince')} {new Date(last_failed_at).toLocaleString('pl-PL', inPoland)}
        </AlertTitle>
      )}
      <AlertDescription>
        <p>{last_failed_reason || last_error}</p>
        {last_failed_at && (
          <p>
            {isSuperAdmin ? (
              t('deliveryConnection.connectAgain')
            ) : (
              <>
                {t('deliveryConnection.askForHelp')} <SupportLink>{t('common.contactForm')}</SupportLink>
              </>
            )}
          </p>
        )}
      </AlertDescription>
    </Alert>
  )
}

/** One link of the branch serves all platforms: whether it stands, how it takes orders, and what is set for it. */
export function DeliveryConnectionPanel() {
  const { t } = useLanguage()
  const { currentOrganization, isSuperAdmin } = useOrganization()
  const { branches, selectedBranch: branchId } = usePosContext()
  // The whole link object is kept beside its unpacked parts because the status and the settings
  // below take it as a prop and pick their own mutations from it.
  const link = useHubriseConnection({ organizationId: currentOrganization?.id ?? '', branchId })
  const { connection, isConnected, isLoading, connectMutation, disconnectMutation } = link
  // The name is empty when the branch is not in the list. The connect button then leaves out the
  // quotation marks as well, instead of showing an empty pair.
  const branch = branches.find(({ id }) => id === branchId)?.name ?? ''
  // Loading and failed reading are dealt with before anything is drawn. Otherwise a branch whose
  // state is not known yet would appear as disconnected, with a button to connect it a second
  // time. The hooks stand above these returns because React needs them called in the same order at
  // every render.
  if (isLoading) return <Spinner />
  if (link.isUnknown) return <ErrorState onRetry={() => link.refetch()} />

  // The mutation starts only after a yes in the dialog, which names the branch and warns that
  // orders will stop.
  const disconnect = async () => {
    const isSure = await confirm({
      title: t('deliveryConnection.sureToDisconnect', { branch }),
      text: t('deliveryConnection.ordersWillStop'),
      action: t('deliveryConnection.disconnect'),
    })
    if (isSure) disconnectMutation.mutate()
  }
  // The connected view needs both a connection record and isConnected, so a record that is left
  // over without a standing link leads to the explanation. ConnectionSettings is keyed by the
  // connection's id: when another connection takes its place, it starts afresh, and a delay typed
  // for the former one does not show up in its sentence.
  return (
    <>
      <header className="pb-4">
        <div className="flex flex-wrap items-center justify-between gap-2">
          <h2>{t('deliveryConnection.title')}</h2>
          {isConnected ? (
            <Badge icon={CircleCheck}>{t('deliveryConnection.connected')}</Badge>
          ) : (
            <Badge icon={CircleX}>{t('deliveryConnection.disconnected')}</Badge>
          )}
        </div>
        <p className="text-sm text-soft">{t('deliveryConnection.description')}</p>
        <ul className="flex flex-wrap gap-x-4 gap-y-1 pt-3 text-sm">
          {DELIVERY_PLATFORM_ORDER.map((platform) => (
            <li key={platform} className="flex items-center gap-1.5">
              <Dot colour={DELIVERY_PLATFORM_INFO[platform].colour} />
              {DELIVERY_PLATFORM_INFO[platform].name}
            </li>
          ))}
        </ul>
      </header>
      {connection && isConnected ? (
        <>
          <Failure connection={connection} isSuperAdmin={isSuperAdmin} />
          <div className="flex flex-wrap items-center justify-between gap-2 border-t border-line py-3 text-sm">
            <div>
              <b>{connection.hubrise_location_name || t('deliveryConnection.location')}</b>
              <p className="text-soft">
                {t('deliveryConnection.branch')}: {branch}
                {connection.hubrise_location_id && ` · ID: ${connection.hubrise_location_id}`}
              </p>
            </div>
            {isSuperAdmin && (
              <Button onClick={disconnect} busy={disconnectMutation.isPending}>
                {t('deliveryConnection.disconnect')}
              </Button>
            )}
          </div>
          <Onboarding connection={connection} />
          <RestaurantStatus link={link} connection={connection} />
          <StatusRegister connectionId={connection.id} />
          <ConnectionSettings key={connection.id} link={link} connection={connection} />
        </>
      ) : (
        <>
          <p className="max-w-prose pb-4">
            {t('deliveryConnection.explanation')} <SupportLink>{t('common.contactForm')}</SupportLink>
          </p>
          {isSuperAdmin && (
            <Button variant="primary" large onClick={() => connectMutation.mutate()} busy={connectMutation.isPending}>
              {t('deliveryConnection.connect', { branch: branch && `„${branch}”` })}
            </Button>
          )}
        </>
      )}
    </>
  )
}
