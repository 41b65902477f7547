/*
 * Fetches the stock list page by page, together with the number of products in each view. The hook
 * holds the chosen category, search, view and page, builds the filters from them and passes them
 * to the query. Callers alter the choice through the returned change function. The full list of
 * products to buy uses the same page fetch, but walks through all the pages itself.
 */
import { useQuery } from '@tanstack/react-query'
import { useState } from 'react'
import { backendClient } from '@/core/client/backendClient'
import type { Procedures } from '@/core/client/schema'
import { useOrganization } from '@/core/organisation'
import { fetchRows } from '@/core/queries'
import { useSignedIn } from '@/core/signedIn'

export const WAREHOUSE_PAGE_SIZE = 100

export type StockRow = Procedures['get_organization_inventory_products_paginated']['rows']['row']
export type StockView = 'all' | 'to-buy' | 'ok'

export interface StockFilters {
  organizationId: string
  branchId: string
  categoryId: string | null
  search: string
}

/**
 * An empty search is sent as null, and without a branch the branch parameter is left out
 * altogether.
 */
const filtersOf = ({ organizationId, branchId, categoryId, search }: StockFilters) => ({
  p_organization_id: organizationId,
  p_search_query: search || null,
  p_category_id: categoryId,
  ...(branchId && { p_branch_id: branchId }),
})

/**
 * Pages count from 1, so page 3 skips 200 rows.
 */
export async function fetchWarehouseProductsPage(filters: StockFilters, view: StockView, page: number) {
  const rows = await fetchRows(
    backendClient.call('get_organization_inventory_products_paginated', {
      ...filtersOf(filters),
      p_limit: WAREHOUSE_PAGE_SIZE,
      p_offset: (page - 1) * WAREHOUSE_PAGE_SIZE,
      p_view_mode: view,
    }),
  )
  // the counts come with the rows; a page without any asks for them
  const [counts] = rows.length
    ? rows
    : await fetchRows(backendClient.call('count_inventory_products', filtersOf(filters)))
  // Every row carries the same kind of counts, so the first one is enough. If neither call yields
  // a row, all three are 0.
  const { total_count = 0, to_buy_count = 0, ok_count = 0 } = counts ?? {}
  return { rows, counts: { all: total_count, 'to-buy': to_buy_count, ok: ok_count } }
}

/** All that is to be bought, whatever page of the list is open. */
export async function fetchProductsToBuy(filters: StockFilters): Promise<StockRow[]> {
  const found: StockRow[] = []
  // The loop has no bound of its own; the return below ends it.
  for (let page = 1; ; page++) {
    const { rows, counts } = await fetchWarehouseProductsPage(filters, 'to-buy', page)
    found.push(...rows)
    // A short page is the last one: 250 products end with a page of 50. With exactly 200 the count
    // ends it after the second page, which saves a request for an empty third.
    if (rows.length < WAREHOUSE_PAGE_SIZE || found.length >= counts['to-buy']) return found
  }
}

export function useStockList(branchId: string, enabled: boolean) {
  const organizationId = useOrganization().currentOrganization?.id ?? ''
  const userId = useSignedIn().user?.id
  const [chosen, choose] = useState({
    branchId,
    categoryId: null as string | null,
    search: '',
    view: 'all' as StockView,
    page: 1,
  })
  // another branch has other categories
  const now = chosen.branchId === branchId ? chosen : { ...chosen, branchId, categoryId: null, page: 1 }
  // Everything below reads this corrected choice and not the raw state, so a change of branch
  // never sends a request with the category of the old one.
  const { categoryId, search, view, page } = now
  const filters = { organizationId, branchId, categoryId, search }
  // What the answer depends on is part of the key. The branch must stay at index 3, where
  // placeholderData looks for it.
  const found = useQuery({
    queryKey: ['warehouse-products-paginated', organizationId, page, branchId, categoryId, search, view, userId],
    queryFn: () => fetchWarehouseProductsPage(filters, view, page),
    enabled: enabled && Boolean(organizationId),
    staleTime: 60_000,
    // until the answer is there, what fits of the rows that are; those of another branch do not
    placeholderData: (known, query) => {
      if (!known || query?.queryKey[3] !== branchId) return undefined
      const rows = known.rows.filter((row) => view === 'all' || row.needs_to_buy === (view === 'to-buy'))
      // When no known row fits the view, there is no placeholder at all, so the list does not look
      // empty before the answer is there.
      return rows.length ? { ...known, rows } : undefined
    },
  })
  // The page is reset before next is applied: a new search goes back to page 1, while { page: 3 }
  // keeps its 3.
  const change = (next: Partial<typeof now>) => choose({ ...now, page: 1, ...next })
  // the last row of the last page is gone
  if (page > 1 && found.data?.rows.length === 0 && !found.isPlaceholderData) change({ page: page - 1 })
  return { found, filters, view, page, change }
}
