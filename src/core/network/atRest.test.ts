/*
 * Plays timetables against atRest on a fake clock, with a mocked connection, and checks when its
 * promise ends. A timetable maps a millisecond to the number of questions under way from then on,
 * or to 'lost'.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { atRest } from './atRest'

const page = vi.hoisted(() => ({ underWay: 0, isLost: false }))
vi.mock('@/core/client/backendClient', () => ({
  backendClient: { connection: { underWay: () => page.underWay, isLost: () => page.isLost } },
}))

beforeEach(() => void vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval', 'performance'] }))
afterEach(() => void vi.useRealTimers())

it.each([
  ['lets the rows come first, also those that are asked for after others', { 0: 1, 1000: 0, 1200: 1, 2000: 0 }, 2000],
  ['does not wait for ever', { 0: 1 }, 5000],
  ['waits for nothing without a network', { 0: 1, 500: 'lost' }, 500],
] as [string, Record<number, number | 'lost'>, number][])('%s', async (_, events, from) => {
  let end = 0
  Object.assign(page, { underWay: 0, isLost: false })
  const start = performance.now()
  void atRest().then(() => (end ||= performance.now() - start))
  for (let now = 0; now < 8000 && !end; now += 100) {
    const event = events[now]
    if (event === 'lost') page.isLost = true
    else page.underWay = event ?? page.underWay
    // Each event is set before the look that follows it. In the first case the calm from 1000 is
    // broken at 1200; that from 2000 is seen at 2100, 2200 and 2300, where the promise ends.
    await vi.advanceTimersByTimeAsync(100)
  }
  expect(end).toBeGreaterThanOrEqual(from)
  expect(end).toBeLessThanOrEqual(from + 500)
})
