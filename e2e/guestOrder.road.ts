/*
 * Plays guests who order from their phones at one table while a till and a kitchen screen answer
 * them. Till and kitchen are opened once and share a browser context; each guest gets a new one.
 * The function choose takes a guest as far as the last button, and prepare lets the staff accept
 * and finish the order, while the tests do the paying. They run in order on the same data, so the
 * second one also meets the orders of the first.
 */
import type { Locator, Page } from 'playwright-core'
import { afterAll, beforeAll, expect, it } from 'vitest'
import { askBackend } from './backend'
import { type Product, startProduct } from './product'
import { openTill } from './till'

let product: Product
let till: Page
let kitchen: Page
let menu: string
let table: string
beforeAll(async () => {
  product = await startProduct()
  till = await openTill(product)
  const find = (from: string, ...where: [string, string, string][]) =>
    askBackend<{ id: string }[]>(till, from, { action: 'read', select: ['id'], where })
  const [branch] = await find('branches', ['name', 'eq', 'Piec na Lipowej'])
  // The table is looked up by branch and number together, as a number alone needn't be unique
  // among the branches.
  const [place] = await find('pos_tables', ['branch_id', 'eq', branch!.id], ['table_number', 'eq', '7'])
  menu = `/menu/${branch!.id}`
  table = `${menu}/table/${place!.id}`
  kitchen = await till.context().newPage()
  await kitchen.goto('/dashboard/pos/kitchen')
})
afterAll(() => product.close())

/**
 * Playwright ignores exact for a regular expression, so /Koszyk/ matches a part of the name, while
 * 'Zamów' must be the whole name.
 */
const button = (within: Page | Locator, name: string | RegExp) => within.getByRole('button', { name, exact: true })

/**
 * Expects a closed cart with something in it, and stops before the order is sent, because the last
 * button depends on the way of paying.
 */
async function checkOut(phone: Page, way: string): Promise<void> {
  await button(phone, /Koszyk/).click()
  await button(phone, 'Zamów').click()
  await phone.getByText(way, { exact: true }).click()
}

/** A guest scans the code on the table and goes as far as the last button. */
async function choose(dish: string, way: string): Promise<Page> {
  const visitor = await product.visitor({ viewport: { width: 390, height: 844 }, hasTouch: true })
  const phone = await visitor.newPage()
  await phone.goto(table)
  await phone.locator('.g-dish', { hasText: dish }).click()
  // More than one button can begin with this word; the last in the document is pressed.
  await button(phone, /^Dodaj/)
    .last()
    .click()
  await checkOut(phone, way)
  return phone
}

/** The till takes the order, and the kitchen prepares it. */
async function prepare(dish: string): Promise<void> {
  await till.getByText('Nowe zamówienie QR!').waitFor()
  // it covers what stood there before, and a finger that was on its way meant that
  await till.waitForTimeout(500)
  await button(till, 'Przyjmij').click()
  // Dish and table together pick the ticket, since other tickets can hang in the kitchen at the
  // same time.
  const ticket = kitchen.getByRole('article').filter({ hasText: dish }).filter({ hasText: 'stolik 7' })
  await ticket.waitFor()
  // a press counts once the other tickets have made room
  await kitchen.waitForTimeout(500)
  await ticket.getByRole('button', { name: 'Wszystko gotowe' }).click()
}

it('tells a guest who pays at the table when the order can be picked up', async () => {
  const phone = await choose('Focaccia z rozmarynem', 'Przy stoliku')
  await button(phone, 'Wyślij zamówienie').click()
  await phone.getByText('Oczekuje na potwierdzenie').waitFor()
  await prepare('Focaccia z rozmarynem')
  await phone.getByText('Gotowe do odbioru').waitFor()

  // the next round goes into a cart that stays closed
  await button(phone, 'Wróć do menu').click()
  await phone.locator('.g-dish', { hasText: 'Calzone' }).click()
  await button(phone, /^Dodaj/)
    .last()
    .click()
  await button(phone, /Koszyk/).waitFor()
  // The cart's button is there already, so the dish has gone in and a dialog would have been
  // counted.
  expect(await phone.getByRole('dialog').count()).toBe(0)

  // The dish just added is still unsent in the phone's cart, so one order waits to be paid.
  await button(till, 'QR do zapłaty (1)').click()
  await button(till, 'Otwórz rachunek').click()
  await till.locator('.k-bill').getByText('Focaccia z rozmarynem').waitFor()
  await till
    .locator('.k-bill')
    .getByRole('button', { name: /^Zapłać/ })
    .click()
  const payment = till.getByRole('dialog', { name: 'Zapłać' })
  await button(payment, 'Gotówka').click()
  await payment
    .getByRole('button', { name: /^(Przyjmij zapłatę|Zapłać)/ })
    .last()
    .click()
  // With that order paid the panel has nothing left to show and must go away.
  await till.getByRole('complementary', { name: 'Zamówienia QR' }).waitFor({ state: 'hidden' })
})

it('calls the staff only once a guest has paid online, at the second try, and shows the order by its address', async () => {
  const phone = await choose('Tiramisu', 'Online')
  await button(phone, /^Zapłać/).click()
  await button(phone, 'Odrzuć płatność').click()
  await phone.getByRole('link', { name: 'Spróbuj ponownie' }).click()
  // he is at his table, with his cart
  await phone.waitForURL(`**${table}`)
  // No dish is chosen again, so this works only if the cart has outlived the refused payment.
  await checkOut(phone, 'Online')
  await button(phone, /^Zapłać/).click()
  await phone.getByText('Płatność próbna').waitFor()
  // The guest stands before the payment but hasn't made it, and the till must not have been called
  // yet.
  expect(await till.getByText('Nowe zamówienie QR!').count()).toBe(0)
  await button(phone, 'Zapłać').click()
  await phone.getByText('Płatność potwierdzona!').waitFor()
  await till.getByText('opłacone online').waitFor()
  const orders = { action: 'read', select: ['id'], where: [['source', 'eq', 'qr_menu']] }
  // The count covers both tests, so a refused attempt that left an order of its own behind would
  // show here.
  expect(await askBackend(till, 'pos_orders', orders)).toHaveLength(2)
  await prepare('Tiramisu')
  // This address names the branch but no order, so the page has to know by itself which one is the
  // guest's.
  await phone.goto(`${menu}/order-status`)
  await phone.getByText('Gotowe!').waitFor()
  await phone.goto(table)
  // The dishes are waited for first, as a cart button that isn't drawn yet would also count as
  // zero.
  await phone.locator('.g-dish').first().waitFor()
  expect(await button(phone, /Koszyk/).count()).toBe(0)
})
