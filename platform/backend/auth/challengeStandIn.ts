import { Hono } from 'hono'
import type { Backend } from '../backend'
import { Refusal } from '../refusal'
import { mayTry } from './limits'
import { isLocal } from './redirects'
import { digest } from './secrets'
import { readNote, signNote } from './tokens'

export const challengePath = '/auth/v1/bot-challenge'

const purpose = 'bot challenge stand-in'
/** A little less than the notes that its tokens are. */
const goodForMs = 9 * 60_000

/** What a page loads in place of the challenge service's own script: a box to tick. */
const script = `window.botChallenge = {
  render(element, { size, retryAfter, onToken, onExpired, onError }) {
    const label = document.createElement('label')
    label.style = 'display: flex; align-items: center; gap: 0.75rem; min-height: 3.5rem; padding: 0 0.75rem; border: 1px dashed; border-radius: 0.375rem'
    const box = document.createElement('input')
    box.type = 'checkbox'
    box.style = 'width: 1.5rem; height: 1.5rem'
    let timer
    const openAgain = () => {
      box.checked = box.disabled = false
      delete label.dataset.state
    }
    box.addEventListener('change', async () => {
      box.disabled = true
      try {
        const answer = await fetch('${challengePath}/token', { method: 'POST' })
        if (!answer.ok) throw new Error(String(answer.status))
        onToken(await answer.text())
        label.dataset.state = 'proven'
        timer = setTimeout(() => {
          openAgain()
          onExpired()
        }, ${goodForMs})
      } catch (error) {
        onError(error.message)
        timer = setTimeout(openAgain, retryAfter)
      }
    })
    label.append(box, 'Nie jestem robotem (na próbę)')
    element.append(label)
    if (size === 'invisible') {
      label.hidden = true
      label.style.display = 'none'
      box.click()
    }
    return () => {
      clearTimeout(timer)
      label.remove()
    }
  },
}
`

/** Stands in for the service that tells people from programs, on a machine of its own that names no other one. */
export function challengeStandIn(backend: Backend): Hono {
  const routes = new Hono()
  routes.use(async (_, next) => {
    if (!isLocal(backend)) throw new Refusal(404, 'not_found', 'Not found')
    await next()
  })
  routes.get('/script.js', (context) => {
    backend.log('warning', 'The bot challenge is a stand-in: BOT_CHALLENGE_URL is not set')
    return context.body(script, 200, { 'content-type': 'text/javascript; charset=utf-8' })
  })
  routes.post('/token', async (context) => context.text(await signNote(backend, purpose, {})))
  return routes
}

/** Whether the stand-in has given this token and nobody has used it yet. */
export const isStandInToken = async (backend: Backend, token: string) =>
  (await readNote(backend, purpose, token)) !== null &&
  (await mayTry(backend, [`bot challenge ${digest(token)}`, 1, 15]))
