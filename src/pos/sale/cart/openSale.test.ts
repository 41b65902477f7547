/*
 * Plays browser windows against an in-memory IndexedDB and a hand-made lock manager. The windows
 * share only the database and the `held` locks, both renewed before each test. A test opens a
 * window, fills and pays its sale, lets it leave or die, and then looks at what the next window
 * finds.
 */
import 'fake-indexeddb/auto'
import { beforeEach, expect, test, vi } from 'vitest'
import type { openSale as OpenSale } from './openSale'
import type { SaleLine } from './state'

vi.mock('@/core/native', () => ({ isNativeShell: () => false }))

const place = { branchId: 'branch', userId: 'ola', tableId: null, orderId: null }
const held = new Map<string, object>()

/** A window of the same browser: a new one, a copy of another or, after a power cut, the same one again. */
async function openWindow(name: string | null = null, ...[at = place, follow]: Partial<Parameters<typeof OpenSale>>) {
  // The imports below then load anew, so each window has its own sale store and its own pending
  // payment instead of those of the window before.
  vi.resetModules()
  sessionStorage.clear()
  if (name) sessionStorage.setItem('pos_window', name)
  const self = {}
  vi.stubGlobal('navigator', {
    locks: {
      request: async (lock: string, options: object, work: (lock: object | null) => unknown) => {
        // A taken lock is never waited for: with `ifAvailable` the work runs at once with null,
        // otherwise the request fails as if it had timed out.
        if (held.has(lock))
          return 'ifAvailable' in options ? work(null) : Promise.reject(new DOMException('', 'TimeoutError'))
        held.set(lock, self)
        // The lock is held until the promise of the work settles, or until `die` takes it away.
        const result = await work({})
        held.delete(lock)
        return result
      },
    },
  })
  const [{ openSale, settleSale, turnOver }, { sale, newSale }, { restOfBill }] = await Promise.all([
    import('./openSale'),
    import('./state'),
    import('./lines'),
  ])
  let { opened, leave } = openSale(at, follow)
  await opened
  return {
    sale,
    async goTo(tableId: string) {
      leave()
      ;({ opened, leave } = openSale({ ...place, tableId }))
      await opened
    },
    name: sessionStorage.getItem('pos_window'),
    names: () => sale.get().cart.map(({ product_name, isPaid }) => `${product_name}${isPaid ? ' paid' : ''}`),
    pay: (lines?: number[], key = sale.get().key) =>
      settleSale(key, lines ? restOfBill(new Map(lines.map((id) => [id, 'stored'])), 5) : newSale),
    turnOver,
    leave: () => leave(),
    /** as by a power cut */
    async die() {
      // 250 ms outlasts the 200 ms by which openSale delays a write, so the last change is stored
      // before the locks go. `leave` is not called.
      await new Promise((written) => setTimeout(written, 250))
      for (const [lock, holder] of held) if (holder === self) held.delete(lock)
    },
  }
}
const cart = ['Diavola', 'Cola'].map((product_name, index) => ({ lineId: index + 1, product_name }) as SaleLine)

beforeEach(() => {
  vi.stubGlobal('indexedDB', new IDBFactory())
  held.clear()
})

test('a bill is back after a power cut, under its key, and no more once it is paid', async () => {
  const first = await openWindow()
  first.sale.set({ cart })
  const { key } = first.sale.get()
  await first.die()
  const next = await openWindow()
  expect([next.names(), next.sale.get().key]).toEqual([['Diavola', 'Cola'], key])

  // the receipt is still being printed
  next.pay()
  expect(next.names()).toEqual(['Diavola', 'Cola'])
  await next.die()
  expect((await openWindow(next.name)).names()).toEqual([])
})

test('of a bill that was paid in part only the rest is back, under a key of its own', async () => {
  const first = await openWindow()
  first.sale.set({ cart })
  first.pay([1])
  await first.die()
  const next = await openWindow()
  expect(next.names()).toEqual(['Diavola paid', 'Cola'])
  expect(next.sale.get().collected).toBe(5)
  expect(next.sale.get().key).not.toBe(first.sale.get().key)
  first.turnOver()
  // The payment's `next` ran once for the stored copy and runs again in `turnOver`; both runs have
  // to give the same state, key included.
  expect(first.sale.get()).toEqual(next.sale.get())
})

test('a table owes no more what was paid there, also when that was heard at another one', async () => {
  const till = await openWindow(null, { ...place, tableId: 'seven' })
  till.sale.set({ cart, key: 'one part' })
  await till.goTo('nine')
  // The till is at nine by now, whose key differs, so the payment has to reach the stored bill of
  // seven.
  till.pay([1], 'one part')
  till.turnOver()
  await till.goTo('seven')
  expect(till.names()).toEqual(['Diavola paid', 'Cola'])

  const { key } = till.sale.get()
  await till.goTo('nine')
  till.sale.set({ cart })
  till.pay(undefined, key)
  till.turnOver()
  expect(till.names()).toEqual(['Diavola', 'Cola'])
  await till.goTo('seven')
  expect(till.names()).toEqual([])
})

test('two windows at once never have the same bill, not even a tab and its copy', async () => {
  const first = await openWindow()
  first.sale.set({ cart })
  first.leave()
  // Leaving writes the bill at once but gives up no lock, so neither a new window nor one with the
  // same name gets it.
  for (const name of [null, first.name]) expect((await openWindow(name)).names()).toEqual([])
})

test('a reload finds a table’s bill until it is paid, also while its receipt is being printed', async () => {
  const told: (string | null)[] = []
  const till = await openWindow(null, { ...place, tableId: 'table' }, ({ tableId }) => told.push(tableId))
  till.sale.set({ cart, existingOrderId: 'order', key: 'sent' })
  till.pay([1])
  expect(new Set(told)).toEqual(new Set(['table']))
  till.pay()
  // `follow` hears of the state after the payment, which has no table, while the screen keeps the
  // table until `turnOver`.
  expect([told.at(-1), till.sale.get().tableId]).toEqual([null, 'table'])
})
