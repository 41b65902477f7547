/*
 * Reads and saves the organisation's default way of entering VAT. The query is cached under the
 * organisation's id, and a successful save invalidates that entry so that the new default is read
 * again.
 */
import { useMutation, useQuery, useQueryClient } from '@tanstack/react-query'
import { useOrganization } from '@/core/organisation'
import { loadOrgSetting, saveOrgSetting } from '@/core/queries'
import type { VatMode } from './expenseLine'

const KEY = 'expense_items_default_vat_mode'

/** How the organisation enters VAT, unless somebody chooses otherwise; its administrators decide. */
export function useExpenseItemsVatMode() {
  const { currentOrganization, isAdministrator } = useOrganization()
  const organizationId = currentOrganization?.id
  const cache = useQueryClient()
  const queryKey = ['expense-items-default-vat-mode', organizationId]
  const { data } = useQuery({
    queryKey,
    // Anything stored other than 'rate' counts as 'amount', so an unexpected value cannot leave
    // the form without a mode.
    queryFn: async (): Promise<VatMode> =>
      (await loadOrgSetting(organizationId!, KEY, 'amount')) === 'rate' ? 'rate' : 'amount',
    enabled: Boolean(organizationId),
    staleTime: 60_000,
  })
  const saving = useMutation({
    mutationFn: (mode: VatMode) => saveOrgSetting(organizationId!, KEY, mode),
    onSuccess: () => cache.invalidateQueries({ queryKey }),
  })
  // Until the setting has been read, `defaultMode` is 'amount' as well; only `isReady` tells this
  // from a real answer.
  return {
    defaultMode: data ?? 'amount',
    isReady: data !== undefined,
    canEdit: isAdministrator,
    saveDefault: saving.mutateAsync,
    isSaving: saving.isPending,
  }
}
