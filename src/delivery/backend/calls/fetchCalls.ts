import { asService } from '#backend/auth/accounts'
import type { Backend } from '#backend/backend'
import { readJson } from '#backend/json'
import { at, type Entry, entriesAt, textOf } from '../../payload/entries'
import { hearStatus } from '../connection/hearStatus'
import { askAggregator } from '../connection/link'
import { hubrise } from '../platforms/hubrise'
import { isReachable } from '../platforms/reach'
import { takeCall } from './takeCall'

interface Asked {
  id: string
  location: string
  refused_call: string | null
  /** nobody knows which calls it has given up meanwhile */
  was_long_silent: boolean
}

const DAY_MS = 24 * 3600 * 1000
/** So many restaurants, each with a key of its own. */
const AT_ONCE = 20

const listed = (answer: unknown): Entry[] => entriesAt({ list: answer }, 'list')

/** Of a call that is not signed as it should be, its id: once the aggregator names it, too, the secret is wrong. */
export async function keepRefusedCall(backend: Backend, body: string): Promise<void> {
  let said: unknown
  try {
    said = readJson(body)
  } catch {
    return
  }
  const [call, location] = [textOf(at(said, 'id')), textOf(at(said, 'location_id'))]
  if (!call || !location) return
  await asService(backend)(
    `update hubrise_keys set refused_call = $1 from hubrise_connections link
     where link.id = hubrise_connection_id and hubrise_location_id = $2 and connection_status = 'connected'`,
    [call.slice(0, 100), location],
  )
}

/** The calls that have not reached this server, each as if it came now. The list says what they are about, and no more. */
async function takeWaiting(backend: Backend, { id: link, refused_call }: Asked): Promise<void> {
  const waiting = listed(await askAggregator(backend, link, { method: 'GET', path: '/callback/events' }))
  const ids = waiting.flatMap((event) => textOf(event.id) ?? [])
  for (const id of ids) {
    const path = `/callback/events/${encodeURIComponent(id)}`
    try {
      const call = await askAggregator(backend, link, { method: 'GET', path })
      if (!(await hearStatus(backend, call))) await takeCall(backend, 'hubrise', hubrise.readCall(call))
      await askAggregator(backend, link, { method: 'DELETE', path })
    } catch (error) {
      // it stays there, and holds up no other
      backend.log('warning', `A call that waits at the aggregator was not taken: ${(error as Error).message}`)
    }
  }
  if (refused_call && ids.includes(refused_call))
    await asService(backend)('update hubrise_connections set last_error = $2 where id = $1', [
      link,
      'Zamówienia przychodzą z opóźnieniem: HubRise podpisuje je innym kluczem niż ten, który zna serwer.',
    ])
}

const LONGEST_LIST = 100

/** Orders that wait for an answer and whose calls are gone by now; tells whether these were all. */
async function takeNewOrders(backend: Backend, { id: link, location }: Asked): Promise<boolean> {
  const after = new Date(Date.now() - DAY_MS).toISOString()
  const path = `/location/orders?${new URLSearchParams({ status: 'new', after })}`
  const orders = listed(await askAggregator(backend, link, { method: 'GET', path }))
  for (const order of orders)
    await takeCall(backend, 'hubrise', {
      store: location,
      orderId: textOf(order.id) ?? '',
      ...hubrise.readAnswer!(order),
    })
  return orders.length < LONGEST_LIST
}

/** Asks the aggregator for what has not come by itself, as after a stop of this server or a night without a network. */
export async function fetchCalls(backend: Backend): Promise<void> {
  if (!isReachable(backend, 'hubrise')) return
  const run = asService(backend)
  const links = await run<Asked>(
    `select link.id, hubrise_location_id as location, refused_call,
       coalesce(asked_at < now() - interval '1 hour', true) as was_long_silent
     from hubrise_connections link join hubrise_keys on hubrise_connection_id = link.id
     where connection_status = 'connected' and hubrise_location_id is not null and access.is_open(link.organization_id)`,
  )
  const fetchFor = async (link: Asked) => {
    await takeWaiting(backend, link)
    // those that were taken are not new any more: the next minute asks for the rest
    if (link.was_long_silent && !(await takeNewOrders(backend, link))) return
    await run('update hubrise_keys set asked_at = now() where hubrise_connection_id = $1', [link.id])
  }
  for (let from = 0; from < links.length; from += AT_ONCE)
    await Promise.all(
      links.slice(from, from + AT_ONCE).map((link) =>
        // the other restaurants do not wait for one whose key is refused
        fetchFor(link).catch((error: Error) =>
          backend.log('warning', `The calls that wait at the aggregator were not read: ${error.message}`),
        ),
      ),
    )
}
