/*
 * Plays the aggregator's HTTP interface in memory: a method, path and body go in, a status and
 * body come out. answerAsAggregator splits the path into segments and hands the call on to the
 * part for waiting calls, catalogues, location settings or orders. The orders come from the
 * caller, and changeOrder alters those same objects in place, so whoever else holds the map sees
 * the new state. Waiting calls and catalogue names live in the AggregatorWorld. Menus and settings
 * are checked by wrongInMenu and wrongInLocation, whose complaints turn into one 422 answer.
 */
import { createHash, randomBytes } from 'node:crypto'
import type { Catalogue } from '../menu/catalogue'
import { at, type Entry, textOf } from '../../payload/entries'
import type { Request } from '../platforms/adapter'
import { wrongInMenu } from './aggregatorMenu'
import { wrongInLocation } from './aggregatorLocation'
import type { PlayedAnswer, PlayedOrder } from './standIn'

/** What the aggregator knows besides its orders. */
export interface AggregatorWorld {
  /** calls that were not taken, by their ids */
  waiting: Map<string, object>
  /** by id; all belong to one location and its account */
  catalogues: Map<string, { name: string }>
}

export const makeAggregatorWorld = (): AggregatorWorld => ({ waiting: new Map(), catalogues: new Map() })

/**
 * One thing wrong with what was sent; `field` is a slash-led path into the body, such as
 * /products/0/skus.
 */
export interface Complaint {
  field: string
  message: string
}

const orderStates = [
  'new',
  'received',
  'accepted',
  'in_preparation',
  'awaiting_shipment',
  'awaiting_collection',
  'in_delivery',
  'completed',
  'rejected',
  'cancelled',
  'delivery_failed',
]
/**
 * An order in one of these states takes no further change, not even a new confirmed_time.
 */
const ended = ['completed', 'rejected', 'cancelled', 'delivery_failed']

/** What it does not pass on to a platform, though it takes it itself. */
const unheard: Record<string, readonly string[]> = {
  'Uber Eats': ['received', 'in_preparation', 'awaiting_collection', 'in_delivery', 'completed'],
  Glovo: ['received', 'rejected', 'cancelled'],
  'Pyszne.pl': ['received', 'awaiting_shipment', 'awaiting_collection'],
}
/**
 * What a state is called in the order's `taken` list. A state without an entry here, such as
 * in_delivery, is noted under its own name.
 */
const acts: Record<string, string> = {
  accepted: 'accept',
  rejected: 'deny',
  cancelled: 'cancel',
  awaiting_shipment: 'ready',
  awaiting_collection: 'ready',
}

const answer = (status: number, body: unknown = {}): PlayedAnswer => ({ status, body: body as Entry })
const refused = (errors: Complaint[]) => answer(422, { message: 'Validation failed', errors })
const unknown = answer(404, { message: 'Not found' })

/**
 * The checks run before anything is assigned, so a refused call leaves the order as it was. An
 * invalid status gives 422 even for an ended order, because it is looked at first.
 */
function changeOrder(order: PlayedOrder | undefined, said: Entry): PlayedAnswer {
  // it forgets its orders when this server stops
  if (!order) return answer(200)
  // A null state passes this check and skips the assignment below, so a call can set the confirmed
  // time alone.
  const state = textOf(said.status)
  if (state !== null && !orderStates.includes(state)) return refused([{ field: '/status', message: 'is invalid' }])
  if (ended.includes(order.state))
    return answer(409, {
      message: order.state === 'completed' ? 'zamówienie jest wydane' : 'zamówienie jest anulowane',
    })
  // Accepting and rejecting count as the one answer to an order. A second 'accepted' gets 409,
  // while 'in_preparation' or 'cancelled' after it goes through.
  if ((state === 'accepted' || state === 'rejected') && !['new', 'received'].includes(order.state))
    return answer(409, { message: 'na to zamówienie już odpowiedziano' })
  if (state) {
    order.state = state
    order.changedAt = new Date()
    // The state has changed by now whether or not the platform hears of it: a Glovo order that is
    // rejected becomes 'rejected', yet no 'deny' is noted. For a channel without a list, such as
    // Wolt, just 'received' is held back.
    if (!(unheard[String(order.order.channel)] ?? ['received']).includes(state)) order.taken.push(acts[state] ?? state)
  }
  order.order = { ...order.order, ...(said.confirmed_time !== undefined && { confirmed_time: said.confirmed_time }) }
  return answer(200, { ...order.order, status: order.state })
}

/**
 * Without an id the method is ignored and the list is given. With one, DELETE takes the call off
 * the list and another method reads it.
 */
function callsThatWait({ waiting }: AggregatorWorld, method: string, id: string | undefined): PlayedAnswer {
  // the list names no states
  if (!id)
    return answer(
      200,
      [...waiting].map(([key, call]) => ({ id: key, order_id: at(call, 'order_id') })),
    )
  const call = waiting.get(id)
  if (!call) return unknown
  if (method === 'DELETE') waiting.delete(id)
  return answer(200, method === 'DELETE' ? {} : call)
}

function keepCatalogue({ catalogues }: AggregatorWorld, id: string, { name, data }: { name: string; data: Catalogue }) {
  // The catalogue's own id is left out of the comparison, so sending it again under the same name
  // is no clash.
  const isTaken = [...catalogues].some(([other, known]) => other !== id && known.name === name)
  const errors = [...(isTaken ? [{ field: '/name', message: 'has already been taken' }] : []), ...wrongInMenu(data)]
  if (errors.length > 0) return refused(errors)
  // Reached with no errors left, so a refused menu neither takes a name nor replaces one. The menu
  // itself is not kept.
  catalogues.set(id, { name })
  return answer(200, { id, name })
}

const largestPicture = 1024 * 1024

/** Answers as the aggregator's own documentation says, and refuses what it refuses. */
export function answerAsAggregator(
  world: AggregatorWorld,
  orders: ReadonlyMap<string, PlayedOrder>,
  { method, path, body = {} }: Omit<Request, 'body'> & { body?: object },
): PlayedAnswer {
  const { pathname, searchParams } = new URL(path, 'http://aggregator')
  // The leading slash makes an empty first element, which is skipped: /catalogs/ab/images/x gives
  // 'catalogs', 'ab', 'images' and 'x'. Decoding after the split keeps an encoded slash inside its
  // segment.
  const [, first = '', second = '', third, last] = pathname.split('/').map(decodeURIComponent)
  if (first === 'callback') return second ? callsThatWait(world, method, third) : answer(200)
  if (first === 'catalogs') {
    if (last === 'inventory' || third === 'location') return answer(200)
    if (third === 'images') {
      const picture = body as Uint8Array
      // The id comes from the bytes, so the same picture gets the same twelve characters again.
      const id = createHash('sha256').update(picture).digest('hex').slice(0, 12)
      return picture.length > largestPicture
        ? answer(422, { message: 'zdjęcie ma więcej niż 1 MB' })
        : answer(200, { id })
    }
    // it forgets its catalogues when this server stops
    if (method === 'GET') return answer(200, world.catalogues.get(second) ?? { name: `Menu ${second}` })
    return keepCatalogue(world, second, body as { name: string; data: Catalogue })
  }
  if (second === 'catalogs')
    return keepCatalogue(world, randomBytes(3).toString('hex'), body as { name: string; data: Catalogue })
  if (second !== 'orders') {
    const errors = wrongInLocation(body)
    return errors.length > 0 ? refused(errors) : answer(200)
  }
  if (third) {
    const order = orders.get(third)
    if (method === 'PATCH') return changeOrder(order, body as Entry)
    return order ? answer(200, { ...order.order, status: order.state }) : unknown
  }
  // Without `after` the limit is the start of 1970. Without `status` the state is null, which
  // equals no order's state, so the list is empty.
  const [state, after] = [searchParams.get('status'), new Date(searchParams.get('after') ?? 0)]
  const found = [...orders.values()].filter(
    (order) =>
      order.platform === 'hubrise' && order.state === state && new Date(String(order.order.created_at)) > after,
  )
  return answer(
    200,
    found.slice(0, 100).map((order) => ({ ...order.order, status: order.state })),
  )
}
