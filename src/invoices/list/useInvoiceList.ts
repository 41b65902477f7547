/*
 * Fetches the invoice list one page at a time, within the branches, own records and days that the
 * user's permissions allow. The filters live in state here and form part of the query key, so
 * changing one leads to a new request or a cached answer. The shown page is asked for again while
 * KSeF statuses are in motion, and the following page is loaded ahead.
 */
import { keepPreviousData, useQuery } from '@tanstack/react-query'
import { useState } from 'react'
import { backendClient } from '@/core/client/backendClient'
import type { Procedures } from '@/core/client/schema'
import { dayAfter, getPolishToday } from '@/core/dates'
import { useOrganization, useUserBranches } from '@/core/organisation'
import { usePermissions } from '@/core/permissions'
import { fetchRows } from '@/core/queries'
import { useSignedIn } from '@/core/signedIn'
import type { InvoiceType } from '../shared/codes'

export const PAGE_SIZE = 20

/** How soon each state on the way to KSeF may have changed; whoever waits may wait for hours, when KSeF is down. */
const NEXT_LOOK_MS: Record<string, number | undefined> = { pending: 30_000, sending: 5_000, sent: 5_000 }

export type ListedInvoice = Procedures['get_organization_invoices_paginated']['rows']['row']

export function useInvoiceList() {
  const organizationId = useOrganization().currentOrganization?.id
  const userId = useSignedIn().user?.id
  const { getDateRangeLimit, isRestrictedToOwnRecords, loading } = usePermissions()
  const place = useUserBranches({ moduleName: 'invoices', includeInactive: false })
  const [filters, setFilters] = useState({ search: '', type: null as InvoiceType | null, page: 1 })
  const { search, type, page } = filters

  /** Days back; 0 shows nothing. */
  const limit = getDateRangeLimit('invoices')
  const isOwnOnly = isRestrictedToOwnRecords('invoices')
  // null asks for every branch, whereas an empty array means none and ends in seesNothing. Sorting
  // keeps the query key the same whatever order the branches arrive in.
  const branches = place.canAccessAllBranches ? null : place.assignedBranches.map(({ id }) => id).toSorted()
  const seesNothing = limit === 0 || branches?.length === 0

  // Shared by the shown page and the one loaded ahead, so that both use the same key and turning
  // the page finds the cached rows. Page 3 skips 40 rows.
  const pageOf = (number: number) => ({
    queryKey: [
      'invoices-paginated',
      organizationId,
      number,
      userId,
      place.canAccessAllBranches,
      isOwnOnly,
      branches?.join(),
      search,
      type,
      limit,
      seesNothing,
    ],
    queryFn: async (): Promise<ListedInvoice[]> =>
      seesNothing
        ? []
        : fetchRows(
            backendClient.call('get_organization_invoices_paginated', {
              p_organization_id: organizationId!,
              p_limit: PAGE_SIZE,
              p_offset: (number - 1) * PAGE_SIZE,
              p_branch_ids: branches,
              p_created_by: isOwnOnly ? userId! : null,
              p_search_query: search || null,
              p_invoice_type: type,
              p_date_from: limit ? dayAfter(getPolishToday(), -limit) : null,
            }),
          ),
    staleTime: 60_000,
  })
  // Waits for permissions and branches, so that no request goes out with limits not yet known.
  const isKnown = Boolean(organizationId) && !loading && !place.loading
  const found = useQuery({
    ...pageOf(page),
    enabled: isKnown,
    placeholderData: keepPreviousData,
    refetchInterval: ({ state }) => {
      // The most urgent row sets the pace: pending beside sent gives 5 seconds. Statuses without
      // an entry drop out, and with none left the result is false, which stops the polling.
      const looks = state.data?.flatMap(({ ksef_status }) => NEXT_LOOK_MS[ksef_status] ?? []) ?? []
      return looks.length > 0 && Math.min(...looks)
    },
  })
  // The total travels on the rows, so an empty page gives 0. With 41 invoices, page 2 loads page 3
  // ahead, but page 3 loads nothing more.
  const total = found.data?.[0]?.total_count ?? 0
  // the next page is there before somebody turns to it
  useQuery({ ...pageOf(page + 1), enabled: isKnown && !found.isPlaceholderData && page * PAGE_SIZE < total })

  // The order of the spreads matters: a new search or type returns to page 1, while a page given
  // in the changes overrides that.
  const change = (changes: Partial<typeof filters>) => setFilters((now) => ({ ...now, page: 1, ...changes }))
  // the last row of the last page is gone
  if (page > 1 && found.data?.length === 0 && !found.isPlaceholderData) change({ page: page - 1 })
  return { found, total, filters, change, limit }
}
