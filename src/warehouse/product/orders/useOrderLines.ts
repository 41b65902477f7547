/*
 * Fetches one page of the order lines that name a product as the seller's or the buyer's, newest
 * first, with the total of all such lines. The query is keyed by product and page, and the page
 * before stays on screen while the next one loads.
 */
import { keepPreviousData, useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { DETAIL_PAGE_SIZE } from '../usePeriod'

/**
 * Both ends of the range count, so with 50 to a page, page 2 asks for rows 50 to 99. Ordering by
 * `id` as well settles lines created at the same moment, which could otherwise repeat or go
 * missing between pages.
 */
async function fetchOrderLines(productId: string, page: number) {
  const { data, error, count } = await backendClient
    .from('inter_org_order_items')
    .select([
      'id',
      'ordered_quantity',
      'shipped_quantity',
      'received_quantity',
      'unit',
      { inter_org_orders: ['id', 'order_number', 'status'] },
    ])
    .or((line) => line.eq('seller_product_id', productId).eq('buyer_product_id', productId))
    .order('created_at', 'desc')
    .order('id', 'desc')
    .range((page - 1) * DETAIL_PAGE_SIZE, page * DETAIL_PAGE_SIZE - 1)
    .count()
  // The client returns its error as a value; throwing it lets the query report a failure.
  if (error) throw error
  return { lines: data, total: count }
}

export type OrderLine = Awaited<ReturnType<typeof fetchOrderLines>>['lines'][number]

/** The lines of orders between companies that name a product, on either side. */
export const useOrderLines = (productId: string, page: number) =>
  useQuery({
    queryKey: ['b2b-product-orders', productId, page],
    queryFn: () => fetchOrderLines(productId, page),
    placeholderData: keepPreviousData,
  })
