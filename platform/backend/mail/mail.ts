import { randomBytes } from 'node:crypto'
import { mkdir, rename, writeFile } from 'node:fs/promises'
import { join } from 'node:path'
import { createTransport, type Transporter } from 'nodemailer'
import type { Backend } from '../backend'
import { asFile } from './asFile'
import { Connections } from './connections'
import { isPutOff } from './failures'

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

interface Way {
  /** somebody waits for the code or link in it: it does not queue behind the others */
  isUrgent?: boolean
  /**
   * Neither a person nor a job would send it again. When the server puts it off, the caller is done all the same, and it is
   * tried again for a while.
   */
  isOnlyChance?: boolean
}

const MINUTES_UNTIL_NEXT_TRY = [1, 5, 15]
/** Large servers look a letter through before they confirm it. */
const SECONDS_AT_A_SCREEN = 15

interface Server {
  transport: Transporter
  connections: Connections
}

const servers = new WeakMap<Backend, Server>()

function serverOf(backend: Backend, smtpUrl: string): Server {
  const known = servers.get(backend)
  if (known) return known
  const transport = createTransport({
    url: smtpUrl,
    connectionTimeout: 10_000,
    greetingTimeout: 10_000,
    // a letter that is given up sooner may have arrived, and is then sent twice
    socketTimeout: 10 * 60_000,
  })
  const made = { transport, connections: new Connections() }
  servers.set(backend, made)
  return made
}

const pass = (seconds: number) => new Promise<void>((resolve) => void setTimeout(resolve, seconds * 1000).unref())

function senderOf({ settings }: Backend, { sender }: Mail) {
  const product = settings.get('MAIL_SENDER_NAME') ?? 'Kelmora'
  return {
    name: sender ? `${sender.replace(/[\s\p{Cc}]+/gu, ' ').slice(0, 80)} (${product})` : product,
    address: settings.get('MAIL_SENDER') ?? `kelmora@${new URL(settings.publicUrl).hostname}`,
  }
}

/** Sends the e-mail, or keeps it as a file where no mail server is set. What it says never stands in the log. */
export async function sendMail(backend: Backend, mail: Mail, way: Way = {}): Promise<void> {
  const { smtpUrl } = backend.settings
  if (!smtpUrl) return keepAsFile(backend, mail)
  const send = () => sendBy(serverOf(backend, smtpUrl), backend, mail, way)
  try {
    await send()
  } catch (error) {
    if (!way.isOnlyChance || !isPutOff(error)) throw error
    void tryAgain(send).catch((last: Error) => backend.log('error', `A put off e-mail was not sent: ${last.message}`))
  }
}

async function tryAgain(send: () => Promise<void>): Promise<void> {
  for (const [tries, minutes] of MINUTES_UNTIL_NEXT_TRY.entries()) {
    await pass(minutes * 60)
    try {
      return await send()
    } catch (error) {
      if (!isPutOff(error) || tries === MINUTES_UNTIL_NEXT_TRY.length - 1) throw error
    }
  }
}

/** For somebody at a screen: a letter that the server has neither confirmed nor refused by now is on its way. */
export async function confirmedOrOnItsWay(backend: Backend, sending: Promise<void>): Promise<void> {
  let isOnItsWay = false
  const noted = sending.catch((error: Error) => {
    if (isOnItsWay) backend.log('error', `An e-mail that was on its way was not sent: ${error.message}`)
    throw error
  })
  await Promise.race([noted, pass(SECONDS_AT_A_SCREEN)])
  isOnItsWay = true
}

async function sendBy({ transport, connections }: Server, backend: Backend, mail: Mail, way: Way): Promise<void> {
  const message = {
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
  }
  await connections.use(way.isUrgent === true, () => transport.sendMail(message))
}

async function keepAsFile(backend: Backend, mail: Mail): Promise<void> {
  const { dataFolder } = backend.settings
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
  const { transport, connections } = serverOf(backend, smtpUrl)
  const answer = connections.use(true, () => transport.verify()).catch(() => false)
  return Promise.race([answer, pass(SECONDS_AT_A_SCREEN).then(() => false)])
}
