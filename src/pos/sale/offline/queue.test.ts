/*
 * Runs the queue's functions against a fake IndexedDB, which this import puts in place before the
 * database is opened. The tests share one database, so they compare counts or ask for ids of their
 * own and do not expect empty stores.
 */
import 'fake-indexeddb/auto'
import { expect, test, vi } from 'vitest'
import { openOfflineDatabase } from './database'
import { getPendingReceiptForOrder, queueReceiptUpdate, saveOrder, updateOrderReceipt } from './queue'
import type { NewPendingOrder, NewPendingOrderItem } from './records'

vi.spyOn(console, 'log').mockImplementation(() => undefined)
vi.spyOn(console, 'error').mockImplementation(() => undefined)

const order = { branch_id: 'b', total_amount: 20, idempotency_key: 'k' } as NewPendingOrder
const line = (product_name: string) => ({ product_name }) as NewPendingOrderItem

test('a sale is kept with its lines in their order, and gets its receipt', async () => {
  // Twelve lines, because two-digit positions would show a wrong sort: unpadded, 10 comes before
  // 2, while itemIdOf makes them 0010 and 0002.
  const names = Array.from({ length: 12 }, (_, index) => `Danie ${index}`)
  const saved = await saveOrder(order, names.map(line))
  const database = await openOfflineDatabase()
  const items = await database.getAllFromIndex('pending_order_items', 'order_id', saved.orderId)
  expect(items.map((item) => item.product_name)).toEqual(names)

  expect(await updateOrderReceipt(saved.orderId, '123', null)).toBe(true)
  expect(await database.get('pending_orders', saved.orderId)).toMatchObject({ receipt_number: '123', synced: false })
  expect(await updateOrderReceipt('unknown', '124', null)).toBe(false)
})

test('a sale of which one line cannot be kept is not kept at all', async () => {
  const database = await openOfflineDatabase()
  const before = await database.count('pending_orders')
  // A function cannot be cloned into IndexedDB, so the second line fails after the order and the
  // first line were added, and both have to be undone.
  const unstorable = { ...line('Zupa'), notes: (() => 'x') as unknown as string }
  expect(await saveOrder(order, [line('Kawa'), unstorable])).toMatchObject({ success: false, orderId: '' })
  expect(await database.count('pending_orders')).toBe(before)
})

test('the newest receipt that waits for an order counts', async () => {
  // Just Date is faked, so timers that the database may need go on running. The second between the
  // updates gives them different created_at values to sort by.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date('2026-06-12T10:00:00Z') })
  await queueReceiptUpdate({ orderId: 'order', receiptId: null }, '1', null)
  vi.setSystemTime(new Date('2026-06-12T10:00:01Z'))
  await queueReceiptUpdate({ orderId: 'order', receiptId: null }, '2', 'F2', 26.99)
  vi.useRealTimers()
  expect(await getPendingReceiptForOrder('order')).toMatchObject({ receipt_number: '2', total_amount: 26.99 })
  expect(await getPendingReceiptForOrder('other')).toBeNull()
})
