/*
 * Lets a cashier count the drawer during a shift and, where there is a way to the safe, put money
 * away. The count lives in this component's state and is written to the shift's draft when a field
 * is left; opening the dialog reads that draft back. The same count feeds the safe section and the
 * account of the drawer beside it. The button at the bottom just closes the dialog.
 */
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { Button, Dialog, DialogContent, DialogFooter, DialogHeader, DialogTitle } from '@/core/ui'
import { type CashCount, countedCash, drawerOf, emptyCount, isCashEntered } from '../count/cashCount'
import { DrawerAccount } from '../count/DrawerAccount'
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
  const { t } = useLanguage()
  const [count, setCount] = useState<CashCount>(() => emptyCount('denominations'))
  // What open was at the last drawing. It begins as false, so a dialog that is open from the start
  // reads its draft too.
  const [isBegun, setBegun] = useState(false)
  // State is set while drawing, which React answers by drawing again before anything is shown, so
  // the old count does not flash up. Setting isBegun first makes the two equal and ends the loop.
  if (open !== isBegun) {
    setBegun(open)
    if (open) setCount({ ...count, ...countIn(readCashDraft(shift.id)) })
  }

  // Null means that nothing has been entered yet, which is not the same as a drawer counted at 0.
  const counted = isCashEntered(count) ? countedCash(count) : null
  return (
    <Dialog open={open} onOpenChange={onOpenChange}>
      <DialogContent size="full">
        <DialogHeader>
          <DialogTitle>{t('closeShift.recount')}</DialogTitle>
        </DialogHeader>
        <div className="grid gap-8 lg:grid-cols-[minmax(0,1fr)_20rem] lg:gap-x-12 [&_h2]:text-lg">
          <div className="grid content-start gap-8">
            {hasWayToSafe(shift, safeRegisters) && (
              <SafeDepositSection
                {...drawerOf(shift, stats, maxCashInRegister)}
                shiftId={shift.id}
                maxCashInRegister={maxCashInRegister}
                closingCash={counted}
                safeRegisters={safeRegisters}
                onSafeDeposit={onSafeDeposit}
                onDeposited={() => {
                  // Money has left the drawer, so the earlier count no longer holds. The way of
                  // entering it is kept.
                  setCount((last) => emptyCount(last.cashInputMode))
                  // Without this the next opening would bring the old count back from the draft.
                  writeCashDraft(shift.id, noCount)
                }}
              />
            )}
            <CashCountSection
              count={count}
              onCountChange={(change) => setCount((last) => ({ ...last, ...change }))}
              saveCashDraft={() => writeCashDraft(shift.id, count)}
            />
          </div>
          <div className="self-start lg:sticky lg:top-0">
            <DrawerAccount openingCash={shift.opening_cash} stats={stats} counted={counted} />
          </div>
        </div>
        <DialogFooter>
          <Button variant="primary" onClick={() => onOpenChange(false)}>
            {t('closeShift.save')}
          </Button>
        </DialogFooter>
      </DialogContent>
    </Dialog>
  )
}
