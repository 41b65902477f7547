/*
 * Sells one dish with a network and one without, and then reads from the stored data that each
 * sale arrived once. The function sellForCash works the till's screens, while soldSince asks past
 * them for what was sold after the test began, which keeps older sales out. The till is reloaded
 * while it is offline, so the waiting sale has to outlive the page that made it.
 */
import type { Page } from 'playwright-core'
import { afterAll, beforeAll, expect, it } from 'vitest'
import { askBackend } from './backend'
import { type Product, startProduct } from './product'
import { openTill } from './till'

let product: Product
beforeAll(async () => {
  product = await startProduct()
})
afterAll(() => product.close())

async function sellForCash(page: Page, dish: string, handedOver = ''): Promise<void> {
  await page.locator('.k-tile', { hasText: dish }).click()
  await page.getByRole('button', { name: 'Dodaj do koszyka' }).click()
  await page.getByRole('button', { name: 'Zapłać', exact: true }).click()
  const payment = page.getByRole('dialog', { name: 'Zapłać' })
  await payment.getByRole('button', { name: 'Gotówka' }).click()
  // The keys go to whatever has the focus, so cash has to be chosen first.
  await page.keyboard.type(handedOver)
  await payment.getByRole('button', { name: 'Przyjmij zapłatę' }).click()
  await payment.waitFor({ state: 'hidden' })
}

/**
 * The oldest item comes first, because the comparison below depends on the order.
 */
const soldSince = (page: Page, begin: string) =>
  askBackend(page, 'pos_order_items', {
    action: 'read',
    select: ['product_name', { pos_orders: ['status', 'payment_method', 'total_amount'] }],
    where: [['created_at', 'gte', begin]],
    order: [['created_at', 'asc']],
  })

it('sells for cash, goes on selling without a network, and has each sale once when it is back', async () => {
  const page = await openTill(product)
  const visitor = page.context()
  const begin = new Date().toISOString()
  await sellForCash(page, 'Sos czosnkowy', '20')
  // The dish costs 5 zł and 20 are handed over, which leaves 15.
  const change = page.getByText('Reszta 15,00 zł')
  await change.waitFor()

  // a till keeps the application for itself while it sells its first dishes
  await page.evaluate(() => navigator.serviceWorker.ready)
  await visitor.setOffline(true)
  const state = page.locator('.k-board__bar')
  await state.getByText('Offline').waitFor()
  // Losing the network must not wipe the change off the screen; the next sale does that.
  expect(await change.count()).toBe(1)
  await sellForCash(page, 'Dodatkowy składnik')
  expect(await change.count()).toBe(0)
  await state.getByLabel('Oczekuje: 1').waitFor()

  // a page that was opened without a network hears of no return
  await page.reload()
  await state.getByLabel('Oczekuje: 1').waitFor()
  await visitor.setOffline(false)
  await state.getByText('Online').waitFor()
  const paid = (total_amount: number) => ({ status: 'completed', payment_method: 'cash', total_amount })
  // The waiting sale is sent in its own time, hence the polling. The whole list is compared, so a
  // sale stored twice doesn't match.
  await expect
    .poll(() => soldSince(page, begin), { timeout: 30_000 })
    .toEqual([
      { product_name: 'Sos czosnkowy', pos_orders: paid(5) },
      { product_name: 'Dodatkowy składnik', pos_orders: paid(6) },
    ])
})
