import type { Run, Value } from '#backend/database/database'
import { orderStates, type Platform } from '../../orders/orderStates'
import type { Entry } from '../../payload/entries'
import type { PlatformCall } from '../platforms/adapter'
import { endsBefore, passed, statesBefore, stepOf } from '../platforms/course'
import { adapters } from '../platforms'

/** The restaurant that a call is for. */
export interface Store {
  account: string
  organization_id: string
  branch_id: string
}

export const tableOf = (platform: Platform) => `public.${platform}_orders`

/** Half a sign, as is left where a platform cuts a text, and the sign zero: no database keeps them. */
const keepable = (order: Entry): Entry =>
  JSON.parse(JSON.stringify(order), (_, value: unknown) =>
    typeof value === 'string' ? value.replace(/[\p{Cs}\0]/gu, '') : value,
  ) as Entry

/**
 * Keeps what a platform says of an order, once, however often and in whatever order it is said: an order only moves on, and
 * what was true earlier never takes the place of what is true now. Gives the order's row, or nothing when only a state came of
 * an order that is not known yet.
 */
export async function keepOrder(
  run: Run,
  platform: Platform,
  store: Store,
  call: PlatformCall,
): Promise<string | null> {
  const { column, account, payload, readOrder, ...columns } = adapters[platform]
  const at = (call.at ?? new Date()).toISOString()
  // a word that nobody knows keeps no order out: it waits for an answer like any new one
  const state = call.state !== null && stepOf(platform, call.state) !== null ? call.state : null
  const { accepted, pickedUp } = passed(platform, state ?? '')
  const order = call.order && keepable(call.order)

  const said = Object.entries<unknown>({
    ...(order && { ...readOrder(order), [payload]: order }),
    ...(call.original && { original_payload: keepable(call.original) }),
    ...(call.reason && { deny_reason: call.reason }),
    [account]: store.account,
  }).filter((entry): entry is [string, string] => entry[1] !== null && entry[1] !== undefined)
  const firsts = Object.entries({
    ...(accepted && { accepted_at: at }),
    ...(pickedUp && { [columns.pickedUp]: at }),
  })

  const values: Value[] = [store.branch_id, call.orderId, at, state, state ? statesBefore(platform, state) : []]
  const put = (value: Value) => `$${values.push(value)}`
  const { history } = orderStates[platform]
  const isEnd = state !== null && (history as string[]).includes(state)
  const moves = `(known.${column}_status = any ($5)
    ${isEnd ? `or known.${column}_status = any (${put(endsBefore(platform, state))}) and known.told_at < $3` : ''})`
  const places = new Map([...said, ...firsts].map(([name, value]) => [name, put(value)]))
  // a platform that was not told of another time goes on naming the first one
  const isOwnTime = `or exists (
    select from delivery_acts where order_id = known.id and act = 'time' and outcome = 'taken')`
  const stays = (name: string) => `known.told_at > $3 ${name === columns.promised ? isOwnTime : ''}`
  const changes = `${column}_status = case when ${moves} then $4 else known.${column}_status end,
    told_at = greatest(known.told_at, $3), updated_at = now()
    ${said.map(([name]) => `, ${name} = case when ${stays(name)} then known.${name} else ${places.get(name)} end`).join('')}
    ${firsts.map(([name]) => `, ${name} = coalesce(known.${name}, ${places.get(name)})`).join('')}`
  // what was said before changes nothing, so nobody reads the lists again for it; two changes may come of one second
  const isOther = places.has(payload)
    ? `or known.told_at = $3 and known.${payload} <> ${places.get(payload)}::jsonb`
    : ''
  const isNews = `(${moves} or known.told_at is null or known.told_at < $3 ${isOther})`

  if (!order) {
    await run(
      `update ${tableOf(platform)} known set ${changes}
       where branch_id = $1 and ${column}_order_id::text = $2 and ${isNews}`,
      values,
    )
  } else {
    const names = [...places.keys()]
    await run(
      `insert into ${tableOf(platform)} as known
         (organization_id, branch_id, ${column}_order_id, told_at, ${column}_status${names.map((name) => `, ${name}`).join('')})
       values (${put(store.organization_id)}, $1, $2, $3, coalesce($4, ${put(orderStates[platform].pending[0]!)})
         ${[...places.values()].map((place) => `, ${place}`).join('')})
       on conflict (branch_id, ${column}_order_id) do update set ${changes} where ${isNews}`,
      values,
    )
  }
  const [kept] = await run<{ id: string }>(
    `select id from ${tableOf(platform)} where branch_id = $1 and ${column}_order_id::text = $2`,
    [store.branch_id, call.orderId],
  )
  return kept?.id ?? null
}
