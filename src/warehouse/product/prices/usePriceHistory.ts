/*
 * Reads the purchases of a product in two queries: one page within the chosen days, and a summary
 * of those days together with the newest two purchases. Both start from the same base query and so
 * share its order. Only the first key holds the page, so turning pages does not fetch the summary
 * again.
 */
import { keepPreviousData, useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchRows } from '@/core/queries'
import type { Days } from '@/core/ui'
import { DETAIL_PAGE_SIZE } from '../usePeriod'

/**
 * `created_at` settles the order of purchases made on one day, on which comparing neighbours
 * depends.
 */
const purchasesOf = (productId: string) =>
  backendClient
    .from('inventory_price_history')
    .select([
      'id',
      'price',
      'quantity',
      'unit_price',
      'purchase_date',
      'invoice_number',
      { contractors: ['company_name'] },
    ])
    .eq('product_id', productId)
    .order('purchase_date', 'desc')
    .order('created_at', 'desc')

async function fetchPage(productId: string, days: Days | null, page: number) {
  const all = purchasesOf(productId)
  // Both the first and the last day are included; without days the whole history is paged.
  const { data, error, count } = await (days ? all.gte('purchase_date', days.from).lte('purchase_date', days.to) : all)
    .range((page - 1) * DETAIL_PAGE_SIZE, page * DETAIL_PAGE_SIZE - 1)
    .count()
  if (error) throw error
  return { purchases: data, total: count }
}

export type PricedPurchase = Awaited<ReturnType<typeof fetchPage>>['purchases'][number]

async function fetchSummary(productId: string, days: Days | null) {
  // The two reads run side by side, and if either fails the whole summary fails. The newest two
  // are asked for without the days, so the trend stays the same for every period.
  const [[prices], newest] = await Promise.all([
    fetchRows(
      backendClient.call('get_purchase_price_summary', {
        p_product_id: productId,
        ...(days && { p_from: days.from, p_to: days.to }),
      }),
    ),
    fetchRows(purchasesOf(productId).limit(2)),
  ])
  return { prices: prices!, newest }
}

/** What was paid for a product: a page of purchases, what they come to, and the newest two whatever the days. */
export function usePriceHistory(productId: string, days: Days | null, page: number) {
  // For a minute the data counts as fresh, and the former result stays visible while a new key
  // loads.
  const shared = { staleTime: 60_000, placeholderData: keepPreviousData }
  const found = useQuery({
    queryKey: ['price-history-page', productId, days?.from ?? null, days?.to ?? null, page],
    queryFn: () => fetchPage(productId, days, page),
    ...shared,
  })
  const { data: summary } = useQuery({
    queryKey: ['price-history-summary', productId, days?.from ?? null, days?.to ?? null],
    queryFn: () => fetchSummary(productId, days),
    ...shared,
  })
  return { found, summary }
}
