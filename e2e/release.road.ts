/*
 * Checks how the application that a service worker keeps in the browser gets on with the public
 * site, with a lost network and with a new release. The product starts empty, as the tests need no
 * more than the sign-in page and public pages. A restart with another support address makes a new
 * release, and the settings text in a page tells which one it runs.
 */
import type { Page } from 'playwright-core'
import { afterAll, beforeAll, expect, it } from 'vitest'
import { type Product, startProduct } from './product'

let product: Product
beforeAll(async () => {
  product = await startProduct({ empty: true })
})
afterAll(() => product.close())

const settings = (page: Page) => page.locator('#settings').textContent()
/**
 * There is no controller until a service worker has taken charge of the page.
 */
const isKept = (page: Page) => page.waitForFunction(() => navigator.serviceWorker.controller !== null)

it('leaves the public site to the server, and keeps none of its files', async () => {
  const visitor = await product.visitor()
  const page = await visitor.newPage()
  await page.goto('/auth')
  await isKept(page)
  await page.waitForFunction(async () => (await caches.keys()).length > 0)
  for (const [address, title] of [
    ['/', 'Program dla gastronomii'],
    ['/nie-ma-takiej', 'Nie ma takiej strony'],
    ['/loyalty/auth-callback/', 'Kelmo Loyalty'],
    ['/loyalty/auth-callback', 'Kelmo Loyalty'],
  ] as const) {
    await page.goto(address)
    expect(await page.title(), address).toContain(title)
  }
  const kept = await page.evaluate(async () => {
    const builds = await Promise.all((await caches.keys()).map((name) => caches.open(name)))
    return (await Promise.all(builds.map((build) => build.keys()))).flat().map(({ url }) => new URL(url).pathname)
  })
  // Shows that the caches were filled at all, without which the empty list below would prove
  // nothing.
  expect(kept.filter((path) => path.startsWith('/assets/')).length).toBeGreaterThan(10)
  expect(kept.filter((path) => /^\/site\/|\.webp$|og-image/.test(path))).toEqual([])
})

it('starts without a network and changes to a new release, but never under somebody’s hands', async () => {
  const visitor = await product.visitor()
  // Both pages share one context and so one service worker, which is how a change made in one
  // could reach the other.
  const [entry, other] = [await visitor.newPage(), await visitor.newPage()]
  for (const page of [other, entry]) {
    await page.goto('/auth')
    await isKept(page)
  }

  await product.server.stop()
  // The server is down, so these reloads succeed only from what the browser has kept.
  for (const page of [other, entry]) await page.reload()
  // where the site's home page stands, a till without a network gets the application
  await other.goto('/')
  await other.getByLabel('Adres e-mail').waitFor()
  const email = entry.getByLabel('Adres e-mail')
  await email.fill('magda@')
  await other.goto('/auth/strona-ktorej-nie-ma')

  // both pages look for a new release when the network comes back
  await product.restart({ SUPPORT_EMAIL: 'nowa-pomoc@kelmora.example' })
  // The server's return alone tells the browser nothing; going offline and online again raises the
  // event the pages listen for.
  for (const isOffline of [true, false]) await visitor.setOffline(isOffline)
  await other.getByText('Nowa wersja aplikacji').waitFor()
  await other.getByRole('button', { name: 'Odśwież teraz' }).click()
  await expect.poll(() => settings(other)).toContain('nowa-pomoc')
  // The other page has changed, while this one keeps both its typed text and its old release.
  expect([await email.inputValue(), await settings(entry)]).toEqual([
    'magda@',
    expect.not.stringContaining('nowa-pomoc'),
  ])

  // With the field empty a change costs nothing, and the page has to make it without a button
  // being pressed.
  await email.fill('')
  await expect.poll(() => settings(entry), { timeout: 30_000 }).toContain('nowa-pomoc')
})

it('goes on with what was typed and pressed on the sign-in page before the application was there', async () => {
  const page = await (await product.visitor()).newPage()
  let letIn = () => {}
  const isLetIn = new Promise<void>((resolve) => (letIn = resolve))
  // Every script waits for the same promise, so the form has to work without them until letIn is
  // called.
  await page.route('**/assets/*.js', (file) => isLetIn.then(() => file.continue()))
  // The load event would wait for the scripts held back above, so goto returns as soon as the
  // answer begins.
  await page.goto('/auth', { waitUntil: 'commit' })
  const email = page.getByRole('textbox', { name: 'Adres e-mail' })
  await email.fill('magda@piec.example')
  await page.getByLabel('Hasło', { exact: true }).fill('nie-to')
  await page.keyboard.press('Enter')
  letIn()
  // The message shows that the early press was carried out, and the field below that nothing typed
  // was lost.
  await page.getByText('Nieprawidłowe hasło').first().waitFor()
  expect(await email.inputValue()).toBe('magda@piec.example')
})
