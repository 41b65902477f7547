/*
 * Checks the path of a ready round from the table data to a call, through being seen, to calling
 * again. The first two tests use the pure functions, the third runs the hook together with the
 * device's storage, and the last one tests that storage against a moving clock.
 */
import { act, renderHook } from '@testing-library/react'
import { beforeEach, expect, it, vi } from 'vitest'
import type { TableOrder, TableWithStatus } from '../tables/useTables'
import { acknowledge, readAcknowledged } from './acknowledged'
import { callsOf } from './calls'
import { inPlace, useCalls } from './useCalls'

/**
 * Sets just the fields that decide on calls; the cast hides that the rest is absent, so code that
 * reads amounts would fail on these orders.
 */
const order = (id: string, ready_sections: number[], kitchen_status = 'in_progress') =>
  ({ id, ready_sections, kitchen_status }) as TableOrder
const table = (current_order: TableOrder | null, ...other_orders: TableOrder[]) =>
  ({ current_order, other_orders }) as TableWithStatus
const keys = (calls: { key: string }[]) => calls.map(({ key }) => key)

// The acknowledged rounds live in localStorage and would otherwise leak from one test into the
// next.
beforeEach(() => localStorage.clear())

it('calls for each ready round, also of a bill that was paid before the present one, and for nothing that is served', () => {
  const tables = [table(order('b', [1, 2]), order('a', [1])), table(order('c', [1], 'delivered')), table(null)]
  // "a:1" comes before "b:1" because other orders precede the present one. The delivered order "c"
  // yields nothing, though it still lists a ready section.
  expect(keys(callsOf(tables))).toEqual(['a:1', 'b:1', 'b:2'])
})

it('puts a new call after those that are shown', () => {
  const first = callsOf([table(order('b', [1]))])
  const now = callsOf([table(order('a', [1])), table(order('b', [1]))])
  expect(keys(inPlace(first, now))).toEqual(['b:1', 'a:1'])
})

it('calls anew for what was added to a round after its first dishes were taken', () => {
  // Belongs to an order that is not among the tables, so it must survive the clean-up further
  // down.
  acknowledge(['elsewhere:1'])
  const { result, rerender } = renderHook(useCalls, { initialProps: [table(order('a', [1]))] })
  act(() => result.current.markSeen(['a:1']))
  // The kitchen status changes but round 1 is still waiting, so having seen it still counts.
  rerender([table(order('a', [1], 'ready'))])
  expect(result.current.calls).toEqual([])
  // Round 1 is gone from the pass, which makes the hook forget "a:1" both in its state and in
  // storage.
  rerender([table(order('a', []))])
  expect([...readAcknowledged()]).toEqual(['elsewhere:1'])
  rerender([table(order('a', [1]))])
  expect(keys(result.current.calls)).toEqual(['a:1'])
})

it('remembers for a day what was seen on this device', () => {
  vi.useFakeTimers()
  acknowledge(['a:1'])
  vi.advanceTimersByTime(23 * 3_600_000)
  // "a:1" is already known and keeps its first timestamp; "a:2" starts its own day now.
  acknowledge(['a:1', 'a:2'])
  expect([...readAcknowledged()]).toEqual(['a:1', 'a:2'])
  // "a:1" is now exactly 24 hours old, and the limit is strict, so it drops out. "a:2" is one hour
  // old and stays.
  vi.advanceTimersByTime(3_600_000)
  expect([...readAcknowledged()]).toEqual(['a:2'])
  vi.useRealTimers()
})
