import { beforeEach, expect, test, vi } from 'vitest'
import type { SaleLine } from './state'

vi.mock('@/core/native', () => ({ isNativeShell: () => false }))

const place = { branchId: 'branch', userId: 'ola', tableId: null, orderId: null }
let heldBy: object | null = null

/** A window of the same browser; closing it takes its own storage away. */
async function openWindow() {
  vi.resetModules()
  sessionStorage.clear()
  const self = {}
  vi.stubGlobal('navigator', {
    locks: {
      request: async (_: string, __: object, work: (lock: object | null) => unknown) => {
        const isFree = heldBy === null
        if (isFree) heldBy = self
        await work(isFree ? self : null)
      },
    },
  })
  const [{ openSale }, { sale }] = await Promise.all([import('./openSale'), import('./state')])
  const leave = openSale(place)
  await new Promise((later) => setTimeout(later))
  return {
    sale,
    names: () => sale.get().cart.map(({ product_name }) => product_name),
    close() {
      leave()
      if (heldBy === self) heldBy = null
    },
  }
}
const cart = [{ lineId: 1, product_name: 'Diavola' } as SaleLine]

beforeEach(() => {
  localStorage.clear()
  heldBy = null
})

test('a bill is back after its window was closed, and gone once it is paid', async () => {
  const first = await openWindow()
  first.sale.set({ cart })
  first.close()
  const next = await openWindow()
  expect(next.names()).toEqual(['Diavola'])
  next.sale.set({ cart: [] })
  next.close()
  expect((await openWindow()).names()).toEqual([])
})

test('two windows at once never have the same bill', async () => {
  const first = await openWindow()
  first.sale.set({ cart })
  window.dispatchEvent(new Event('pagehide'))
  const second = await openWindow()
  expect(second.names()).toEqual([])
})
