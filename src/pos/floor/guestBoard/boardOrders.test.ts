/*
 * Tests the board's arithmetic: how long ready orders stay, which ready times are accepted, and
 * how large the numbers can be.
 */
import { expect, it, test } from 'vitest'
import { readyTimeOf, sizeFor, stillReady } from './boardOrders'

test('a ready order stays for its time, counted by the clock of the backend', () => {
  const at = (second: number) => new Date(second * 1000).toISOString()
  const ready = [5, 40].map((second) => ({ id: String(second), order_number: second, updated_at: at(second) }))
  const left = (sinceReadMs: number, readyTime: number) =>
    stillReady({ now: at(65), in_progress: [], ready }, sinceReadMs, readyTime).map((order) => [
      order.order_number,
      Number(order.left.toFixed(2)),
    ])
  // At second 65 the order from 5 is 60 s old and gone; the one from 40 is 25 s old, which leaves
  // 1 - 25/30, or 0.17. Five seconds later it reaches 30 s and goes too.
  expect(left(0, 30)).toEqual([[40, 0.17]])
  expect(left(5000, 30)).toEqual([])
  expect(left(0, 120)).toEqual([
    [5, 0.5],
    [40, 0.79],
  ])
})

it.each([
  [null, 30],
  ['45', 45],
  ['4', 30],
  ['x', 30],
])('takes %s for %i seconds', (said, seconds) => expect(readyTimeOf(said)).toBe(seconds))

it('makes numbers smaller so that all have room', () => {
  const orders = (count: number) =>
    Array.from({ length: count }, (_, place) => ({ id: String(place), order_number: 1000 + place }))
  for (const count of [1, 12, 30, 60]) {
    const { columns, size } = sizeFor(orders(count), 6.75, 1.35)
    const rows = Math.ceil(count / columns)
    // The rows and the gaps between them must fit the height of 52; the extra hundredth allows for
    // rounding.
    expect(rows * size * 1.35 + (rows - 1) * 1.5).toBeLessThanOrEqual(52.01)
    expect(size).toBeGreaterThan(2)
  }
})
