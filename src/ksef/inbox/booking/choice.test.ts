/*
 * Checks how the first entries of a booking are derived and how an invoice is valued in złoty. The
 * helpers build an invoice and a remembered supplier with only the fields a case needs, and the
 * cases pass them to `firstChoice` and `grossOf`.
 */
import { expect, it } from 'vitest'
import type { PurchaseInvoice } from '../useKsefInvoices'
import { firstChoice, grossOf, type Known, nothingKnown } from './choice'

const invoice = (change: object = {}) =>
  ({
    gross_amount: 100,
    gross_in_currency: 100,
    issue_date: '2027-01-15',
    buyer_nip: '525',
    ...change,
  }) as PurchaseInvoice
const mapped = (mapping: object): Known => ({ ...nothingKnown, mapping: mapping as Known['mapping'] })
const thirds = [33.33, 33.33, 33.34].map((percentage, place) => ({ branch_id: `b${place}`, percentage }))

it.each([
  [100, [33.33, 33.33, 33.34]],
  // a supplier's correction takes back
  [-10.01, [-3.34, -3.34, -3.33]],
])('the branches of a supplier share %d to the grosz', (gross_amount, amounts) => {
  // For -10.01 the first two shares round from -3.336 to -3.34 each, which leaves -3.33 for the
  // last, though its own percentage would round to -3.34.
  const { splits } = firstChoice(
    invoice({ gross_amount }),
    mapped({ default_branch_splits: thirds, default_category_id: 'food' }),
  )
  expect(splits.map((split) => split.amount_gross)).toEqual(amounts)
  expect(splits.map((split) => split.category_id)).toEqual(['food', null, null])
})

it('an invoice begins as its supplier is remembered, then as it says itself', () => {
  // A single remembered share makes no split, hence the empty `splits` below.
  const paid = mapped({
    default_branch_id: 'b',
    default_payment_status: 'tak_gotowka',
    default_branch_splits: [thirds[0]],
  })
  expect(firstChoice(invoice(), paid)).toMatchObject({
    branch: 'b',
    payment: 'tak_gotowka',
    paymentDate: '2027-01-15',
    splits: [],
    scope: { nip: '525', identifier: null },
  })
  // With no recipient name the address becomes the identifier, and 'auto' has no method, so no
  // date is filled in.
  const said = {
    ...nothingKnown,
    payment: { payment_status: 'nie_oplacone' as const },
    signals: { recipient_branch_address: 'Lipowa 8' },
  }
  expect(firstChoice(invoice(), said)).toMatchObject({
    payment: 'auto',
    paymentDate: null,
    scope: { nip: null, identifier: 'Lipowa 8' },
  })
  expect(firstChoice(invoice(), nothingKnown)).toMatchObject({ branch: null, payment: null })
})

it('an invoice in another currency is worth what its rate says', () => {
  // Without a złoty amount the entered rate decides: 100 × 4.2512 is 425.12. The ordinary invoice
  // ignores the rate of 9.
  const foreign = invoice({ gross_amount: null })
  expect([grossOf(foreign, 0, null), grossOf(foreign, 0, 4.2512), grossOf(invoice(), 0, 9)]).toEqual([
    null,
    425.12,
    100,
  ])
  // deposits are paid with it
  expect([grossOf(foreign, 10, 4), grossOf(invoice({ exchange_rate: 4 }), 10, null)]).toEqual([440, 140])
})
