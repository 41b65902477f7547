/*
 * Checks holderOn on a fixed day, chiefly at the edges where a hand-over or a return falls on that
 * very day.
 */
import { expect, it } from 'vitest'
import { holderOn } from './holder'

it('knows who has a piece today, before a planned hand-over and until a planned return', () => {
  const held = (who: string, assigned_date: string, return_date: string | null) => ({ who, assigned_date, return_date })
  const today = '2027-01-15'
  // In the second case the return date equals today, which no longer counts as held, so nobody is
  // found.
  const cases = [
    [held('next', '2027-01-22', null), held('now', '2027-01-02', '2027-01-22')],
    [held('back today', '2027-01-02', '2027-01-15'), held('before', '2026-05-01', '2027-01-02')],
    [held('now', '2027-01-15', null), held('until this morning', '2026-05-01', '2027-01-15')],
  ]
  expect(cases.map((assignments) => holderOn(assignments, today)?.who)).toEqual(['now', undefined, 'now'])
})
