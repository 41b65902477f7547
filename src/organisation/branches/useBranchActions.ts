/*
 * Two mutations and their wrappers for a list of branches: one sends a new place for a branch, the
 * other inserts a copy of one. Callers reach them through `moveBranch` and `duplicateBranch`,
 * which check their preconditions before they call `mutate`. Both mutations end a success by
 * invalidating the same lists, and a failure is logged and shown as a notice.
 */
import { useMutation, useQueryClient } from '@tanstack/react-query'
import { useRef } from 'react'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'
import { useActionPermissions } from '@/core/permissions'
import { addOnce, fetchData } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { confirm, notify } from '@/core/ui'
import type { ListedBranch } from './useBranchList'

/** What one does with a branch without opening it. */
export function useBranchActions(shown: readonly ListedBranch[] = []) {
  const { t } = useLanguage()
  const organizationId = useOrganization().currentOrganization?.id
  const { canPerformAction } = useActionPermissions()
  const queryClient = useQueryClient()
  // Query keys match by their first elements, so 'branches' covers any page and filter, while
  // 'branches-cities' is a different key and has to be named itself. The mutations await this, so
  // they stay pending until the active lists have been fetched again.
  const renew = async () => {
    await Promise.all(
      ['branches', 'branches-list', 'branches-cities', 'user-branches'].map((list) =>
        queryClient.invalidateQueries({ queryKey: [list] }),
      ),
    )
  }

  const order = useMutation({
    mutationFn: ({ id, place }: { id: string; place: number }) =>
      fetchData(backendClient.call('update_branch_order', { p_branch_id: id, p_new_order: place })),
    onSuccess: async () => {
      notify.success(t('branchManagement.orderUpdated'))
      await renew()
    },
    onError: (error) => {
      console.error('[Branches] Order update error:', error)
      notify.error(t('branchManagement.orderUpdateError'))
    },
  })

  // a copy whose answer got lost is not made twice
  const copies = useRef(new Map<string, string>())
  const copy = useMutation({
    mutationFn: async ({ id: original, created_at: _made, updated_at: _changed, ...branch }: ListedBranch) => {
      const name = `${branch.name} ${t('branchManagement.copy')}`
      // The id is chosen here and remembered under the original's id before the request goes out.
      // A second try after a failure finds it and sends the same row id; success deletes the
      // entry, so a later duplicate gets a fresh one.
      const id = copies.current.get(original) ?? crypto.randomUUID()
      copies.current.set(original, id)
      const table = () => backendClient.from('branches')
      // `duplicateBranch` returns early without an organisation, which is what the `!` relies on.
      const row = { ...branch, id, name, organization_id: organizationId! }
      await addOnce(table().insert(row), () => table().update({ name }).eq('id', id), row)
    },
    onSuccess: async (_, { id }) => {
      copies.current.delete(id)
      notify.success(t('branchManagement.branchDuplicated'))
      await renew()
    },
    onError: (error) => {
      console.error('[Branches] Duplicate error:', error)
      notify.error(t('branchManagement.branchDuplicateError'))
    },
  })

  return {
    /** The branch changes places with its neighbour on the screen. */
    moveBranch: (branch: ListedBranch, direction: 'up' | 'down') => {
      // `indexOf` compares references, so the branch must be an object out of `shown`. For the
      // first one, 'up' looks at index -1, finds nothing, and no request is sent.
      const neighbour = shown[shown.indexOf(branch) + (direction === 'up' ? -1 : 1)]
      if (neighbour) order.mutate({ id: branch.id, place: neighbour.display_order })
    },
    isMoving: order.isPending,
    duplicateBranch: async (branch: ListedBranch) => {
      if (!organizationId) return void notify.error('No organization')
      if (!canPerformAction('branches', 'create')) return void notify.error('Brak uprawnień do tworzenia lokalu')
      const isSure = await confirm({
        title: `${t('branchManagement.duplicate', { name: branch.name })}?`,
        text: t('branchManagement.duplicateCosts'),
        action: t('branchManagement.makeDuplicate'),
        danger: false,
      })
      if (isSure) copy.mutate(branch)
    },
    isCopying: copy.isPending,
  }
}
