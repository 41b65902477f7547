/*
 * Reads what belongs to a branch, and deletes the branch once the user has confirmed. Callers get
 * ask and isPending but not the mutation itself, so the question cannot be skipped. Success
 * refreshes the lists and leaves the page; failure logs the error and stays.
 */
import { useMutation, useQuery, useQueryClient } from '@tanstack/react-query'
import { useNavigate } from 'react-router'
import { backendClient } from '@/core/client/backendClient'
import { fetchData, fetchRows } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { confirm, notify } from '@/core/ui'
import type { BranchRecord } from '../record'

/** What goes with the branch, by kind. */
export const useBranchContents = (branchId: string) =>
  useQuery({
    queryKey: ['branch-contents', branchId],
    queryFn: () => fetchRows(backendClient.call('get_branch_contents', { p_branch_id: branchId })),
    staleTime: 0,
  })

export function useDeleteBranch({ id, name }: BranchRecord) {
  const { t } = useLanguage()
  const navigate = useNavigate()
  const queryClient = useQueryClient()
  const { mutate, isPending } = useMutation({
    mutationFn: () => fetchData(backendClient.call('delete_branch', { p_branch_id: id })),
    onSuccess: () => {
      // Each name is the first part of a key, so longer keys that begin with it are invalidated
      // too. Nothing waits for the refetching.
      for (const list of ['branches', 'branches-list', 'branches-cities', 'user-branches'])
        void queryClient.invalidateQueries({ queryKey: [list] })
      notify.success(t('toasts.branchDeleted'))
      // Replaces the history entry, so that going back does not lead to the page of a deleted
      // branch.
      void navigate('/dashboard/branches', { replace: true })
    },
    onError: (error) => {
      console.error('[BranchProfile] Delete branch error:', error)
      notify.error(t('branch.errorDeletingBranch'))
    },
  })
  const ask = async () => {
    const question = { title: t('branch.confirmDeleteBranch', { name }), action: t('branchRemoval.delete') }
    if (await confirm(question)) mutate()
  }
  return { isPending, ask }
}
