/*
 * Reads and changes the upselling data of the current organization through TanStack Query. Each
 * query is cached under a fixed name followed by the organization's id, and the mutations refresh
 * what they affect by that beginning of the key. The report takes two steps: the backend prepares
 * it until no days are left, and only then are its rows read, in several parts for a long period,
 * which addUp joins.
 */
import { useMutation, useQuery, useQueryClient } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import type { Row } from '@/core/client/tables'
import { dayAfter, type Period } from '@/core/dates'
import { useOrganization } from '@/core/organisation'
import { fetchAllPages, fetchData, fetchRows } from '@/core/queries'
import { piecesOf } from '../shared/piecesOf'
import { addUp, type UpsellOrder, type UpsellRow } from './report'
import type { UpsellSections } from './sections'

export type UpsellConfiguration = Row<'pos_upsell_configs'>

/**
 * These names begin the query keys and are used again by reread; if the two differed, a change
 * would leave old data on the screen.
 */
const CONFIGURATIONS = 'upsell-configs'
const REPORT = 'upsell-stats'

export function useConfigurations() {
  const organizationId = useOrganization().currentOrganization?.id
  return useQuery({
    queryKey: [CONFIGURATIONS, organizationId],
    // Does not run until there is an organization, as enabled sees to it, and the non-null
    // assertion on the id rests on that.
    queryFn: () =>
      fetchRows(
        backendClient
          .from('pos_upsell_configs')
          .select()
          .eq('organization_id', organizationId!)
          .order('name')
          .order('id'),
      ),
    enabled: Boolean(organizationId),
  })
}

export function useChangeConfigurations() {
  const client = useQueryClient()
  const organizationId = useOrganization().currentOrganization?.id
  // Matches every key that begins this way, so for the report it covers all configurations,
  // periods and branches at once.
  const reread = (key: string) => client.invalidateQueries({ queryKey: [key, organizationId] })
  const create = useMutation({
    mutationFn: (entries: { name: string; main_groups: UpsellSections }) =>
      fetchData(
        backendClient
          .from('pos_upsell_configs')
          .insert({ organization_id: organizationId!, ...entries })
          .select(['id'])
          .single(),
      ),
    onSuccess: () => reread(CONFIGURATIONS),
  })
  const save = useMutation({
    mutationFn: ({
      id,
      ...changes
    }: { id: string } & Partial<Pick<UpsellConfiguration, 'name' | 'threshold_pct' | 'main_groups'>>) =>
      fetchData(
        backendClient
          .from('pos_upsell_configs')
          .update({ ...changes, updated_at: new Date().toISOString() })
          .eq('id', id),
      ),
    // A new threshold or other conditions can change the report as well as the list. The mutation
    // stays pending until both have been refreshed, so whoever awaits the save goes on with the
    // new data.
    onSuccess: () => Promise.all([reread(CONFIGURATIONS), reread(REPORT)]),
  })
  const remove = useMutation({
    mutationFn: (id: string) => fetchData(backendClient.from('pos_upsell_configs').delete().eq('id', id)),
    onSuccess: () => reread(CONFIGURATIONS),
  })
  return { create, save, remove }
}

const A_YEAR = 365

/**
 * How often each employee upsold in each branch; in all branches while none is chosen. What nobody has counted yet is counted
 * piece by piece, and more than a year is read in parts, so that no till waits for a long period.
 */
export function useUpsellingReport(configurationId: string | undefined, { from, to }: Period, branchId: string | null) {
  const organizationId = useOrganization().currentOrganization?.id
  return useQuery({
    queryKey: [REPORT, organizationId, configurationId, from, to, branchId],
    queryFn: async ({ signal }) => {
      const parts: UpsellRow[][] = []
      // The parts neither overlap nor leave a gap: each ends 364 days after its first day, and the
      // next begins on the day after. A period of 400 days is read as days 1 to 365 and 366 to
      // 400, the second cut off at to. An overlap would count orders twice in addUp.
      for (let first = from; first <= to; first = dayAfter(first, A_YEAR)) {
        const last = dayAfter(first, A_YEAR - 1)
        const asked = {
          p_organization_id: organizationId!,
          p_config_id: configurationId!,
          p_date_from: first,
          p_date_to: last < to ? last : to,
          p_branch_id: branchId,
        }
        // Declared before the loop because the condition of a do loop cannot see what its body
        // declares. The same question is repeated until no days are left; rows read earlier could
        // lack some of them. A cancelled query aborts the running call, which also ends the loop.
        let daysLeft: number
        do daysLeft = await fetchData(backendClient.call('prepare_upselling_report', asked).signal(signal))
        while (daysLeft > 0)
        parts.push(await fetchRows(backendClient.call('get_pos_upselling_report', asked).signal(signal)))
      }
      // A single part keeps the percentages as the backend gave them, while several need addUp,
      // since shares cannot be added. The period must not end before it begins, or there is no
      // part to return.
      return parts.length > 1 ? addUp(parts) : parts[0]!
    },
    enabled: Boolean(organizationId && configurationId),
    staleTime: 60_000,
  })
}

/** Orders with all that was sold, read in one go. */
const MOST_ORDERS = 2000

/** The orders behind a row of the report, the newest first. */
export function useUpsellingOrders(configurationId: string, { from, to }: Period, row: UpsellRow) {
  const organizationId = useOrganization().currentOrganization?.id
  return useQuery({
    queryKey: ['upsell-order-detail', organizationId, configurationId, row.employee_id, row.branch_id, from, to],
    queryFn: async ({ signal }) => {
      const orders: UpsellOrder[][] = []
      // The number of orders in the row is already known, so the period can be divided by it
      // before anything is read. The pieces are taken from the back and joined without sorting, so
      // this order decides that of the result.
      for (const days of piecesOf(from, to, row.total_main_orders, MOST_ORDERS).toReversed()) {
        const asked = {
          p_organization_id: organizationId!,
          p_config_id: configurationId,
          p_employee_id: row.employee_id,
          p_branch_id: row.branch_id,
          p_date_from: days.from,
          p_date_to: days.to,
        }
        orders.push(await fetchRows(backendClient.call('get_pos_upselling_orders_detail', asked).signal(signal)))
      }
      return orders.flat()
    },
  })
}

/** What conditions can name: the active categories, products and sets of all branches, in the order of their menus. */
export function useUpsellMenu() {
  const organizationId = useOrganization().currentOrganization?.id
  return useQuery({
    queryKey: ['upsell-menu', organizationId],
    queryFn: async () => {
      // The three tables are read at the same time, each page by page. Pages need a fixed order,
      // so the id settles equal display_order values; otherwise an entry could turn up on two
      // pages or on none.
      const [categories, products, sets] = await Promise.all([
        fetchAllPages((from, to) =>
          backendClient
            .from('pos_product_categories')
            .select(['id', 'name', 'branch_id', 'parent_category_id'])
            .eq('organization_id', organizationId!)
            .eq('is_active', true)
            .order('display_order')
            .order('id')
            .range(from, to),
        ),
        ...(['pos_products', 'pos_product_sets'] as const).map((table) =>
          fetchAllPages((from, to) =>
            backendClient
              .from(table)
              .select(['id', 'name', 'branch_id', 'category_id'])
              .eq('organization_id', organizationId!)
              .eq('is_active', true)
              .order('display_order')
              .order('id')
              .range(from, to),
          ),
        ),
      ])
      // Sets are put among the products, after all of them, which is why product_ids of a
      // condition can also hold the id of a set.
      return { categories, products: [...products!, ...sets!] }
    },
    enabled: Boolean(organizationId),
    staleTime: 5 * 60_000,
  })
}
/**
 * Derived from what the query returns, so a column added to the selection above reaches the picker
 * and the tree without a second declaration.
 */
export type UpsellMenu = NonNullable<ReturnType<typeof useUpsellMenu>['data']>
