/*
 * Lays out one opened price list: its settings, warnings about what is still lacking, then its
 * products. The source branch is settled here once and handed to both the settings and the
 * products, so that they work from the same stock.
 */
import { useUserBranches } from '@/core/organisation'
import { useLanguage } from '@/core/texts'
import { Alert, PageHeader } from '@/core/ui'
import { PRICE_LISTS } from '../shared/pages'
import type { Partner } from '../shared/usePartners'
import type { PriceList } from './lists/usePriceLists'
import { PriceListProducts } from './products/PriceListProducts'
import { ListSettings } from './settings/ListSettings'

/** One price list of a partner: what holds for all of it, then its products. */
export function OpenPriceList({
  list,
  lists,
  partner,
  partners,
}: {
  list: PriceList
  lists: PriceList[]
  partner: Partner
  partners: Partner[]
}) {
  const { t } = useLanguage()
  // The partner's own branch wins. Without it, one accessible branch is taken, while none or two
  // give null and bring up the first warning below.
  const { accessibleBranches: branches } = useUserBranches({ moduleName: 'inventory' })
  // nobody has to choose the only one
  const sourceBranchId = partner.sourceBranchId ?? (branches.length === 1 ? branches[0]!.id : null)
  // The two warnings are independent and may show together. `others` leaves out this partner, so
  // prices are copied only from different ones.
  return (
    <>
      <PageHeader title={list.name} note={partner.name} back={{ to: PRICE_LISTS, label: t('b2b.backToPriceLists') }} />
      <ListSettings {...{ list, lists, partner, branches, sourceBranchId }} />
      {!sourceBranchId && (
        <Alert variant="wait" className="mb-4">
          {t('b2b.selectBranchFirst')}
        </Alert>
      )}
      {list.b2b_price_list_branch_assignments.length === 0 && (
        <Alert variant="wait" className="mb-4">
          {t('b2b.nobodyOrdersByIt')}
        </Alert>
      )}
      <PriceListProducts
        scope={{ partnerId: partner.organizationId, listId: list.id }}
        sourceBranchId={sourceBranchId}
        others={partners.filter(({ organizationId }) => organizationId !== partner.organizationId)}
      />
    </>
  )
}
