/*
 * Shows whether a branch is taking platform orders, with the buttons that change it. The early
 * returns make up the order of the states: nothing while the connection is unread or unknown, the
 * control for direct links when no connection is connected, then paused, and last busy or open. A
 * press only starts a mutation; the badge changes when the connection's row has been read again.
 */
import { useOrganization, usePosContext } from '@/core/organisation'
import { useLanguage } from '@/core/texts'
import { Badge, Button } from '@/core/ui'
import { useLinksPause } from '../connection/direct/useLinks'
import { useConnectionChanges, useHubriseConnection } from '../connection/useHubriseConnection'

/**
 * The button's label is a fixed "+15min" in the texts, so a change of extraMinutes has to be made
 * there, too.
 */
const slower = { extraMinutes: 15, durationMinutes: 30 }
/**
 * Serves both ways of pausing: the connection's mutation takes the whole object, the direct links
 * only the number of minutes.
 */
const pause = { durationMinutes: 30 }

/** The same where no aggregator stands between the branch and its platforms: they know no slower service. */
function LinksPause({ branchId }: { branchId: string }) {
  const { t } = useLanguage()
  const { isLinked, isPaused, change } = useLinksPause(branchId)
  // A branch with neither a connection nor a direct link gets no control at all.
  if (!isLinked) return null
  return (
    <div className="k-intake">
      <Badge {...(isPaused && { tone: 'wrong', icon: null })}>
        {t(`deliveryHours.status.${isPaused ? 'paused' : 'open'}`)}
      </Badge>
      <Button onClick={() => change.mutate(isPaused ? null : pause.durationMinutes)} busy={change.isPending}>
        {t(`deliveryHours.status.${isPaused ? 'resume' : 'pause'}`)}
      </Button>
    </div>
  )
}

/** Stops or slows the platforms' orders from any part of the delivery page. */
export function DeliveryStatusControl() {
  const { t } = useLanguage()
  const { selectedBranch: branchId } = usePosContext()
  const organizationId = useOrganization().currentOrganization?.id ?? ''
  const { connection, isConnected, isLoading, isUnknown, ...link } = useHubriseConnection({ organizationId, branchId })
  // Brings in changes made on other devices or by the server; without it the badge would wait for
  // the next ordinary refetch.
  useConnectionChanges(branchId)
  if (isLoading || isUnknown) return null
  if (!connection || !isConnected) return <LinksPause branchId={branchId} />

  // Asked before busy mode, so a branch that is both stopped and slowed shows as paused and offers
  // only to resume.
  if (!connection.ordering_activated)
    return (
      <div className="k-intake">
        <Badge tone="wrong" icon={null}>
          {t('deliveryHours.status.paused')}
        </Badge>
        <Button onClick={() => link.resumeMutation.mutate()} busy={link.resumeMutation.isPending}>
          {t('deliveryHours.status.resume')}
        </Button>
      </div>
    )
  return (
    <div className="k-intake">
      {connection.busy_mode ? (
        <>
          <Badge tone="wait" icon={null}>
            {t('deliveryHours.status.busy', { minutes: connection.busy_extra_minutes ?? 0 })}
          </Badge>
          <Button onClick={() => link.clearBusyMutation.mutate()} busy={link.clearBusyMutation.isPending}>
            {t('deliveryHours.status.clearBusy')}
          </Button>
        </>
      ) : (
        <>
          <Badge>{t('deliveryHours.status.open')}</Badge>
          <Button onClick={() => link.setBusyMutation.mutate(slower)} busy={link.setBusyMutation.isPending}>
            {t('deliveryHours.status.setBusy')}
          </Button>
        </>
      )}
      <Button onClick={() => link.pauseMutation.mutate(pause)} busy={link.pauseMutation.isPending}>
        {t('deliveryHours.status.pause')}
      </Button>
    </div>
  )
}
