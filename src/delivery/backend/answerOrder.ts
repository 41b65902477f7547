/*
 * Carries a restaurant's answer to the platform and then into the order's row. The row is looked
 * up with the caller's own query function and a condition on staff rights; only then is it updated
 * as the service. The platform is told between a first look at the state and the update, and the
 * update repeats that condition, so a row that moved on in between is not overwritten.
 */
import { asService } from '#backend/auth/accounts'
import type { FunctionContext } from '#backend/functions/serverFunction'
import { orderStates, type Platform } from '../orders/orderStates'
import { platformNames, tellPlatform } from './platforms'

type Answer = 'accept' | 'deny' | 'cancel' | 'ready'

interface Kept {
  /** how the columns of its table begin */
  column: string
  /** the state of an order after each answer that the platform knows */
  states: Partial<Record<Answer, string>>
}

/**
 * An answer without an entry is refused by answerOrder before the database is read: Glovo has no
 * deny here, Pyszne no ready.
 */
const kept: Record<Platform, Kept> = {
  uber_eats: { column: 'uber', states: { accept: 'accepted', deny: 'denied', cancel: 'cancelled', ready: 'ready' } },
  wolt: { column: 'wolt', states: { accept: 'acknowledged', deny: 'rejected', cancel: 'refunded', ready: 'ready' } },
  bolt_food: { column: 'bolt', states: { accept: 'accepted', deny: 'rejected', cancel: 'cancelled', ready: 'ready' } },
  glovo: { column: 'glovo', states: { accept: 'accepted', cancel: 'cancelled', ready: 'ready_for_pickup' } },
  pyszne: { column: 'pyszne', states: { accept: 'accepted', deny: 'rejected', cancel: 'cancelled' } },
  hubrise: {
    column: 'hubrise',
    states: { accept: 'accepted', deny: 'rejected', cancel: 'cancelled', ready: 'awaiting_collection' },
  },
}

interface Order {
  action: string
  order_id: string
  /** the aggregator's orders come with it */
  branch_id?: string
}

interface Details {
  /** when the order will be ready */
  readyAt?: Date
  reason?: string
}

const failed = (error: string) => ({ success: false, error })

/**
 * The restaurant's answer to an order, or without one only a new time: first the platform takes it, then the order's row
 * says so. Of two tills that answer at the same moment one is told that it came too late.
 */
export async function answerOrder(
  platform: Platform,
  answer: Answer | null,
  order: Order,
  { backend, run, requireUser }: FunctionContext,
  { readyAt, reason }: Details = {},
) {
  const uid = await requireUser()
  const { column, states } = kept[platform]
  // This is null when only a new time is given, and undefined when the platform lacks the answer;
  // the next check refuses only the second.
  const state = answer && states[answer]
  if (answer && !state) return failed(`${platformNames[platform]} nie pozwala na to`)
  // An invalid date must stop here, since toISOString would throw on it further down, after the
  // platform has been told.
  if (readyAt && Number.isNaN(readyAt.getTime())) return failed('Podaj czas przygotowania')

  const table = `public.${platform}_orders`
  // The id is compared as text, so a malformed one finds nothing instead of failing in a cast. A
  // null branch matches any branch within the caller's organisations.
  const [found] = await run<{ id: string }>(
    `select id from ${table} where ${column}_order_id::text = $1 and ($2::uuid is null or branch_id = $2)
       and organization_id = any (
         access.orgs_with('pos', 'pos_can_access_sales') || access.orgs_with('pos', 'pos_can_access_kitchen'))`,
    [String(order.order_id), order.branch_id ?? null],
  )
  if (!found) return failed('Nie ma takiego zamówienia')

  const { pending, active } = orderStates[platform]
  // Accept and deny need an order still pending; cancel, ready and a mere new time need an active
  // one.
  const before = answer === 'accept' || answer === 'deny' ? pending : active
  const isOpen = `id = $1 and ${column}_status = any ($2)`
  const [open] = await run(`select id from ${table} where ${isOpen}`, [found.id, before])
  const late = failed('Ktoś już odpowiedział na to zamówienie')
  if (!open) return late

  const refusal = tellPlatform(backend, platform, order)
  if (refusal) return failed(refusal)
  // Empty values drop out below, so a column without a new value keeps its old one.
  const changes = Object.entries({
    [`${column}_status`]: state,
    [platform === 'hubrise' ? 'confirmed_time' : 'estimated_ready_for_pickup_at']: readyAt?.toISOString(),
    deny_reason: reason,
    ...(answer === 'accept' && { accepted_at: new Date().toISOString() }),
    ...(answer === 'accept' && platform === 'hubrise' && { accepted_by: uid }),
  }).filter((change): change is [string, string] => Boolean(change[1]))
  // $1 and $2 belong to the condition, so changes count from $3: accepting with a time on Wolt
  // fills wolt_status = $3, the ready time = $4 and accepted_at = $5.
  const [changed] = await asService(backend)(
    `update ${table} set updated_at = now()${changes.map(([name], index) => `, ${name} = $${index + 3}`).join('')}
     where ${isOpen} returning id`,
    [found.id, before, ...changes.map(([, value]) => value)],
  )
  return changed ? { success: true } : late
}

/**
 * 20 gives now plus 1,200,000 ms; text that is no number gives an invalid date, which answerOrder
 * refuses.
 */
export const inMinutes = (minutes: unknown): Date => new Date(Date.now() + Number(minutes) * 60_000)
