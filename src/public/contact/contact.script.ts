/*
 * Takes over the contact form in the browser: it preselects a subject from the address or a
 * clicked link, then sends the fields by fetch and writes the answer into the form's output.
 */
import { BACKEND_URL } from '@/core/client/productSettings'
import { noAnswer } from '../frame/noAnswer'

const form = document.querySelector<HTMLFormElement>('.s-write')!
const button = form.querySelector('button')!
const label = button.querySelector('span')!
const said = form.querySelector('output')!
const usual = label.textContent
/** On a lost network a browser may wait for minutes; what came in twice is kept once. */
const PATIENCE_MS = 20_000

const subject = form.querySelector('select')!
const choose = (wanted: string | null) => {
  // A subject already chosen stays, and a value without an option, such as null or an unknown
  // `temat`, changes nothing.
  if (!subject.value && [...subject.options].some(({ value }) => value === wanted)) subject.value = wanted!
}
choose(new URLSearchParams(window.location.search).get('temat'))
for (const link of document.querySelectorAll('a[href="#napisz"]')) link.addEventListener('click', () => choose('demo'))

/** What the server answers, or why there is no answer. */
async function send(): Promise<{ message?: string; error?: string }> {
  try {
    // Only the path of the action is kept, so the request goes to BACKEND_URL even when the page
    // has another origin.
    const answer = await fetch(BACKEND_URL + new URL(form.action).pathname, {
      method: 'POST',
      headers: { accept: 'application/json' },
      body: new URLSearchParams(new FormData(form) as never),
      signal: AbortSignal.timeout?.(PATIENCE_MS),
    })
    // An answer that is not JSON throws here and is reported like a lost connection.
    return (await answer.json()) as { message?: string; error?: string }
  } catch {
    return { error: `${noAnswer()}. Wiadomość czeka w formularzu, wyślij ją za chwilę.` }
  }
}

form.addEventListener('submit', (event) => {
  event.preventDefault()
  if (button.disabled) return
  button.disabled = true
  label.textContent = 'Wysyłanie...'
  said.textContent = ''
  void send().then(({ message, error }) => {
    said.textContent = message ?? error ?? 'Coś poszło nie tak. Spróbuj ponownie za chwilę.'
    said.dataset.tone = message ? 'good' : 'wrong'
    // After an error the fields keep their text for another try.
    if (message) form.reset()
    label.textContent = usual
    button.disabled = false
    said.scrollIntoView({ block: 'nearest' })
  })
})
