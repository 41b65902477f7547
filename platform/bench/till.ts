import { mkdtempSync, readFileSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { type BrowserContext, chromium, type Locator, type Page } from 'playwright-core'
import { service } from '#backend/database/database'
import { openDatabase } from '#backend/database/open'
import { readSettings } from '#backend/settings'
import { runServer } from '../../e2e/server'
import { signInToTill } from '../../e2e/till'
import { findBrowser } from '../browser.mjs'
import { medianOf } from './measure'
import { addProducts } from './restaurant'
import { cpuBetween } from './trace'

/**
 * npm run bench:till: what the sale screen costs a till that is six times slower than this machine, with 600 products. It
 * counts the processor time of the page's main thread: other programs of this machine disturb that least.
 */
const SLOWER = 6
const rounds = Number(process.argv[2] ?? 5)

const folder = mkdtempSync(join(tmpdir(), 'kelmora-bench-'))
const environment = { DATA_FOLDER: folder, DATABASE_URL: '' }

async function makeRestaurant(): Promise<string> {
  const server = await runServer(environment)
  await server.stop()
  const database = await openDatabase(readSettings(environment), (_, text) => console.error(text))
  await database.run(service, addProducts, ['Piec na Lipowej', 'Pizza', 600])
  await database.close()
  return readFileSync(join(folder, 'sample-accounts.txt'), 'utf8').match(/password for all: (\S+)/)![1]!
}

async function signIn(page: Page, password: string): Promise<void> {
  await signInToTill(page, password)
  await page.locator('.k-tile').first().waitFor()
  const optional = page.getByRole('button', { name: 'Odrzuć opcjonalne' })
  if (await optional.isVisible()) await optional.click()
  const station = page.getByRole('dialog').getByRole('button', { name: /^Kasa / })
  await station
    .first()
    .click({ timeout: 2000 })
    .catch(() => undefined)
}

const found: Record<string, number[]> = {}
const note = (name: string, milliseconds: number) => (found[name] ??= []).push(milliseconds * SLOWER)

const trace = async (page: Page, work: () => Promise<unknown>): Promise<Buffer> => {
  const browser = page.context().browser()!
  await browser.startTracing(page, { categories: ['devtools.timeline', 'toplevel', 'blink.user_timing'] })
  await work()
  return browser.stopTracing()
}

/** Waits until the page has nothing left to prepare, as it has between two taps of a cashier. */
const rest = (page: Page) => page.waitForTimeout(400)

/** From the finger's lifting to the frame that shows what it did. */
async function tap(page: Page, name: string, target: Locator): Promise<void> {
  await target.scrollIntoViewIfNeeded()
  await rest(page)
  const { x, y, width, height } = (await target.boundingBox())!
  const screen = await page.context().newCDPSession(page)
  const touchPoints = [{ x: x + width / 2, y: y + height / 2 }]
  await screen.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints })
  // a finger rests longer on the glass than it takes to show that it was felt
  await page.waitForTimeout(80)
  const traced = await trace(page, async () => {
    await screen.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
    await rest(page)
  })
  await screen.detach()
  note(name, cpuBetween(traced, 'click', 'Paint'))
}

const READY = 'ready to sell'

/** With an empty bill, as in the morning. */
async function start(context: BrowserContext): Promise<void> {
  const page = await context.newPage()
  await page.addInitScript((name) => {
    const note = () => {
      performance.mark(name)
      console.log(name)
    }
    // timers run when the frame with the products has been painted
    const look = () => (document.querySelector('.k-tile') ? setTimeout(note) : requestAnimationFrame(look))
    look()
  }, READY)
  const traced = await trace(page, () =>
    // whatever else would wait in the page costs it more time than a tap
    Promise.all([
      page.waitForEvent('console', (message) => message.text() === READY),
      page.goto('/dashboard/pos/terminal', { waitUntil: 'commit' }),
    ]),
  )
  note(READY, cpuBetween(traced, 'navigationStart', READY))
  await rest(page)
  await page.close()
}

async function sell(context: BrowserContext): Promise<void> {
  const page = await context.newPage()
  await page.goto('/dashboard/pos/terminal')
  await page.locator('.k-tile').first().waitFor()
  await page.waitForTimeout(2500)
  for (const dish of ['Sos czosnkowy', 'Dodatkowy składnik', 'Sos czosnkowy', 'Dodatkowy składnik']) {
    await tap(page, 'a tap on a product', page.locator('.k-tile', { hasText: dish }).first())
    await tap(page, '"Dodaj do koszyka"', page.getByRole('button', { name: 'Dodaj do koszyka' }))
  }
  for (const name of ['the first payment', 'a later payment', 'a later payment']) {
    await tap(page, name, page.getByRole('button', { name: 'Zapłać', exact: true }))
    await page.keyboard.press('Escape')
    await page.getByRole('dialog').waitFor({ state: 'hidden' })
  }
  await page.close()
}

const password = await makeRestaurant()
const server = await runServer(environment)
const browser = await chromium.launch({ executablePath: findBrowser(), args: ['--disable-background-networking'] })
try {
  const context = await browser.newContext({
    baseURL: server.url,
    locale: 'pl-PL',
    viewport: { width: 1280, height: 800 },
    hasTouch: true,
  })
  const first = await context.newPage()
  await signIn(first, password)
  // the service worker and the caches of the device
  await first.waitForTimeout(4000)
  await first.close()
  for (let round = 0; round < 2 * rounds; round++) await start(context)
  for (let round = 0; round < rounds; round++) await sell(context)
  console.log('ms on a machine six times slower        median   best')
  for (const [name, times] of Object.entries(found))
    console.log(
      `${name.padEnd(36)}${[medianOf(times), Math.min(...times)].map((ms) => ms.toFixed(0).padStart(9)).join('')}`,
    )
} finally {
  await browser.close()
  await server.stop()
  rmSync(folder, { recursive: true, force: true })
}
