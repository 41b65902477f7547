import { usePosTerminal } from '@/core/organisation'
import { Button } from '@/core/ui'
import { DeliveryDesk } from '../../delivery/DeliveryDesk'
import { useBranchName } from './BranchChoice'

/** Who sells on a shared till, else where; beside it the place kept free for what calls for somebody. */
export function TopLine() {
  const { isTerminal, activeCashier, clearCashier } = usePosTerminal()
  const branch = useBranchName()
  const cashier = isTerminal ? activeCashier : null
  return (
    <div className="k-cashier">
      <span>{cashier ? `Nabija: ${cashier.cashier_name}` : branch}</span>
      {cashier && (
        <Button variant="plain" onClick={clearCashier}>
          Zmień kasjera
        </Button>
      )}
      <DeliveryDesk />
    </div>
  )
}
