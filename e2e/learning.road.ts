/*
 * Prepares a training through the owner's session and then follows a cook who is led to it from
 * her tasks. The first lesson's text mixes allowed formatting with scripts, foreign frames and a
 * form, and what is left of it in the page is compared exactly. She reads the other lessons
 * without a network, and once it is back and the training is finished, her tasks must stay open.
 * The data is changed before she signs in, so that the training holds her up from her first visit.
 */
import type { Page } from 'playwright-core'
import { afterAll, beforeAll, expect, it } from 'vitest'
import { askBackend } from './backend'
import { type Product, startProduct } from './product'
import { signInByCode } from './signInByCode'

let product: Product
beforeAll(async () => void (product = await startProduct()))
afterAll(() => product.close())

const film = 'https://www.youtube.com/embed/a-b_1?rel=1'
/** What an author wrote, and what somebody has pasted or sent past the editor. */
const text = `
  <p style="text-align: center">Pośrodku</p><p style="position: fixed; inset: 0">Wszędzie</p>
  <div data-youtube-video=""><iframe src="${film}"></iframe></div>
  <iframe src="https://www.youtube.com.evil.example/embed/a"></iframe><iframe srcdoc="<script>parent.ran = 1</script>"></iframe>
  <img src="x" onerror="ran = 2"><svg onload="ran = 3"></svg><script>ran = 4</script>
  <a href="javascript:ran=5">Link</a><form action="https://evil.example"><input name="word"></form>`

/**
 * One pattern finds the button under either name, so the loop and the final press can share it.
 */
const next = (page: Page) => page.getByRole('button', { name: /^(Następna lekcja|Zakończ szkolenie)/ })

it('leads a cook to what she has to learn first, lets her read on without a network, and then to work', async () => {
  const office = await signInByCode(product, 'magda@piec.example')
  const training = [['title', 'eq', 'Bezpieczeństwo w kuchni']]
  const lesson = [['title', 'eq', 'Gdy zapali się olej']]
  const [given] = await askBackend<{ id: string }[]>(office, 'trainings', {
    action: 'read',
    select: ['id'],
    where: training,
  })
  const { id } = given!
  await askBackend(office, 'training_lessons', { action: 'update', values: { content_text: text }, where: lesson })
  // Without questions, the press after the last lesson has to lead straight to the
  // congratulations.
  await askBackend(office, 'training_questions', { action: 'delete', where: [['training_id', 'eq', id]] })
  await askBackend(office, 'trainings', { action: 'update', values: { blocks_system: true }, where: training })

  const cook = await signInByCode(product, 'iga@piec.example')
  await cook.goto('/dashboard/tasks')
  await cook.waitForURL(`**/trainings/${id}/view`)
  await cook.getByText('Pośrodku').waitFor()
  // Any script from the text that ran would have left its number in window.ran.
  const seen = await cook.locator('.k-lesson__text').evaluate((lesson) => ({
    ran: (window as { ran?: number }).ran,
    styles: [...lesson.querySelectorAll('[style]')].map((one) => one.getAttribute('style')),
    frames: [...lesson.querySelectorAll('iframe')].map((frame) => frame.src),
    links: [...lesson.querySelectorAll('a')].map((link) => link.getAttribute('href')),
    forms: lesson.querySelectorAll('form, input, svg, script, [onerror]').length,
  }))
  // toEqual passes over undefined, so ran may be missing here but would fail as a number. The link
  // stays without its address, and only the film's frame is left.
  expect(seen).toEqual({ styles: ['text-align: center'], frames: [film], links: [null], forms: 0 })

  // Only the first lesson has been opened so far; the next three have to come from what the page
  // already holds.
  await cook.context().setOffline(true)
  for (const title of ['Gaśnica i koc', 'Trzy deski', 'Temperatury, które trzeba znać']) {
    await next(cook).click()
    await cook.getByRole('heading', { name: title, level: 2 }).waitFor()
  }
  await next(cook).click()
  await cook.getByText('Gratulacje').waitFor()
  await cook.context().setOffline(false)
  // Waited for before leaving, since a training that still counts as unfinished could call her
  // back.
  await cook.getByText('Wszystkie lekcje są ukończone').waitFor()
  await cook.goto('/dashboard/tasks')
  await cook.getByRole('heading', { name: 'Zadania', level: 1 }).waitFor()
  // A redirect could follow an answer from the server, so the address is read only when the
  // network is quiet.
  await cook.waitForLoadState('networkidle')
  expect(cook.url()).toMatch(/\/tasks/)
})
