import { asService } from '#backend/auth/accounts'
import type { Backend } from '#backend/backend'
import { readJson } from '#backend/json'
import { refuse, type ServerFunction, webHook } from '#backend/functions/serverFunction'
import type { Platform } from '../../orders/orderStates'
import { adapters } from '../platforms'
import type { PlatformCall } from '../platforms/adapter'
import { stepOf } from '../platforms/course'
import { isSigned, reach } from '../platforms/reach'
import { askForOrder } from './askForOrder'
import { keepOrder, type Store, tableOf } from './keepOrder'
import { takeNotice } from './notices'

const stores = {
  direct: `select account.id as account, account.organization_id, account.branch_id from delivery_accounts account
    where platform = $1 and store_id = $2 and is_active`,
  hubrise: `with found as (
      select id as account, organization_id, branch_id from hubrise_connections
      where $1 = 'hubrise' and hubrise_location_id = $2 and connection_status = 'connected'
    ), heard as (
      update hubrise_connections set last_webhook_received_at = now(), last_error = null from found
      where id = account and (last_error is not null or coalesce(last_webhook_received_at < now() - interval '10 minutes', true))
    )
    select * from found`,
}

interface Hearing {
  /** takes the calls that are about something else than orders */
  hear?: (backend: Backend, body: unknown) => Promise<boolean>
  /** is told of a call whose signature is not valid: anybody may have sent it */
  doubt?: (backend: Backend, body: string) => Promise<void>
}

/**
 * What a platform reports of an order. It reports again what is answered with 503, and takes any other refusal for the end: one
 * whose order was not kept gets that answer, whatever the reason.
 */
export const platformCalls = (platform: Platform, { hear, doubt }: Hearing = {}): ServerFunction =>
  webHook(['POST'], async (body, { backend, request }) => {
    const { signedBy, readCall } = adapters[platform]
    const text = new TextDecoder().decode(body)
    if (!isSigned(backend, platform, body, request.headers.get(signedBy))) {
      await doubt?.(backend, text)
      // no failure of this server: strangers could fill its log with them
      return Response.json({ error: 'The signature is not valid' }, { status: 503 })
    }
    const said = readJson(text)
    if (!(await hear?.(backend, said)))
      await takeCall(backend, platform, readCall(said, request.url.searchParams.get('of')))
    return { received: true }
  })

/** Keeps what a call says, which is known to come from the platform; one about something else than an order changes nothing. */
export async function takeCall(backend: Backend, platform: Platform, call: PlatformCall | null): Promise<void> {
  if (!call) return
  if (!call.orderId || (platform === 'bolt_food' && !/^\d{1,18}$/.test(call.orderId))) refuse('No order is named')
  if (call.state !== null && stepOf(platform, call.state) === null)
    backend.log('warning', `${platform} has a word for orders that is new here: ${call.state}`)
  const run = asService(backend)
  const [store] = await run<Store>(stores[platform === 'hubrise' ? 'hubrise' : 'direct'], [platform, call.store])
  if (!store) {
    backend.log('warning', `${platform} calls for a restaurant that is not linked: ${call.store}`)
    return refuse('No such restaurant is linked', 503)
  }
  if (!call.order && platform !== 'hubrise') return takeNotice(backend, platform, store, call)
  const kept = await keepOrder(run, platform, store, call)
  if (kept !== null) await confirm(backend, platform, store, call.orderId, kept)
  else if (!(await askForOrder(backend, platform, store, call.orderId))) refuse('The order is not known yet', 503)
}

/** Says once of a new order that somebody has it. Whoever answers it meanwhile has said more than that. */
async function confirm(backend: Backend, platform: Platform, store: Store, orderId: string, kept: string) {
  const request = adapters[platform].confirm?.(orderId)
  if (!request) return
  const isNew = `id = $1 and ${adapters[platform].column}_status = 'new'
    and not exists (select from delivery_acts where order_id = $1)`
  const run = asService(backend)
  const [unconfirmed] = await run(`select id from ${tableOf(platform)} where ${isNew}`, [kept])
  const answer = unconfirmed && (await reach(backend, platform, store.account, request))
  if (answer && answer.status < 300)
    await run(
      `update ${tableOf(platform)} set ${adapters[platform].column}_status = 'received', updated_at = now() where ${isNew}`,
      [kept],
    )
}
