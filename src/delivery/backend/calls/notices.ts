import { setTimeout as pause } from 'node:timers/promises'
import { asService } from '#backend/auth/accounts'
import type { Backend } from '#backend/backend'
import type { Platform } from '../../orders/orderStates'
import type { PlatformCall } from '../platforms/adapter'
import { adapters } from '../platforms'
import { askForOrder } from './askForOrder'
import { keepOrder, type Store } from './keepOrder'

type Notice = Pick<PlatformCall, 'orderId' | 'at' | 'state' | 'reason'>

/** Platforms wait for a few seconds only. */
const ANSWER_MS = 3000

/**
 * Takes what a platform tells of an order without sending it. The notice is kept until the order is: some platforms tell for a
 * few seconds only, and then never again.
 */
export async function takeNotice(backend: Backend, platform: Platform, store: Store, notice: Notice): Promise<void> {
  const told = { ...notice, at: notice.at ?? new Date() }
  await asService(backend)(
    `insert into delivery_notices as known (account_id, order_id, state, told_at) values ($1, $2, $3, $4)
     on conflict (account_id, order_id) do update set told_at = excluded.told_at, created_at = now(),
       state = coalesce(excluded.state, known.state)
     where known.told_at <= excluded.told_at`,
    [store.account, told.orderId, told.state, told.at.toISOString()],
  )
  const followed = tryToFollow(backend, platform, store, told)
  await Promise.race([followed, pause(ANSWER_MS, undefined, { ref: false })])
}

/** What fails is tried again by the clock. */
const tryToFollow = (...asked: Parameters<typeof follow>) =>
  follow(...asked).catch((error: Error) =>
    asked[0].log('warning', `An order of ${asked[1]} was not fetched: ${error.message}`),
  )

async function follow(
  backend: Backend,
  platform: Platform,
  store: Store,
  { orderId, at, state, reason }: Notice & { at: Date },
): Promise<void> {
  const run = asService(backend)
  const isAnswered = await askForOrder(backend, platform, store, orderId, at)
  // until the order can be fetched, or where it cannot, this much is known of it
  const kept =
    !isAnswered && state !== null
      ? await keepOrder(run, platform, store, { store: '', orderId, at, state, reason, order: null })
      : null
  if (isAnswered || (kept !== null && !adapters[platform].ask))
    await run('delete from delivery_notices where account_id = $1 and order_id = $2 and told_at <= $3', [
      store.account,
      orderId,
      at.toISOString(),
    ])
}

/** Tries those again whose orders are not known yet: at once at first, and more rarely the older they are. */
export async function followNotices(backend: Backend): Promise<void> {
  const run = asService(backend)
  // platforms take orders for a few days ahead
  await run(`delete from delivery_notices where created_at < now() - interval '14 days'`)
  const waiting = await run<Store & { platform: Platform; order_id: string; state: string | null; told_at: string }>(
    `update delivery_notices notice set tried_at = now() from delivery_accounts account
     where account.id = account_id and is_active and coalesce(tried_at < now() - (now() - notice.created_at) / 10, true)
     returning platform, order_id, state, told_at, account.id as account, organization_id, branch_id`,
  )
  await Promise.all(
    waiting.map(({ platform, order_id: orderId, state, told_at, ...store }) =>
      tryToFollow(backend, platform, store, { orderId, state, at: new Date(told_at) }),
    ),
  )
}
