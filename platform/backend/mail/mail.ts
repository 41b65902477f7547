import { randomBytes } from 'node:crypto'
import { mkdir, rename, writeFile } from 'node:fs/promises'
import { join } from 'node:path'
import { createTransport, type Transporter } from 'nodemailer'
import type { Backend } from '../backend'
import { asFile } from './asFile'

export interface Mail {
  to: string
  /** in whose name it is sent, when not in the product's own */
  sender?: string
  subject: string
  text: string
  html?: string
  /** where answers go, when not to the sender */
  replyTo?: string
  attachments?: { name: string; type: string; content: Uint8Array }[]
}

const transports = new WeakMap<Backend, Transporter>()

function transportOf(backend: Backend, smtpUrl: string): Transporter {
  const known = transports.get(backend)
  if (known) return known
  const made = createTransport({
    url: smtpUrl,
    connectionTimeout: 10_000,
    greetingTimeout: 10_000,
    socketTimeout: 20_000,
  })
  transports.set(backend, made)
  return made
}

function senderOf({ settings }: Backend, { sender }: Mail) {
  const product = settings.get('MAIL_SENDER_NAME') ?? 'Kelmora'
  return {
    name: sender ? `${sender.replace(/[\s\p{Cc}]+/gu, ' ').slice(0, 80)} (${product})` : product,
    address: settings.get('MAIL_SENDER') ?? `kelmora@${new URL(settings.publicUrl).hostname}`,
  }
}

/** Sends the e-mail, or keeps it as a file where no mail server is set. What it says never stands in the log. */
export async function sendMail(backend: Backend, mail: Mail): Promise<void> {
  const { smtpUrl, dataFolder } = backend.settings
  if (smtpUrl) {
    await transportOf(backend, smtpUrl).sendMail({
      from: senderOf(backend, mail),
      to: { name: '', address: mail.to },
      replyTo: mail.replyTo ? { name: '', address: mail.replyTo } : undefined,
      subject: mail.subject,
      text: mail.text,
      html: mail.html,
      attachments: mail.attachments?.map(({ name, type, content }) => ({
        filename: name,
        contentType: type,
        content: Buffer.from(content),
      })),
    })
    return
  }
  const folder = join(dataFolder, 'mail')
  const moment = new Date().toISOString().replace(/[:.]/g, '-')
  const receiver = mail.to.replace(/[^\w.@+-]/g, '_').slice(0, 80)
  const name = `${moment}-${receiver}-${randomBytes(2).toString('hex')}.eml`
  const file = join(folder, name)
  await mkdir(folder, { recursive: true })
  // whoever looks into the folder finds whole letters only
  const unfinished = join(dataFolder, `${name}.new`)
  await writeFile(unfinished, asFile(mail, senderOf(backend, mail)), { mode: 0o600 })
  await rename(unfinished, file)
  backend.log('info', `No mail server is set (SMTP_URL): an e-mail to ${mail.to} stands in ${file}`)
}

/** Whether the mail server takes letters now; null where none is set. */
export async function isMailServerReady(backend: Backend): Promise<boolean | null> {
  const { smtpUrl } = backend.settings
  if (!smtpUrl) return null
  return transportOf(backend, smtpUrl)
    .verify()
    .catch(() => false)
}
