/*
 * Checks sendMail from end to end: against a temporary folder when no mail server is set,
 * otherwise against a small SMTP server whose callback picks the commands to refuse or hold back.
 * mail.ts keeps its transport and connection counts per backend object, so each test makes its own
 * backend and inherits no queue from another.
 */
import { mkdtempSync, readdirSync, readFileSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterAll, expect, it, vi } from 'vitest'
import type { Backend } from '../backend'
import { startMailServer } from '../testing/mailServer'
import { unlessNobodyHasIt } from './failures'
import { writeLetter } from './letter'
import { sendMail } from './mail'

const folder = mkdtempSync(join(tmpdir(), 'kelmora-mail-'))
afterAll(() => rmSync(folder, { recursive: true, force: true }))

/**
 * A null smtpUrl sends mail down the file path. Because get answers null, the sender falls back to
 * the defaults, with an address made from the host of publicUrl.
 */
const backendWith = (smtpUrl: string | null) =>
  ({
    settings: { smtpUrl, dataFolder: folder, publicUrl: 'http://kelmora.example', get: () => null },
    log: () => {},
  }) as unknown as Backend

/**
 * The subject carries a line break followed by what would be a header of its own, and the
 * paragraph and address carry signs that mean something in HTML.
 */
const letter = writeLetter({
  language: 'pl',
  subject: 'Zażółć\r\nBcc: all@example.com',
  paragraphs: ['Firma <script>alert("x")</script> & Żona'],
  button: { text: 'Dalej', address: 'https://kelmora.example/?a=1&b="2"' },
})

it('keeps e-mails readable in files; nothing in them breaks out of its place', async () => {
  const attachments = [{ name: 'faktura ż.pdf', type: 'application/pdf', content: new Uint8Array(100).fill(65) }]
  await sendMail(backendWith(null), { to: '../../etc/x@example.com', ...letter, attachments })
  const [file, ...more] = readdirSync(join(folder, 'mail'))
  expect([more, file]).toEqual([[], expect.stringMatching(/^[\w.@+-]+\.eml$/)])
  const text = readFileSync(join(folder, 'mail', file!), 'utf8')
  expect(text).toContain('Subject: Zażółć Bcc: all@example.com\r\n')
  expect(text).toContain('https://kelmora.example/?a=1&b="2"')
  expect(text).toContain('Firma &#60;script&#62;alert(&#34;x&#34;)&#60;/script&#62; &#38; Żona')
  expect(text).toContain("filename*=utf-8''faktura%20%C5%BC.pdf")
})

it('sends them by the mail server that is set, and fails when it refuses', async () => {
  const server = await startMailServer((said) =>
    said.startsWith('RCPT') && said.includes('full@') ? '552 mailbox full' : undefined,
  )
  const backend = backendWith(server.url)
  try {
    await sendMail(backend, { to: 'anna@example.com', ...letter })
    const said = server.heard.join('')
    expect(said).toContain('RCPT TO:<anna@example.com>')
    expect(said).not.toMatch(/^Bcc:/m)
    await expect(sendMail(backend, { to: 'full@example.com', ...letter })).rejects.toThrow('mailbox full')
  } finally {
    server.close()
  }
})

it('opens two connections at a time, and one more for a letter that somebody waits for', async () => {
  // Holds back the answer to MAIL, so a letter keeps its connection until the test calls its
  // function here.
  const held: (() => void)[] = []
  const server = await startMailServer((said) =>
    said.startsWith('MAIL') ? new Promise((resolve) => held.push(() => resolve(undefined))) : undefined,
  )
  const backend = backendWith(server.url)
  const sent: string[] = []
  const send = (to: string, isUrgent = false) =>
    sendMail(backend, { to: `${to}@example.com`, ...letter }, { isUrgent }).then(() => void sent.push(to))
  const letters = ['a', 'b', 'c', 'd', 'e'].map((to) => send(to))
  await vi.waitFor(() => expect(held).toHaveLength(2))
  letters.push(send('f'))
  const code = send('code', true)
  await vi.waitFor(() => expect(held).toHaveLength(3))
  // The two ordinary letters were held first, so the last function belongs to the code. Its end
  // frees a connection, but with two ordinary letters still open neither the third nor "f" may
  // take it.
  held.pop()!()
  await code
  expect(sent).toEqual(['code'])
  // Letters that start later are held as well, so answers must be released again and again until
  // the queue is empty.
  const opening = setInterval(() => held.pop()?.(), 5)
  await Promise.all(letters)
  clearInterval(opening)
  server.close()
  expect([sent.length, server.connections.most]).toEqual([7, 3])
})

it('tries again what was put off, where nobody else would', async () => {
  // One refusal goes to the job's letter and one to the first try for anna; her second try gets
  // through.
  let refusals = 2
  const server = await startMailServer((said) => (said.startsWith('RCPT') && refusals-- > 0 ? '451 later' : undefined))
  const backend = backendWith(server.url)
  // Must come before the sending, since the wait for the next try has to be set on the faked
  // clock.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
  try {
    await expect(sendMail(backend, { to: 'job@example.com', ...letter })).rejects.toThrow('later')
    await sendMail(backend, { to: 'anna@example.com', ...letter }, { isOnlyChance: true })
    expect(server.heard.join('')).not.toContain('Subject')
    // The first wait before another try is one minute.
    await vi.advanceTimersByTimeAsync(60_000)
    vi.useRealTimers()
    await vi.waitFor(() => expect(server.heard.join('')).toContain('Subject'))
    expect(server.heard.filter((said) => said.includes('job@'))).toHaveLength(1)
  } finally {
    vi.useRealTimers()
    server.close()
  }
})

it.each([
  ['550 5.1.1 no such user', true],
  ['550 5.7.1 not from you', false],
  ['535 5.7.8 wrong password', false],
  ['451 4.1.1 later', false],
])('%s: whether nobody has the address is %s', async (response, isDone) => {
  const server = await startMailServer((said) => (said.startsWith('RCPT') ? response : undefined))
  // The handler swallows only an answer saying the address does not exist and throws the rest
  // again, so a promise that resolves means there is nothing more to do.
  const told = sendMail(backendWith(server.url), { to: 'anna@example.com', ...letter }).catch(unlessNobodyHasIt)
  expect(
    await told.then(
      () => true,
      () => false,
    ),
  ).toBe(isDone)
  server.close()
})
