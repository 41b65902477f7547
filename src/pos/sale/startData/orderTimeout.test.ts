/*
 * Checks how getOrderTimeoutMs picks its value from the operator's setting, from what an earlier
 * page kept in localStorage and from an override on the device. Each page is a fresh import of the
 * module, while localStorage lasts through a test, so what outlives openPage has to come from
 * there.
 */
import { beforeEach, expect, test, vi } from 'vitest'

/**
 * vi.mock is moved above the imports, so the mock it uses has to be hoisted as well.
 */
const flag = vi.hoisted(() => vi.fn())
vi.mock('@/core/client/backendClient', () => ({
  backendClient: { from: () => ({ select: () => ({ eq: () => ({ maybeSingle: flag }) }) }) },
}))

const thresholds = (healthy: unknown, degraded: unknown) => JSON.stringify({ healthy, degraded })

async function openPage(value: unknown) {
  vi.resetModules()
  flag.mockReset().mockResolvedValue({ data: value && { value }, error: null })
  return (await import('./orderTimeout')).getOrderTimeoutMs
}

beforeEach(() => localStorage.clear())

test("the operator's time-outs hold from the call after they arrived, and on later pages", async () => {
  const timeout = await openPage(thresholds(5000, '20000'))
  // Nothing has arrived yet, so both states get the same value, and the two calls share one read.
  expect(timeout(true)).toBe(timeout(false))
  expect(flag).toHaveBeenCalledTimes(1)
  await vi.waitFor(() => expect([timeout(true), timeout(false)]).toEqual([5000, 20000]))

  // JSON that breaks off must not replace the 20000 kept by the page before.
  const later = await openPage('{"healthy":')
  expect(later(false)).toBe(20000)
  await Promise.resolve()
  expect(later(false)).toBe(20000)
})

test('what is set on the device wins when it can be read', async () => {
  localStorage.setItem('pos_order_timeouts', thresholds(5000, 20000))
  localStorage.setItem('pos_order_timeouts_override', thresholds(4000, 1e9))
  // The override's 4000 is taken as it is, while 1e9 comes back as 60000.
  expect([(await openPage(null))(true), (await openPage(null))(false)]).toEqual([4000, 60000])
  // The last one loses its healthy value when it is turned into JSON; like the others it gives way
  // to the stored 5000.
  for (const unreadable of ['no', 'null', thresholds('soon', 1), thresholds(undefined, 9000)]) {
    localStorage.setItem('pos_order_timeouts_override', unreadable)
    expect((await openPage(null))(true)).toBe(5000)
  }
})
