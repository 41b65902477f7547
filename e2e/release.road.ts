import type { Page } from 'playwright-core'
import { afterAll, beforeAll, expect, it } from 'vitest'
import { type Product, startProduct } from './product'

let product: Product
beforeAll(async () => {
  product = await startProduct({ empty: true })
})
afterAll(() => product.close())

const settings = (page: Page) => page.locator('#settings').textContent()
const isKept = (page: Page) => page.waitForFunction(() => navigator.serviceWorker.controller !== null)

it('starts without a network and changes to a new release, but never under somebody’s hands', async () => {
  const visitor = await product.visitor()
  const [entry, other] = [await visitor.newPage(), await visitor.newPage()]
  for (const page of [other, entry]) {
    await page.goto('/auth')
    await isKept(page)
  }

  await product.server.stop()
  for (const page of [other, entry]) await page.reload()
  const email = entry.getByLabel('Adres e-mail')
  await email.fill('magda@')
  await other.goto('/regulamin-ktorego-nie-ma')

  // both pages look for a new release when the network comes back
  await product.restart({ SUPPORT_EMAIL: 'nowa-pomoc@kelmora.example' })
  for (const isOffline of [true, false]) await visitor.setOffline(isOffline)
  await other.getByText('Nowa wersja aplikacji').waitFor()
  await other.getByRole('button', { name: 'Odśwież teraz' }).click()
  await expect.poll(() => settings(other)).toContain('nowa-pomoc')
  expect([await email.inputValue(), await settings(entry)]).toEqual([
    'magda@',
    expect.not.stringContaining('nowa-pomoc'),
  ])

  await email.fill('')
  await expect.poll(() => settings(entry), { timeout: 30_000 }).toContain('nowa-pomoc')
})
