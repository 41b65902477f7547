import { useState } from 'react'
import { Button, Dialog, DialogContent, DialogFooter, DialogHeader, DialogTitle } from '@/core/ui'
import { type CashCount, countedCash, drawerOf, emptyCount, isCashEntered } from '../count/cashCount'
import type { CashierShift } from '../shift/records'
import type { ShiftStats } from '../shift/shiftStats'
import { countIn, noCount, readCashDraft, writeCashDraft } from './cashDraft'
import { CashCountSection } from './CashCountSection'
import { hasWayToSafe, type SafeDeposit, SafeDepositSection, type SafeRegister } from './SafeDepositSection'

export interface DrawerDialogProps {
  open: boolean
  onOpenChange: (open: boolean) => void
  shift: CashierShift
  stats: ShiftStats
  /** the branch's limit */
  maxCashInRegister: number | null
  /** null until they are known */
  safeRegisters: readonly SafeRegister[] | null
  onSafeDeposit: SafeDeposit
}

/** Counts the drawer while the shift goes on. */
export function CashRecountDialog({
  open,
  onOpenChange,
  shift,
  stats,
  maxCashInRegister,
  safeRegisters,
  onSafeDeposit,
}: DrawerDialogProps) {
  const [count, setCount] = useState<CashCount>(() => emptyCount('denominations'))
  const [isBegun, setBegun] = useState(false)
  if (open !== isBegun) {
    setBegun(open)
    if (open) setCount({ ...count, ...countIn(readCashDraft(shift.id)) })
  }

  const drawer = drawerOf(shift, stats, maxCashInRegister)
  return (
    <Dialog open={open} onOpenChange={onOpenChange}>
      <DialogContent size="large">
        <DialogHeader>
          <DialogTitle>Przelicz kasę</DialogTitle>
        </DialogHeader>
        <div className="grid gap-6">
          {hasWayToSafe(shift, safeRegisters) && (
            <SafeDepositSection
              {...drawer}
              shiftId={shift.id}
              maxCashInRegister={maxCashInRegister}
              closingCash={isCashEntered(count) ? countedCash(count) : null}
              safeRegisters={safeRegisters}
              onSafeDeposit={onSafeDeposit}
              onDeposited={() => {
                setCount((last) => emptyCount(last.cashInputMode))
                writeCashDraft(shift.id, noCount)
              }}
            />
          )}
          <CashCountSection
            count={count}
            onCountChange={(change) => setCount((last) => ({ ...last, ...change }))}
            saveCashDraft={() => writeCashDraft(shift.id, count)}
            cashConfirmed={false}
            openingCash={shift.opening_cash}
            stats={stats}
            expectedCash={drawer.expectedCash}
          />
        </div>
        <DialogFooter>
          <Button variant="primary" onClick={() => onOpenChange(false)}>
            Zapisz
          </Button>
        </DialogFooter>
      </DialogContent>
    </Dialog>
  )
}
