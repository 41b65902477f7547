/*
 * Walks one delivery order through the till: it is accepted while another bill is open, loaded,
 * paid, marked as ready and cancelled. The steps build on each other, as the same order moves from
 * one tab to the next. Most of them are checked by waiting, because waitFor throws when a text
 * doesn't appear in time.
 */
import { afterAll, beforeAll, expect, it } from 'vitest'
import { type Product, startProduct } from './product'
import { openTill } from './till'

let product: Product
beforeAll(async () => {
  product = await startProduct()
})
afterAll(() => product.close())

it("takes a platform's order without losing the bill in progress, rings it up, and tells the platform how it goes on", async () => {
  const page = await openTill(product)
  const button = (name: string) => page.getByRole('button', { name, exact: true })
  const bill = page.locator('.k-bill')
  await page.locator('.k-tile', { hasText: 'Sos czosnkowy' }).click()
  await button('Dodaj do koszyka').click()

  await button('Zobacz zamówienia').click()
  await page.getByRole('dialog').getByText('Suma').waitFor()
  await button('Akceptuj').click()
  await button('Zostaw rachunek').click()
  await bill.getByText('Sos czosnkowy').waitFor()

  const open = async (tab: string) => {
    await button('Zamówienia delivery').click()
    await page.getByRole('tab', { name: tab }).click()
  }
  await open('Do nabicia')
  // A locator searches anew at each use, so this one finds the order on whichever tab is open.
  const order = page.getByRole('listitem').filter({ hasText: '#4F2A1' })
  await order.getByRole('button', { name: 'Załaduj do koszyka' }).click()
  await button('Zastąp rachunek').click()
  await bill.getByText('Delivery #4F2A1').waitFor()
  // The order already stands on the bill here, so zero means replaced, not merely undrawn.
  expect(await bill.getByText('Sos czosnkowy').count()).toBe(0)
  await button('Zapłać').click()
  await button('Przyjmij zapłatę').click()
  await bill.getByText('Delivery #4F2A1').waitFor({ state: 'hidden' })

  await open('Aktywne')
  await order.getByText('Nabite').waitFor()
  await order.getByRole('button', { name: 'Gotowe do odbioru' }).click()
  await order.getByText('czeka na kuriera').waitFor()
  await order.getByRole('button', { name: 'Anuluj zamówienie' }).click()
  // The list's button has the same name, so the search stays inside the dialog.
  await page.getByRole('alertdialog').getByRole('button', { name: 'Anuluj zamówienie' }).click()
  await page.getByRole('tab', { name: 'Historia' }).click()
  await order.getByText('Anulowane').waitFor()
})
