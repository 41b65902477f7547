/*
 * Pins the rules by which form values are compared, merged and judged, with no network or screen
 * involved. Typed input is laid over a base with withChanges, and changesBetween then has to give
 * back just what is to be sent. The same pair is used to merge two people's edits, and isStoredAs
 * and isBegun are checked against reports built in that way.
 */
import { expect, it } from 'vitest'
import { changesBetween, emptyReport, isBegun, isStoredAs, withChanges } from './values'

/**
 * The common base of the first two tests. It holds an amount for "other" together with its name,
 * so that the cases can show when the name is sent along.
 */
const draft = {
  ...emptyReport,
  fiscal_report_amount: 100,
  sales: { uber: 10, other: 5 },
  other_name: 'Rower',
  counts: { '100': 2 },
}

// In the fourth case only the amount goes from 5 to 6, yet "Rower" is expected too, because the
// name travels with its amount.
it.each([
  ['nothing', {}, {}],
  ['a count alone', { counts: { '50': 1 } }, { counts: { '50': 1 } }],
  ['an emptied field', { sales: { uber: null } }, { sales: { uber: null } }],
  ['another platform with its name', { sales: { other: 6 } }, { sales: { other: 6 }, other_name: 'Rower' }],
  ['only that name', { other_name: 'Pieszo' }, { other_name: 'Pieszo' }],
])('sends %s', (_, typed, sent) => expect(changesBetween(draft, withChanges(draft, typed))).toEqual(sent))

it('keeps what somebody else typed into other fields meanwhile', () => {
  const mine = withChanges(draft, { counts: { '50': 1 } })
  const theirs = withChanges(draft, { counts: { '20': 3 }, card_terminal_amount: 40 })
  // The draft is the common ancestor: mine differs from it by one 50 alone, so laying that
  // difference over theirs leaves the 20s and the card amount standing.
  expect(withChanges(theirs, changesBetween(draft, mine))).toMatchObject({
    card_terminal_amount: 40,
    counts: { '100': 2, '50': 1, '20': 3 },
  })
})

it('knows a report that was stored though its answer was lost', () => {
  const stored = {
    ...emptyReport,
    fiscal_report_amount: 100,
    card_terminal_amount: 0,
    notes: '',
    daily_report_delivery_sales: [{ platform: 'uber', platform_name: null, amount: 10 }],
    daily_report_denominations: [{ denomination: 0.1, quantity: 3 }],
  } as unknown as Parameters<typeof isStoredAs>[1]
  // The zeros, the null and the missing entries must not count as differences: card 0 matches the
  // stored 0, and the 50s with 0 pieces match having no row at all.
  const typed = {
    fiscal_report_amount: 100,
    card_terminal_amount: 0,
    sales: { uber: 10, wolt: null },
    counts: { '0.1': 3, '50': 0 },
  }
  expect(isStoredAs(withChanges(emptyReport, typed), stored)).toBe(true)
  expect(isStoredAs(withChanges(emptyReport, { ...typed, card_terminal_amount: 5 }), stored)).toBe(false)
  expect(isStoredAs(withChanges(emptyReport, { ...typed, counts: { '0.1': 2 } }), stored)).toBe(false)
})

// A fiscal amount of 0 begins a report because amounts are compared with null, while sales and
// pieces have to be above 0.
it.each([
  [{ branch_id: 'a', report_date: '2026-03-10', cancelled_receipts_reason: 'x', other_name: 'x' }, false],
  [{ sales: { uber: 0 }, counts: { '100': 0 } }, false],
  [{ fiscal_report_amount: 0 }, true],
  [{ counts: { '0.1': 1 } }, true],
])('%j is begun: %s', (typed, begun) => expect(isBegun(withChanges(emptyReport, typed))).toBe(begun))
