import { Store } from 'lucide-react'
import { backendClient } from '@/core/client/backendClient'
import { fetchData } from '@/core/queries'
import { widget } from '../../widget'
import { FirstSaleWidget } from './FirstSaleWidget'

export default widget({
  id: 'firstSale',
  place: 14,
  Icon: Store,
  area: 'asks',
  isPermitted: ({ hasModuleAccess }) => hasModuleAccess('pos'),
  read: (p_organization_id) => fetchData(backendClient.call('get_branch_before_first_sale', { p_organization_id })),
  isEmpty: (branchId) => !branchId,
  View: FirstSaleWidget,
})
