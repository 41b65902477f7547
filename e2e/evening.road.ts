/*
 * Plays an evening at one table on a phone, a till, a kitchen screen and a customer display. Each
 * screen has a browser context of its own that starts from one saved sign-in, so what it shows of
 * another's work has come through the server. The phone sends two rounds, the kitchen reports them
 * ready, and the till takes the money in two parts. Kitchen, phone and display each lose their
 * network once on the way and have to catch up.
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

/** A second or two, and a lot more for a machine that has other things to do. */
const SOON = { timeout: 15_000 }

const button = (within: Page | Locator, name: string) => within.getByRole('button', { name, exact: true })

/** Somebody works while a screen has no network; it comes back afterwards. */
async function without(screen: Page, work: () => Promise<unknown>): Promise<void> {
  // Offline applies to a whole context, so the other screens keep their network only because they
  // don't share this one.
  await screen.context().setOffline(true)
  await work()
  // The screen stays cut off a little longer, so that news of the work goes out while it can't
  // hear it.
  await screen.waitForTimeout(1000)
  await screen.context().setOffline(false)
}

it('serves a table in two rounds and takes its money in two parts, and every screen keeps up', async () => {
  const office = await signInByCode(product, 'magda@piec.example')
  // This carries cookies and localStorage but not sessionStorage, which is why the chosen branch
  // is set separately in open.
  const storageState = await office.context().storageState()
  const [branch] = await askBackend<{ id: string; organization_id: string }[]>(office, 'branches', {
    action: 'read',
    select: ['id', 'organization_id'],
    where: [['name', 'eq', 'Piec na Wodnej']],
  })
  const open = async (address: string, width = 1280, height = 800): Promise<Page> => {
    const visitor = await product.visitor({ viewport: { width, height }, storageState })
    // An init script runs before the page's own scripts at every load, so the branch is there at
    // the first start and again when the till changes its address later.
    await visitor.addInitScript((id) => sessionStorage.setItem('global_selected_branch', id), branch!.id)
    const page = await visitor.newPage()
    await answerQuestions(page)
    await page.goto(address)
    return page
  }
  const [phone, till, kitchen, board] = await Promise.all([
    open('/dashboard/pos/tables', 390, 844),
    open('/dashboard/pos/terminal'),
    open('/dashboard/pos/kitchen'),
    open(`/customer-display?org=${branch!.organization_id}&branch=${branch!.id}`),
  ])
  const table = phone.getByRole('button', { name: 'Stolik 8' })
  const add = async (dish: string) => {
    await phone.locator('.k-tile', { hasText: dish }).click()
    await button(phone, 'Dodaj do koszyka').click()
    await button(phone, 'Wyślij do kuchni').click()
    // The next step presses the table, so the phone has to be back among the tables first.
    await phone.waitForURL('**/pos/tables')
  }

  await table.click()
  await phone.getByRole('link', { name: 'Nowe zamówienie' }).click()
  await add('Sos czosnkowy')
  const ticket = kitchen.getByRole('article').filter({ hasText: 'stolik 8' })
  await ticket.getByText('Sos czosnkowy').waitFor(SOON)
  // The first character is dropped, so a label like "#12" gives "12", which the display must show
  // exactly.
  const number = (await ticket.getAttribute('aria-label'))!.slice(1)
  await board.getByText(number, { exact: true }).waitFor(SOON)

  await table.click()
  await phone.getByRole('link', { name: 'Kontynuuj zamówienie' }).click()
  await button(phone, 'Cały rachunek').click()
  await phone.getByTitle('Dodaj nową sekcję/rundę').click()
  await button(phone, 'Zwiń').click()
  // The dish is switched off past the screens, and both open screens have to disable its tile
  // without a reload. The branch belongs to the condition, so that a dish of the same name
  // elsewhere stays as it is.
  await askBackend(till, 'pos_products', {
    action: 'update',
    values: { is_active: false },
    where: [
      ['name', 'eq', 'Focaccia z rozmarynem'],
      ['branch_id', 'eq', branch!.id],
    ],
  })
  for (const screen of [till, phone])
    await screen.locator('.k-tile[data-disabled]', { hasText: 'Focaccia' }).waitFor(SOON)
  await without(kitchen, () => add('Dodatkowy składnik'))
  await ticket.getByText('Dodatkowy składnik').waitFor(SOON)

  await without(phone, () => ticket.getByRole('button', { name: /Sos czosnkowy/ }).click())
  await phone.getByText('Runda 1 gotowa!').waitFor(SOON)
  await table.click()
  await button(phone, 'Odbieram').click()
  // The first round's button must be gone before the second round is ready, or the later press
  // could hit the old one.
  await button(phone, 'Odbieram').waitFor({ state: 'hidden' })
  await without(board, () => button(ticket, 'Wszystko gotowe').click())
  await board.locator('.k-calls__ready').getByText(number, { exact: true }).waitFor(SOON)
  await button(phone, 'Odbieram').click()
  await button(phone, 'Odbieram').waitFor({ state: 'hidden' })

  await till.goto('/dashboard/pos/tables')
  await till.getByRole('button', { name: 'Stolik 8' }).click()
  await till.getByRole('link', { name: 'Kontynuuj zamówienie' }).click()
  const payment = till.getByRole('dialog', { name: 'Zapłać' })
  await button(till, 'Zapłać i zamknij rachunek').click()
  await button(payment, 'Podziel rachunek').click()
  // One checkbox makes the first part; the second payment below takes what is left.
  await payment.getByRole('checkbox').first().click()
  await button(payment, 'Gotówka').click()
  await button(payment, 'Zapłać wybraną część').click()
  await till.locator('.k-bill').getByText('Zapłacono').waitFor()
  // A part has been paid by now, and the table must not count as left yet.
  expect(await phone.getByText('Do sprzątnięcia').count()).toBe(0)
  await button(till, 'Zapłać i zamknij rachunek').click()
  await button(payment, 'Gotówka').click()
  await payment
    .getByRole('button', { name: /^(Przyjmij zapłatę|Zapłać)/ })
    .last()
    .click()
  await phone.getByRole('region', { name: 'Stolik 8' }).getByText('Do sprzątnięcia').waitFor(SOON)
})
