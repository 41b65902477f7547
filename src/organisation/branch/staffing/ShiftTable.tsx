/*
 * Draws a week of shifts as a table with one row for each shift and one column for each weekday.
 * It keeps no state: names and totals are worked out anew from the props on every render, and
 * edits leave through onOpen and onCount. Both name a shift by its index in shifts, so the caller
 * has to apply them to the same array. Without the callbacks the same cells become plain text, and
 * the totals are shown only where counts can be edited.
 */
import { useLanguage } from '@/core/texts'
import { NumberInput, useKitTexts } from '@/core/ui'
import { WEEKDAYS } from '../weekdays'
import type { Shift } from './requirements'
import type { Position } from './usePositions'

// on a phone each shift's name stands over its seven days
const row = 'max-md:grid max-md:grid-cols-7'
/**
 * Spanning all seven columns of the phone grid pushes the day cells onto the next line; from md on
 * it is an ordinary first column.
 */
const head = 'p-0 text-left max-md:col-span-7 md:w-2/5'

/** How many people of each shift are needed on which weekday. */
export function ShiftTable({
  shifts,
  positions,
  label,
  onOpen,
  onCount,
}: {
  shifts: Shift[]
  positions: Position[]
  label: string
  /** Opens who and when; without it the table is only read. */
  onOpen?: (place: number) => void
  /**
   * A count of null means that no number is set. toRequirements makes no row of null or of 0.
   */
  onCount?: (place: number, day: number, count: number | null) => void
}) {
  const { t } = useLanguage()
  // One string with the names parted by spaces and read by day number, so it has to begin with
  // Monday, day 0. A space inside a name would shift all names after it.
  const shortNames = useKitTexts().weekdays.split(' ')
  // An id that is not among the positions, for instance while they are still loading, shows as a
  // dash instead of failing.
  const nameOf = (id: string) => positions.find((position) => position.id === id)?.position_name ?? '—'
  // An unset day adds 0: counts of 2, null and 3 give 5. The sums follow the order of WEEKDAYS, as
  // the header cells do. A sum of 0 is shown as a dash, whereas a 0 in a shift's own cell stays 0.
  const totals = WEEKDAYS.map(({ day }) => shifts.reduce((sum, { counts }) => sum + (counts[day] ?? 0), 0))
  return (
    <table className="mt-3 w-full border-collapse text-sm max-md:block" aria-label={label}>
      <thead className="max-md:block">
        <tr className={row}>
          <th scope="col" className="max-md:hidden">
            <span className="sr-only">{t('staffing.position')}</span>
          </th>
          {WEEKDAYS.map(({ day, name }) => (
            <th key={day} scope="col" className="p-0.5 text-center text-xs font-medium text-soft">
              <abbr className="no-underline" title={t(name)}>
                {shortNames[day]}
              </abbr>
            </th>
          ))}
        </tr>
      </thead>
      <tbody className="max-md:block">
        {shifts.map(({ position_id, start_time, end_time, substitute_position_ids, counts }, place) => {
          const position = nameOf(position_id)
          const hours = `${start_time}–${end_time}`
          const substitutes = substitute_position_ids.map(nameOf).join(', ')
          const words = (
            <>
              <b className="font-semibold">{position}</b>
              <span className="block text-xs text-soft max-md:ml-2 max-md:inline">
                {hours}
                {substitutes && `, ${t('staffing.standIn')} ${substitutes}`}
              </span>
            </>
          )
          // Shifts carry no id, and position with hours need not be unique, since two shifts may
          // differ in their substitutes alone. So the index is the key, and a row stays the same
          // row while its hours are edited.
          return (
            <tr key={place} className={row}>
              <th scope="row" className={`${head} font-normal`}>
                {onOpen ? (
                  <button type="button" className="min-h-12 w-full text-left" onClick={() => onOpen(place)}>
                    {words}
                  </button>
                ) : (
                  <div className="py-1.5">{words}</div>
                )}
              </th>
              {WEEKDAYS.map(({ day, name }) => (
                <td key={day} className="p-0.5 text-center">
                  {onCount ? (
                    <NumberInput
                      className="w-full min-w-0 border-0 bg-paper px-0 text-center font-semibold"
                      decimals={0}
                      placeholder="—"
                      aria-label={`${position} ${hours}, ${t(name)}`}
                      value={counts[day] ?? null}
                      onValueChange={(count) => onCount(place, day, count)}
                    />
                  ) : (
                    (counts[day] ?? '—')
                  )}
                </td>
              ))}
            </tr>
          )
        })}
      </tbody>
      {onCount && (
        <tfoot className="max-md:block">
          <tr className={`${row} border-t-2 border-ink font-bold`}>
            <th scope="row" className={`${head} h-11 font-bold max-md:h-auto max-md:pt-1`}>
              {t('staffing.perDay')}
            </th>
            {totals.map((total, day) => (
              <td key={day} className="text-center">
                {total || '—'}
              </td>
            ))}
          </tr>
        </tfoot>
      )}
    </table>
  )
}
