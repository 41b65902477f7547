import { type Query, useMutation, useQueryClient } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { failureText, fetchData } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'
import { type ChecklistItemState, stateOf } from '../records/checklist'
import { type ChecklistInstance, MARKING } from '../records/useChecklists'

/** Today's lists and those of the past. */
const LISTS = { predicate: ({ queryKey }: Query) => String(queryKey[0]).startsWith('checklist-instances') }

interface Mark {
  done?: boolean
  comment?: string
  photo?: string
}

/**
 * Writes one item and leaves the others to those who work on them. It shows at once; what was not written goes back, and the
 * screen says so.
 */
export function useMarkItem(list: ChecklistInstance, itemId: string) {
  const { t } = useLanguage()
  const queryClient = useQueryClient()

  const change = (work: (known: ChecklistInstance) => ChecklistInstance) =>
    queryClient.setQueriesData<ChecklistInstance[]>(LISTS, (known) =>
      known?.map((one) => (one.id === list.id ? work(one) : one)),
    )
  const show = (state: Partial<ChecklistItemState>) =>
    change((known) => {
      const others = known.completed_items.filter(({ item_id }) => item_id !== itemId)
      return { ...known, completed_items: [...others, { ...stateOf(known, itemId), ...state }] }
    })

  return useMutation({
    mutationKey: MARKING,
    // ticked and unticked in a hurry, the last press counts
    scope: { id: `${list.id} ${itemId}` },
    mutationFn: ({ done, comment, photo }: Mark) =>
      fetchData(
        backendClient.call('mark_checklist_item', {
          p_instance_id: list.id,
          p_item_id: itemId,
          p_done: done,
          p_comment: comment,
          p_photo: photo,
        }),
      ),
    onMutate: async ({ done }) => {
      if (done === undefined) return undefined
      const before = stateOf(list, itemId)
      // an answer that is on its way does not know of this yet
      await queryClient.cancelQueries(LISTS)
      show({ done, done_at: done ? new Date().toISOString() : before.done_at })
      return before
    },
    onSuccess: (completed) => {
      if (!completed) return
      change((known) => ({ ...known, status: 'completed', completed_at: new Date().toISOString() }))
      notify.success(t('checklists.allDone'))
    },
    onError: (error, _mark, before) => {
      console.error('Błąd oznaczania pozycji:', error)
      if (before) show({ done: before.done, done_at: before.done_at })
      notify.error(`${t('checklists.error')}: ${failureText(error)}`)
    },
    // while others are being written, an answer would take their ticks back for a moment
    onSettled: () => {
      if (queryClient.isMutating({ mutationKey: MARKING }) === 1) void queryClient.invalidateQueries(LISTS)
    },
  })
}
