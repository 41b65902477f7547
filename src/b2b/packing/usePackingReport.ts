/*
 * Reads what one seller still has to pack for one day and groups it by place. The orders come
 * first; their ids then drive a second query for the lines, and packingList joins both results. On
 * a day without orders the second query never starts, so list stays undefined and an empty day
 * shows in orders.data instead.
 */
import { useQuery } from '@tanstack/react-query'
import { useMemo } from 'react'
import { backendClient } from '@/core/client/backendClient'
import { getPolishToday } from '@/core/dates'
import { fetchAllPages, fetchRows } from '@/core/queries'
import { packingList } from './packingList'

/**
 * What a seller has not shipped yet of a day. On today's list also stands what was due before, and what has no day of its own:
 * nothing is forgotten.
 */
export const fetchOrdersToPack = (organizationId: string, date: string, today = getPolishToday()) => {
  // Only sent and confirmed orders wait for packing; a draft, shipped or cancelled one is left out
  // here.
  const waiting = backendClient
    .from('inter_org_orders')
    .select([
      'id',
      'order_number',
      'status',
      'expected_delivery_date',
      'delivery_branch_id',
      'delivery_branch_name',
      'delivery_branch_legal_name',
      'buyer_name',
      { 'lines:inter_org_order_items': 'count' },
    ])
    .eq('seller_org_id', organizationId)
    .in('status', ['sent', 'confirmed'])
  // The days are compared as text, so date must have the same format as today. An order due two
  // days ago stands on today's list, but on tomorrow's list it does not.
  const ofDay =
    date === today
      ? waiting.or((order) => order.lte('expected_delivery_date', date).is('expected_delivery_date', null))
      : waiting.eq('expected_delivery_date', date)
  return fetchRows(ofDay.order('delivery_branch_name').order('created_at'))
}

/**
 * Lines saved together may share created_at, so id settles their order. Without it a line could be
 * repeated or lost between two pages.
 */
const fetchLinesToPack = (orderIds: readonly string[]) =>
  fetchAllPages((from, to) =>
    backendClient
      .from('inter_org_order_items')
      .select([
        'order_id',
        'seller_product_id',
        'product_name',
        'unit',
        'ordered_quantity',
        'package_size',
        { 'product:partner_products': ['sku', 'category_name'] },
      ])
      .in('order_id', orderIds)
      .order('created_at')
      .order('id')
      .range(from, to),
  )

/** The orders of a day, and their goods by place. */
export function usePackingReport(organizationId: string, date: string) {
  const orders = useQuery({
    queryKey: ['packing-report-orders', organizationId, date],
    queryFn: () => fetchOrdersToPack(organizationId, date),
    enabled: Boolean(organizationId && date),
  })
  // A new array on each render is harmless in the query key, as keys are compared by content.
  const ids = orders.data?.map(({ id }) => id) ?? []
  const lines = useQuery({
    queryKey: ['packing-report-items', ids],
    queryFn: () => fetchLinesToPack(ids),
    enabled: ids.length > 0,
  })
  const list = useMemo(
    () => (orders.data && lines.data ? packingList(orders.data, lines.data) : undefined),
    [orders.data, lines.data],
  )
  return { orders, lines, list }
}
