import { asService } from '#backend/auth/accounts'
import { isProvenPerson } from '#backend/auth/challenge'
import { serverFunction } from '#backend/functions/serverFunction'
import { Refusal } from '#backend/refusal'
import type { ServerFunctions } from '@/core/client/schema'
import { answer } from '../assistant/answer'
import { hearVisitor, keepAnswer, readTalk } from '../assistant/talks'
import { isHeard, lineOf, textOf } from '../visitors'

type Entry = ServerFunctions['marketing-assistant']

const longestMessage = 500
/** How much of a talk the model hears again with each question. */
const remembered = 12

const withoutContact =
  'Na to odpowie Ci człowiek. Zostaw adres e-mail, a odpiszemy w ciągu jednego dnia roboczego. Twoje pytanie już mamy.'
const withContact = 'Dopisuję to do Twojej wiadomości. Odpowiemy w ciągu jednego dnia roboczego.'

/** What is told to a visitor who was not heard: he may still leave his address. */
const refusal = (status: number, error: string, showLeadForm: boolean) =>
  Response.json({ error, show_lead_form: showLeadForm }, { status })

/** Which campaign or page brought him. */
function sourceOf({ utm, referer }: Partial<Entry['body']>): string {
  const { source, medium, campaign } = typeof utm === 'object' && utm !== null ? utm : {}
  const told = [source, medium, campaign, referer].filter((word) => typeof word === 'string' && word)
  return told.join(' · ').slice(0, 300)
}

/** Talks with visitors of the website, who have no account and see no company's data. */
export default serverFunction<Entry['body'], Entry['result'] | Response>(async (body, { backend, request }) => {
  const message = textOf(body.message, 'Wiadomość', longestMessage)
  if (!message) return refusal(400, 'Napisz wiadomość.', false)
  if (!(await isHeard(backend, 'sales talk', request.address, 40)))
    return refusal(429, 'Piszesz bardzo często. Odczekaj trochę albo zostaw adres, a odpiszemy.', true)
  let isPerson: boolean
  try {
    isPerson = await isProvenPerson(backend, request.headers.get('x-turnstile-token'), request.address)
  } catch (error) {
    if (error instanceof Refusal) return refusal(error.status, error.message, false)
    throw error
  }
  const talk = await hearVisitor(backend, {
    id: body.conversation_id,
    visitor: lineOf(body.visitor_id, 'visitor_id', 100),
    source: sourceOf(body),
    message,
  })
  const told = await answer(backend, await readTalk(asService(backend), talk.id, remembered), isPerson)
  const reply = told?.text ?? (talk.has_contact ? withContact : withoutContact)
  const needsPerson = told?.needsPerson ?? true
  await keepAnswer(backend, talk.id, reply, needsPerson)
  return { conversation_id: talk.id, reply, show_lead_form: needsPerson && !talk.has_contact }
})
