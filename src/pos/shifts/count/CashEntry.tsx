/*
 * Lets somebody enter the cash of a drawer as one typed amount or by notes and coins. It keeps no
 * state: it shows the count it is given and hands each edit to `onChange`. Switching the way
 * changes only `cashInputMode`, so what was entered the other way stays in the count.
 */
import { Banknote, Coins } from 'lucide-react'
import { useLanguage } from '@/core/texts'
import { Field, MoneyInput, Strip, Tally } from '@/core/ui'
import { amountOf, type CashCount, type CashInputMode } from './cashCount'

/** The cash of a drawer, in either way of counting it. */
export function CashEntry({
  count,
  onChange,
  first,
  isRequired = false,
  onBlur,
}: {
  count: CashCount
  /**
   * Gets only the changed fields; `denominations` arrives already merged with the earlier pieces,
   * so a shallow merge in the parent is enough.
   */
  onChange: (change: Partial<CashCount>) => void
  /** the way that is offered first */
  first: CashInputMode
  /** says what to type while nothing is */
  isRequired?: boolean
  onBlur?: () => void
}) {
  const { t } = useLanguage()
  const ways = [
    { value: 'denominations' as const, label: t('cashCount.pieces'), icon: Coins },
    { value: 'manual' as const, label: t('cashCount.amount'), icon: Banknote },
  ]
  // An empty string means nothing typed and becomes null for the input, while a typed 0 is stored
  // as "0" and clears the error.
  return (
    <div className="grid gap-4">
      <Strip
        aria-label={t('cashCount.way')}
        options={first === 'manual' ? ways.toReversed() : ways}
        value={count.cashInputMode}
        onValueChange={(cashInputMode) => onChange({ cashInputMode })}
      />
      {count.cashInputMode === 'manual' ? (
        <Field error={isRequired && count.manualCash === '' ? t('cashCount.missing') : undefined}>
          <MoneyInput
            aria-label={t('cashCount.cash')}
            placeholder="0.00"
            value={count.manualCash === '' ? null : amountOf(count.manualCash)}
            onValueChange={(amount) => onChange({ manualCash: amount === null ? '' : String(amount) })}
            onBlur={onBlur}
          />
        </Field>
      ) : (
        <>
          {first === 'manual' && <h3>{t('cashCount.countPieces')}</h3>}
          <Tally
            counts={count.denominations}
            onChange={(changed) => onChange({ denominations: { ...count.denominations, ...changed } })}
            onBlur={onBlur}
          />
        </>
      )}
    </div>
  )
}
