/*
 * Checks named spans of days against a fixed today, so the real date plays no part.
 */
import { expect, it } from 'vitest'
import { periodOf, type PeriodPreset } from './periods'

// Columns are the preset, today, the two custom days, then the first and last day expected. On 31
// March, last month must end on 28 February, and a custom end left out becomes today.
it.each<[PeriodPreset, string, string | null, string | null, string, string]>([
  ['today', '2026-03-31', null, null, '2026-03-31', '2026-03-31'],
  ['yesterday', '2026-03-01', null, null, '2026-02-28', '2026-02-28'],
  // a Sunday belongs to the week that began six days before
  ['this_week', '2026-03-29', null, null, '2026-03-23', '2026-03-29'],
  ['last_week', '2026-03-30', null, null, '2026-03-23', '2026-03-29'],
  ['this_month', '2026-02-10', null, null, '2026-02-01', '2026-02-28'],
  ['last_month', '2026-03-31', null, null, '2026-02-01', '2026-02-28'],
  ['custom', '2026-03-31', '2026-03-05', null, '2026-03-05', '2026-03-31'],
  ['custom', '2026-03-31', null, '2026-04-02', '2026-03-31', '2026-04-02'],
])('%s on %s', (preset, today, from, to, first, last) => {
  expect(periodOf(preset, from, to, today)).toEqual({ from: first, to: last })
})
