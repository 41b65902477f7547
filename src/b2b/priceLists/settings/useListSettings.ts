/*
 * Provides the two changes behind the settings of a price list. An assigned branch is a row tied
 * to this list, which is inserted or deleted. The source branch is set by a backend function for
 * the pair of seller and buyer, without a list id, so it isn't a setting of the single list. Each
 * change renews the query keys whose data it touches.
 */
import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'
import { failureText, fetchData } from '@/core/queries'
import { useChange } from '@/core/queries/useChange'
import { useLanguage } from '@/core/texts'
import type { PriceList } from '../lists/usePriceLists'

export function useListSettings(list: PriceList, partnerId: string) {
  const { t } = useLanguage()
  const organizationId = useOrganization().currentOrganization?.id
  // The general text stands in when the error yields no text of its own.
  const failed = (error: unknown) => failureText(error) || t('b2b.searchError')
  const assignments = backendClient.from('b2b_price_list_branch_assignments')
  return {
    toggleBranch: useChange(
      (branchId: string) => {
        // The list as last loaded decides between deleting and inserting, so it must be renewed
        // before the same branch is toggled again. Deleting goes by the id of the assignment, not
        // of the branch.
        const known = list.b2b_price_list_branch_assignments.find(({ branch_id }) => branch_id === branchId)
        return fetchData(
          known
            ? assignments.delete().eq('id', known.id)
            : assignments.insert({ price_list_group_id: list.id, branch_id: branchId }),
        )
      },
      { renews: [['b2b-price-list-groups']], done: () => undefined, failed },
    ),
    saveSource: useChange(
      (branchId: string | null) =>
        fetchData(
          backendClient.call('set_default_source_branch', {
            p_seller_org_id: organizationId!,
            p_buyer_org_id: partnerId,
            p_branch_id: branchId,
          }),
        ),
      { renews: [['organization-partnerships']], done: t('b2b.defaultBranchSaved'), failed },
    ),
  }
}
