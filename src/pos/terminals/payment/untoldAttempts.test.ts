/*
 * Checks that the outcome of a payment recorded while the backend cannot be reached is told later,
 * once, together with its age. A fake backend shares the object `told` with the test, which
 * switches the network on and reads the calls that got through. The order matters: record while
 * offline, move the clock, go online, then tell.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { recordTerminalAttempt, tellAttempts } from './attempts'

/**
 * Hoisted because vi.mock is lifted above the imports, and its factory could not reach an ordinary
 * constant that is set up later.
 */
const told = vi.hoisted(() => ({ calls: [] as { p_seconds_ago: number }[], isOffline: true }))
vi.mock('@/core/client/backendClient', () => ({
  backendClient: {
    call: (_: string, args: { p_seconds_ago: number }) => {
      // Rejects the way fetch does without a network, before the call is noted, so `calls` holds
      // what was delivered and not what was tried.
      if (told.isOffline) return Promise.reject(new TypeError('Failed to fetch'))
      told.calls.push(args)
      return Promise.resolve({ data: 'id', error: null })
    },
  },
}))
// The fake clock stands still unless the test moves it, which lets the age be compared to the
// exact second.
beforeEach(() => void vi.useFakeTimers({ now: new Date('2027-03-02T18:40:00Z') }))
afterEach(() => void vi.useRealTimers())

it('tells of a card that was charged without a network how long ago that was', async () => {
  vi.spyOn(console, 'error').mockReturnValue()
  const attempt = { idempotencyKey: 'a', paymentTerminalId: 't', amount: 12, provider: 'eservice' as const }
  await recordTerminalAttempt(attempt, { status: 'confirmed', result: 'ACCEPTED' })
  vi.setSystemTime(new Date('2027-03-03T04:40:00Z'))
  told.isOffline = false
  await tellAttempts()
  await tellAttempts()
  // From 18:40 to 04:40 the next day is 10 hours, so 36000 seconds. One entry after two rounds of
  // telling shows that a delivered outcome is not sent again.
  expect(told.calls).toMatchObject([{ p_seconds_ago: 10 * 3600 }])
})
