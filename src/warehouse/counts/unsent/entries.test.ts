/*
 * Runs the queue of unsent entries against a fake IndexedDB and a backend whose answers each test
 * sets. A reload is played by importing the modules afresh while the browser's stores stay, so
 * what a second `load` finds must have been kept on the device. The tests share one `backend`
 * object and steer through it who is signed in and what comes back.
 */
import { IDBFactory } from 'fake-indexeddb'
import 'fake-indexeddb/auto'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import type { Entry } from './database'

/**
 * Vitest lifts `vi.mock` above the imports, so what its factory uses has to be hoisted as well.
 */
const backend = vi.hoisted(() => ({ user: 'iga', answer: vi.fn() }))
vi.mock('@/core/client/backendClient', () => ({
  backendClient: {
    connection: { whenReached: new Set() },
    auth: { getSession: () => Promise.resolve({ data: { user: { id: backend.user } } }) },
    // The answer is asked for only once `signal` is called, and it gets just the arguments, so
    // `mock.calls` holds what was sent. The abort signal is ignored: no attempt times out here.
    call: (_: string, args: object) => ({ signal: () => backend.answer(args) as unknown }),
  },
}))

const saved = (quantity: number) => ({ data: [{ outcome: 'saved', counted_quantity: quantity }], error: null })
const unreached = { data: null, error: { status: 0, message: 'Failed to fetch' } }

/** The page as it is after a reload: what it knew is gone, what the device keeps is not. */
async function load() {
  // Drops the module state, such as the store and the sending flag, so the import below starts
  // from nothing.
  vi.resetModules()
  const entries = await import('./entries')
  await entries.keepSendingEntries()
  const waiting = () =>
    [...entries.unsent.get().entries.values()].map(({ product, refusal }) => [product, Boolean(refusal)])
  return { ...entries, waiting }
}
const entry = (product: string, quantity: number, userId = 'iga'): Entry => ({
  itemId: product,
  countId: 'cellar',
  userId,
  product,
  unit: 'kg',
  quantity,
  typedAt: Date.now(),
})

beforeEach(() => {
  globalThis.indexedDB = new IDBFactory()
  // Timeouts stay real so that asynchronous database work can finish, while the clock can be moved
  // by hand.
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval', 'Date'] })
  backend.answer.mockReset().mockResolvedValue(unreached)
})
afterEach(() => void vi.useRealTimers())

it('keeps what was counted in a cellar over a reload, and sends it with its age once there is a network', async () => {
  const cellar = await load()
  await cellar.enter(entry('Rukola', 2))
  await cellar.enter(entry('Masło', 7, 'ola'))
  vi.setSystemTime(Date.now() + 600_000)
  const page = await load()
  expect(page.waiting()).toHaveLength(2)
  backend.answer.mockReset().mockResolvedValue(saved(2))
  // whoever counted the butter sends it himself
  await vi.waitFor(async () => {
    // Loading has already started a round of sending, and a call made during it returns at once,
    // hence the repeated tries.
    await page.sendEntries()
    expect(page.waiting()).toEqual([['Masło', false]])
  })
  // 600,000 ms have passed, so the age is about 600 seconds; a precision of -1 accepts a deviation
  // below 5.
  expect(backend.answer.mock.calls).toEqual([
    [{ p_item_id: 'Rukola', p_quantity: 2, p_seconds_ago: expect.closeTo(600, -1) as number }],
  ])
  backend.user = 'ola'
  await page.sendEntries()
  // `beforeEach` does not reset the user, so the next test would otherwise run as the wrong one.
  backend.user = 'iga'
  expect(page.waiting()).toEqual([])
})

it('has what was typed as the page was left, though its database never heard of it', async () => {
  const page = await load()
  // Each database access now fails, and only the note in `localStorage` is left to carry the entry
  // over.
  const leaving = vi.spyOn(IDBDatabase.prototype, 'transaction').mockImplementation(() => {
    throw new DOMException('the page is being left')
  })
  await page.enter(entry('Rukola', 3))
  leaving.mockRestore()
  const next = await load()
  expect(next.waiting()).toEqual([['Rukola', false]])
  backend.answer.mockReset().mockResolvedValue(saved(3))
  await vi.waitFor(async () => {
    await next.sendEntries()
    expect(next.waiting()).toEqual([])
  })
  expect(backend.answer.mock.lastCall).toMatchObject([{ p_quantity: 3 }])
  expect((await load()).waiting()).toEqual([])
})

it('loses no quantity that is typed while an older one is on its way', async () => {
  const page = await load()
  let arrive: (answer: object) => void = () => undefined
  backend.answer.mockReset().mockReturnValueOnce(new Promise((resolve) => (arrive = resolve)))
  backend.answer.mockResolvedValue(saved(12))
  const first = page.enter(entry('Rukola', 1))
  // The first request must be on its way before the second quantity is typed, or 1 would never be
  // sent.
  await vi.waitFor(() => expect(backend.answer).toHaveBeenCalled())
  await page.enter(entry('Rukola', 12))
  arrive(saved(1))
  // The first call also sends the 12, because its loop goes on with the newer entry; the second
  // call returned early.
  await first
  expect(backend.answer.mock.lastCall).toMatchObject([{ p_quantity: 12 }])
  expect(page.waiting()).toEqual([])
})

it('keeps what came too late until somebody has read it', async () => {
  const page = await load()
  backend.answer.mockReset().mockResolvedValue({ data: [{ outcome: 'too late' }], error: null })
  await page.enter(entry('Rukola', 2))
  const later = await load()
  expect(later.waiting()).toEqual([['Rukola', true]])
  await later.sendEntries()
  // Still the one call from `enter`: a refused entry is not sent again.
  expect(backend.answer).toHaveBeenCalledOnce()
  later.dismissRefused()
  expect(later.waiting()).toEqual([])
})
