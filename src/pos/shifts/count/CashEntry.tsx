import { Banknote, Coins } from 'lucide-react'
import { useId } from 'react'
import { CASH_DENOMINATIONS } from '@/core/constants'
import { Field, formatMoney, Input, normalizeDecimalInput, Strip } from '@/core/ui'
import type { CashCount, CashInputMode, Pieces } from './cashCount'

const ways = {
  denominations: { value: 'denominations', label: 'Nominały', icon: Coins },
  manual: { value: 'manual', label: 'Kwota', icon: Banknote },
} as const

/** The most that a count takes of one note or coin. */
const MOST_PIECES = 99_999

function PiecesCount({
  pieces,
  onChange,
  onBlur,
}: {
  pieces: Pieces
  onChange: (pieces: Pieces) => void
  onBlur?: () => void
}) {
  const id = useId()
  return (
    <ul className="grid gap-x-12 gap-y-1 [--spacing-control:2.75rem] sm:grid-flow-col sm:grid-cols-2 sm:grid-rows-8">
      {CASH_DENOMINATIONS.map(({ value, label }) => {
        const count = pieces[value] ?? 0
        return (
          <li key={value} className="grid grid-cols-[4rem_5rem_1fr] items-center gap-2">
            <label htmlFor={`${id}-${value}`}>{label}</label>
            <Input
              id={`${id}-${value}`}
              inputMode="numeric"
              autoComplete="off"
              placeholder="0"
              className="text-right"
              value={count || ''}
              onBlur={onBlur}
              onChange={({ target }) => {
                const typed = Number.parseInt(target.value.replace(/\D/g, ''), 10) || 0
                onChange({ ...pieces, [value]: Math.min(typed, MOST_PIECES) })
              }}
            />
            <span className="text-right whitespace-nowrap">= {formatMoney(count * value)}</span>
          </li>
        )
      })}
    </ul>
  )
}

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
          <PiecesCount
            pieces={count.denominations}
            onChange={(denominations) => onChange({ denominations })}
            onBlur={onBlur}
          />
        </>
      )}
    </div>
  )
}
