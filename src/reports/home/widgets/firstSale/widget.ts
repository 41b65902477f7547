/*
 * Registers the first sale widget, for users with access to the 'pos' module. Its read looks for a
 * branch that has yet to sell, and only a branch found makes it fetch the view's code.
 */
import { Store } from 'lucide-react'
import { backendClient } from '@/core/client/backendClient'
import { fetchData } from '@/core/queries'
import { lazyWithReload } from '@/core/routes'
import { widget } from '../../widget'

const FirstSaleWidget = lazyWithReload(() => import('./FirstSaleWidget'))

/** Few companies are that new, so the others never load it. */
async function readBranch(p_organization_id: string) {
  const branchId = await fetchData(backendClient.call('get_branch_before_first_sale', { p_organization_id }))
  // Awaited, so that the read does not finish before the preload does.
  if (branchId) await FirstSaleWidget.preload()
  return branchId
}

export default widget({
  id: 'firstSale',
  place: 14,
  Icon: Store,
  area: 'asks',
  isPermitted: ({ hasModuleAccess }) => hasModuleAccess('pos'),
  read: readBranch,
  isEmpty: (branchId) => !branchId,
  View: FirstSaleWidget,
})
