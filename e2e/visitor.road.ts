/*
 * Plays two visitors of the public site, who have no account, on one product that starts empty.
 * The first asks the chat, leaves before the answer arrives, and later gives his contact details
 * and sends a message; the second accepts cookies and then takes his consent back. Requests are
 * caught in the browser to hold an answer or to count the measuring script.
 */
import { afterAll, beforeAll, expect, it } from 'vitest'
import { type Product, startProduct } from './product'

let product: Product
beforeAll(async () => {
  product = await startProduct({ empty: true })
})
// When the start fails there is no product, and closing it must not add a second error.
afterAll(() => product?.close())

it('a visitor’s talk goes on from page to page until somebody knows where to answer, and his message is taken', async () => {
  const visitor = await product.visitor({ viewport: { width: 390, height: 844 } })
  // Runs before the scripts of each page that loads, so they find the consent already given.
  await visitor.addInitScript(() => localStorage.setItem('kelmora_cookie_consent', 'true'))
  const page = await visitor.newPage()
  // Gathers uncaught errors from all the pages visited; the list is checked once, at the end.
  const failures: Error[] = []
  page.on('pageerror', (error) => void failures.push(error))
  // the first answer is still on its way when he leaves the page
  let isHeld = false
  const asked = new Promise<void>((resolve) => {
    void page.route('**/marketing-assistant', async (route) => {
      if (isHeld) return route.continue()
      isHeld = true
      // The server receives the question and answers it, but the route is not fulfilled, so the
      // page is left waiting. Later requests pass straight through.
      await route.fetch()
      resolve()
    })
  })
  await page.goto('/')
  // on a phone it comes to those who read on
  await page.mouse.wheel(0, 600)
  await page.getByRole('link', { name: 'Otwórz chat' }).click()
  await page.getByPlaceholder('Napisz wiadomość...').fill('Czy macie KSeF?')
  await page.keyboard.press('Enter')
  await asked

  await page.goto('/kontakt')
  const form = page.getByRole('dialog', { name: 'Zostaw kontakt' })
  await form.getByRole('button', { name: 'Może później' }).click()
  await page.reload()
  // Exactly one: the question is neither lost nor doubled by the change of page and the reload.
  expect(await page.getByRole('log').getByText('Czy macie KSeF?').count()).toBe(1)
  await page.getByRole('button', { name: 'Zostaw kontakt' }).click()
  await form.getByLabel('Imię').fill('Ewa')
  await form.getByLabel('Email').fill('ewa@example.com')
  await form.getByRole('button', { name: 'Wyślij' }).click()
  await page.getByRole('heading', { name: 'Dziękujemy' }).waitFor()
  // The contact page has an Email field too, so the dialog must be gone before that label is used
  // for the page.
  await form.waitFor({ state: 'hidden' })
  await page.getByRole('button', { name: 'Zamknij' }).click()

  await page.getByLabel('Imię i nazwisko').fill('Ewa')
  await page.getByLabel('Email').fill('ewa@example.com')
  await page.getByLabel('Temat').selectOption('Chcę zobaczyć demo')
  await page.getByLabel('Wiadomość').fill('Może w piątek?')
  await page.getByRole('button', { name: 'Wyślij wiadomość' }).click()
  await page.getByText('Wiadomość została wysłana').waitFor()

  await page.goto('/status')
  await page.getByRole('heading', { name: 'Wszystkie systemy działają' }).waitFor()
  await page.getByRole('link', { name: 'Zaloguj się' }).click()
  await page.getByLabel('Adres e-mail').waitFor()
  expect(failures).toEqual([])
})

it('a visitor takes his consent back where he reads, and nothing counts him from then on', async () => {
  const visitor = await product.visitor({ viewport: { width: 390, height: 844 } })
  const page = await visitor.newPage()
  let counted = 0
  await visitor.route('**/get_visit_measuring', (route) =>
    route.fulfill({ json: { data: [{ analytics_id: 'G-1', pixel_id: null }] } }),
  )
  // Each request for the measuring script is counted and answered here; the cookie it sets shows
  // that the script ran.
  await visitor.route('https://www.googletagmanager.com/**', (route) => {
    counted += 1
    return route.fulfill({ contentType: 'text/javascript', body: "document.cookie = '_ga=1; path=/'" })
  })
  await page.goto('/faq')
  await page.getByRole('button', { name: 'Akceptuję wszystkie' }).click()
  await page.waitForFunction(() => document.cookie.includes('_ga'))

  await page.goto('/polityka-prywatnosci')
  await page.getByRole('link', { name: 'Ustawienia plików cookie' }).click()
  await page.getByText('Dostosuj preferencje').click()
  expect(await page.getByRole('checkbox', { name: 'Analityczne' }).isChecked()).toBe(true)
  await page.getByRole('button', { name: 'Odrzuć opcjonalne' }).click()
  await page.waitForFunction(() => !document.cookie.includes('_ga'))
  // One load on /faq after the consent and one on the privacy page, opened while the consent still
  // stood.
  expect(counted).toBe(2)
  // Waiting until the network is quiet gives a late request the chance to show up in the count.
  await page.reload({ waitUntil: 'networkidle' })
  expect(counted).toBe(2)
})
