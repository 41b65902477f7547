/*
 * Signs somebody in through the form with the product's common password, types the six-digit code
 * from the letter and returns the page once the dashboard is open.
 */
import type { Page } from 'playwright-core'
import type { Product } from './product'

/** A new browser of somebody from the sample restaurant, past the code that comes by e-mail. */
export async function signInByCode(
  product: Pick<Product, 'visitor' | 'password' | 'mailTo'>,
  email: string,
): Promise<Page> {
  const page = await (await product.visitor()).newPage()
  // Taken before the form is sent, so that a code mailed at once still counts.
  const since = Date.now()
  await page.goto('/auth')
  await page.getByLabel('Adres e-mail').fill(email)
  await page.getByLabel('Hasło', { exact: true }).fill(product.password)
  await page.getByRole('button', { name: 'Zaloguj się', exact: true }).click()
  await page.waitForURL('**/2fa-verification')
  const code = (await product.mailTo(email, since)).match(/\b\d{6}\b/)![0]
  await page.getByRole('textbox').first().click()
  await page.keyboard.type(code)
  await page.waitForURL('**/dashboard**')
  return page
}
