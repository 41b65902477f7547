import { usePosTerminal } from '@/core/organisation'
import { Button } from '@/core/ui'

/** On a shared till: who sells, and the way to somebody else. */
export function CashierBar() {
  const { isTerminal, activeCashier, clearCashier } = usePosTerminal()
  if (!isTerminal || !activeCashier) return null
  return (
    <div className="k-cashier">
      <span>Nabija: {activeCashier.cashier_name}</span>
      <Button variant="plain" onClick={clearCashier}>
        Zmień kasjera
      </Button>
    </div>
  )
}
