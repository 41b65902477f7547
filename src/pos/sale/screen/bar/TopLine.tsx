import { PresentCashier } from '@/pos/cashier'
import { OrderNotices } from '@/pos/floor'
import { DeliveryDesk } from '../../delivery/DeliveryDesk'
import { useTill } from '../TillProvider'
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
      <OrderNotices branchId={useTill().branchId} />
    </div>
  )
}
