import type { ReactNode } from 'react'
import { usePosContext, usePosTerminal } from '@/core/organisation'
import { CashierPinLogin } from './CashierPinLogin'

/** On a shared till nothing is sold, served or booked before somebody has said who does it. */
export function CashierGate({ children }: { children: ReactNode }) {
  const { selectedBranch } = usePosContext()
  const { isTerminal, activeCashier, activeCashierLoading, refetchActiveCashier } = usePosTerminal()
  if (isTerminal && !activeCashier && selectedBranch)
    return activeCashierLoading ? null : (
      <CashierPinLogin branchId={selectedBranch} onActivated={refetchActiveCashier} />
    )
  return children
}
