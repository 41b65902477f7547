/*
 * Keeps the filters and page numbers of a contractor's activity lists and reads the lists from the
 * backend. useActivity holds the state, and its whole result is handed to the query hooks, which
 * build their keys and arguments from it. A change of filter or page therefore changes a key, and
 * that alone brings a new request. Expenses and sales go through paged procedures with shared
 * arguments, while receipts are read straight from their table and ignore the filters.
 */
import { keepPreviousData, useQuery } from '@tanstack/react-query'
import { useState } from 'react'
import { backendClient } from '@/core/client/backendClient'
import { getPolishToday } from '@/core/dates'
import { fetchRows } from '@/core/queries'
import type { Days } from '@/core/ui'
import type { Contractor } from '../contractor'

export const ACTIVITY_PAGE_SIZE = 10

const thisMonth = (): Days => {
  const today = getPolishToday()
  // Cuts the day off and puts the first one in its place: '2025-03-17' gives from '2025-03-01' to
  // '2025-03-17'.
  return { from: `${today.slice(0, 7)}-01`, to: today }
}

interface ActivityFilters {
  days: Days | null
  branch: string | null
  category: string | null
}

/**
 * Pages count from 1. This is both the initial state and what a new filter goes back to.
 */
const pages = { sales: 1, expenses: 1, receipts: 1 }

/** What narrows the lists of a contractor, and their pages: kept while one looks at another part of him. */
export function useActivity() {
  const [filters, setFilters] = useState<ActivityFilters>(() => ({ days: thisMonth(), branch: null, category: null }))
  const [page, setPage] = useState(pages)
  return {
    filters,
    narrow: (change: Partial<ActivityFilters>) => {
      setFilters((now) => ({ ...now, ...change }))
      // A narrower list may not reach the page one was on, so sales and expenses start again at 1.
      // Receipts keep their page because their query takes no filters.
      setPage((now) => ({ ...pages, receipts: now.receipts }))
    },
    page,
    // Takes the list first and the number second, so openPage('receipts') is itself a handler for
    // the pager.
    openPage: (list: keyof typeof pages) => (number: number) => setPage((now) => ({ ...now, [list]: number })),
  }
}
export type Activity = ReturnType<typeof useActivity>

/**
 * The rows of the previous key stay visible while the next page or filter loads, so the table does
 * not go empty in between.
 */
const kept = { staleTime: 60_000, placeholderData: keepPreviousData }

/**
 * Page 3 gives an offset of (3 - 1) * 10 = 20. With days null both dates go out as null.
 */
const asked = ({ id, organization_id }: Contractor, { days, branch }: ActivityFilters, page: number) => ({
  p_organization_id: organization_id,
  p_contractor_id: id,
  p_limit: ACTIVITY_PAGE_SIZE,
  p_offset: (page - 1) * ACTIVITY_PAGE_SIZE,
  p_date_from: days?.from ?? null,
  p_date_to: days?.to ?? null,
  p_branch_id: branch,
})

export const useContractorExpenses = (contractor: Contractor, { filters, page }: Activity) =>
  useQuery({
    queryKey: ['contractor-expenses', contractor.id, filters, page.expenses],
    queryFn: () =>
      fetchRows(
        backendClient.call('get_contractor_expenses_paginated', {
          ...asked(contractor, filters, page.expenses),
          p_category_name: filters.category,
        }),
      ),
    ...kept,
  })

export const useContractorSales = (contractor: Contractor, { filters, page }: Activity) =>
  useQuery({
    queryKey: ['contractor-sales', contractor.id, filters.days, filters.branch, page.sales],
    queryFn: () =>
      fetchRows(backendClient.call('get_contractor_sales_invoices_paginated', asked(contractor, filters, page.sales))),
    ...kept,
  })

/** The sales at the till in which the contractor was the buyer, the newest first. */
export const useContractorReceipts = ({ id, organization_id }: Contractor, { page: { receipts: page } }: Activity) =>
  useQuery({
    queryKey: ['contractor-receipts', id, page],
    queryFn: async () => {
      // Both ends of the range are included, hence the - 1: page 2 asks for rows 10 to 19.
      const { data, count, error } = await backendClient
        .from('pos_orders')
        .select([
          'id',
          'order_number',
          'created_at',
          'payment_method',
          'total_amount',
          'fiscal_number',
          'receipt_number',
          { branches: ['name'] },
        ])
        .eq('organization_id', organization_id)
        .eq('contractor_id', id)
        .order('created_at', 'desc')
        .range((page - 1) * ACTIVITY_PAGE_SIZE, page * ACTIVITY_PAGE_SIZE - 1)
        .count()
      // The client returns the error instead of throwing it; without this line the query would
      // count as successful.
      if (error) throw error
      return { receipts: data, total: count ?? 0 }
    },
    ...kept,
  })

/** Categories belong to branches, so what is chosen here is a name. */
export const useCategoryNames = (organizationId: string) =>
  useQuery({
    queryKey: ['expense-categories-unique', organizationId],
    queryFn: async () => {
      const named = await fetchRows(
        backendClient.from('expense_categories').select(['name']).eq('organization_id', organizationId).order('name'),
      )
      // Branches may share a name. The Set keeps the first of each and with it the order by name.
      return [...new Set(named.map(({ name }) => name))]
    },
    staleTime: 5 * 60_000,
  })
