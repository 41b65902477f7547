import { asService } from '#backend/auth/accounts'
import type { Backend } from '#backend/backend'
import type { Value } from '#backend/database/database'
import type { FunctionContext } from '#backend/functions/serverFunction'
import { orderStates, type Platform } from '../../orders/orderStates'
import { type Entry, textOf } from '../../payload/entries'
import { askForOrder } from '../calls/askForOrder'
import { type Store, tableOf } from '../calls/keepOrder'
import { adapters } from '../platforms'
import type { Adapter, ToldAct } from '../platforms/adapter'
import { fallenThrough, passed, statesBefore } from '../platforms/course'
import { isReachable, reach } from '../platforms/reach'

interface NamedOrder {
  order_id: string
  /** the aggregator's orders come with it */
  branch_id?: string
}

/** An order that is to be answered. */
export interface OpenOrder extends Store {
  id: string
  order_id: string
  /** as it is kept */
  sent: Entry
}

interface Outcome {
  success: boolean
  error?: string
}

const failed = (error: string): Outcome => ({ success: false, error })
const late = failed('Ktoś już odpowiedział na to zamówienie')
const underWay = failed('Odpowiedź na to zamówienie jest już w drodze. Zobacz za chwilę, czy platforma ją przyjęła.')
const accepted = failed('To zamówienie jest już przyjęte i czeka w „Do nabicia”')
const fellThrough = failed('Zamówienie zostało w tym czasie anulowane')

export const openOrder = (platform: Platform) =>
  `select id, ${adapters[platform].column}_order_id::text as order_id, organization_id, branch_id,
     ${adapters[platform].account} as account, ${adapters[platform].payload} as sent from ${tableOf(platform)}`

/** What staff did with an order: they see those of their branches, and answer them where they sell or cook. */
export async function answerOrder(
  platform: Platform,
  order: NamedOrder,
  told: ToldAct,
  { backend, run, requireUser }: FunctionContext,
) {
  await requireUser()
  if (told.readyAt && Number.isNaN(told.readyAt.getTime())) return failed('Podaj czas przygotowania')
  const [found] = await run<OpenOrder & { person: string }>(
    `select asked.*, coalesce(access.cashier(), access.me()) as person from (${openOrder(platform)}) asked
     where order_id = $1 and ($2::uuid is null or branch_id = $2)
       and organization_id = any (
         access.orgs_with('pos', 'pos_can_access_sales') || access.orgs_with('pos', 'pos_can_access_kitchen'))`,
    [String(order.order_id), order.branch_id ?? null],
  )
  return found ? actOnOrder(backend, platform, found, told, found.person) : failed('Nie ma takiego zamówienia')
}

function stateAfter({ states, deliveryStates, stateAfter: ownWord }: Adapter, told: ToldAct, sent: Entry) {
  const { act, progress } = told
  if (act === 'time') return null
  return ownWord?.(told, sent) ?? (act === 'delivery' ? deliveryStates?.[progress!] : states[act])
}

/**
 * First the platform takes it, then the order's row says so. Of two who answer at the same moment, the platform hears one;
 * where it does not answer, it is asked where the order stands, as it may have taken the act all the same.
 */
export async function actOnOrder(
  backend: Backend,
  platform: Platform,
  order: OpenOrder,
  said: ToldAct,
  person: string | null,
): Promise<Outcome> {
  const adapter = adapters[platform]
  const told =
    said.act === 'accept' && said.readyAt && adapter.promise
      ? { ...said, readyAt: adapter.promise(said.readyAt, order.sent) }
      : said
  const next = stateAfter(adapter, told, order.sent)
  if (!isReachable(backend, platform))
    return failed(`${adapter.name} nie jest połączone z tym systemem. Odpowiedz w aplikacji platformy.`)

  const refusal =
    next === undefined || (told.act === 'time' && !adapter.takesNewTimes)
      ? `${adapter.name} nie przyjmuje tego z kasy. Zadzwoń do ${adapter.name}.`
      : adapter.refuses?.(told, order.sent)
  const act = refusal ? undefined : await begin(backend, platform, order, told, person)
  if (!act) {
    const now = await stateOf(backend, platform, order.id)
    if (refusal && now && !fallenThrough(platform).includes(now)) return failed(refusal)
    // a till that was restarted does not know what became of its own answer
    if (now && (orderStates[platform].pending as string[]).includes(now)) return underWay
    if (told.act === 'accept' && now && (await isOwnAnswer(backend, order, person))) return accepted
    if (!now || !fallenThrough(platform).includes(now)) return late
    // a till may still have it on its bill
    if (told.act === 'cancel') return { success: true }
    return now === adapter.states.deny ? late : fellThrough
  }
  const state = next ?? null
  const request = adapter.tell(order.order_id, told, order.sent)
  const answer = request && (await reach(backend, platform, order.account, request))
  const isTaken = !request || (answer !== null && answer.status < 300)
  // said before, when the platform's answer was lost
  const isSaid = answer?.status === 409 && adapter.hidesAnswers?.(told, order.sent)
  // unless the order has ended meanwhile
  if (isSaid) await askForOrder(backend, platform, order, order.order_id)
  if (!isTaken && !isSaid) {
    const isKnown = await askForOrder(backend, platform, order, order.order_id)
    const now = (isKnown || !adapter.ask) && (await stateOf(backend, platform, order.id))
    const isDone = state !== null && now === state
    // taken although nobody said so; what was refused because others had done it is done, but not by this person
    if (!isDone || answer) await end(backend, act, answer ? 'refused' : 'unanswered')
    if (!isDone) {
      if (now && fallenThrough(platform).includes(now)) return fellThrough
      return failed(
        answer
          ? `${adapter.name}: ${textOf(answer.body.message, answer.body.error)?.slice(0, 200) ?? 'odmowa'}`
          : `${adapter.name} nie odpowiada. Spróbuj ponownie albo odpowiedz w aplikacji platformy.`,
      )
    }
    if (answer) return { success: true }
  }
  const isKept = await keepAct(backend, platform, order.id, state, told, person)
  await end(backend, act, 'taken')
  return isKept ? { success: true } : fellThrough
}

async function isOwnAnswer(backend: Backend, { id }: OpenOrder, person: string | null): Promise<boolean> {
  const [first] = await asService(backend)<{ person_id: string | null }>(
    `select person_id from delivery_acts where order_id = $1 and act = 'accept' and outcome = 'taken'
     order by created_at limit 1`,
    [id],
  )
  return first !== undefined && first.person_id === person
}

async function stateOf(backend: Backend, platform: Platform, id: string): Promise<string | undefined> {
  const [row] = await asService(backend)<{ state: string }>(
    `select ${adapters[platform].column}_status as state from ${tableOf(platform)} where id = $1`,
    [id],
  )
  return row?.state
}

/** Nobody else answers the order until this act has ended. One that the server could not end gives way after a while. */
async function begin(
  backend: Backend,
  platform: Platform,
  { id }: OpenOrder,
  { act, readyAt }: ToldAct,
  person: string | null,
) {
  const run = asService(backend)
  const { column, promised, expected = promised } = adapters[platform]
  const { pending, active } = orderStates[platform]
  await run(
    `update delivery_acts set outcome = 'unanswered'
     where order_id = $1 and outcome is null and created_at < now() - interval '30 seconds'`,
    [id],
  )
  const [begun] = await run<{ id: string }>(
    `insert into delivery_acts (organization_id, branch_id, order_id, act, person_id, added_minutes)
     select organization_id, branch_id, id, $3, $4, access.minutes_between(coalesce(${promised}, ${expected}), $5)
     from ${tableOf(platform)} where id = $1 and ${column}_status = any ($2) for update
     on conflict (order_id) where outcome is null do nothing returning id`,
    [id, act === 'accept' || act === 'deny' ? pending : active, act, person, readyAt?.toISOString() ?? null],
  )
  return begun?.id
}

const end = (backend: Backend, act: string, outcome: 'taken' | 'refused' | 'unanswered') =>
  asService(backend)('update delivery_acts set outcome = $2 where id = $1', [act, outcome])

/** The platform's own call may have come first: what it said stays. Tells whether the order still stands. */
async function keepAct(
  backend: Backend,
  platform: Platform,
  id: string,
  state: string | null,
  { act, readyAt, reason }: ToldAct,
  person: string | null,
): Promise<boolean> {
  const { column, promised, pickedUp } = adapters[platform]
  const values: Value[] = [id, state, state ? statesBefore(platform, state) : [], fallenThrough(platform)]
  const changes = Object.entries({
    [promised]: readyAt?.toISOString(),
    ...(act === 'deny' && { deny_reason: reason }),
    ...(act === 'accept' && platform === 'hubrise' && { accepted_by: person }),
  }).flatMap(([name, value]) => (value ? [`, ${name} = $${values.push(value)}`] : []))
  const [kept] = await asService(backend)(
    `update ${tableOf(platform)} set updated_at = now(),
       ${column}_status = case when ${column}_status = any ($3) then $2 else ${column}_status end
       ${act === 'accept' ? ', accepted_at = coalesce(accepted_at, now())' : ''}
       ${state && passed(platform, state).pickedUp ? `, ${pickedUp} = coalesce(${pickedUp}, now())` : ''}${changes.join('')}
     where id = $1 and (${column}_status <> all ($4) or ${column}_status = $2) returning id`,
    values,
  )
  return kept !== undefined
}

export const inMinutes = (minutes: unknown): Date => new Date(Date.now() + Number(minutes) * 60_000)
