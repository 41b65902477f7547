/*
 * Puts the PIN login in place of its children on a shared till without an active cashier, and ends
 * the cashier's turn once the till is left.
 */
import { type ReactNode, useEffect, useEffectEvent } from 'react'
import { forgetTillLeft, whenTillLeft } from '@/auth'
import { usePosContext, usePosTerminal } from '@/core/organisation'
import { CashierPinLogin } from './CashierPinLogin'

/** On a shared till nothing is sold, served or booked before somebody has said who does it. */
export function CashierGate({ children }: { children: ReactNode }) {
  const { selectedBranch } = usePosContext()
  const { isTerminal, activeCashier, activeCashierLoading, refetchActiveCashier, clearCashier } = usePosTerminal()
  const cashierId = activeCashier?.cashier_id
  const isFree = isTerminal && !activeCashier && !activeCashierLoading
  // An effect event sees the latest clearCashier without making the effect subscribe again on each
  // render.
  const endTurn = useEffectEvent(() => void clearCashier())
  useEffect(() => {
    // What whenTillLeft returns serves as the cleanup, run when the cashier changes or the gate
    // goes away.
    if (cashierId) return whenTillLeft(endTurn)
    if (isFree) forgetTillLeft()
  }, [cashierId, isFree])
  // While it is still unknown who is active, nothing is drawn, so the login does not flash up.
  if (isTerminal && !activeCashier && selectedBranch)
    return activeCashierLoading ? null : (
      <CashierPinLogin branchId={selectedBranch} onActivated={refetchActiveCashier} />
    )
  return children
}
