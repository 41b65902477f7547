/*
 * Lists the opening hours by day and marks today's row. Days are numbered from Sunday as 0, as
 * getUTCDay and both arrays of names have it, and place counts that 0 as 7 so that Sunday sorts
 * last. The sort works on a copy, since the prop is read-only.
 */
import { useState } from 'react'
import { getPolishToday } from '@/core/dates'
import type { OpeningDay } from '../records'

const days = ['Niedziela', 'Poniedziałek', 'Wtorek', 'Środa', 'Czwartek', 'Piątek', 'Sobota']
const shortDays = ['Ndz', 'Pon', 'Wt', 'Śr', 'Czw', 'Pt', 'Sob']

/** Monday stands first. */
const place = ({ day }: OpeningDay) => day || 7

/** When the restaurant is open, for the guest to know; nothing depends on it. */
export function QRMenuOpeningHoursTable({ hours }: { hours: readonly OpeningDay[] }) {
  // Taken once at mount, so a table left open past midnight keeps its mark until it is opened
  // again.
  const [today] = useState(() => new Date(getPolishToday()).getUTCDay())
  return (
    <table className="g-hours" id="hours">
      <tbody>
        {[...hours]
          .sort((one, other) => place(one) - place(other))
          .map(({ day, open, close, is_closed }) => (
            <tr key={day} aria-current={day === today ? 'date' : undefined}>
              <th scope="row">
                <span className="g-wide">{days[day]}</span>
                <abbr title={days[day]} className="g-narrow">
                  {shortDays[day]}
                </abbr>
                {day === today && <em>Dziś</em>}
              </th>
              <td>{is_closed ? 'Zamknięte' : `${open} – ${close}`}</td>
            </tr>
          ))}
      </tbody>
    </table>
  )
}
