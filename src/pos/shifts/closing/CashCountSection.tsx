import { Check } from 'lucide-react'
import { Button } from '@/core/ui'
import { CashCalculation } from '../count/CashCalculation'
import { type CashCount, countedCash, isCashEntered } from '../count/cashCount'
import { CashEntry } from '../count/CashEntry'
import { DifferenceRow, Figure } from '../count/Figures'
import type { ShiftStats } from '../shift/shiftStats'

/** The drawer as it was counted, beside what should be in it. */
export function CashCountSection({
  count,
  onCountChange,
  saveCashDraft,
  cashConfirmed,
  openingCash,
  stats,
  expectedCash,
  closingCash = countedCash(count),
  onConfirmCash,
  submitting = false,
  cashLimitExceeded = false,
}: {
  count: CashCount
  onCountChange: (change: Partial<CashCount>) => void
  /** called whenever a field is left */
  saveCashDraft: () => void
  cashConfirmed: boolean
  openingCash: number
  stats: ShiftStats
  expectedCash: number
  /** what was confirmed, once it is */
  closingCash?: number
  onConfirmCash?: () => Promise<unknown>
  submitting?: boolean
  cashLimitExceeded?: boolean
}) {
  return (
    <section className="grid gap-3">
      <h3 className="flex items-center gap-2">
        {cashConfirmed && <Check aria-hidden className="text-herb" />}
        {cashConfirmed ? 'Gotówka zatwierdzona' : 'Zlicz gotówkę w kasie'}
      </h3>
      {!cashConfirmed && (
        <>
          <p className="k-soft">Wpisz nominały lub podaj końcową kwotę</p>
          <CashEntry
            count={count}
            onChange={onCountChange}
            first="denominations"
            missing="Wpisz policzoną kwotę gotówki (nawet 0)"
            onBlur={saveCashDraft}
          />
        </>
      )}
      <div>
        <CashCalculation openingCash={openingCash} stats={stats} expectedCash={expectedCash} />
        <Figure name="Policzona gotówka" amount={closingCash} />
        <DifferenceRow label="Różnica gotówki" value={closingCash - expectedCash} />
      </div>
      {!cashConfirmed && onConfirmCash && isCashEntered(count) && (
        <Button disabled={submitting || cashLimitExceeded} onClick={onConfirmCash}>
          Zatwierdź gotówkę
        </Button>
      )}
    </section>
  )
}
