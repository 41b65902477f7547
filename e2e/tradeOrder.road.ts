/*
 * Follows one order of the sample restaurants between two browsers: changed to 14 pieces,
 * confirmed, shipped, received as 13 and corrected to 13. Seller and buyer take turns, and each
 * waits for a visible sign of the other's step or of their own.
 */
import { afterAll, beforeAll, expect, it } from 'vitest'
import { type Product, startProduct } from './product'
import { signInByCode } from './signInByCode'

let product: Product
beforeAll(async () => {
  product = await startProduct()
})
afterAll(() => product.close())

it('takes an order from one company to the other, with a change before, a shortage on arrival and a correction after', async () => {
  const [seller, buyer] = await Promise.all([
    signInByCode(product, 'magda@piec.example'),
    signInByCode(product, 'ewa@motyl.example'),
  ])
  await seller.goto('/dashboard/warehouse/b2b?view=sales')
  await seller
    .getByRole('row', { name: /Motyl.*Wysłane/ })
    .getByRole('link')
    .first()
    .click()
  await seller.getByRole('button', { name: 'Potwierdź zamówienie' }).waitFor()
  const order = seller.url()

  // Editing before confirmation and correcting after delivery differ only in the menu item; the
  // quantity field and the saving are the same.
  const change = async (step: string, quantity: string) => {
    await seller.getByRole('button', { name: 'Czynności zamówienia' }).click()
    await seller.getByRole('menuitem', { name: step }).click()
    await seller.getByLabel('Ilość: Focaccia').fill(quantity)
    await seller.getByRole('button', { name: 'Zapisz zmiany' }).click()
  }
  await change('Edytuj', '14')
  // a second press of an impatient finger confirms the order and ships nothing
  await seller.getByRole('button', { name: 'Potwierdź zamówienie' }).dblclick()
  const ship = seller.getByRole('button', { name: 'Wydaj towar' })
  // Had the second press shipped the goods, this button would be gone and the wait would fail.
  await ship.waitFor()
  await seller.waitForTimeout(1000)
  await ship.click()
  await ship.waitFor({ state: 'detached' })

  await buyer.goto(order)
  // The field starts with the shipped quantity; 13 typed over 14 leaves the shortage of 1 awaited
  // next.
  expect(await buyer.getByLabel('Przyjęto: Focaccia').inputValue()).toBe('14')
  await buyer.getByLabel('Przyjęto: Focaccia').fill('13')
  await buyer.getByText('brakuje 1 szt').waitFor()
  await buyer.getByRole('button', { name: 'Potwierdź odbiór' }).click()
  await buyer.getByRole('cell', { name: '13 szt', exact: true }).waitFor()

  await seller.reload()
  await change('Popraw dostawę', '13')
  // The buyer's page is not reloaded, so the correction has to reach it by itself.
  await buyer.getByRole('button', { name: 'Akceptuj korektę' }).click()
  await buyer.getByRole('button', { name: 'Tak, zaakceptuj' }).click()
  await buyer.getByRole('row', { name: /Focaccia.*13 szt.*13 szt/ }).waitFor()
})
