/*
 * Changes how a branch takes orders: paused, resumed, slowed or back to normal. changeStatusAs
 * checks what staff sent and hands it to changeStatus, which works out the new state with
 * statusAfter, tells the aggregator, then the directly linked shops, and finally writes the record
 * and its log entry. The source of a change steers that path: a change from the platforms is not
 * told back to them, one from the clock survives their silence, and only one from the app is tried
 * again after a conflict.
 */
import { asService } from '#backend/auth/accounts'
import type { Backend } from '#backend/backend'
import { type FunctionContext, refuse } from '#backend/functions/serverFunction'
import { pauseShops } from '../acts/tellShops'
import { askAggregator, type Link, linkColumns, linkOf } from './link'

export interface Change {
  action: 'paused' | 'resumed' | 'busy' | 'busy_cleared'
  /**
   * Left out for a change without a set end.
   */
  minutes?: number | undefined
  extraMinutes?: number | undefined
}

/** Who changed it: somebody here, somebody at the platforms, or the clock. */
interface By {
  name: string | null
  source: 'app' | 'platform' | 'clock'
}

const inMinutes = (minutes: number) => new Date(Date.now() + minutes * 60_000).toISOString()

/** How the branch takes orders after a change; slow mode outlasts a pause, unless its own time is up. */
function statusAfter(link: Link, { action, minutes, extraMinutes }: Change): Omit<Link, 'id' | 'branch_id'> {
  const { ordering_activated, busy_mode, busy_extra_minutes, busy_until, slow_until } = link
  // With slow mode until 18:30, a pause lifted at 18:10 leaves the branch slow until 18:30; lifted
  // at 18:40, it leaves it normal.
  const isSlow = busy_mode && (slow_until === null || new Date(slow_until) > new Date())
  const until = minutes ? inMinutes(minutes) : null
  switch (action) {
    case 'paused':
      // busy_until now holds the end of the pause; slow_until stays untouched, so that resuming
      // can bring slow mode back.
      return { ...link, ordering_activated: false, busy_until: until }
    case 'resumed':
      return {
        ordering_activated: true,
        busy_mode: isSlow,
        busy_extra_minutes: isSlow ? busy_extra_minutes : null,
        busy_until: isSlow ? slow_until : null,
        slow_until: isSlow ? slow_until : null,
      }
    // busy_until belongs to the state in force. Slowing a paused branch therefore keeps the end of
    // the pause there and puts its own end in slow_until alone.
    case 'busy':
      return {
        ordering_activated,
        busy_mode: true,
        busy_extra_minutes: extraMinutes!,
        busy_until: ordering_activated ? until : busy_until,
        slow_until: until,
      }
    case 'busy_cleared':
      return {
        ordering_activated,
        busy_mode: false,
        busy_extra_minutes: null,
        busy_until: ordering_activated ? null : busy_until,
        slow_until: null,
      }
  }
}

/**
 * A pause hides slow mode from the platforms, so it is checked first; resume_at is null when no
 * end is set.
 */
export const tellPlatforms = (backend: Backend, status: ReturnType<typeof statusAfter>, link: string) =>
  askAggregator(backend, link, {
    method: 'PATCH',
    path: '/location',
    body: {
      order_acceptance: !status.ordering_activated
        ? { mode: 'paused', resume_at: status.busy_until }
        : status.busy_mode
          ? { mode: 'busy', resume_at: status.busy_until, extra_preparation_time: status.busy_extra_minutes }
          : { mode: 'normal' },
    },
  })

/**
 * The platforms hear it first; then the branch's own record says so, and the register who did it. Where somebody else has
 * changed it meanwhile, the change is made again on top of that.
 */
export async function changeStatus(backend: Backend, link: Link, change: Change, by: By): Promise<void> {
  const after = statusAfter(link, change)
  if (by.source !== 'platform') {
    const told = tellPlatforms(backend, after, link.id)
    // they know when a pause ends, and the clock waits for nobody
    if (by.source === 'clock') await told.catch((error: Error) => backend.log('warning', error.message))
    else await told
  }

  // who has stopped the orders at the aggregator's platforms has not meant these
  const isForShops = by.source !== 'platform' && (change.action === 'paused' || change.action === 'resumed')
  const deaf = isForShops
    ? await pauseShops(backend, link.branch_id, { isPaused: change.action === 'paused', until: after.busy_until })
    : []

  const run = asService(backend)
  // The update matches only while the row still has the values that the change was worked out
  // from; busy_until may be null, hence "is not distinct from". The log entry is selected from the
  // updated row, so a missed update logs nothing and leaves logged undefined.
  const [logged] = await run(
    `with changed as (
       update hubrise_connections set ordering_activated = $2, busy_mode = $3, busy_extra_minutes = $4, busy_until = $5,
         slow_until = $6, updated_at = now()
       where id = $1 and ordering_activated = $7 and busy_mode = $8 and busy_until is not distinct from $9
       returning id, organization_id, branch_id
     )
     insert into hubrise_status_log (hubrise_connection_id, organization_id, branch_id, action, performed_by_name, source,
       extra_minutes, duration_minutes, resume_at, reason)
     select id, organization_id, branch_id, $10, $11, $12, $13, $14, $15, $16 from changed returning id`,
    [
      link.id,
      after.ordering_activated,
      after.busy_mode,
      after.busy_extra_minutes,
      after.busy_until,
      after.slow_until,
      link.ordering_activated,
      link.busy_mode,
      link.busy_until,
      change.action,
      by.name,
      by.source,
      change.extraMinutes ?? null,
      change.minutes ?? null,
      change.minutes ? inMinutes(change.minutes) : null,
      change.action === 'paused' && by.source === 'app' ? 'Paused from Kelmora' : null,
    ],
  )
  if (by.source !== 'app') return
  if (logged) {
    // The change is already recorded and stands; the refusal only names the platforms left to do
    // by hand.
    if (deaf.length > 0) refuse(`Zrób to też w aplikacji platformy: ${deaf.join(', ')}`, 502)
    return
  }
  // The new state must be worked out from the fresh row, and the platforms told again, as they
  // last heard one based on old values.
  const [now] = await run<Link>(`select ${linkColumns} from hubrise_connections where id = $1`, [link.id])
  if (now) await changeStatus(backend, now, change, by)
}

/**
 * A week, 10 080 minutes.
 */
const longest = 7 * 24 * 60

/** A number of minutes from outside. */
export function minutesOf(value: unknown): number {
  // Takes 1 to 10 080; 0, 1.5 and the text "30" are refused.
  if (!Number.isInteger(value) || (value as number) < 1 || (value as number) > longest) refuse('Podaj czas w minutach')
  return value as number
}

/** What staff change in how their branch takes orders. */
export async function changeStatusAs(
  context: FunctionContext,
  branch: string,
  action: Change['action'],
  { duration, extra }: { duration?: unknown; extra?: unknown } = {},
): Promise<object> {
  const link = await linkOf(branch, context)
  // Without a duration the change has no end, but slow mode must say how many minutes it adds:
  // minutesOf refuses a missing extra.
  const change = {
    action,
    minutes: duration === undefined ? undefined : minutesOf(duration),
    extraMinutes: action === 'busy' ? minutesOf(extra) : undefined,
  }
  // A cashier at the till goes before the signed-in account, and a blank name gives way to the
  // email.
  const [person] = await context.run<{ name: string | null }>(
    `select coalesce(nullif(trim(full_name), ''), email) as name from profiles
     where id = coalesce(access.cashier(), access.me())`,
  )
  await changeStatus(context.backend, link, change, { name: person?.name ?? null, source: 'app' })
  return {}
}
