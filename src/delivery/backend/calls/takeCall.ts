import { asService } from '#backend/auth/accounts'
import type { Backend } from '#backend/backend'
import { readJson } from '#backend/json'
import { refuse, type ServerFunction, webHook } from '#backend/functions/serverFunction'
import type { Platform } from '../../orders/orderStates'
import type { Entry } from '../../payload/entries'
import { adapters } from '../platforms'
import type { PlatformCall } from '../platforms/adapter'
import { stepOf } from '../platforms/course'
import { instantOf } from '../platforms/readCall'
import { isSigned, reach } from '../platforms/reach'
import { keepOrder, type Store } from './keepOrder'

const stores = {
  direct: `select account.id as account, account.organization_id, account.branch_id from delivery_accounts account
    where platform = $1 and store_id = $2 and is_active`,
  hubrise: `with found as (
      select id as account, organization_id, branch_id from hubrise_connections
      where $1 = 'hubrise' and hubrise_location_id = $2 and connection_status = 'connected'
    ), heard as (
      update hubrise_connections set last_webhook_received_at = now() from found
      where id = account and coalesce(last_webhook_received_at < now() - interval '10 minutes', true)
    )
    select * from found`,
}

/**
 * What a platform reports of an order. It reports again whatever is not answered with success. `hear` takes the calls that are
 * about something else.
 */
export const platformCalls = (
  platform: Platform,
  hear?: (backend: Backend, body: unknown) => Promise<boolean>,
): ServerFunction =>
  webHook(['POST'], async (body, { backend, request }) => {
    const { signedBy, readCall } = adapters[platform]
    if (!isSigned(backend, platform, body, request.headers.get(signedBy))) refuse('The signature is not valid', 401)
    const said = readJson(new TextDecoder().decode(body))
    if (!(await hear?.(backend, said))) await takeCall(backend, platform, readCall(said))
    return { received: true }
  })

async function takeCall(backend: Backend, platform: Platform, call: PlatformCall) {
  if (!call.orderId || (platform === 'bolt_food' && !/^\d{1,18}$/.test(call.orderId))) refuse('No order is named')
  if (call.state !== null && stepOf(platform, call.state) === null)
    backend.log('warning', `${platform} has a word for orders that is new here: ${call.state}`)
  const run = asService(backend)
  const [store] = await run<Store>(stores[platform === 'hubrise' ? 'hubrise' : 'direct'], [platform, call.store])
  if (!store) {
    backend.log('warning', `${platform} calls for a restaurant that is not linked: ${call.store}`)
    return refuse('No such restaurant is linked', 404)
  }
  if (
    (await keepOrder(run, platform, store, call)) === null &&
    !(await askForOrder(backend, platform, store, call.orderId))
  )
    refuse('The order is not known yet', 503)
}

/** Keeps what the platform itself says when it is asked for an order; tells whether it answered. */
export async function askForOrder(
  backend: Backend,
  platform: Platform,
  store: Store,
  orderId: string,
): Promise<boolean> {
  const answer = await reach(backend, platform, store.account, adapters[platform].ask(orderId))
  if (!answer || answer.status >= 300) return false
  const order: Entry = answer.body
  const state = typeof order.status === 'string' ? order.status : null
  await keepOrder(asService(backend), platform, store, {
    store: '',
    orderId,
    at: instantOf(order.updated_at) ?? new Date(),
    state,
    order,
  })
  return true
}
