import { asService } from '#backend/auth/accounts'
import type { Backend } from '#backend/backend'
import { orderStates, type Platform } from '../../orders/orderStates'
import { tableOf } from '../calls/keepOrder'
import { askForOrder } from '../calls/askForOrder'
import { adapters } from '../platforms'
import { type OpenOrder, openOrder } from './answerOrder'

const AT_ONCE = 20

async function settle(backend: Backend, platform: Platform): Promise<void> {
  const run = asService(backend)
  const { column, states, forgotten = states.cancel } = adapters[platform]
  const { pending } = orderStates[platform]
  // the branches are named for the index
  const isWaiting = `branch_id = any (array(select id from branches)) and ${column}_status = any ($1)`
  const waiting = await run<OpenOrder>(
    `${openOrder(platform)} where ${isWaiting} and created_at < now() - interval '15 minutes'
     order by created_at desc limit ${AT_ONCE}`,
    [pending],
  )
  await Promise.all(waiting.map((order) => askForOrder(backend, platform, order, order.order_id)))
  await run(
    `update ${tableOf(platform)} set ${column}_status = $2, updated_at = now()
     where ${isWaiting} and created_at < now() - interval '1 day'`,
    [pending, forgotten!],
  )
}

/**
 * Asks what has become of orders that nobody answered, as the call that told it may have been lost. No platform lets a guest
 * wait for a day: what is still open then is over, also where the branch is not linked any more.
 */
export const settleUnanswered = (backend: Backend) =>
  Promise.all((Object.keys(adapters) as Platform[]).map((platform) => settle(backend, platform)))
