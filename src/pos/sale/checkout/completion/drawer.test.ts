/*
 * Runs the real `completeSale` with receipt, invoice and finish replaced, and counts how often the
 * drawer opens. Cash opens it whether the receipt is merely not printed or its printing rejects; a
 * card opens it only with cashback.
 */
import { expect, it, vi } from 'vitest'
import type { Till } from '../context'
import type { SaleToStore } from '../order/saleToStore'
import { completeSale } from './complete'

/**
 * The mock looks up `print` at each call, so every case can put its own function here.
 */
const receipt = vi.hoisted(() => ({ print: (): Promise<boolean> => Promise.resolve(false) }))
vi.mock('./finish', () => ({ settle: () => {}, finishStored: () => {} }))
vi.mock('./issueInvoices', () => ({ issueInvoices: () => Promise.resolve(false) }))
vi.mock('./printStoredReceipt', () => ({ printStoredReceipt: () => receipt.print() }))
vi.mock('../../effects/usePrinterLink', () => ({}))

it.each([
  ['cash, whose receipt was not printed', 'cash', 0, false, true],
  ['cash, whose receipt broke off', 'cash', 0, true, true],
  ['a card with cashback', 'card', 50, false, true],
  ['a card', 'card', 0, false, false],
])('the drawer and %s', async (_, method, cashback, breaksOff, opens) => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  receipt.print = () => (breaksOff ? Promise.reject(new Error('no answer')) : Promise.resolve(false))
  const openDrawer = vi.fn(() => Promise.resolve())
  const till = {
    printer: { isConnected: true, openDrawer },
    startData: {
      payment_methods: [
        { code: 'cash', opens_cash_drawer: true },
        { code: 'card', opens_cash_drawer: false },
      ],
    },
  } as unknown as Till
  // Cashback is read from the charged payments: 50 opens the drawer although the card method
  // itself has `opens_cash_drawer` false.
  const chargedPayments = method === 'card' ? [{ cashback, printout: [] }] : []
  const sale = { method, parts: [{ method }], state: { chargedPayments } } as unknown as SaleToStore
  await completeSale(() => till, sale, { order_id: 'o', order_number: 1 } as never)
  expect(openDrawer).toHaveBeenCalledTimes(opens ? 1 : 0)
})
