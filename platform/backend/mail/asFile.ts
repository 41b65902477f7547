/*
 * Builds an e-mail as one MIME string from the inside out. The plain text becomes a part; if there
 * is HTML, the two are joined as alternatives, text first because mail programs show the last kind
 * they can. Attachments wrap that once more as mixed, and the headers go on top.
 */
import { randomBytes } from 'node:crypto'
import type { Mail } from './mail'

/**
 * A line break in a header value would end that header and start another, so "Hi\r\nBcc: x"
 * becomes "Hi Bcc: x".
 */
const line = (text: string) => text.replace(/[\r\n]+/g, ' ')

/** The e-mail as a file that any mail program opens and that can be read as it is, links and all. */
export function asFile(mail: Mail, from: { name: string; address: string }): string {
  const boundary = () => `part-${randomBytes(12).toString('hex')}`
  const content = (type: string, text: string) =>
    `Content-Type: ${type}; charset=utf-8\r\nContent-Transfer-Encoding: 8bit\r\n\r\n${text.replace(/\r?\n/g, '\r\n')}\r\n`
  const several = (kind: string, parts: string[]) => {
    const mark = boundary()
    const body = parts.map((part) => `--${mark}\r\n${part}`).join('')
    return `Content-Type: multipart/${kind}; boundary="${mark}"\r\n\r\n${body}--${mark}--\r\n`
  }

  const text = content('text/plain', mail.text)
  const letter = mail.html ? several('alternative', [text, content('text/html', mail.html)]) : text
  const files = (mail.attachments ?? []).map(({ name, type, content: bytes }) => {
    // 100 bytes give 136 base64 characters, broken into lines of 76 and 60.
    const base64 = Buffer.from(bytes).toString('base64').replace(/.{76}/g, '$&\r\n')
    const disposition = `Content-Disposition: attachment; filename*=utf-8''${encodeURIComponent(name)}`
    return `Content-Type: ${line(type)}\r\nContent-Transfer-Encoding: base64\r\n${disposition}\r\n\r\n${base64}\r\n`
  })
  const head = [
    `Date: ${new Date().toUTCString()}`,
    `From: ${line(from.name)} <${line(from.address)}>`,
    `To: ${line(mail.to)}`,
    ...(mail.replyTo ? [`Reply-To: ${line(mail.replyTo)}`] : []),
    `Subject: ${line(mail.subject)}`,
    'MIME-Version: 1.0',
  ]
  return `${head.join('\r\n')}\r\n${files.length ? several('mixed', [letter, ...files]) : letter}`
}
