import { mkdir, rename, writeFile } from 'node:fs/promises'
import { join } from 'node:path'
import { isLocal } from '#backend/auth/redirects'
import type { Backend } from '#backend/backend'

/** A notification for the phones of customers. The service sends what comes again with the same id no second time. */
export interface PushMessage {
  id: string
  title: string
  body: string
  /** the programme whose card the guests' application opens: its address */
  program: string
  /** customers by the id that their application registered its phone with */
  recipients: string[]
}

/** Hands a message over, and says how many customers it reached. */
export type PushService = (message: PushMessage) => Promise<number>

const patienceMs = 30_000

const serviceAt =
  (url: string, key: string | null): PushService =>
  async (message) => {
    const response = await fetch(url, {
      method: 'POST',
      headers: {
        'content-type': 'application/json',
        'idempotency-key': message.id,
        ...(key && { authorization: `Bearer ${key}` }),
      },
      body: JSON.stringify(message),
      signal: AbortSignal.timeout(patienceMs),
    })
    if (!response.ok) throw new Error(`the push service answered ${response.status}`)
    const told = (await response.json().catch(() => null)) as { reached?: unknown } | null
    return typeof told?.reached === 'number' ? told.reached : message.recipients.length
  }

/** Keeps what would have been sent. The same message is the same file. */
const standIn =
  ({ settings, log }: Backend): PushService =>
  async (message) => {
    const folder = join(settings.dataFolder, 'push')
    const file = join(folder, `${message.id}.json`)
    await mkdir(folder, { recursive: true })
    const unfinished = join(settings.dataFolder, `${message.id}.json.new`)
    await writeFile(unfinished, JSON.stringify(message, null, 2), { mode: 0o600 })
    await rename(unfinished, file)
    log(
      'info',
      `No push service is set (PUSH_URL): a message to ${message.recipients.length} customers stands in ${file}`,
    )
    return message.recipients.length
  }

/** Null where messages reach nobody. */
export function pushServiceOf(backend: Backend): PushService | null {
  const url = backend.settings.get('PUSH_URL')
  if (url) return serviceAt(url, backend.settings.get('PUSH_KEY'))
  return isLocal(backend) ? standIn(backend) : null
}
