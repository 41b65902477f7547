/*
 * Draws a controlled count of cash as two lists, one row for each entry of CASH_DENOMINATIONS. The
 * counts live with the caller: every figure is worked out anew from `counts` on each render, and
 * an edit goes up through onChange as an object with just the edited value. The caller therefore
 * has to merge it into the other counts and pass the result back before the sums move.
 */
import { useId } from 'react'
import { CASH_DENOMINATIONS } from '@/core/constants'
import { round2 } from '@/core/money'
import { cx } from '../cx'
import { NumberInput } from '../fields/NumberInput'
import { formatAmount } from '../numbers'
import { useKitTexts } from '../texts/KitTexts'

/** Notes and coins by their pieces; every row reads as a sum, 17 × 100 = 1 700,00. */
export function Tally({
  counts,
  isMarked = false,
  disabled = false,
  onChange,
  onBlur,
}: {
  /** By the value in złoty: "500", "0.5". */
  counts: Record<string, number | null | undefined>
  /** What is entered has to be looked at again. */
  isMarked?: boolean
  disabled?: boolean
  /** With the one that was changed. */
  onChange: (counts: Record<string, number | null>) => void
  onBlur?: () => void
}) {
  const texts = useKitTexts()
  // Prefix for the ids that tie label, input and output of a row together; it keeps two tallies on
  // one page from sharing ids.
  const id = useId()
  // The border is 10: a value of 10 goes with the notes, 5 with the coins. The titles also serve
  // as React keys, so the two texts must differ.
  const groups = [
    { title: texts.notes, pieces: CASH_DENOMINATIONS.filter(({ value }) => value >= 10) },
    { title: texts.coins, pieces: CASH_DENOMINATIONS.filter(({ value }) => value < 10) },
  ]
  return (
    <div className="grid gap-x-6 gap-y-5 md:grid-cols-2 min-[90rem]:gap-x-10">
      {groups.map(({ title, pieces }) => (
        <section key={title}>
          <h2 className="mb-1.5 flex justify-between">
            {title}{' '}
            <span>
              {formatAmount(round2(pieces.reduce((sum, { value }) => sum + value * (counts[value] ?? 0), 0)))}
            </span>
          </h2>
          <ul>
            {pieces.map(({ value, label }) => {
              // A missing count becomes null and adds nothing. A 0 is kept here, but the field
              // gets null for it, and neither of them is tinted when isMarked is set. With 3
              // pieces of 0.5 the row ends in 1.5.
              const count = counts[value] ?? null
              return (
                <li
                  key={value}
                  className="grid h-12 grid-cols-[3.5rem_0.75rem_5rem_minmax(0,1fr)] items-center gap-2 lg:max-[90rem]:grid-cols-[3.25rem_0.625rem_4rem_minmax(0,1fr)] lg:max-[90rem]:gap-1.5"
                >
                  <label htmlFor={`${id}-${value}`} className="text-right font-semibold whitespace-nowrap">
                    {label}
                  </label>
                  <span aria-hidden className="text-center text-soft">
                    ×
                  </span>
                  <NumberInput
                    id={`${id}-${value}`}
                    decimals={0}
                    placeholder="0"
                    maxLength={5}
                    disabled={disabled}
                    className={cx('text-right font-semibold', isMarked && Boolean(count) && 'bg-amber-tint')}
                    value={count || null}
                    onBlur={onBlur}
                    onValueChange={(pieces) => onChange({ [value]: pieces })}
                  />
                  <output
                    htmlFor={`${id}-${value}`}
                    className={cx('text-right whitespace-nowrap', !count && 'text-soft')}
                  >
                    = {formatAmount(round2(value * (count ?? 0)))}
                  </output>
                </li>
              )
            })}
          </ul>
        </section>
      ))}
    </div>
  )
}
