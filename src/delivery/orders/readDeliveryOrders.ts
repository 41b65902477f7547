/*
 * Reads a branch's delivery orders from one table per platform and brings them into the single
 * form of DeliveryOrder. readDeliveryOrders runs all readers at once; each selects by the status
 * words from statesIn, lets rowsOf bound and sort the query, and maps its own column names. The
 * rows then pass through withNotes and after it withBill, which fills only what is still empty.
 * Where a read fails, the orders handed in as known take its place. stageOf goes the opposite way,
 * from a status word back to its stage, using the same orderStates lists.
 */
import { backendClient } from '@/core/client/backendClient'
import type { Answer } from '@/core/client/connection'
import type { Row } from '@/core/client/tables'
import { fetchRows } from '@/core/queries'
import { readPayloadDetails } from '../payload/details'
import { joinNotes } from '../payload/notes'
import { orderStates, type OrderStage, type Platform } from './orderStates'

/**
 * An object within the list names a joined table and the columns wanted from it. PosItem and Bill
 * describe the same columns as types, so a change here belongs there too.
 */
const posOrder = [
  'id',
  'order_number',
  'total_amount',
  'delivery_type',
  'customer_name',
  'delivery_address',
  'delivery_instructions',
  {
    pos_order_items: [
      'id',
      'product_name',
      'variant_name',
      'quantity',
      'unit_price',
      'notes',
      { pos_order_item_addons: ['addon_name', 'quantity'] },
    ],
  },
] as const
const columns = ['*', { pos_orders: posOrder }] as const

type PosItem = Pick<
  Row<'pos_order_items'>,
  'id' | 'product_name' | 'variant_name' | 'quantity' | 'unit_price' | 'notes'
> & { pos_order_item_addons: Pick<Row<'pos_order_item_addons'>, 'addon_name' | 'quantity'>[] }

/** An order of a delivery platform, in one form whatever it came by. */
export interface DeliveryOrder {
  id: string
  /**
   * The platform on which the guest ordered, or "other" when the aggregator names none. It does
   * not tell which table the order came from; channel ?? source does.
   */
  source: string
  /** came through the aggregator */
  channel?: 'hubrise'
  /**
   * The platform's own word, unchanged; its meaning depends on the platform, so stageOf needs
   * channel and source beside it.
   */
  platform_status: string
  external_order_id: string
  external_display_id: string | null
  customer_name: string | null
  delivery_address: string | null
  delivery_instructions: string | null
  order_type: string | null
  total_amount: number | null
  delivery_fee: number | null
  tip_amount: number | null
  deny_reason: string | null
  accepted_at: string | null
  /** when it reached the restaurant */
  created_at: string
  /** when the guest ordered */
  placed_at?: string | null
  /**
   * For an aggregator order this is the confirmed time, or the expected one while none is
   * confirmed.
   */
  estimated_ready_for_pickup_at: string | null
  /** the courier, of whom only the aggregator tells */
  driver_name?: string | null
  driver_phone?: string | null
  driver_status?: string | null
  driver_pickup_url?: string | null
  /** as the platform sent it */
  raw_webhook_payload: unknown
  /** the branch's account at the platform or the aggregator */
  credential_id: string | null
  /**
   * Null until the order is rung up, which is what a notRungUp query filters on.
   */
  pos_order_id: string | null
  /** what the till made of it */
  pos_orders: Bill | null
}

type Bill = Pick<
  Row<'pos_orders'>,
  | 'id'
  | 'order_number'
  | 'total_amount'
  | 'delivery_type'
  | 'customer_name'
  | 'delivery_address'
  | 'delivery_instructions'
> & { pos_order_items: PosItem[] }

/** The newest of some stages, or those that stand somewhere and no till has rung up. */
export type OrdersWanted =
  | { stages: readonly OrderStage[]; newest: number; since?: string }
  | { notRungUp: Readonly<Record<Platform, string[]>> }

/** More than a till rings up in an evening; what nobody ever rings up does not slow it down. */
const MOST_NOT_RUNG_UP = 300

/**
 * The few query steps that rowsOf uses, written out so that one function serves tables whose rows
 * differ in type.
 */
interface Asked<Found> {
  is: (column: 'pos_order_id', value: null) => Asked<Found>
  gte: (column: 'created_at', since: string) => Asked<Found>
  order: (column: 'created_at', direction: 'desc') => { limit: (most: number) => PromiseLike<Answer<Found[]>> }
}

/**
 * Pending and active for bolt_food give received, accepted, preparing, ready and picked_up. An
 * order whose word is in no list is not fetched by stages.
 */
const statesIn = (wanted: OrdersWanted, platform: Platform) =>
  'notRungUp' in wanted ? wanted.notRungUp[platform] : wanted.stages.flatMap((stage) => orderStates[platform][stage])

function rowsOf<Found>(query: Asked<Found>, wanted: OrdersWanted): Promise<Found[]> {
  if ('notRungUp' in wanted)
    return fetchRows(query.is('pos_order_id', null).order('created_at', 'desc').limit(MOST_NOT_RUNG_UP))
  const { since, newest } = wanted
  // Sorted newest first before the limit, so it is the oldest that fall away. The bound since is
  // inclusive and compares created_at, not the time the guest ordered.
  return fetchRows((since ? query.gte('created_at', since) : query).order('created_at', 'desc').limit(newest))
}

/**
 * Drops null and empty parts and gives null when nothing is left, so withBill can still fill the
 * field: a missing first name and "Lis" give "Lis".
 */
const joined = (parts: (string | null)[], separator: string) => parts.filter(Boolean).join(separator) || null

/**
 * The sequence of these keys is the sequence of platforms in the result. In each reader the row is
 * spread first, so that the common fields written after it win over columns of the same name.
 */
const readers: Record<Platform, (branchId: string, wanted: OrdersWanted) => Promise<DeliveryOrder[]>> = {
  uber_eats: async (branchId, wanted) => {
    const known = backendClient.from('uber_eats_orders').select(columns).eq('branch_id', branchId)
    return (await rowsOf(known.in('uber_status', statesIn(wanted, 'uber_eats')), wanted)).map((row) => ({
      ...row,
      source: 'uber_eats',
      placed_at: row.uber_placed_at,
      platform_status: row.uber_status,
      external_order_id: row.uber_order_id,
      external_display_id: row.uber_display_id,
      credential_id: row.uber_credentials_id,
    }))
  },
  wolt: async (branchId, wanted) => {
    const known = backendClient.from('wolt_orders').select(columns).eq('branch_id', branchId)
    // Without a display id the first eight characters of the order id serve: 0123456789 is shown
    // as 01234567.
    return (await rowsOf(known.in('wolt_status', statesIn(wanted, 'wolt')), wanted)).map((row) => ({
      ...row,
      source: 'wolt',
      placed_at: row.wolt_placed_at,
      platform_status: row.wolt_status,
      external_order_id: row.wolt_order_id,
      external_display_id: row.wolt_display_id || row.wolt_order_id.slice(0, 8),
      credential_id: row.wolt_credentials_id,
    }))
  },
  bolt_food: async (branchId, wanted) => {
    const known = backendClient.from('bolt_food_orders').select(columns).eq('branch_id', branchId)
    // The order id may arrive as a number, so it is made text here: 77 becomes "77".
    return (await rowsOf(known.in('bolt_status', statesIn(wanted, 'bolt_food')), wanted)).map((row) => ({
      ...row,
      source: 'bolt_food',
      placed_at: row.bolt_placed_at,
      platform_status: row.bolt_status,
      external_order_id: String(row.bolt_order_id),
      external_display_id: row.extended_order_id || row.bolt_reference_id || String(row.bolt_order_id),
      credential_id: row.bolt_credentials_id,
    }))
  },
  glovo: async (branchId, wanted) => {
    const known = backendClient.from('glovo_orders').select(columns).eq('branch_id', branchId)
    return (await rowsOf(known.in('glovo_status', statesIn(wanted, 'glovo')), wanted)).map((row) => ({
      ...row,
      source: 'glovo',
      placed_at: row.glovo_placed_at,
      platform_status: row.glovo_status,
      external_order_id: row.glovo_order_id,
      external_display_id: row.glovo_order_code || row.glovo_order_id,
      delivery_instructions: joinNotes(row.special_requirements, row.delivery_instructions),
      credential_id: row.glovo_credentials_id,
    }))
  },
  pyszne: async (branchId, wanted) => {
    const known = backendClient.from('pyszne_orders').select(columns).eq('branch_id', branchId)
    // Name and address come in parts and are joined here. Notes for the kitchen stand ahead of
    // those for the courier.
    return (await rowsOf(known.in('pyszne_status', statesIn(wanted, 'pyszne')), wanted)).map((row) => ({
      ...row,
      source: 'pyszne',
      placed_at: row.pyszne_placed_at,
      platform_status: row.pyszne_status,
      external_order_id: row.pyszne_order_id,
      external_display_id: row.third_party_order_reference || row.pyszne_order_id.slice(0, 8),
      customer_name: joined([row.customer_first_name, row.customer_last_name], ' '),
      delivery_address: joined(
        [row.delivery_line_one, row.delivery_line_two, row.delivery_city, row.delivery_postcode],
        ', ',
      ),
      delivery_instructions: joinNotes(row.kitchen_notes, row.delivery_notes, row.delivery_instructions),
      credential_id: row.pyszne_credentials_id,
    }))
  },
  hubrise: async (branchId, wanted) => {
    const known = backendClient.from('hubrise_orders').select(columns).eq('branch_id', branchId)
    // The payload is moved to the common field name, since withNotes hands readPayloadDetails an
    // order in the common form.
    return (await rowsOf(known.in('hubrise_status', statesIn(wanted, 'hubrise')), wanted)).map((row) => ({
      ...row,
      source: row.platform || 'other',
      channel: 'hubrise',
      placed_at: row.platform_placed_at,
      platform_status: row.hubrise_status,
      external_order_id: row.hubrise_order_id,
      external_display_id: row.platform_display_id || row.collection_code || row.hubrise_ref || row.hubrise_order_id,
      delivery_address: joined([row.delivery_address, row.delivery_postcode, row.delivery_city], ', '),
      delivery_instructions: joinNotes(row.customer_notes, row.delivery_notes),
      order_type: row.service_type,
      estimated_ready_for_pickup_at: row.confirmed_time ?? row.expected_time,
      raw_webhook_payload: row.raw_payload,
      credential_id: row.hubrise_connection_id,
    }))
  },
}

/** What the guest said to the kitchen stands with what he said to the courier: some platforms tell it apart. */
function withNotes(order: DeliveryOrder): DeliveryOrder {
  const { orderInstructions, deliveryInstructions } = readPayloadDetails(order)
  const known = order.delivery_instructions ?? ''
  // A note already contained in the known text is skipped. With "Domofon 3" in the column, a
  // payload holding that and "Alergia na orzechy" adds only the latter, in front.
  const more = [orderInstructions, deliveryInstructions].filter((note) => note && !known.includes(note.trim()))
  return more.length > 0 ? { ...order, delivery_instructions: joinNotes(...more, known) } : order
}

/** What a platform does not tell of an order may stand on the till's bill. */
function withBill(order: DeliveryOrder): DeliveryOrder {
  const bill = order.pos_orders
  if (!bill) return order
  // The platform's own value wins, and an empty string counts as missing. Because withNotes ran
  // before, the bill's instructions are used only if neither the row nor the payload had some.
  return {
    ...order,
    external_display_id: order.external_display_id || String(bill.order_number),
    order_type: order.order_type || bill.delivery_type,
    customer_name: order.customer_name || bill.customer_name,
    delivery_address: order.delivery_address || bill.delivery_address,
    delivery_instructions: order.delivery_instructions || bill.delivery_instructions,
  }
}

/**
 * Orders of all platforms, those of each in its own order. One that cannot be read holds up no other: its orders stay as they
 * are known.
 */
export async function readDeliveryOrders(
  branchId: string,
  wanted: OrdersWanted,
  known: readonly DeliveryOrder[] = [],
): Promise<DeliveryOrder[]> {
  const platforms = Object.keys(readers) as Platform[]
  // Waits for every reader, failed or not, and keeps their sequence, so that an index in lists
  // names the same platform in platforms.
  const lists = await Promise.allSettled(platforms.map((platform) => readers[platform](branchId, wanted)))
  const failures = lists.filter((list) => list.status === 'rejected')
  for (const { reason } of failures) console.warn('[POS] The orders of a delivery platform were not read:', reason)
  // Thrown only when no platform answered; otherwise the caller would take old or empty lists for
  // a fresh reading.
  if (failures.length === lists.length) throw failures[0]!.reason
  // Matching by channel ?? source keeps an aggregator order placed on Wolt out of the Wolt list,
  // so it does not appear twice when only Wolt fails. Known orders already have their notes and
  // bill merged and are passed on as they are.
  return lists.flatMap((list, index) =>
    list.status === 'fulfilled'
      ? list.value.map((order) => withBill(withNotes(order)))
      : known.filter(({ channel, source }) => (channel ?? source) === platforms[index]),
  )
}

/**
 * Tests own keys only, so a source such as "toString" is not taken for a platform.
 */
const isPlatform = (source: string): source is Platform => Object.hasOwn(orderStates, source)

/** Where an order stands, by the words of the platform that it came by; null for a word that nobody knows. */
export function stageOf({ channel, source, platform_status }: DeliveryOrder): OrderStage | null {
  // The channel decides first: an aggregator order from Glovo is judged by the aggregator's words.
  // An unknown source without a channel is judged by those of Uber Eats.
  const stages = Object.entries(orderStates[channel ?? (isPlatform(source) ? source : 'uber_eats')])
  // The comparison is exact, including upper and lower case, which is why orderStates lists both
  // "ready" and "READY" for Uber Eats.
  return (stages.find(([, states]) => states.includes(platform_status))?.[0] as OrderStage | undefined) ?? null
}
