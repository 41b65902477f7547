import { Lock } from 'lucide-react'
import { usePosTerminal } from '@/core/organisation'
import { Button } from '@/core/ui'

/** On a shared till: who sells, and the way to somebody else. */
export function CashierButton() {
  const { isTerminal, activeCashier, clearCashier } = usePosTerminal()
  if (!isTerminal || !activeCashier) return null
  return (
    <Button variant="plain" icon={Lock} title="Zmień kasjera" onClick={clearCashier}>
      Nabija: {activeCashier.cashier_name}
    </Button>
  )
}
