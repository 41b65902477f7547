import { mkdtempSync, readdirSync, readFileSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterAll, expect, it } from 'vitest'
import type { Backend } from '../backend'
import { startMailServer } from '../testing/mailServer'
import { writeLetter } from './letter'
import { sendMail } from './mail'

const folder = mkdtempSync(join(tmpdir(), 'kelmora-mail-'))
afterAll(() => rmSync(folder, { recursive: true, force: true }))

const backendWith = (smtpUrl: string | null) =>
  ({
    settings: { smtpUrl, dataFolder: folder, publicUrl: 'http://kelmora.example', get: () => null },
    log: () => {},
  }) as unknown as Backend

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
