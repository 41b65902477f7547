import { expect, it } from 'vitest'
import {
  afterPayment,
  cardsOf,
  choose,
  chosenOf,
  everything,
  holdCopied,
  sinceCopied,
  type UnpaidExpense,
} from './choice'

const row = (expense_id: string, amount_gross: number, contractor_id = 'mill') =>
  ({
    expense_id,
    amount_gross,
    contractor_id,
    contractor_name: contractor_id,
    invoice_number: expense_id,
  }) as UnpaidExpense
const cardOf = (...rows: UnpaidExpense[]) => cardsOf(rows, '')[0]!

it('pays what was copied, whatever has become of the card since', () => {
  const [a, b, c] = [row('a', 100), row('b', 50), row('c', 7)]
  const ids = (rows: UnpaidExpense[]) => rows.map(({ expense_id }) => expense_id).join('')
  const leftOut = choose(everything, cardOf(a, b, c), ['a', 'b'])
  const copied = holdCopied(leftOut, cardOf(a, b, c))

  // c stays out, d joins, the sum of b changes; a colleague pays a
  const later = cardOf(a, row('b', 60), c, row('d', 9))
  expect(ids(chosenOf(copied, later))).toBe('a')
  expect(ids(later.rows.filter(sinceCopied(copied, later).isNew))).toBe('bd')
  expect(sinceCopied(copied, cardOf(b)).gone).toEqual([{ number: 'a', amount: 100 }])
  // chosen by hand, d counts; copying again makes no new choice
  const withD = choose(copied, later, ['a', 'd'])
  expect(ids(chosenOf(holdCopied(withD, later), later))).toBe('ad')

  // once all of it is paid, what remains is chosen again; what the backend refused waits for a look
  const rest = cardOf(row('b', 60), c)
  expect(ids(chosenOf(afterPayment(copied, later, ['a']), rest))).toBe('bc')
  expect(ids(chosenOf(afterPayment(copied, cardOf(a, b, c), ['a']), cardOf(row('b', 60), c, row('d', 9))))).toBe('cd')
  // another contractor's card keeps its choice
  expect(afterPayment(copied, cardOf(row('x', 1, 'dairy')), ['x'])).toEqual(copied)
})
