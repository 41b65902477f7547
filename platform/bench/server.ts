/*
 * Runs the product's server in a child process and takes orders from its parent over process
 * messages. Start-up opens the database, fills a restaurant, signs a token and starts two HTTP
 * servers, then reports all of it in one message. The application gets a wrapped database that can
 * note its statements. A later order replays those statements straight against the database, and
 * the second server repeats the answer of the last replay, so the parent can compare the layers.
 */
import { createServer, type RequestListener, type Server } from 'node:http'
import type { AddressInfo } from 'node:net'
import { getRequestListener } from '@hono/node-server'
import { createApplication } from '#backend/application'
import { signAccessToken } from '#backend/auth/tokens'
import type { Backend } from '#backend/backend'
import { Connection } from '#backend/database/connection'
import { type Database, service } from '#backend/database/database'
import type { Embedded } from '#backend/database/embedded'
import { openDatabase } from '#backend/database/open'
import { attachRealtime } from '#backend/realtime/realtime'
import { readSettings } from '#backend/settings'
import { measure } from './measure'
import { earlierOrders, fillRestaurant } from './restaurant'
import { anew, type Restaurant } from './tasks'

export type Order =
  | { record: boolean }
  | { earlierOrders: number }
  | { callers: number; seconds: number }
  | { busy: number }
  | { tokens: number }
  | { stop: true }

export interface Place {
  url: string
  /** sends the answer of the last direct call again, with nothing of the product behind it */
  bareUrl: string
  token: string
  restaurant: Restaurant
}

/** The product's server. It also measures the statements of the last requests straight against its database. */
const settings = readSettings()
const opened = await openDatabase(settings, (_, text) => console.error(text))

/**
 * The arguments of one `run`: claims, statement and values.
 */
type Call = Parameters<Database['run']>
let recording = false
let recorded: Call[] = []
const database: Database = {
  run: <Row>(...call: Call) => {
    // Notes guests' and staff's statements alike if they run as `authenticated`, up to 200; those
    // inside `transaction` pass by unnoted.
    if (recording && call[0].role === 'authenticated' && recorded.length < 200)
      recorded.push([call[0], call[1], call[2]])
    return opened.run<Row>(...call)
  },
  transaction: (claims, work) => opened.transaction(claims, work),
  listen: (...channel) => opened.listen(...channel),
  close: () => opened.close(),
}

let next = 0
let lastBody: string | null = null
/** as the server sends it: a large text would be turned into bytes with every request */
let lastAnswer = Buffer.from('{"data":null}')
async function callDirectly(): Promise<unknown> {
  // Takes the noted calls in turn: with 3 of them, a `next` of 4 picks index 1. At least one must
  // have been noted, as an empty list gives no index.
  const [claims, sql, values] = recorded[next++ % recorded.length]!
  // Goes to `opened`, not the wrapper, so a replay is never noted itself. `anew` swaps sale keys,
  // or the replay would only find the earlier sale.
  const [row] = await opened.run<{ body: string | null }>(claims, sql, values?.map(anew))
  lastBody = row?.body ?? null
  // whoever asked wants records, not text
  return lastBody !== null && (JSON.parse(lastBody) as unknown)
}

const backend: Backend = { database, settings, log: () => {} }
const { restaurant, admin } = await fillRestaurant(opened)
async function asOwner(...statements: string[]): Promise<void> {
  // Without a database URL the opened database is the embedded one, which the cast below relies
  // on.
  const owner = settings.databaseUrl ? await Connection.open(settings.databaseUrl, {}) : null
  for (const sql of statements)
    if (owner) await owner.session.run('', sql, [])
    else await (opened as Embedded).ask(sql)
  await owner?.close()
}
// what both engines do by themselves a minute later
await asOwner('vacuum analyze')
const token = await signAccessToken(backend, admin.uid!, admin.sid!)
async function serve(listener: RequestListener, attach?: (server: Server) => Promise<unknown>): Promise<string> {
  const server = createServer(listener)
  // Attached before listening, so that no connection comes earlier than its handlers. Port 0 lets
  // the system choose a free one, known only once it listens.
  await attach?.(server)
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve))
  return `http://127.0.0.1:${(server.address() as AddressInfo).port}`
}
const url = await serve(getRequestListener(createApplication(backend).fetch), (server) =>
  attachRealtime(server, backend),
)
const bareUrl = await serve((request, response) => {
  // The `end` event comes only when the body has been read, hence `resume`. `lastAnswer` is looked
  // up per request, so a new measurement shows at once.
  request.resume().on('end', () => response.end(lastAnswer))
})

process.on('message', async (order: Order) => {
  if ('record' in order) {
    recording = order.record
    if (recording) recorded = []
    process.send!({ recorded: recorded.length })
  } else if ('earlierOrders' in order) {
    await asOwner(...earlierOrders(order.earlierOrders))
    process.send!({ filled: true })
  } else if ('callers' in order) {
    const measured = await measure(order.callers, order.seconds, callDirectly)
    // Built once after measuring; a `lastBody` of null becomes `{"data":null}`.
    lastAnswer = Buffer.from(`{"data":${lastBody}}`)
    process.send!(measured)
  } else if ('tokens' in order) {
    // The last argument differs per token: 3600, 3601, 3602 and so on.
    const signed = Array.from({ length: order.tokens }, (_, number) =>
      signAccessToken(backend, admin.uid!, admin.sid!, 3600 + number),
    )
    process.send!(await Promise.all(signed))
  } else if ('busy' in order) {
    // Answered before the loop starts, so the parent can measure while it runs.
    process.send!({ busy: true })
    // `now()` stands still within a transaction while `clock_timestamp()` moves on, which ends the
    // loop after `busy` seconds.
    const loop = `do $$ begin while clock_timestamp() < now() + interval '${order.busy} seconds' loop end loop; end $$`
    // the measurement may end before it
    await opened.run(service, loop).catch(() => {})
  } else {
    await opened.close()
    process.exit()
  }
})
// Sent last, when the handler for orders is in place.
process.send!({ url, bareUrl, token, restaurant } satisfies Place)
