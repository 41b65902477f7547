import { asService } from '#backend/auth/accounts'
import { isProvenPerson } from '#backend/auth/challenge'
import { serverFunction } from '#backend/functions/serverFunction'
import { Refusal } from '#backend/refusal'
import type { ServerFunctions } from '@/core/client/schema'
import { answer } from '../assistant/answer'
import { keepAnswer, keepQuestion, openTalk, readTalk, unheardOf } from '../assistant/talks'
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
  const told = [source, medium, campaign, referer].map((word) => lineOf(word, 'Źródło', Infinity))
  return told.filter(Boolean).join(' · ').slice(0, 300)
}

/** Talks with visitors of the website, who have no account and see no company's data. */
export default serverFunction<Entry['body'], Entry['result'] | Response>(async (body, { backend, request }) => {
  const message = textOf(body.message, 'Wiadomość', Infinity)
  if (message.length > longestMessage)
    return refusal(400, `Wiadomość jest za długa (max ${longestMessage} znaków).`, false)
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
  const run = asService(backend)
  const talk = await openTalk(run, body.conversation_id, lineOf(body.visitor_id, 'visitor_id', 100), sourceOf(body))
  const before = await readTalk(run, talk.id, remembered)
  for (const content of unheardOf(body.history, before, longestMessage)) {
    if (content === message) continue
    await keepQuestion(run, talk.id, content)
    before.push({ role: 'user', content })
  }
  // who has left the page before the answer came, or lost it on the way, asks the same once more
  const [asked, given] = before.slice(-2)
  if (given?.role === 'assistant' && asked!.content === message)
    return { conversation_id: talk.id, reply: given.content, show_lead_form: talk.awaits_person && !talk.has_contact }
  const question = { role: 'user', content: message } as const
  const isNew = before.at(-1)?.role !== 'user' || before.at(-1)!.content !== message
  if (isNew) await keepQuestion(run, talk.id, message)
  const told = await answer(backend, isNew ? [...before, question] : before, isPerson)
  const reply = told?.text ?? (talk.has_contact ? withContact : withoutContact)
  const needsPerson = told?.needsPerson ?? true
  await keepAnswer(run, talk.id, reply, needsPerson)
  return { conversation_id: talk.id, reply, show_lead_form: needsPerson && !talk.has_contact }
})
