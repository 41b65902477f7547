import { PresentCashier } from '@/pos/cashier'
import { DeliveryDesk } from '../../delivery/DeliveryDesk'
import { OrderNotices } from '../../notices/OrderNotices'
import { useBranchName } from './BranchChoice'

/** Who sells on a shared till, else where; beside it the place kept free for what calls for somebody. */
export function TopLine() {
  const branch = useBranchName()
  return (
    <div className="k-cashier">
      <PresentCashier doing="sells">
        <span>{branch}</span>
      </PresentCashier>
      <DeliveryDesk />
      <OrderNotices />
    </div>
  )
}
