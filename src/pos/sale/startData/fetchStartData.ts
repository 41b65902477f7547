import { backendClient } from '@/core/client/backendClient'
import { fetchData } from '@/core/queries'
import type { SaleStartData } from '../records/startData'

/** Everything a till needs to sell in a branch. A branch that never had payment methods gets the usual ones. */
export async function fetchStartData(organizationId: string, branchId: string): Promise<SaleStartData> {
  const read = () => fetchData(backendClient.call('get_pos_sale_init', { p_branch_id: branchId }))
  const data = await read()
  if (data.payment_methods?.length !== 0) return data
  // a failure shows in what is read next: the till then goes on without payment methods
  await backendClient.call('init_default_payment_methods', {
    p_organization_id: organizationId,
    p_branch_id: branchId,
  })
  return read()
}
