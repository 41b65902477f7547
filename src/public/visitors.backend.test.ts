/*
 * Runs the visitor-facing routes, the contact form and the chat, against a test database, and
 * calls the background jobs by hand where a schedule would otherwise start them. Requests go
 * straight to the routes; what the server itself fetches is caught by a stub that plays both the
 * language model and the challenge service. Letters land as files in a temporary folder unless a
 * test sets a mail server. The tests share the database, the settings object and the arrays, so
 * beforeEach has to empty them before each test.
 */
import { randomUUID } from 'node:crypto'
import { mkdtempSync, readdirSync, readFileSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterAll, beforeAll, beforeEach, expect, it, vi } from 'vitest'
import { asService } from '#backend/auth/accounts'
import type { Backend } from '#backend/backend'
import { functionRoutes } from '#backend/functions/routes'
import { readSettings } from '#backend/settings'
import { type TestDatabase, testDatabase } from '#backend/testing/database'
import { startMailServer } from '#backend/testing/mailServer'
import mailing from '@/operator/backend/jobs/mail-operator-messages'
import forgetting from './backend/jobs/forget-visitors'
import handingOver from './backend/jobs/hand-over-talks'

const folder = mkdtempSync(join(tmpdir(), 'kelmora-visitors-'))
/**
 * The backend reads this object through get at the time of each call, so a test can change a
 * setting after the routes are built.
 */
const settings: Record<string, string> = {}
let database: TestDatabase
let backend: Backend
let run: ReturnType<typeof asService>
let routes: ReturnType<typeof functionRoutes>
/** what the language model was told, and the tokens that the challenge service has seen */
const asked: { messages: { content: string }[] }[] = []
/**
 * Not emptied between tests: a token used once stays used for the whole run.
 */
const seen = new Set<string>()
/**
 * A function and not a ready Response, because the body of a Response can be read only once.
 */
let model: () => Response

beforeAll(async () => {
  database = await testDatabase()
  const known = readSettings({ DATA_FOLDER: folder, SECRET: randomUUID(), PUBLIC_URL: 'https://kelmora.example' })
  backend = { database, settings: { ...known, get: (name) => settings[name] ?? null }, log: () => {} }
  run = asService(backend)
  routes = functionRoutes(backend)
  // Stands in for both outside services and tells them apart by the body: a string is a question
  // to the model, form parameters are a token to check.
  vi.stubGlobal('fetch', async (url: string, { body }: { body: string | URLSearchParams }) => {
    if (typeof body === 'string') {
      asked.push(JSON.parse(body) as (typeof asked)[number])
      return model()
    }
    const token = body.get('response')!
    // Decided before the token is added to the set; the other way round no token would ever pass.
    const success = token.startsWith('person') && !seen.has(token)
    seen.add(token)
    return Response.json({ success })
  })
})
afterAll(async () => {
  vi.unstubAllGlobals()
  await database?.close()
  rmSync(folder, { recursive: true, force: true })
})
beforeEach(async () => {
  // Emptied in place, since the backend's get holds on to this very object.
  for (const name of Object.keys(settings)) delete settings[name]
  Object.assign(settings, { PROXIES: '1', OPERATOR_EMAIL: 'operator@kelmora.example' })
  asked.length = 0
  model = () => Response.json({ choices: [{ message: { content: 'Od **59 zł** netto.' } }] })
  // Clearing auth.tries gives each test fresh limits, so the flood below cannot close the form for
  // the tests after it. The cascade takes the messages along with their conversations.
  await database.exec('truncate operator_messages, sales_conversations, auth.tries cascade')
  // The folder is missing until a first letter is written, which force tolerates.
  rmSync(join(folder, 'mail'), { recursive: true, force: true })
})

/**
 * The forwarded address is how a test plays different visitors; the limits in the flood test
 * follow it.
 */
const post = (name: string, body: string, address: string, headers: Record<string, string>) =>
  routes.request(`/${name}`, { method: 'POST', body, headers: { 'x-forwarded-for': address, ...headers } })

const form = { name: 'Anna', email: 'Anna@Example.com', subject: 'demo', message: 'Kiedy?', phone: '', company: '' }
/**
 * Sends the form as a browser would, URL-encoded. The accept header picks the form of the answer,
 * JSON for the script or a page for a browser without one.
 */
const write = (changes: Partial<typeof form> = {}, address = '10.0.0.1', accept = 'application/json') =>
  post('contact-message', new URLSearchParams({ ...form, ...changes }).toString(), address, { accept })

const call = async (name: string, body: object, address: string, token?: string) => {
  const answer = await post(name, JSON.stringify(body), address, token ? { 'x-turnstile-token': token } : {})
  const told = (await answer.json()) as Record<string, unknown>
  // The HTTP status is spread last, so it wins over a field of the same name in the body.
  return { ...told, status: answer.status } as Record<string, unknown>
}
/**
 * An id of null starts a new conversation; passing the returned id goes on with it, as the visitor
 * stays the same.
 */
const talk = (
  message: string,
  { id = null as unknown, address = '10.0.0.1', token = undefined as string | undefined } = {},
) =>
  call(
    'marketing-assistant',
    { conversation_id: id, visitor_id: 'visitor', message, history: [], utm: {} },
    address,
    token,
  )

/**
 * Throws while no letter has been written, because the folder does not exist yet.
 */
const mails = () => readdirSync(join(folder, 'mail')).map((name) => readFileSync(join(folder, 'mail', name), 'utf8'))
/**
 * Another backend can be passed to change the mail server, while the queries still go through the
 * same run.
 */
const mail = (through = backend) => mailing.work({ backend: through, run, due: new Date() })

it('keeps a message before it thanks, and mails it once the mail server is back', async () => {
  const message = 'Ile to kosztuje?\n<img src=x onerror=alert(1)>'
  // The strings only name the rounds. Both sends must succeed, although a single letter may come
  // of them.
  for (const _ of ['sent', 'sent again after a lost answer'])
    expect((await write({ message, name: 'Anna\r\nBcc: all@example.com' })).status).toBe(200)
  const down = { ...backend, settings: { ...backend.settings, smtpUrl: 'smtp://127.0.0.1:1' } }
  // The failed round must leave the message waiting, or the next one would have nothing to send.
  await expect(mail(down)).rejects.toThrow()
  for (const _ of ['back', 'nothing new']) await mail()
  const [letter, ...more] = mails()
  expect(more).toEqual([])
  // The address was typed with capitals and is expected in lower case.
  expect(letter).toMatch(/^Reply-To: anna@example\.com\r$/m)
  // The typed name contains a line break followed by a Bcc line. It must not become a header of
  // its own, and the m flag lets the pattern look at the start of every line.
  expect(letter).not.toMatch(/^Bcc/m)
  expect(letter).toContain('Temat: Chcę zobaczyć demo')
  expect(letter).toContain('&#60;img src=x onerror=alert(1)&#62;')
})

it('tells the operator that there is something to read where his mail server takes it for spam', async () => {
  // Whatever contains "casino" is refused with 554; undefined leaves the reply to the test server.
  const server = await startMailServer((said) => (said.includes('casino') ? '554 spam' : undefined))
  const strict = { ...backend, settings: { ...backend.settings, smtpUrl: server.url } }
  await write({ message: 'Best casino' })
  await write({ message: 'Kiedy?' })
  for (const _ of ['now', 'nothing new']) await mail(strict)
  server.close()
  const letters = server.heard.join('').match(/^Subject: .*/gm)!
  // Three letters are heard: the refused one, the notice sent in its place with "Nowe" in its
  // subject, and the ordinary second message. The second round adds no fourth, so a refusal is not
  // tried for ever.
  expect(letters.map((subject) => subject.includes('Nowe'))).toEqual([false, true, false])
})

// Each case breaks one field of a valid form. "toString" is a name that every plain object
// inherits, so looking the subject up without care would find something. The long message is one
// character over the limit of 5000.
it.each<[Partial<typeof form>, string]>([
  [{ name: ' ' }, 'Imię i email są wymagane.'],
  [{ email: 'anna' }, 'Podaj prawidłowy adres e-mail'],
  [{ subject: 'toString' }, 'Wybierz temat'],
  [{ message: '\n' }, 'Napisz wiadomość'],
  [{ message: 'x'.repeat(5001) }, 'Wiadomość: najwyżej 5000 znaków'],
])('refuses a message with %o', async (changes, error) => {
  const answer = await write(changes)
  expect([answer.status, await answer.json()]).toEqual([400, { error }])
  // A refused message must leave no row behind.
  expect(await run('select from operator_messages')).toEqual([])
  // without scripts the browser shows the answer itself
  const page = await write(changes, '10.0.0.1', 'text/html')
  expect([page.status, await page.text()]).toEqual([400, expect.stringContaining(error)])
})

it('a flood closes the form to whoever makes it, and fills no mailbox', async () => {
  // Sends 60 messages and returns how many were accepted. The first address and the count make
  // every text different, so none is taken for a repeated send of another.
  const flood = async (address: (count: number) => string) => {
    const answers = []
    for (let count = 0; count < 60; count++)
      answers.push((await write({ message: `${address(0)} ${count}` }, address(count))).status)
    return answers.filter((status) => status === 200).length
  }
  // One address gets 10 messages through.
  expect(await flood(() => '10.0.0.9')).toBe(10)
  // Sixty different /64 networks under one /48 prefix: together they are stopped at 50, so
  // changing networks within the prefix does not lift the limit.
  expect(await flood((count) => `2001:db8:1:${count}::1`)).toBe(50)
  // Separate IPv4 addresses do not count against each other.
  expect(await flood((count) => `10.0.1.${count}`)).toBe(60)
  expect((await write()).status).toBe(200)
  await mail()
  // 10 + 50 + 60 and the single message after them make 121, told in one letter instead of 121.
  expect(mails()).toEqual([expect.stringContaining('Subject: Nowe wiadomości: 121\r\n')])
})

it('without a model the chat takes the question and the address', async () => {
  // No ASSISTANT_URL is set here, so the reply comes without the model and asks for an address.
  const first = await talk('Czy macie <b>KSeF</b>?')
  expect(first).toMatchObject({ status: 200, show_lead_form: true, reply: expect.stringContaining('Zostaw adres') })
  const id = first.conversation_id
  const lead = { conversation_id: id, name: 'Jan', email: 'jan@example.com', business_type: 'cafe' }
  expect((await call('marketing-lead', { ...lead, email: 'jan' }, '10.0.0.1')).status).toBe(400)
  expect(await call('marketing-lead', lead, '10.0.0.1')).toMatchObject({ status: 200, message: expect.any(String) })
  await mail()
  // The pattern [^]* also crosses line breaks. The letter names the kind of place in Polish for
  // the code "cafe" and carries the question from before the address was left.
  expect(mails()).toEqual([expect.stringMatching(/Typ lokalu: Kawiarnia[^]*Gość: Czy macie <b>KSeF<\/b>\?/)])

  // what he adds reaches the operator as well, with his address, once he has stopped writing
  expect(await talk('I jeszcze RODO?', { id })).toMatchObject({ conversation_id: id, show_lead_form: false })
  const late = () => handingOver.work({ backend, run, due: new Date() })
  // The talk was changed a moment ago, so nothing is handed over yet and the lead stays the only
  // message.
  await late()
  expect(await run('select from operator_messages')).toHaveLength(1)
  // Moves the last change back instead of waiting. Of the two rounds that follow, just the first
  // may add a row.
  await run(`update sales_conversations set updated_at = now() - interval '11 minutes'`)
  for (const _ of ['due', 'done']) await late()
  const told = await run(`select told ->> 'email' as email, talk from operator_messages where kind = 'chat'`)
  expect(told).toEqual([{ email: 'jan@example.com', talk: expect.stringContaining('I jeszcze RODO?') }])

  // nobody else goes on with his talk
  const stranger = { conversation_id: id, visitor_id: 'stranger', message: 'Co pisał?', history: [], utm: {} }
  // Knowing the id is not enough: another visitor_id gets a conversation of its own.
  expect((await call('marketing-assistant', stranger, '10.0.0.2')).conversation_id).not.toBe(id)
})

it('takes in with the next question what was written while the network was gone, once', async () => {
  const { conversation_id } = await talk('Czy jest KDS?')
  // The first line is already stored, the second never reached the server, and the third is a
  // notice that the page itself wrote. Only the second is to be added.
  const history = [
    { role: 'user', content: 'Czy jest KDS?' },
    { role: 'user', content: 'Mamy dwa lokale' },
    { role: 'assistant', content: '⚠️ Brak internetu' },
  ]
  const asked = { conversation_id, visitor_id: 'visitor', message: 'Ile to kosztuje?', history, utm: {} }
  // The same request twice must not store the question or the caught-up line a second time.
  for (const _ of ['answered', 'asked again']) await call('marketing-assistant', asked, '10.0.0.1')
  const said = await run(`select content from sales_messages where role = 'user' order by id`)
  expect(said.map(({ content }) => content)).toEqual(['Czy jest KDS?', 'Mamy dwa lokale', 'Ile to kosztuje?'])
})

it('loses no visitor over half a sign or a zero in what his browser sent', async () => {
  // PostgreSQL text cannot hold a zero character, and half a surrogate pair has no valid UTF-8
  // form. JSON.stringify writes both as escapes, so they arrive at the server unchanged.
  const utm = { source: 'list\u0000', campaign: 'maj \uD83C' }
  const asked = { conversation_id: null, visitor_id: 'visitor', message: 'Kiedy? \uD83C', history: [], utm }
  const { status, conversation_id } = await call('marketing-assistant', asked, '10.0.0.1')
  expect(status).toBe(200)
  const lead = { conversation_id, name: 'Jan \uD83C', email: 'jan@example.com' }
  expect((await call('marketing-lead', lead, '10.0.0.1')).status).toBe(200)
})

it('forgets talks after 90 days and what the operator was told after a year', async () => {
  const age = (days: number) => `now() - interval '${days} days'`
  // The ages lie on both sides of each limit: 91 and 89 days for talks, 367 and 364 for messages.
  // 367 is more than a year even when that year is a leap year.
  await database.exec(`
    insert into sales_conversations (visitor, updated_at) values ('old', ${age(91)}), ('new', ${age(89)});
    insert into operator_messages (kind, told, created_at) values
      ('contact', '{"name": "old"}', ${age(367)}), ('contact', '{"name": "new"}', ${age(364)})`)
  await forgetting.work({ backend, run, due: new Date() })
  // Union all keeps equal rows, so both survivors named "new" are seen; a plain union would merge
  // them.
  expect(
    await run(`select visitor from sales_conversations union all select told ->> 'name' from operator_messages`),
  ).toEqual([{ visitor: 'new' }, { visitor: 'new' }])
})

it('the model hears the talk that the server keeps, and no more questions than its budget allows', async () => {
  Object.assign(settings, { ASSISTANT_URL: 'https://model.example', ASSISTANT_KEY: 'key' })
  Object.assign(settings, { BOT_CHALLENGE_URL: 'https://challenge.example', BOT_CHALLENGE_SECRET: 'secret' })
  // The id differs from run to run, so it is taken out before the exact comparison.
  const { conversation_id: id, ...first } = await talk('Ile kosztuje?')
  expect(first).toEqual({ status: 200, reply: 'Od **59 zł** netto.', show_lead_form: false })
  // The mark in the model's answer opens the contact form and is cut from what the visitor reads.
  model = () => Response.json({ choices: [{ message: { content: 'Zapytam.\n[KONTAKT]' } }] })
  expect(await talk('A dla sieci?', { id })).toMatchObject({ reply: 'Zapytam.', show_lead_form: true })
  // The talk sent no history of its own, so the earlier lines must come from the server. The slice
  // drops the message that precedes the talk.
  expect(
    asked
      .at(-1)!
      .messages.slice(1)
      .map(({ content }) => content),
  ).toEqual(['Ile kosztuje?', 'Od **59 zł** netto.', 'A dla sieci?'])
  // the visitor had left the page before the answer came, and asks again on the next one
  expect(await talk('A dla sieci?', { id })).toMatchObject({ reply: 'Zapytam.', show_lead_form: true })
  // The repeated question got the stored answer: the model was asked twice, and two questions with
  // two answers make four rows.
  expect(asked).toHaveLength(2)
  expect(await run('select from sales_messages')).toHaveLength(4)

  // Two requests have already reached the model, so 98 of these 120 get through before the budget
  // of 100 is spent. Different addresses keep the limit per visitor out of it.
  for (let count = 0; count < 120; count++) await talk('Ile?', { address: `10.1.${count}.1` })
  expect(asked).toHaveLength(100)
  expect(await talk('Ile?', { address: '10.2.0.1' })).toMatchObject({ status: 200, show_lead_form: true })

  // whoever is a person is answered all the same; a page that got no answer sends its token again
  for (const answers of [101, 102]) {
    // The stub accepts this token once only, yet the second send is answered as well, so the
    // server has to know a token that it has already accepted.
    expect((await talk('Ile?', { address: '10.2.0.2', token: 'person 1' })).status).toBe(200)
    expect(asked).toHaveLength(answers)
  }
  expect(await talk('Ile?', { token: 'program' })).toMatchObject({ status: 400, error: expect.any(String) })

  // An overloaded model ends like a missing one, with the contact form. The fresh token is needed
  // because the budget is spent.
  model = () => new Response('overloaded', { status: 503 })
  expect(await talk('Ile?', { token: 'person 2' })).toMatchObject({ status: 200, show_lead_form: true })
})
