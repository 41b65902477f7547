import { keepPreviousData, useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import type { Procedures } from '@/core/client/schema'
import { momentsOf } from '@/core/dates'
import { fetchRows } from '@/core/queries'
import type { Days } from '@/core/ui'
import { DETAIL_PAGE_SIZE } from '../usePeriod'

/** A movement, or all that the till sold in a day; these have no id. */
export type StockMovement = Procedures['get_stock_product_movements']['rows']['row']

const askedOf = (productId: string, days: Days | null) => {
  const span = days && momentsOf(days.from, days.to)
  return { p_product_id: productId, ...(span && { p_from: span.start, p_to: span.end }) }
}

/** What changed the stock of a product in some days, page by page, and what its sales have brought in. */
export function useMovements(productId: string, days: Days | null, page: number, seesProfit: boolean) {
  const asked = askedOf(productId, days)
  const found = useQuery({
    queryKey: ['warehouse-movements-page', productId, days?.from ?? null, days?.to ?? null, page],
    queryFn: () =>
      fetchRows(
        backendClient.call('get_stock_product_movements', {
          ...asked,
          p_limit: DETAIL_PAGE_SIZE,
          p_offset: (page - 1) * DETAIL_PAGE_SIZE,
        }),
      ),
    placeholderData: keepPreviousData,
  })
  const { data: profit } = useQuery({
    queryKey: ['warehouse-movements-summary', productId, days?.from ?? null, days?.to ?? null],
    queryFn: async () => (await fetchRows(backendClient.call('get_stock_product_profit', asked)))[0]!,
    enabled: seesProfit,
  })
  return { found, profit }
}

/** What the till sold of a product in a day, sale by sale. */
export const useSalesOfDay = (productId: string, day: string) =>
  useQuery({
    queryKey: ['warehouse-movements-page', productId, 'sales', day],
    queryFn: () => {
      const { start, end } = momentsOf(day, day)
      return fetchRows(
        backendClient.call('get_stock_product_sales', { p_product_id: productId, p_from: start, p_to: end }),
      )
    },
  })

export type Sale = NonNullable<ReturnType<typeof useSalesOfDay>['data']>[number]
