/*
 * Answers requests meant for the delivery platforms out of orders held in memory. Each backend has
 * one StandIn, got through standInOf, so the code that adds orders and the code that answers for
 * them share the same maps. HubRise requests go on to answerAsAggregator; for the others the path
 * and body are turned into a state, checked against the order's present one and then stored. Calls
 * that are taken are also noted in the order's `taken` list.
 */
import type { Backend } from '#backend/backend'
import type { Platform } from '../../orders/orderStates'
import { orderStates } from '../../orders/orderStates'
import type { Entry } from '../../payload/entries'
import { adapters } from '../platforms'
import type { Act, Progress, Request } from '../platforms/adapter'
import { fallenThrough } from '../platforms/course'
import { type AggregatorWorld, answerAsAggregator, makeAggregatorWorld } from './aggregator'

/** An order as the platform that is played knows it. */
export interface PlayedOrder {
  platform: Platform
  id: string
  /** the restaurant as the platform knows it */
  store: string
  /**
   * In the platform's own form and without its status, which is added from `state` when the order
   * is read or sent.
   */
  order: Entry
  state: string
  changedAt: Date
  /** what the restaurant said of it and the platform took */
  taken: string[]
}

export interface PlayedAnswer {
  status: number
  body: Entry
}

/** Plays the platforms and the aggregator on a machine of its own. Knows the orders that it has sent since the start. */
export interface StandIn {
  orders: Map<string, PlayedOrder>
  /** orders about which it does not answer */
  silent: Set<string>
  aggregator: AggregatorWorld
  /**
   * Gives null for an order in `silent`: there is no answer at all, as opposed to a refusal.
   */
  answer: (platform: Platform, request: Request) => PlayedAnswer | null
}

const refusal = (message: string) => ({ status: 409, body: { message } })

function makeStandIn(backend: Backend): StandIn {
  const orders: StandIn['orders'] = new Map()
  const silent: StandIn['silent'] = new Set()
  const aggregator = makeAggregatorWorld()

  function answer(platform: Platform, { method, path, body = {} }: Request): PlayedAnswer | null {
    // '/orders/abc/accept' gives the id 'abc' and the verb 'accept'. A path that does not end this
    // way gives an empty id and no verb.
    const [, id = '', verb] = /\/orders\/([^/]+)(?:\/(\w+))?$/.exec(path) ?? []
    const orderId = decodeURIComponent(id)
    if (silent.has(orderId)) return null
    if (platform === 'hubrise') {
      if (method !== 'GET')
        backend.log('warning', `HubRise is a stand-in: HUBRISE_API_URL is not set (${method} ${path})`)
      return answerAsAggregator(aggregator, orders, { method, path, body })
    }
    const played = orders.get(orderId)
    if (method === 'GET') {
      if (!played) return { status: 404, body: { message: 'nie ma takiego zamówienia' } }
      return {
        status: 200,
        body: { ...played.order, status: played.state, updated_at: played.changedAt.toISOString() },
      }
    }
    backend.log('warning', `${adapters[platform].name} is a stand-in: it takes ${method} ${path}`)
    // A change to an order it does not know is taken without effect, though reading such an order
    // gives 404.
    if (!played) return { status: 200, body: {} }

    const { states, deliveryStates } = adapters[platform]
    const said = body as { status?: string; delivery_status?: Progress }
    // A status in the body comes first, then the delivery status, then the state that belongs to
    // the verb. It can stay undefined, when nothing but the note in `taken` is made.
    const state =
      said.status ??
      (verb === 'delivery' ? deliveryStates?.[said.delivery_status!] : states[verb as keyof typeof states])
    // An ended order refuses every change; the message depends on whether it fell through or was
    // handed over.
    if ((orderStates[platform].history as string[]).includes(played.state))
      return refusal(
        fallenThrough(platform).includes(played.state) ? 'zamówienie jest anulowane' : 'zamówienie jest wydane',
      )
    // Accepting and denying are possible while the order is still pending, so a second answer is
    // refused with 409.
    const isFirst = state === states.accept || state === states.deny
    if (isFirst && !(orderStates[platform].pending as string[]).includes(played.state))
      return refusal('na to zamówienie już odpowiedziano')
    if (state) {
      played.state = state
      played.changedAt = new Date()
    }
    // Goes back from the state to the act that leads to it. Failing that the verb is noted, and
    // without a verb 'time'.
    played.taken.push(
      (Object.keys(states) as Act[]).find((act) => states[act as keyof typeof states] === state) ?? verb ?? 'time',
    )
    return { status: 200, body: {} }
  }
  return { orders, silent, aggregator, answer }
}

const played = new WeakMap<Backend, StandIn>()

export function standInOf(backend: Backend): StandIn {
  if (!played.has(backend)) played.set(backend, makeStandIn(backend))
  return played.get(backend)!
}
