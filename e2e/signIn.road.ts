/*
 * Walks one account through sign-up, confirmation by letter, a second device with a mailed code, a
 * password reset and the sign-out after a long absence. Both tests share one product that starts
 * empty, and the second signs in with the password that the first one sets, so their order
 * matters. A moment noted before each step that sends a letter tells mailTo which letters count.
 */
import type { BrowserContext, Page } from 'playwright-core'
import { afterAll, beforeAll, expect, it } from 'vitest'
import { askBackend } from './backend'
import { type Product, startProduct } from './product'

const email = 'hanna@nowa-pizzeria.example'
const password = 'Cztery-sery-2027'
const newPassword = 'Cztery-pory-roku-7'

let product: Product
beforeAll(async () => {
  // as on the product's own site, where visitors prove to be people
  product = await startProduct({ empty: true, settings: { PRODUCT_WEB_DOMAIN: 'localhost' } })
})
afterAll(() => product.close())

/**
 * The first address in the letter, up to the next white space; a letter without one makes the test
 * fail here.
 */
const linkIn = (letter: string) => letter.match(/https?:\/\/\S+/)![0]

const proveToBeAPerson = async (page: Page) => {
  await page.getByLabel('Nie jestem robotem').check()
  // the page has the answer by then, not only the network
  await page.locator('[data-state=proven]').waitFor()
}

async function enter(visitor: BrowserContext, word: string): Promise<Page> {
  const page = await visitor.newPage()
  await page.goto('/auth')
  await page.getByLabel('Adres e-mail').fill(email)
  await page.getByLabel('Hasło', { exact: true }).fill(word)
  await proveToBeAPerson(page)
  await page.getByRole('button', { name: 'Zaloguj się', exact: true }).click()
  return page
}

/**
 * Asks with the session of the given page, so the answer shows what the backend lets that session
 * read.
 */
const seenBranches = (page: Page) => askBackend(page, 'branches', { action: 'read', select: ['id'] })

/** Types the code that was mailed after the given moment. */
async function passCode(page: Page, since: number): Promise<void> {
  await page.waitForURL('**/2fa-verification')
  // The word boundaries admit a number of exactly six digits: a longer one, such as 1234567, does
  // not match.
  const code = (await product.mailTo(email, since)).match(/\b\d{6}\b/)![0]
  await page.getByRole('textbox').first().click()
  await page.keyboard.type(code)
  await page.waitForURL('**/dashboard**')
}

it('leads from the sign-up of a company to a signed-in day, a second device and a forgotten password', async () => {
  const office = await product.visitor()
  const page = await office.newPage()
  await page.goto('/auth')
  await page.getByRole('tab', { name: 'Darmowe konto' }).click()
  await page.getByLabel('Imię i nazwisko').fill('Hanna Rogala')
  await page.getByLabel('Adres e-mail').fill(email)
  await page.getByLabel('Numer telefonu').fill('600 700 800')
  await page.getByLabel('NIP').fill('5252248481')
  // Tab leaves the NIP field; the form is filled in further only once REGON shows on the page.
  await page.keyboard.press('Tab')
  await page.getByText('REGON').waitFor()
  // Without exact, the label would also match "Powtórz hasło", which contains the same word.
  await page.getByLabel('Hasło', { exact: true }).fill(password)
  await page.getByLabel('Powtórz hasło').fill(password)
  for (const consent of ['Akceptuję', 'Zapoznałem']) await page.getByRole('checkbox', { name: consent }).check()
  await page.getByRole('button', { name: 'Utwórz konto' }).click()
  await page.getByText('Potwierdź, że nie jesteś robotem').first().waitFor()
  await proveToBeAPerson(page)
  // The first press only brought the request for the proof, so the moment is taken before the
  // second, which sends the letter.
  let since = Date.now()
  await page.getByRole('button', { name: 'Utwórz konto' }).click()
  const confirmation = linkIn(await product.mailTo(email, since))
  // the browser keeps the application by then, and must still ask the server for what the letter leads to
  await page.evaluate(async () => {
    await navigator.serviceWorker.ready
  })

  // the link proves the mailbox: no code is asked for
  await page.goto(confirmation)
  await page.getByText('GASTRONOMIA').first().waitFor()

  // the password alone opens nothing on another device, whatever its browser says of itself
  const phone = await product.visitor({ viewport: { width: 390, height: 800 } })
  since = Date.now()
  const onPhone = await enter(phone, password)
  await onPhone.waitForURL('**/2fa-verification')
  await onPhone.evaluate(() => {
    // The session is found by its content, so the test does not depend on the key under which it
    // is stored.
    const session = Object.values(localStorage).find((value) => value.includes('access_token'))!
    const { id } = JSON.parse(session).user
    const flags = { '2fa_verified': 'true', '2fa_verified_user_id': id, '2fa_verified_expires_at': '9999999999999' }
    for (const [key, value] of Object.entries(flags)) localStorage.setItem(key, value)
  })
  await onPhone.goto('/dashboard')
  // A session still without its code gets an empty list; after passCode the same question brings
  // one branch.
  expect(await seenBranches(onPhone)).toEqual([])
  // passCode waits for the code page first, so this also shows that /dashboard led back there in
  // spite of the flags.
  await passCode(onPhone, since)
  expect(await seenBranches(onPhone)).toHaveLength(1)

  const forgetful = await product.visitor()
  const reset = await forgetful.newPage()
  await reset.goto('/auth')
  await reset.getByRole('button', { name: 'Nie pamiętasz hasła?' }).click()
  await reset.getByLabel('Adres e-mail').fill(email)
  await proveToBeAPerson(reset)
  since = Date.now()
  await reset.getByRole('button', { name: /link/ }).click()
  await reset.goto(linkIn(await product.mailTo(email, since)))
  await reset.getByLabel('Nowe hasło', { exact: true }).fill(newPassword)
  await reset.getByLabel('Potwierdź hasło').fill(newPassword)
  // A new moment keeps the letter with the reset link out of the search for the code.
  since = Date.now()
  await reset.getByRole('button', { name: 'Ustaw nowe hasło' }).click()
  await passCode(reset, since)
})

it('signs out whoever leaves the screen for three hours', async () => {
  const visitor = await product.visitor()
  // Replaces the clock in the browser before the page opens; Date.now() in the test itself stays
  // real.
  await visitor.clock.install()
  const since = Date.now()
  const page = await enter(visitor, newPassword)
  await passCode(page, since)
  await visitor.clock.fastForward('03:01:00')
  await page.waitForURL('**/auth**')
})
