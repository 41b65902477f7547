/*
 * Checks each state of the booklet against a fixed today, 2027-03-28, with cases on both sides of
 * every date limit.
 */
import { expect, test } from 'vitest'
import { bookletState } from './booklet'

const held = (until: string | null) => ({ has_certificate: 'tak' as const, certificate_to_date: until })

test.each([
  [{ is_required: false }, { key: 'notNeeded' }],
  [{}, { key: 'missing', waits: true }],
  [
    { has_certificate: 'w_trakcie' as const, in_progress_until_date: '2027-03-27' },
    { key: 'overdue', waits: true },
  ],
  [{ has_certificate: 'w_trakcie' as const, in_progress_until_date: '2027-03-28' }, { key: 'inProgress' }],
  [held(null), { key: 'held' }],
  [held('2027-03-27'), { key: 'expired', waits: true }],
  [held('2027-03-28'), { key: 'expiresToday', waits: true }],
  // the clocks change in between
  [held('2027-04-27'), { key: 'expiring', waits: true, daysLeft: 30 }],
  [held('2027-04-28'), { key: 'validUntil', day: '2027-04-28' }],
])('with %o the booklet is %o', (info, state) => {
  // The base is a required booklet without a certificate, so the empty case gives "missing".
  // `info` is spread last and wins over it.
  const needed = { is_required: true, has_certificate: 'nie' as const, certificate_to_date: null }
  expect(bookletState({ ...needed, in_progress_until_date: null, ...info }, '2027-03-28')).toEqual(state)
})
