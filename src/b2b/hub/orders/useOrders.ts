/*
 * Reads the orders of one side page by page, together with the filters, the unread news and the
 * delivery branches that the lists show. useVisibleOrders limits a query to what the reader may
 * see and supplies the matching cache key; useOrders adds filters, order and paging on top.
 * Whoever uses read must wait for isKnown and put key into the query key.
 */
import { keepPreviousData, useQuery } from '@tanstack/react-query'
import { useState } from 'react'
import { backendClient } from '@/core/client/backendClient'
import { momentsOf } from '@/core/dates'
import { useOrganization, useUserBranches } from '@/core/organisation'
import { fetchRows } from '@/core/queries'
import { useSignedIn } from '@/core/signedIn'
import type { TradeOrderStatus } from '../../shared/OrderState'
import { useTradeRights } from '../../shared/useTradeRights'
import type { Side } from '../view'

export const ORDERS_PAGE_SIZE = 20

const columns = [
  'id',
  'order_number',
  'status',
  'order_type',
  'seller_org_id',
  'buyer_org_id',
  'seller_name',
  'buyer_name',
  'total_value',
  'created_at',
  'delivery_branch_name',
  'delivery_branch_address',
  'expected_delivery_date',
  { 'delivery_branch:inter_org_orders_delivery_branch_id_partner_branches': ['name'] },
] as const

/** Orders of one side that the signed-in user may see: those of his branches, and of partners if he sees these. */
export function useVisibleOrders(side: Side) {
  const organizationId = useOrganization().currentOrganization?.id
  const { isAdministrator, seesPartnerOrders, loading } = useTradeRights()
  const place = useUserBranches({ moduleName: 'inventory' })
  // Null means no limit by branch, for administrators. The ids are sorted so that the same
  // branches in another order give the same cache key.
  const branches = isAdministrator ? null : place.accessibleBranches.map(({ id }) => id).toSorted()
  // The reader's own branch is where goods leave from in a sale and where they arrive in a
  // purchase.
  const branch = side === 'sales' ? 'source_branch_id' : 'delivery_branch_id'
  const read = () => {
    // The organisation's id is taken as present, which holds only once isKnown is true.
    const ours = backendClient
      .from('inter_org_orders')
      .select(columns)
      .eq(side === 'sales' ? 'seller_org_id' : 'buyer_org_id', organizationId!)
    // Without sight of partner orders, the sales shrink to those where the company is also the
    // buyer, that is, to orders between its own branches.
    const seen = side === 'sales' && !seesPartnerOrders ? ours.eq('buyer_org_id', organizationId!) : ours
    // Orders that name no branch on this side stay in the list along with those of the reader's
    // branches.
    return branches ? seen.or((order) => order.is(branch, null).in(branch, branches)) : seen
  }
  // The key holds what shapes the query, so a change of rights or branches reads anew instead of
  // showing rows cached under the old ones.
  return {
    read,
    key: [organizationId, side, seesPartnerOrders, branches?.join()],
    isKnown: Boolean(organizationId) && !loading && !place.loading,
    branches: place.accessibleBranches,
  }
}

export type OrderFilters = {
  branchId: string | null
  status: TradeOrderStatus | null
  days: { from: string; to: string } | null
  page: number
}

const noFilters: OrderFilters = { branchId: null, status: null, days: null, page: 1 }

/**
 * Filters live in this hook's state, so they last as long as the caller is mounted, even while
 * isShown is false and nothing is fetched.
 */
export function useOrders(side: Side, isShown: boolean) {
  const visible = useVisibleOrders(side)
  const [filters, setFilters] = useState(noFilters)
  const { branchId, status, days, page } = filters
  const found = useQuery({
    queryKey: ['b2b-orders-page', ...visible.key, page, branchId, status, days],
    queryFn: async () => {
      let orders = visible.read()
      if (branchId) orders = orders.eq('delivery_branch_id', branchId)
      if (status) orders = orders.eq('status', status)
      if (days) {
        const { start, end } = momentsOf(days.from, days.to)
        orders = orders.gte('created_at', start).lte('created_at', end)
      }
      // Orders created at the same moment are sorted by id as well; without that a row could turn
      // up on two pages or on none. Both ends of the range are included: page 2 reads rows 20 to
      // 39.
      const { data, error, count } = await orders
        .order('created_at', 'desc')
        .order('id')
        .range((page - 1) * ORDERS_PAGE_SIZE, page * ORDERS_PAGE_SIZE - 1)
        .count()
      if (error) throw error
      return { orders: data, total: count }
    },
    enabled: visible.isKnown && isShown,
    placeholderData: keepPreviousData,
  })
  // The total is 0 until the first answer. The check below sets state during render, which React
  // allows for a hook's own state, and goes back one page at a time until rows or page 1 are
  // reached. Placeholder rows are skipped there because they belong to the previous key.
  const total = found.data?.total ?? 0
  // the last order of the last page is gone
  if (page > 1 && found.data?.orders.length === 0 && !found.isPlaceholderData)
    setFilters({ ...filters, page: page - 1 })
  return {
    found,
    total,
    filters,
    isNarrowed: Boolean(branchId ?? status ?? days),
    branches: visible.branches,
    // The page is reset before the changes are spread, so a new status leads to page 1 while {
    // page: 3 } still wins. Staying on page 5 after narrowing could ask for rows that don't exist.
    change: (changes: Partial<OrderFilters>) => setFilters((now) => ({ ...now, page: 1, ...changes })),
    clear: () => setFilters(noFilters),
  }
}

export type ListedOrder = NonNullable<ReturnType<typeof useOrders>['found']['data']>['orders'][number]

/** What others have written or changed in orders since the user last opened them, by order. */
export function useUnread() {
  const organizationId = useOrganization().currentOrganization?.id
  const userId = useSignedIn().user?.id
  return useQuery({
    queryKey: ['b2b-unread-messages', organizationId, userId],
    queryFn: async () => {
      const rows = await fetchRows(backendClient.call('get_b2b_unread_messages', { p_org_id: organizationId! }))
      // Keyed by order, so that each table row finds its news without a search. The hook gives
      // undefined until the answer is there.
      return new Map(rows.map((row) => [row.order_id, row]))
    },
    enabled: Boolean(organizationId && userId),
  }).data
}

/** The branches to which the company's goods go. */
export function useDeliveryBranches() {
  const organizationId = useOrganization().currentOrganization?.id
  const { data = [] } = useQuery({
    queryKey: ['inter-org-orders-with-invoice', organizationId, 'branches'],
    queryFn: () => fetchRows(backendClient.call('get_b2b_delivery_branches', { p_org_id: organizationId! })),
    enabled: Boolean(organizationId),
    staleTime: 60_000,
  })
  // Renamed to the id and name that the branch filter expects; the list is empty until the answer
  // arrives.
  return data.map(({ branch_id, branch_name }) => ({ id: branch_id, name: branch_name }))
}
