import { Banknote, Coins } from 'lucide-react'
import { Field, Input, normalizeDecimalInput, Strip, Tally } from '@/core/ui'
import type { CashCount, CashInputMode } from './cashCount'

const ways = {
  denominations: { value: 'denominations', label: 'Nominały', icon: Coins },
  manual: { value: 'manual', label: 'Kwota', icon: Banknote },
} as const

/** The cash of a drawer, in either way of counting it. */
export function CashEntry({
  count,
  onChange,
  first,
  missing,
  onBlur,
}: {
  count: CashCount
  onChange: (change: Partial<CashCount>) => void
  /** the way that is offered first */
  first: CashInputMode
  /** says what to type while nothing is */
  missing?: string
  onBlur?: () => void
}) {
  const order = first === 'manual' ? [ways.manual, ways.denominations] : [ways.denominations, ways.manual]
  return (
    <div className="grid gap-3">
      <Strip
        aria-label="Sposób liczenia"
        options={order}
        value={count.cashInputMode}
        onValueChange={(cashInputMode) => onChange({ cashInputMode })}
      />
      {count.cashInputMode === 'manual' ? (
        <Field error={count.manualCash === '' ? missing : undefined}>
          <Input
            aria-label="Kwota gotówki"
            inputMode="decimal"
            autoComplete="off"
            placeholder="0.00"
            value={count.manualCash}
            onChange={({ target }) => onChange({ manualCash: normalizeDecimalInput(target.value) })}
            onBlur={onBlur}
          />
        </Field>
      ) : (
        <>
          {first === 'manual' && <h3>Policz nominały</h3>}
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
