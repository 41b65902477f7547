/*
 * Pins down how a kept layout takes in new widgets and how some widgets change places. Most checks
 * compare id and order only, so size and visibility are left out of them.
 */
import { expect, it } from 'vitest'
import { DEFAULT_WIDGET_LAYOUT, mergeMissingWidgets, type WidgetPlacement, withSequence } from './placement'

const entry = (id: string, order: number, visible = true): WidgetPlacement => ({ id, order, visible, size: 'full' })
const ordersOf = (layout: readonly WidgetPlacement[]) => layout.map(({ id, order }) => `${id} ${order}`)

it('brings a kept layout up to new widgets and leaves it as it was arranged', () => {
  const all = ['first', 'second', 'third', 'fourth'].map((id, order) => entry(id, order))
  const kept = [entry('third', 0, false), entry('gone', 1), entry('second', 2)]
  // 'first' has order 0 in `all`, so it goes to the front and moves the three kept ones up by 1.
  // 'fourth' follows the highest: 2 + 1 + 1 = 4. 'gone' stays although `all` lacks it.
  expect(ordersOf(mergeMissingWidgets(kept, all))).toEqual(['first 0', 'third 1', 'gone 2', 'second 3', 'fourth 4'])
  // With nothing missing the very same array comes back, not a copy.
  expect(mergeMissingWidgets(all, all)).toBe(all)
  expect(ordersOf(mergeMissingWidgets([]))).toEqual(
    ordersOf(DEFAULT_WIDGET_LAYOUT.map((one, order) => ({ ...one, order }))),
  )
})

it('moves some widgets among themselves and leaves those alone that are not listed', () => {
  const layout = [entry('a', 0), entry('secret', 1, false), entry('b', 2), entry('c', 3)]
  // Counted anew, the listed ones stand a 0, b 1, c 2. 'c' and 'a' swap within the places they
  // hold, 'b' keeps its own, and 'secret' keeps 1 even though 'b' now has it too.
  const next = withSequence(layout, new Set(['a', 'b', 'c']), ['c', 'a'])
  expect(ordersOf(next)).toEqual(['a 2', 'secret 1', 'b 1', 'c 0'])
})
