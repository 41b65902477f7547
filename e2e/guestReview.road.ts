/*
 * Sends a guest's complaint over a connection that loses the first answer, and checks that the
 * owner finds it once. In between the same guest comes back with a good rating and is sent on to
 * the public review page, which the test answers itself.
 */
import { afterAll, beforeAll, expect, it } from 'vitest'
import { type Product, startProduct } from './product'
import { signInByCode } from './signInByCode'

let product: Product
beforeAll(async () => {
  product = await startProduct()
})
// If the start failed there is no product, and the question mark keeps a second error from hiding
// the first.
afterAll(() => product?.close())

it('brings an unhappy guest’s words to the owner once, however bad the network, and sends a happy one on', async () => {
  const guest = await (await product.visitor({ viewport: { width: 390, height: 844 } })).newPage()
  const asked: string[] = []
  guest.on('request', (request) => asked.push(new URL(request.url()).pathname))
  await guest.route('**/writereview**', (route) => route.fulfill({ body: 'Google' }))
  // the answer arrives, and word of it is lost
  let sent = 0
  await guest.route('**/submit_review_response', async (route) => {
    if (++sent > 1) return route.continue()
    // The server does receive this first request; only the page believes it failed. It has to send
    // again, and that second request passes untouched, which makes sent 2.
    await route.fetch()
    await route.abort('connectionreset')
  })

  await guest.goto('/f/piec-na-lipowej')
  await guest.getByRole('button', { name: 'Mogło być lepiej' }).click()
  await guest.getByLabel('Twoje uwagi').fill('Zupa dnia była zimna.')
  await guest.getByRole('button', { name: 'Wyślij wiadomość' }).click()
  await guest.getByRole('heading', { name: 'Dziękujemy' }).waitFor()
  expect(sent).toBe(2)
  // Counted before the reload, which would ask for the script again.
  expect(asked.filter((path) => path.endsWith('.js'))).toHaveLength(1)

  await guest.reload()
  await guest.getByRole('button', { name: 'Świetnie!' }).click()
  await guest.waitForURL('**/writereview**')

  const owner = await signInByCode(product, 'magda@piec.example')
  await owner.goto('/dashboard/google-reviews')
  await owner.getByRole('tab', { name: 'Prywatne 2' }).click()
  const told = owner.getByRole('listitem').filter({ hasText: 'Zupa dnia była zimna.' })
  await told.getByText('2/5').waitFor()
  expect(await told.count()).toBe(1)
  await told.getByRole('button', { name: 'Przeczytane' }).click()
  // Reading one of the two messages has to lower the number in the tab's name.
  await owner.getByRole('tab', { name: 'Prywatne 1' }).waitFor()
})
