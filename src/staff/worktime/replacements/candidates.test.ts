/*
 * Checks the pure functions behind the choice of a replacement, with rows built by hand and no
 * database. The two tables try one pair of times each, for overlap and for declared windows; the
 * last test runs the whole ranking, where both results meet positions and names. `planned` and
 * `said` turn short texts such as "22:00-06:00" into the columns that the functions read.
 */
import { expect, it } from 'vitest'
import type { Row } from '@/core/client/tables'
import { checkDeclaredAvailability, findShiftConflict, type Planned, rankCandidates } from './candidates'

/**
 * A real Monday, and it has to stay one: `said` fills only the `monday_` columns, so on another
 * weekday no declared window would be found.
 */
const MONDAY = '2026-06-01'
const [sunday, tuesday] = ['2026-05-31', '2026-06-02']
const planned = (hours: string, date = MONDAY, user_id = 'asks'): Planned => {
  const [start_time = '', end_time = ''] = hours.split('-')
  return { user_id, date, start_time: `${start_time}:00`, end_time: `${end_time}:00` }
}
const said = (user_id: string, ...ranges: string[]) =>
  ({
    user_id,
    ...Object.fromEntries(
      ranges.flatMap((range, place) => {
        // The first range goes to `monday_start`, the second to `monday_start_2`.
        const [start, end] = range.split('-')
        const suffix = place ? `_${place + 1}` : ''
        return [
          [`monday_start${suffix}`, `${start}:00`],
          [`monday_end${suffix}`, `${end}:00`],
        ]
      }),
    ),
  }) as Row<'employee_schedule_preferences'>

// Minutes count from the shift's midnight. 22:00-06:00 is 1320 to 1800, Tuesday's 05:00-08:00 is
// 1740 to 1920, so they overlap; one from 06:00 begins at 1800, and touching ends are no conflict.
it.each([
  ['22:00-06:00', '05:00-08:00', tuesday, true],
  ['22:00-06:00', '06:00-10:00', tuesday, false],
  ['22:00-06:00', '23:00-00:00', MONDAY, true],
  ['05:00-12:00', '22:00-06:00', sunday, true],
  ['10:00-18:00', '00:00-00:00', MONDAY, true], // away that day
  ['10:00-18:00', '18:00-22:00', MONDAY, false],
])('%s and %s on %s are at the same time: %s', (shift, other, date, isConflict) => {
  expect(findShiftConflict(planned(shift), [planned(other, date)]) !== undefined).toBe(isConflict)
})

// One window must hold the whole shift: 12:00-16:00 fails although 10:00-14:00 and 14:00-20:00
// cover it together. A window past midnight counts on, so 20:00-08:00 is 1200 to 1920 and holds
// 1320 to 1800.
it.each([
  ['12:00-20:00', ['10:00-22:00'], true],
  ['09:00-13:00', ['10:00-22:00'], false],
  ['12:00-16:00', ['10:00-14:00', '14:00-20:00'], false],
  ['22:00-06:00', ['08:00-12:00', '20:00-08:00'], true],
  ['12:00-16:00', ['00:00-00:00'], true],
])('who can work %s within %j: %s', (shift, ranges, isAvailable) => {
  expect(checkDeclaredAvailability(planned(shift), said('a', ...ranges)) !== undefined).toBe(isAvailable)
})

it('puts first who can come and does the same work, and says why somebody cannot', () => {
  const colleagues = ['Żaneta', 'Łukasz', 'Ola', 'Busy', 'Away', 'Adam'].map((name) => ({ id: name, full_name: name }))
  const known = {
    entries: [planned('08:00-14:00', MONDAY, 'Busy'), planned('00:00-00:00', MONDAY, 'Away')],
    preferences: [...['Żaneta', 'Łukasz', 'Busy'].map((id) => said(id, '08:00-22:00')), said('Ola', '08:00-10:00')],
    positions: ['asks', 'Żaneta'].map((user_id) => ({ user_id, position_id: 'cook' })),
  }
  const words = { busy: 'Busy', allDay: 'all day', available: 'Can', unavailable: 'Cannot', undeclared: 'Unknown' }
  const rank = (positions: typeof known.positions) =>
    rankCandidates(planned('12:00-20:00'), colleagues, { ...known, positions }, words).map(
      ({ id, availabilityNote }) => `${id}: ${availabilityNote}`,
    )
  const others = ['Adam: Unknown', 'Ola: Cannot', 'Away: Busy: all day', 'Busy: Busy: 08:00–14:00']
  expect(rank(known.positions)).toEqual(['Żaneta: Can: 08:00–22:00', 'Łukasz: Can: 08:00–22:00', ...others])
  // When the one who asks has no position, everybody matches, and Polish order alone puts Ł before
  // Ż.
  expect(rank([])).toEqual(['Łukasz: Can: 08:00–22:00', 'Żaneta: Can: 08:00–22:00', ...others])
})
