import { createServer } from 'node:net'
import { mkdtempSync, readdirSync, readFileSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterAll, expect, it } from 'vitest'
import type { Backend } from '../backend'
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
  const heard: string[] = []
  const server = createServer((socket) => {
    let inData = false
    socket.write('220 ready\r\n')
    socket.on('data', (data) => {
      const text = data.toString()
      heard.push(text)
      if (inData && !text.endsWith('\r\n.\r\n')) return
      inData = text.startsWith('DATA')
      if (text.startsWith('RCPT') && text.includes('full@')) socket.write('552 mailbox full\r\n')
      else socket.write(inData ? '354 go on\r\n' : '250 fine\r\n')
    })
  })
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve))
  const { port } = server.address() as { port: number }
  const backend = backendWith(`smtp://127.0.0.1:${port}`)
  try {
    await sendMail(backend, { to: 'anna@example.com', ...letter })
    const said = heard.join('')
    expect(said).toContain('RCPT TO:<anna@example.com>')
    expect(said).not.toMatch(/^Bcc:/m)
    await expect(sendMail(backend, { to: 'full@example.com', ...letter })).rejects.toThrow('mailbox full')
  } finally {
    server.close()
  }
})
