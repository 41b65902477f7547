import type { Locator, Page } from 'playwright-core'
import type { Product } from './product'

/** Questions that the till may ask at any time; whoever sells answers them and goes on. */
export async function answerQuestions(page: Page): Promise<void> {
  const answers = [
    page.getByRole('button', { name: 'Odrzuć opcjonalne' }),
    page.getByRole('dialog').getByRole('button', { name: /^Kasa / }),
  ]
  // a question may be gone before the answer
  const say = (button: Locator) => button.click({ timeout: 3000 }).catch(() => {})
  for (const answer of answers) await page.addLocatorHandler(answer.first(), say)
  const isPrinted = page.getByRole('button', { name: 'TAK — paragon został wydrukowany' })
  await page.addLocatorHandler(isPrinted, async (button) => {
    // it comes by itself, and takes no tap in its first half second
    await page.waitForTimeout(600)
    await button.click()
  })
}

/** The sample restaurant's shared till, and a cashier who may sell. */
export async function signInToTill(page: Page, password: string): Promise<void> {
  await page.goto('/auth')
  await page.getByLabel('Adres e-mail').fill('kasa@pos.kelmora.local')
  await page.getByLabel('Hasło', { exact: true }).fill(password)
  await page.getByRole('button', { name: 'Zaloguj się', exact: true }).click()
  await page.waitForURL('**/dashboard**')
  await page.goto('/dashboard/pos/terminal')
  await page.getByRole('button', { name: 'Aleksandra Zawada' }).click()
  for (const digit of password.slice(-4)) await page.getByRole('button', { name: digit, exact: true }).click()
  await page.getByRole('button', { name: 'Zaloguj', exact: true }).click()
}

/** The shared till of the sample restaurant, with a cashier who may sell. */
export async function openTill(product: Product): Promise<Page> {
  const visitor = await product.visitor({ viewport: { width: 1280, height: 800 } })
  const page = await visitor.newPage()
  await answerQuestions(page)
  await signInToTill(page, product.password)
  return page
}
