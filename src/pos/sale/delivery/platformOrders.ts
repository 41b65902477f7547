import { backendClient } from '@/core/client/backendClient'
import type { Answer } from '@/core/client/connection'
import { fetchRows } from '@/core/queries'
import type { DeliveryOrderMeta } from '../cart/state'

/** An order of a delivery platform that a branch has to ring up. */
export interface DeliveryOrderToLoad {
  id: string
  source: string
  /** came through the aggregator */
  channel?: 'hubrise'
  external_order_id: string
  external_display_id: string | null
  customer_name: string | null
  delivery_address: string | null
  delivery_instructions: string | null
  order_type: string | null
  total_amount: number | null
  accepted_at: string | null
  created_at: string
  /** as the platform sent it */
  raw_webhook_payload: unknown
  /** the branch's account at the platform or the aggregator */
  credential_id: string | null
}

const joined = (parts: (string | null)[], separator: string) => parts.filter(Boolean).join(separator) || null

/** Accepted and not rung up; on its way to the guest; done with. */
export type OrderList = 'toLoad' | 'active' | 'history'

const LONGEST_LIST = 50

const statuses: Readonly<Record<string, Readonly<Record<OrderList, string[]>>>> = {
  uber_eats: {
    toLoad: ['accepted', 'ACCEPTED'],
    active: [
      'accepted',
      'production',
      'ready',
      'picked_up',
      'ACCEPTED',
      'READY',
      'PICKED_UP',
      'SCHEDULED',
      'EN_ROUTE_TO_PICKUP',
      'ARRIVED_AT_PICKUP',
      'EN_ROUTE_TO_DROPOFF',
      'ARRIVED_AT_DROPOFF',
    ],
    history: ['delivered', 'denied', 'released', 'cancelled', 'SUCCEEDED', 'FAILED', 'HANDED_OFF', 'DELIVERED'],
  },
  wolt: {
    toLoad: ['acknowledged'],
    active: ['fetched', 'acknowledged', 'production', 'ready'],
    history: ['delivered', 'rejected', 'refunded'],
  },
  bolt_food: {
    toLoad: ['accepted'],
    active: ['accepted', 'preparing', 'ready', 'picked_up'],
    history: ['delivered', 'cancelled', 'rejected'],
  },
  glovo: {
    toLoad: ['accepted'],
    active: ['accepted', 'ready_for_pickup', 'out_for_delivery', 'picked_up_by_customer'],
    history: ['delivered', 'cancelled'],
  },
  pyszne: { toLoad: ['accepted'], active: ['accepted'], history: ['delivered', 'cancelled', 'rejected'] },
  hubrise: {
    toLoad: ['accepted', 'in_preparation'],
    active: ['accepted', 'in_preparation', 'awaiting_collection', 'in_delivery'],
    history: ['completed', 'rejected', 'cancelled', 'delivery_failed'],
  },
}

interface Listed<Row> {
  is: (column: 'pos_order_id', value: null) => PromiseLike<Answer<Row[]>>
  order: (column: 'created_at', direction: 'desc') => { limit: (most: number) => PromiseLike<Answer<Row[]>> }
}

const rowsOf = <Row>(query: Listed<Row>, list: OrderList): Promise<Row[]> =>
  fetchRows(list === 'toLoad' ? query.is('pos_order_id', null) : query.order('created_at', 'desc').limit(LONGEST_LIST))

const readers: ((branchId: string, list: OrderList) => Promise<DeliveryOrderToLoad[]>)[] = [
  async (branchId, list) => {
    const known = backendClient.from('uber_eats_orders').select().eq('branch_id', branchId)
    return (await rowsOf(known.in('uber_status', statuses.uber_eats![list]), list)).map((row) => ({
      ...row,
      source: 'uber_eats',
      external_order_id: row.uber_order_id,
      external_display_id: row.uber_display_id,
      credential_id: row.uber_credentials_id,
    }))
  },
  async (branchId, list) => {
    const known = backendClient.from('wolt_orders').select().eq('branch_id', branchId)
    return (await rowsOf(known.in('wolt_status', statuses.wolt![list]), list)).map((row) => ({
      ...row,
      source: 'wolt',
      external_order_id: row.wolt_order_id,
      external_display_id: row.wolt_display_id || row.wolt_order_id.slice(0, 8),
      credential_id: row.wolt_credentials_id,
    }))
  },
  async (branchId, list) => {
    const known = backendClient.from('bolt_food_orders').select().eq('branch_id', branchId)
    return (await rowsOf(known.in('bolt_status', statuses.bolt_food![list]), list)).map((row) => ({
      ...row,
      source: 'bolt_food',
      external_order_id: String(row.bolt_order_id),
      external_display_id: row.bolt_reference_id || String(row.bolt_order_id),
      credential_id: row.bolt_credentials_id,
    }))
  },
  async (branchId, list) => {
    const known = backendClient.from('glovo_orders').select().eq('branch_id', branchId)
    return (await rowsOf(known.in('glovo_status', statuses.glovo![list]), list)).map((row) => ({
      ...row,
      source: 'glovo',
      external_order_id: row.glovo_order_id,
      external_display_id: row.glovo_order_code || row.glovo_order_id,
      delivery_instructions: row.special_requirements,
      credential_id: row.glovo_credentials_id,
    }))
  },
  async (branchId, list) => {
    const known = backendClient.from('pyszne_orders').select().eq('branch_id', branchId)
    return (await rowsOf(known.in('pyszne_status', statuses.pyszne![list]), list)).map((row) => ({
      ...row,
      source: 'pyszne',
      external_order_id: row.pyszne_order_id,
      external_display_id: row.third_party_order_reference || row.pyszne_order_id.slice(0, 8),
      customer_name: joined([row.customer_first_name, row.customer_last_name], ' '),
      delivery_address: joined(
        [row.delivery_line_one, row.delivery_line_two, row.delivery_city, row.delivery_postcode],
        ', ',
      ),
      delivery_instructions: row.delivery_notes || row.kitchen_notes || null,
      credential_id: row.pyszne_credentials_id,
    }))
  },
  async (branchId, list) => {
    const known = backendClient.from('hubrise_orders').select().eq('branch_id', branchId)
    return (await rowsOf(known.in('hubrise_status', statuses.hubrise![list]), list)).map((row) => ({
      ...row,
      source: row.platform || 'other',
      channel: 'hubrise',
      external_order_id: row.hubrise_order_id,
      external_display_id: row.platform_display_id || row.collection_code || row.hubrise_ref,
      delivery_address: joined([row.delivery_address, row.delivery_postcode, row.delivery_city], ', '),
      delivery_instructions: row.delivery_notes || row.customer_notes || null,
      order_type: row.service_type,
      raw_webhook_payload: row.raw_payload,
      credential_id: row.hubrise_connection_id,
    }))
  },
]

const waitsSince = ({ accepted_at, created_at }: DeliveryOrderToLoad) => accepted_at ?? created_at

/** Those to ring up with the oldest first, the others with the newest. A platform that cannot be read holds up no other. */
export async function readPlatformOrders(branchId: string, list: OrderList): Promise<DeliveryOrderToLoad[]> {
  const lists = await Promise.all(
    readers.map((read) =>
      read(branchId, list).catch((failure: unknown) => {
        console.warn('[POS] The orders of a delivery platform were not read:', failure)
        return []
      }),
    ),
  )
  return list === 'toLoad'
    ? lists.flat().toSorted((a, b) => waitsSince(a).localeCompare(waitsSince(b)))
    : lists
        .flat()
        .toSorted((a, b) => b.created_at.localeCompare(a.created_at))
        .slice(0, LONGEST_LIST)
}

export const metaOf = (order: DeliveryOrderToLoad): DeliveryOrderMeta => ({
  source: order.source,
  ...(order.channel && { channel: order.channel }),
  externalOrderId: order.external_order_id,
  externalDisplayId: order.external_display_id,
  customerName: order.customer_name,
  deliveryAddress: order.delivery_address,
  deliveryInstructions: order.delivery_instructions,
  deliveryType: order.order_type,
  totalAmount: order.total_amount,
})
