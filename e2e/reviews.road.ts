/*
 * Leads an owner through connecting a branch in a consent window, then has a guest write a review
 * and answers it. The guest writes at an address of the product's own server, and the review
 * reaches the owner only when the branch is synchronised. The prepared answer is changed before it
 * is sent, and then looked up beside the review.
 */
import { afterAll, beforeAll, expect, it } from 'vitest'
import { type Product, startProduct } from './product'
import { signInByCode } from './signInByCode'

let product: Product
beforeAll(async () => {
  product = await startProduct()
})
afterAll(() => product.close())

it("connects a branch in Google's window, reads its reviews, and sends the answer that a rule has prepared", async () => {
  const page = await signInByCode(product, 'magda@piec.example')
  const button = (name: string) => page.getByRole('button', { name, exact: true })
  await page.goto('/dashboard/google-reviews?view=settings')
  await page.getByRole('combobox', { name: 'Dodaj nowe połączenie' }).click()
  await page.getByRole('option', { name: 'Piec na Wodnej' }).click()
  // The wait for the window starts before the press, or the event could be over before anybody
  // listens.
  const [consent] = await Promise.all([page.waitForEvent('popup'), button('Zaloguj przez Google').click()])
  await consent.getByRole('link', { name: 'Zezwól jako magda@piec.example' }).click()
  await page.getByRole('radio', { name: 'Piec na Wodnej' }).click()
  await button('Połącz lokalizację').click()
  await page.getByText('Pobrane opinie: 140').waitFor()

  const guest = await page.context().newPage()
  await guest.goto('/functions/v1/google-stand-in')
  await guest.getByLabel('Gwiazdki').selectOption('FOUR')
  await guest.getByLabel('Gość').fill('Wanda Sroka')
  await guest.getByLabel('Opinia').fill('Pysznie, tylko zimno przy drzwiach')
  await guest.getByRole('button', { name: 'Wyślij' }).click()
  await guest.getByText('Opinia stoi w Google').waitFor()

  // The review is fetched for this branch, not for the one connected above.
  const lipowa = page.getByRole('listitem').filter({ hasText: 'Piec na Lipowej' })
  await lipowa.getByRole('button', { name: 'Synchronizuj' }).click()
  await page.getByRole('tab', { name: 'Oczekujące' }).click()
  const entry = page.getByRole('listitem').filter({ hasText: 'Wanda Sroka' })
  // fill replaces whatever the rule has prepared, so the owner's own words are what must be found
  // at the end.
  await entry.getByRole('textbox').fill('Dziękujemy, Wando! Zasłona już wisi.')
  await entry.getByRole('button', { name: 'Zatwierdź i wyślij' }).click()
  // The entry leaves the waiting list once it is approved.
  await entry.waitFor({ state: 'hidden' })

  await page.getByRole('tab', { name: 'Opinie Google' }).click()
  await page.getByRole('combobox', { name: 'Lokal' }).click()
  await page.getByRole('option', { name: 'Piec na Lipowej' }).click()
  await page.getByRole('button', { name: /Wanda Sroka/ }).click()
  // count doesn't wait, so the opened answer has to be there first.
  await page.getByRole('heading', { name: 'Twoja odpowiedź' }).waitFor()
  expect(await page.getByText('Zasłona już wisi').count()).toBe(1)
})
