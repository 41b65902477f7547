import { type Clock, machineClock } from './clock'
import type { GuestOrder } from './guestOrder'
import { Refusal } from './network'

/** What the restaurant said and the platform took, by the end of its address. */
export interface Told {
  act: string
  body: object
}

export interface PlayedOrder {
  id: string
  /** what people call it by */
  number: string
  shop: string
  state: string
  told: Told[]
}

/** An order as it stood when the stand-in was started anew. */
export interface Earlier {
  placed: GuestOrder
  placedAt: number
  stage: 'waits' | 'accepted' | 'ready' | 'over'
  /** what people call it by */
  number?: string
}

export interface Surroundings {
  /** the address at which the restaurant's server hears of orders */
  hears: string
  /** stands for fetch on the way there */
  send?: typeof fetch
  clock?: Clock
  /** finds an order that was placed before the stand-in was started */
  recall?: (id: string) => Promise<Earlier | null>
}

export interface Notice {
  body: object
  /** the status of each try, 0 for silence */
  answers: number[]
}

/** The restaurants' side of a platform: what they are sent, and what they have said. */
export function makeRestaurants<Order extends PlayedOrder>(
  { hears, send = fetch, clock = machineClock, recall }: Surroundings,
  make: (id: string, earlier: Earlier) => Order,
  headersFor: (body: string) => Record<string, string>,
  /** after how many seconds a notice is sent once more, as long as its answer asks for that */
  repeats: { after: number[]; when: (status: number) => boolean },
) {
  const orders = new Map<string, Order>()
  const notices: Notice[] = []
  const closed = new Map<string, number>()
  return {
    orders,
    notices,
    /** what restaurants said of themselves and their dishes */
    told: [] as (Told & { shop: string })[],
    clock,
    /** Sends a notice, and again as often as the platform does. Comes back after the first try. */
    tell: async (body: object, address = hears): Promise<void> => {
      const notice: Notice = { body, answers: [] }
      notices.push(notice)
      const text = JSON.stringify(body)
      const headers = { 'content-type': 'application/json', ...headersFor(text) }
      const attempt = async () => {
        const status = await send(address, {
          method: 'POST',
          headers,
          body: text,
          signal: AbortSignal.timeout(10_000),
        }).then(
          (answer) => answer.status,
          () => 0,
        )
        notice.answers.push(status)
        const pause = repeats.after[notice.answers.length - 1]
        if (pause !== undefined && repeats.when(status)) clock.after(pause, attempt)
      }
      await attempt()
    },
    orderOf: async (id: string): Promise<Order> => {
      const earlier = orders.has(id) ? null : await recall?.(id)
      if (earlier) orders.set(id, make(id, earlier))
      const order = orders.get(id)
      if (!order) throw new Refusal(404, `There is no order ${id}`)
      return order
    },
    /** Until then nobody can order there. */
    close: (shop: string, until?: string | null) => void closed.set(shop, until ? Date.parse(until) : Infinity),
    open: (shop: string) => void closed.delete(shop),
    isOpen: (shop: string) => (closed.get(shop) ?? 0) <= clock.now(),
  }
}

export const conflict = (state: string) => new Refusal(409, `The order is ${state}`)
