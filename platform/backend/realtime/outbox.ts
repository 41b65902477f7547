import type { Backend } from '../backend'
import { type Database, service } from '../database/database'

export interface Entry {
  /** the table, or "topic " and the topic's name */
  source: string
  event: string
  new: Record<string, unknown> | null
  old: Record<string, unknown> | null
  sender: string | null
}

interface Listener {
  /** Whether anybody listens at all; if not, nothing is read. */
  wanted: () => boolean
  heard: (entries: Entry[]) => Promise<void>
  /** What happened for a while cannot be told any more. */
  missed: () => void
  rightsChanged: () => void
}

const catchUpSeconds = 10
const keptSeconds = 120

/** Hands on what each committed transaction left in the outbox, one transaction after the other. */
export async function followOutbox(backend: Backend, { wanted, heard, missed, rightsChanged }: Listener) {
  const { database, log } = backend
  const handled = new Map<string, number>()
  let last = Promise.resolve()
  /** which outbox was read last, and when */
  let life = await lifeOf(database)
  let readAt = performance.now()

  const handle = (transaction: string) => {
    if (handled.has(transaction)) return
    handled.set(transaction, performance.now())
    if (!wanted()) return
    last = last
      .then(async () => {
        const entries = await database.run<Entry>(
          service,
          'select source, event, new, old, sender from realtime.outbox where transaction = $1::text::xid8 order by place',
          [transaction],
        )
        await heard(entries)
      })
      .catch((error: Error) => log('error', `changes were not passed on: ${error.message}`))
  }

  // a notification is lost when the connection to the database breaks: what it would have told is still in the outbox
  const catchUp = async () => {
    const now = performance.now()
    const found = await lifeOf(database)
    if (found !== life || now - readAt > keptSeconds * 1000) missed()
    for (const [transaction, at] of handled) if (now - at > keptSeconds * 2000) handled.delete(transaction)
    const entries = await database.run<{ transaction: string }>(
      service,
      `select transaction::text from realtime.outbox where sent_at > now() - make_interval(secs => $1)
       group by transaction order by min(place)`,
      // a transaction tells what it has written when it ends
      [(now - readAt) / 1000 + catchUpSeconds * 2],
    )
    for (const { transaction } of entries) handle(transaction)
    life = found
    readAt = now
    await database.run(service, 'delete from realtime.outbox where sent_at < now() - make_interval(secs => $1)', [
      keptSeconds,
    ])
  }
  const tryToCatchUp = () => {
    catchUp().catch((error: Error) => log('warning', `the outbox cannot be read: ${error.message}`))
  }

  const stopListening = await database.listen(
    'realtime',
    (payload) => {
      if (payload === 'rights') rightsChanged()
      else handle(payload)
    },
    () => {
      rightsChanged()
      tryToCatchUp()
    },
  )
  const timer = setInterval(tryToCatchUp, catchUpSeconds * 1000)

  return async () => {
    clearInterval(timer)
    await stopListening()
    await last
  }
}

async function lifeOf(database: Database): Promise<string> {
  const [row] = await database.run<{ id: string }>(
    service,
    `with begun as (insert into realtime.life default values on conflict do nothing returning id)
     select id from begun union all select id from realtime.life`,
  )
  // another server has just begun it
  return row?.id ?? lifeOf(database)
}
