/*
 * Reads the waiting messages of the current organisation and sends decisions about them to the
 * server. The list is asked for again every 30 seconds, and a decision marks it as out of date
 * together with the statistics and the history.
 */
import { useMutation, useQuery, useQueryClient } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'
import { fetchAllPages, fetchData } from '@/core/queries'

/**
 * The id settles the order among messages of the same moment; without it, a row could turn up on
 * two pages or on none.
 */
const readPending = (organizationId: string) =>
  fetchAllPages((from, to) =>
    backendClient
      .from('wa_pending_messages')
      .select([
        'id',
        'notification_id',
        'created_at',
        'employee_name',
        'phone',
        'shift_type',
        'branch_name',
        'content',
        'error',
        { wa_notifications: ['name'] },
      ])
      .eq('organization_id', organizationId)
      .eq('status', 'pending')
      .order('created_at', 'desc')
      .order('id')
      .range(from, to),
  )

/**
 * Taken from the query itself, so a column added to or dropped from the select changes this type
 * too.
 */
export type PendingMessage = Awaited<ReturnType<typeof readPending>>[number]

/** Messages that wait for somebody's approval, the newest first. */
export function useWaPendingMessages() {
  const id = useOrganization().currentOrganization?.id
  return useQuery({
    queryKey: ['wa-pending', id],
    // The id is there whenever this runs on its own, since enabled holds the query back until
    // then.
    queryFn: () => readPending(id!),
    refetchInterval: 30_000,
    enabled: Boolean(id),
  })
}

export function useApprovePendingMessages() {
  const cache = useQueryClient()
  return useMutation({
    mutationFn: (body: { message_ids: string[]; action: 'approve' | 'reject' }) =>
      fetchData(backendClient.invoke('wa-approve-pending', { body })),
    // some may be decided although others were refused
    onSettled: () =>
      Promise.all(
        ['wa-pending', 'wa-stats', 'wa-history'].map((name) => cache.invalidateQueries({ queryKey: [name] })),
      ),
  })
}
