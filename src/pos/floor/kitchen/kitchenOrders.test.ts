/*
 * Checks the functions that turn a list of orders into what a kitchen screen shows: the waiting
 * text, presses laid over the list, the filter by station and the grouping into rounds. Two
 * helpers build orders with just the fields a case needs, and the results are squeezed into short
 * strings so that each expectation fits on a line.
 */
import { expect, it, test } from 'vitest'
import { type KitchenOrder, type KitchenOrderItem, ofStation, roundsOf, waitOf, withPressed } from './kitchenOrders'

/**
 * The cast lets a dish leave out fields such as section_number, which are then undefined rather
 * than null.
 */
const dish = (id: string, more: Partial<KitchenOrderItem> = {}) =>
  ({ id, product_name: id, quantity: 1, is_prepared: false, kitchen_station_id: null, ...more }) as KitchenOrderItem
const order = (id: string, ...items: KitchenOrderItem[]) => ({ id, items }) as KitchenOrder

it.each([
  [0.9, '< 1 min', undefined],
  [9.99, '9 min', undefined],
  [10, '10 min', 'wait'],
  [15, '15 min', 'wrong'],
  [60, '1h 0min', 'wrong'],
])('says after %s minutes: %s', (minutes, text, tone) => {
  // The order starts at the epoch, so the minutes of a row are the whole clock.
  expect(waitOf(new Date(0).toISOString(), minutes * 60_000)).toEqual({ text, ...(tone && { tone }) })
})

test('each press lies over the list by itself, and the last dish takes its order along', () => {
  const orders = [
    order('a', dish('a1'), dish('a2', { is_prepared: true })),
    order('b', dish('b1'), dish('b2')),
    order('c'),
  ]
  const after = (items: [string, boolean][], leaving: string[] = []) =>
    withPressed(orders, { items: new Map(items), orders: new Set(leaving) }).map(
      ({ id, items }) => id + items.map(({ is_prepared }) => (is_prepared ? '+' : '-')).join(''),
    )
  expect(after([])).toEqual(['a-+', 'b--', 'c'])
  // Ticking a1 completes order a, which leaves; b still has b1 open. Order c has no dishes and
  // stays, because an order without a pressed dish is passed on before isMade is asked.
  expect(
    after([
      ['a1', true],
      ['b2', true],
    ]),
  ).toEqual(['b-+', 'c'])
  expect(after([['a2', false]], ['b'])).toEqual(['a--', 'c'])
})

test('a station sees its own dishes', () => {
  const orders = [
    order('a', dish('grill', { kitchen_station_id: 'g' }), dish('none')),
    order('b', dish('alone')),
    order('c', dish('made', { kitchen_station_id: 'g', is_prepared: true }), dish('rest', { kitchen_station_id: 'h' })),
  ]
  const seen = (station: string) => ofStation(orders, station).map(({ items }) => items.map(({ id }) => id).join())
  // Order c is missing under g because its one dish there is made, though h still has work.
  expect([seen('all'), seen('g'), seen('unassigned')]).toEqual([
    ['grill,none', 'alone', 'made,rest'],
    ['grill'],
    ['none', 'alone'],
  ])
})

test('rounds and courses stand in their order, with headings where there is something to tell apart', () => {
  const told = (...items: Partial<KitchenOrderItem>[]) => {
    const { rounds, hasHeadings } = roundsOf(items.map((more, place) => dish(String(place), more)))
    return [
      hasHeadings,
      ...rounds.map(({ number, courses }) => [number, ...courses.map(({ course }) => course)].join(' ')),
    ]
  }
  // Section 0 and a missing section both count as round 1, so there is one round without a name
  // and no heading.
  expect(told({ section_number: 0 }, {})).toEqual([false, '1 1'])
  expect(told({ section_name: 'Bar' })).toEqual([true, '1 1'])
  expect(told({ section_number: 3, course_number: 12 }, { section_number: 1 }, { section_number: 3 })).toEqual([
    true,
    '1 1',
    '3 1 12',
  ])
})
