/*
 * Keeps a branch's row of `hubrise_connections` in the query cache and offers the operations that
 * change it. No operation writes to the cache itself: it calls a server function and, when that
 * has worked, invalidates the branch's key so that the row is read again. The finished sign-in and
 * the row listener end in the same invalidation, so they all have to build the key with the same
 * function. Failures are told to the user here; a caller that awaits a mutation still gets the
 * rejection.
 */
import { useMutation, useQuery, useQueryClient } from '@tanstack/react-query'
import { useEffect } from 'react'
import { backendClient } from '@/core/client/backendClient'
import { fetchData } from '@/core/queries'
import { translate } from '@/core/texts'
import { notify } from '@/core/ui'
import { describeFunctionError } from '../orders/describeFunctionError'
import type { DeliverySettings } from '../serverFunctions'
import { openSignIn, useSignedInWindow } from './signInWindow'

const readConnection = (branchId: string) =>
  fetchData(
    backendClient
      .from('hubrise_connections')
      .select([
        'id',
        'connection_status',
        'hubrise_location_name',
        'hubrise_location_id',
        'active_platforms',
        'ordering_activated',
        'busy_mode',
        'busy_until',
        'busy_extra_minutes',
        'default_prep_time_minutes',
        'opening_hours',
        'auto_accept_orders',
        'auto_accept_delay_seconds',
        'send_to_kitchen_on_accept',
        'last_error',
        'last_webhook_received_at',
        'last_failed_at',
        'last_failed_reason',
      ])
      .eq('branch_id', branchId)
      .maybeSingle(),
  )
/**
 * Follows the column list above: a column that is not selected there is missing here, too.
 */
export type HubriseConnection = NonNullable<Awaited<ReturnType<typeof readConnection>>>

const keyOf = (branchId: string) => ['hubrise-connection', branchId]

/**
 * Each name is also the last part of a text key under `deliveryConnection.done`, so a new
 * operation needs its text as well.
 */
type Done = 'disconnect' | 'pause' | 'resume' | 'setBusy' | 'clearBusy' | 'settings'

/** What is said when it has worked, and why when it has not. */
function useOperation<Variables = void>(branchId: string, done: Done, send: (given: Variables) => PromiseLike<Sent>) {
  const queryClient = useQueryClient()
  return useMutation({
    mutationFn: async (given: Variables) => {
      // The call hands its error back in the result instead of rejecting. Unless it is thrown
      // here, useMutation would take a failed call for a success and run onSuccess.
      const { error } = await send(given)
      if (error) throw error
    },
    onSuccess: () => {
      notify.success(translate(`deliveryConnection.done.${done}`))
      // The promise is returned so that the mutation stays pending until the row has been read
      // again. A button bound to isPending is thus busy until the new state is there, not just
      // until the server has answered.
      return queryClient.invalidateQueries({ queryKey: keyOf(branchId) })
    },
    onError: async (failure) => {
      // Only disconnecting has a failure text of its own; the other five operations share one, and
      // the described reason tells the rest.
      const failed = translate(`deliveryConnection.failed.${done === 'disconnect' ? 'disconnect' : 'other'}`)
      notify.error(`${failed}: ${await describeFunctionError(failure)}`)
    },
  })
}
type Sent = { error: Error | null }

/** A branch's link to the delivery platforms, and all that is done with it. */
export function useHubriseConnection({ organizationId, branchId }: { organizationId: string; branchId: string }) {
  const queryClient = useQueryClient()
  // The organisation only decides whether the query may run. It is neither in the key nor in the
  // filter: the branch alone picks the row.
  const {
    data: connection,
    isLoading,
    isError,
    refetch,
  } = useQuery({
    queryKey: keyOf(branchId),
    queryFn: () => readConnection(branchId),
    enabled: Boolean(organizationId && branchId),
  })

  // The connect mutation has no success message of its own, because opening the window does not
  // yet mean a connection. The row is read again and the good news told once the window reports
  // the sign-in.
  useSignedInWindow(() => {
    void queryClient.invalidateQueries({ queryKey: keyOf(branchId) })
    notify.success(translate('deliveryConnection.done.connect'), { id: 'hubrise-connected' })
  })

  const manage = { branch_id: branchId }
  const connectMutation = useMutation({
    mutationFn: () => openSignIn(branchId),
    onError: async (failure) =>
      notify.error(`${translate('deliveryConnection.failed.connect')}: ${await describeFunctionError(failure)}`),
  })
  // A pause may come without a duration: spreading undefined adds nothing, so the body then has no
  // `duration_minutes`, while `{ durationMinutes: 30 }` sends 30. A failed refetch that still has
  // an earlier row does not count as unknown, so what was last read stays usable.
  return {
    connection: connection ?? null,
    isConnected: connection?.connection_status === 'connected',
    isLoading,
    /** it could not be read whether there is one */
    isUnknown: isError && connection === undefined,
    refetch,
    connectMutation,
    disconnectMutation: useOperation(branchId, 'disconnect', () =>
      backendClient.invoke('hubrise-oauth', { body: { action: 'disconnect', ...manage } }),
    ),
    pauseMutation: useOperation(branchId, 'pause', (pause: { durationMinutes: number } | void) =>
      backendClient.invoke('hubrise-manage', {
        body: { action: 'pause_ordering', ...manage, ...(pause && { duration_minutes: pause.durationMinutes }) },
      }),
    ),
    resumeMutation: useOperation(branchId, 'resume', () =>
      backendClient.invoke('hubrise-manage', { body: { action: 'resume_ordering', ...manage } }),
    ),
    setBusyMutation: useOperation(branchId, 'setBusy', (busy: { extraMinutes: number; durationMinutes: number }) =>
      backendClient.invoke('hubrise-manage', {
        body: {
          action: 'set_busy',
          ...manage,
          extra_minutes: busy.extraMinutes,
          duration_minutes: busy.durationMinutes,
        },
      }),
    ),
    clearBusyMutation: useOperation(branchId, 'clearBusy', () =>
      backendClient.invoke('hubrise-manage', { body: { action: 'clear_busy', ...manage } }),
    ),
    updateSettingsMutation: useOperation(branchId, 'settings', (changes: Partial<DeliverySettings>) =>
      backendClient.invoke('hubrise-manage', { body: { action: 'update_settings', ...manage, ...changes } }),
    ),
  }
}

/** Others pause the branch, too, and the clock ends what they did. */
export function useConnectionChanges(branchId: string): void {
  const queryClient = useQueryClient()
  useEffect(() => {
    // An empty id stands for no branch chosen yet, and there is nothing to listen to.
    if (!branchId) return
    const channel = backendClient.channel(`delivery-connection-${branchId}`)
    channel
      .onRows({ table: 'hubrise_connections', filter: { branch_id: branchId } }, () => {
        void queryClient.invalidateQueries({ queryKey: keyOf(branchId) })
        // Only the branch is known here, not the connection's id or the limit. The bare prefix
        // matches the status log under whatever id and limit it was read.
        void queryClient.invalidateQueries({ queryKey: ['hubrise-status-log'] })
      })
      .subscribe()
    // Runs on unmount and before the effect runs for another branch, so no channel of the former
    // branch is left open.
    return () => channel.close()
  }, [branchId, queryClient])
}
