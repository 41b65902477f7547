/*
 * Opens the screens named in the route files in a real browser and collects what breaks, then
 * tries a few behaviours that only show there. The tests share one signed-in browser context from
 * beforeAll, and each opens its own pages in it. The addresses are read from the route files' text
 * when the module loads, so a new route joins the test without being listed here.
 */
import type { BrowserContext } from 'playwright-core'
import { afterAll, beforeAll, expect, it } from 'vitest'
import { type Product, startProduct } from './product'
import { signInByCode } from './signInByCode'

let product: Product
let visitor: BrowserContext
beforeAll(async () => {
  product = await startProduct()
  const page = await signInByCode(product, 'magda@piec.example')
  visitor = page.context()
  await page.close()
})
afterAll(() => product.close())

const anyId = '00000000-0000-4000-8000-000000000000'

/** The addresses of all screens, as the rooms' routes name them. */
const routes = import.meta.glob<string>('/src/**/routes.ts', { eager: true, query: '?raw', import: 'default' })
const addresses = Object.values(routes)
  .flatMap((text) => [...text.matchAll(/path:\s*'([^']+)'/g)])
  .map(([, path]) => path!.replace(/:\w+/g, anyId).replace(/\*$/, ''))

// Files that import each other start in an order that depends on the page that is opened first. Only a browser shows
// whether one of them finds the other unfinished.
it('opens every screen by its address', async () => {
  const failures: string[] = []
  // The tabs empty this copy, while the full list is still needed for the count at the end.
  const left = [...addresses]
  const open = async () => {
    const tab = await visitor.newPage()
    // The listeners are set once for each tab and read this variable, so an error is noted under
    // the address the tab has open at that moment.
    let address = ''
    tab.on('pageerror', (error) => failures.push(`${address}: ${error.message}`))
    tab.on('console', (message) => {
      if (message.text().includes('Content Security Policy')) failures.push(`${address}: ${message.text()}`)
    })
    while (left.length > 0) {
      // Nothing is awaited between the length check and pop, so two tabs never get the same
      // address and pop never meets an empty list.
      address = left.pop()!
      await tab.goto(address, { waitUntil: 'networkidle' })
      const isDrawn = tab.waitForFunction(() => document.body.innerText.length > 20)
      await isDrawn.catch(() => failures.push(`${address} stays empty`))
      if (await tab.getByText('Wystąpił nieoczekiwany błąd').count()) failures.push(`${address} breaks`)
    }
  }
  // a screen mostly waits until its network is quiet
  await Promise.all(Array.from({ length: 8 }, open))
  // If the pattern no longer matched the route files, the loop would open nothing and report no
  // failures.
  expect(addresses.length).toBeGreaterThan(20)
  expect(failures).toEqual([])
})

it('runs no script that got into a page', async () => {
  const page = await visitor.newPage()
  for (const address of ['/dashboard', '/cennik']) {
    await page.goto(address)
    await page.evaluate(() => {
      const foreign = document.createElement('script')
      foreign.textContent = 'document.title = "taken over"'
      // An inline script runs at the moment it is appended unless the page's policy forbids it, so
      // the title can be checked at once.
      document.head.append(foreign)
    })
    expect(await page.title()).not.toBe('taken over')
  }
})

it('shows another tab of the tasks, though the first task opens by itself', async () => {
  const page = await visitor.newPage()
  await page.goto('/dashboard/tasks')
  // The first task must have opened by itself before the tab is pressed; otherwise its late
  // opening could go unnoticed.
  await page.waitForURL(/tasks\/.+/)
  await page.getByRole('tab', { name: 'Checklisty' }).click()
  await page.getByText('Dzisiejsze checklisty').waitFor()
  expect(page.url()).toMatch(/tasks\?tab=checklists$/)
})

it('lays what is opened from an open shift over it, also after a branch was chosen', async () => {
  const page = await visitor.newPage()
  await page.goto('/dashboard/schedules')
  const branch = page.getByRole('combobox', { name: 'Lokal' })
  await branch.click()
  await page.getByRole('option', { name: 'Piec na Lipowej' }).click()
  await page.locator('[data-today] .k-shift').first().click()
  await page.getByRole('button', { name: 'Szukaj zastępstwa' }).click()
  const request = page.getByRole('dialog', { name: 'Szukaj zastępstwa' })
  // Playwright doesn't click a button that something else covers, so this press shows that the
  // dialog lies on top.
  await request.getByRole('button', { name: 'Anuluj' }).click()
  await request.waitFor({ state: 'hidden' })
})
