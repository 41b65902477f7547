/*
 * Leads a seller and a buyer, each in a browser of their own, from an accepted invitation through
 * price list, order, shipment and receipt to an invoice. The steps build on one another: the buyer
 * orders by the prices that the seller has just loaded, and the seller finds the order by the
 * address of the buyer's page. Stock is read through askBackend before and after, not from the
 * screen.
 */
import type { Locator, Page } from 'playwright-core'
import { afterAll, beforeAll, expect, it } from 'vitest'
import { askBackend } from './backend'
import { type Product, startProduct } from './product'
import { signInByCode } from './signInByCode'
import { answerQuestions } from './till'

let product: Product
beforeAll(async () => {
  product = await startProduct()
})
afterAll(() => product.close())

const goods = 'Tiramisu, blacha'
const hub = '/dashboard/warehouse/b2b'

/**
 * A name given as text must match whole and in its case; for a pattern, exact has no effect.
 */
const button = (within: Page | Locator, name: string | RegExp) => within.getByRole('button', { name, exact: true })

/** A button that stands where another one was a moment ago hears no press at first. */
async function press(page: Page, name: string): Promise<void> {
  const step = button(page, name)
  // The pause has to count from the moment the button appears, so its appearance is awaited first.
  await step.waitFor()
  await page.waitForTimeout(1000)
  await step.click()
}

/**
 * Adds up the rows of that name which the page's session gets: 3 and 2 make 5, and no row makes 0.
 */
const inStock = async (page: Page) =>
  (
    await askBackend<{ current_quantity: number }[]>(page, 'inventory_products', {
      action: 'read',
      select: ['current_quantity'],
      where: [['name', 'eq', goods]],
    })
  ).reduce((sum, { current_quantity }) => sum + current_quantity, 0)

it('leads two companies from an invitation to goods in the other stock and an invoice', async () => {
  const seller = await signInByCode(product, 'magda@piec.example')
  const buyer = await signInByCode(product, 'pawel@zakwas.example')
  // Set up before the first step, so that a question in the way of a later press is answered by
  // itself.
  await Promise.all([seller, buyer].map(answerQuestions))
  const before = await inStock(seller)

  await seller.goto(hub)
  await button(seller, 'Przyjmij zaproszenie').click()
  await seller.getByText('Współpracujesz teraz z').waitFor()
  await seller.getByRole('link', { name: 'Cenniki sprzedaży' }).click()
  await button(seller, 'Nowy cennik').click()
  await seller.getByRole('dialog').getByRole('combobox').click()
  await seller.getByRole('option', { name: 'Piekarnia Zakwas' }).click()
  await seller.getByLabel('Nazwa cennika').fill('Piekarnie')
  await button(seller, 'Utwórz cennik').click()
  await button(seller, 'Piekarnia Zakwas').click()
  await seller.getByText('Nikt jeszcze nie widzi tego cennika').waitFor({ state: 'hidden' })
  await seller.getByRole('combobox', { name: 'Towar wyjeżdża z' }).click()
  await seller.getByRole('option', { name: 'Piec na Lipowej' }).click()
  await button(seller, 'Wczytaj ceny sprzedaży').first().click()
  // The price field shows that the goods are on the list; only then does the buyer start his
  // order.
  await seller.getByLabel(`Cena netto: ${goods}`).waitFor()

  await buyer.goto(`${hub}/new-order`)
  await buyer.getByText('Trzy Piece').last().click()
  await buyer.getByRole('main').getByText('Piekarnia Zakwas').click()
  await button(buyer, 'Dalej').click()
  // One press orders one piece, which is the 1 in the stock figures compared below.
  await buyer.getByRole('row', { name: goods }).getByRole('button').first().click()
  await button(buyer, 'Dalej').click()
  // a press that follows at once was meant for the button before
  await buyer.waitForTimeout(1100)
  await buyer.getByRole('button', { name: /^Wyślij/ }).click()
  await buyer.waitForURL('**/b2b/order/**')

  await seller.goto(new URL(buyer.url()).pathname)
  await press(seller, 'Potwierdź zamówienie')
  await press(seller, 'Wydaj towar')
  await buyer.reload()
  await buyer.getByText('Wybierz produkt').click()
  // The buyer takes the goods into his stock under the seller's name for them, by which inStock
  // finds them.
  await buyer.getByRole('option', { name: `Dodaj do magazynu: ${goods}` }).click()
  await button(buyer, 'Wszystko zgodne').click()
  await press(buyer, 'Potwierdź odbiór')
  // The button goes when the receipt has been taken; stock read earlier could still be the old
  // one.
  await button(buyer, 'Potwierdź odbiór').waitFor({ state: 'hidden' })
  // With 8 pieces before, the seller must have 7 and the buyer 1.
  expect([await inStock(seller), await inStock(buyer)]).toEqual([before - 1, 1])

  await seller.goto(`${hub}?view=sales&tab=invoicing`)
  await seller.getByRole('row', { name: 'Piekarnia Zakwas' }).getByRole('checkbox').click()
  await seller.getByRole('button', { name: /^Wystaw fakturę/ }).click()
  const invoice = seller.getByRole('dialog', { name: 'Wystaw fakturę' })
  // Looked for inside the dialog, because the button that opened it begins with the same words.
  await button(invoice, 'Wystaw fakturę').click()
  await invoice.waitFor({ state: 'hidden' })
  await buyer.goto(`${hub}?view=purchases`)
  await buyer.getByText('Faktury do zapłaty (1)').waitFor()
})
