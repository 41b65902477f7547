/*
 * Reads the tasks that the user has not taken note of and records that he has seen them. The
 * acknowledgement covers the list as last read, one row for each task, and a successful one makes
 * the query read again, which empties the banner unless newer tasks have come.
 */
import { useMutation, useQuery, useQueryClient } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'
import { useSignedIn } from '@/core/signedIn'
import { translate } from '@/core/texts'
import { notify } from '@/core/ui'

const KEY = 'unacknowledged-tasks'

/** New tasks that the user has not taken note of. */
export function useUnacknowledgedTasks() {
  const queryClient = useQueryClient()
  const userId = useSignedIn().user?.id
  const organizationId = useOrganization().currentOrganization?.id

  const { data: unacknowledgedTasks = [], isLoading } = useQuery({
    queryKey: [KEY, organizationId, userId],
    queryFn: async () => {
      const { data, error } = await backendClient.call('get_unacknowledged_tasks', {
        p_organization_id: organizationId!,
      })
      if (error) throw error
      return data
    },
    enabled: Boolean(organizationId && userId),
    staleTime: 60_000,
    refetchInterval: 5 * 60_000,
  })

  const acknowledgeAllTasks = useMutation({
    mutationFn: async () => {
      // `enabled` guards only the query, so the mutation checks the ids itself; the throw ends in
      // onError.
      if (!organizationId || !userId) throw new Error('Brak organizacji lub użytkownika')
      if (unacknowledgedTasks.length === 0) return
      // A task may have been acknowledged in another tab already. The conflict columns make such a
      // pair an update instead of a duplicate key error.
      const { error } = await backendClient.from('task_acknowledgements').upsert(
        unacknowledgedTasks.map(({ task_id }) => ({ task_id, user_id: userId, organization_id: organizationId })),
        { onConflict: ['task_id', 'user_id'] },
      )
      if (error) throw error
    },
    // The promise is returned, so the mutation stays pending, and the button busy, until the list
    // has been read again.
    onSuccess: () => queryClient.invalidateQueries({ queryKey: [KEY] }),
    onError: (error) => {
      console.error('Błąd potwierdzania zadań:', error)
      notify.error(translate('tasks.newTaskBanner.errorAccepting'))
    },
  })

  const count = unacknowledgedTasks.length
  return { unacknowledgedTasks, isLoading, hasUnacknowledgedTasks: count > 0, count, acknowledgeAllTasks }
}
