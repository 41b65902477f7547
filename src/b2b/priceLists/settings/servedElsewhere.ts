import type { PriceList } from '../lists/usePriceLists'

type Listed = Pick<PriceList, 'id' | 'name' | 'partner_org_id' | 'created_at'> & {
  b2b_price_list_branch_assignments: { branch_id: string }[]
}

/** Branches of a list that order by an older one all the same: of several lists the oldest serves a branch. */
export function servedElsewhere(list: Listed, lists: readonly Listed[]): { branchId: string; listName: string }[] {
  const byAge = lists
    .filter(({ partner_org_id }) => partner_org_id === list.partner_org_id)
    .toSorted((a, b) => a.created_at.localeCompare(b.created_at) || a.id.localeCompare(b.id))
  return list.b2b_price_list_branch_assignments.flatMap(({ branch_id: branchId }) => {
    const serving = byAge.find((one) => one.b2b_price_list_branch_assignments.some((own) => own.branch_id === branchId))
    return serving && serving.id !== list.id ? [{ branchId, listName: serving.name }] : []
  })
}
