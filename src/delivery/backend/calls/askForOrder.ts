import { asService } from '#backend/auth/accounts'
import type { Backend } from '#backend/backend'
import { orderStates, type Platform } from '../../orders/orderStates'
import { type Entry, textOf } from '../../payload/entries'
import { adapters } from '../platforms'
import { instantOf } from '../platforms/readCall'
import { reach } from '../platforms/reach'
import { keepOrder, type Store, tableOf } from './keepOrder'

/** Keeps what the platform itself says when it is asked for an order; tells whether it answered. */
export async function askForOrder(
  backend: Backend,
  platform: Platform,
  store: Store,
  orderId: string,
  /** it has told at this moment that there is something to ask for */
  toldAt?: Date,
): Promise<boolean> {
  const { ask, readAnswer = usualAnswer } = adapters[platform]
  const answer = ask && (await reach(backend, platform, store.account, ask(orderId)))
  if (!answer || answer.status >= 300) return false
  const said = readAnswer(answer.body)
  if (toldAt && said.at && said.at < toldAt) said.at = toldAt
  const kept = await keepOrder(asService(backend), platform, store, { store: '', orderId, ...said })
  return acceptAgain(backend, platform, store, { orderId, kept, state: said.state })
}

/** Some platforms offer a pre-order a second time. Staff have taken it: nobody is asked again. */
async function acceptAgain(
  backend: Backend,
  platform: Platform,
  store: Store,
  { orderId, kept, state }: { orderId: string; kept: string | null; state: string | null },
): Promise<boolean> {
  const { offersTwice, column, payload, tell } = adapters[platform]
  if (!offersTwice || !(orderStates[platform].pending as (string | null)[]).includes(state)) return true
  const [taken] = await asService(backend)<{ sent: Entry }>(
    `select ${payload} as sent from ${tableOf(platform)} where id = $1 and ${column}_status = any ($2)`,
    [kept, orderStates[platform].active],
  )
  const request = taken && tell(orderId, { act: 'accept' }, taken.sent)
  if (!request) return true
  const answer = await reach(backend, platform, store.account, request)
  return answer !== null && answer.status < 500
}

const usualAnswer = (order: Entry) => ({
  at: instantOf(order.updated_at) ?? new Date(),
  state: textOf(order.status),
  order,
})
