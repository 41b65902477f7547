/*
 * Reads what makes up a connection's delivery menu in six cached queries and hands the results on
 * with defaults, so that callers can draw before the data is there. Four queries read tables
 * directly; sets and rules come through callMenu. The row types are derived from the fetchers, so
 * a column added to a select appears in the type as well. The query keys are repeated in
 * useHubriseCatalog, which invalidates by them, and have to be changed in both places.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchAllPages, fetchRows } from '@/core/queries'
import { callMenu } from './callMenu'

/**
 * Rows with the same sort_order would come in no fixed order; the id settles such ties.
 */
const fetchCategories = (connectionId: string) =>
  fetchRows(
    backendClient
      .from('hubrise_catalog_categories')
      .select()
      .eq('hubrise_connection_id', connectionId)
      .order('sort_order')
      .order('id'),
  )
export type DeliveryCategory = Awaited<ReturnType<typeof fetchCategories>>[number]

/**
 * Read page by page, which needs a complete order: if rows with equal sort_order changed places
 * between two requests, one could come twice and another not at all. Ordering by id last rules
 * that out.
 */
const fetchItems = (connectionId: string) =>
  fetchAllPages((from, to) =>
    backendClient
      .from('hubrise_catalog_items')
      .select([
        'id',
        'hubrise_connection_id',
        'hubrise_category_id',
        'item_type',
        'pos_product_id',
        'export_as_product',
        'name_override',
        'description_override',
        'price_delivery',
        'platform_prices',
        'image_url_override',
        'hubrise_image_id',
        'is_active',
        'sort_order',
        'sync_status',
        {
          pos_products: ['name', 'sell_price_gross', 'image_url'],
          pos_product_variants: ['name', 'sell_price_gross', 'parent_variant_id'],
        },
      ])
      .eq('hubrise_connection_id', connectionId)
      .order('sort_order')
      .order('id')
      .range(from, to),
  )
export type DeliveryItem = Awaited<ReturnType<typeof fetchItems>>[number]

/**
 * Add-ons come nested in their group, so one read brings both, and a change to either is followed
 * by rereading this list. The paging needs the id as tie-breaker here, too.
 */
const fetchAddonGroups = (connectionId: string) =>
  fetchAllPages((from, to) =>
    backendClient
      .from('hubrise_catalog_addon_groups')
      .select([
        'id',
        'hubrise_catalog_item_id',
        'name',
        'min_selections',
        'max_selections',
        {
          hubrise_catalog_addons: [
            'id',
            'name_override',
            'price_delivery',
            'is_active',
            'sort_order',
            { pos_variant_addons: ['name'] },
          ],
        },
      ])
      .eq('hubrise_connection_id', connectionId)
      .order('sort_order')
      .order('id')
      .range(from, to),
  )
export type AddonGroup = Awaited<ReturnType<typeof fetchAddonGroups>>[number]
export type Addon = AddonGroup['hubrise_catalog_addons'][number]

/**
 * Newest first and cut to one row, so only the latest attempt is fetched.
 */
const fetchLastSync = async (connectionId: string) => {
  const [last] = await fetchRows(
    backendClient
      .from('hubrise_menu_sync_log')
      .select()
      .eq('hubrise_connection_id', connectionId)
      .order('created_at', 'desc')
      .limit(1),
  )
  // An empty log leaves `last` undefined, which a query may not return as its data; null is
  // allowed.
  return last ?? null
}
export type LastSync = NonNullable<Awaited<ReturnType<typeof fetchLastSync>>>

const fetchSets = (branch_id: string) => callMenu({ action: 'list_sets', branch_id })
export type SetsData = Awaited<ReturnType<typeof fetchSets>>

/**
 * One array shared by all renders. A new [] each time would look like changed data to memos and
 * effects that depend on the list. As never[] it fits a list of any row type.
 */
const none: never[] = []

/** The delivery menu of one connection, as staff have made it. */
export function useMenuReads(connectionId: string | undefined, branchId: string) {
  // The `!` marks below rest on this: without a connection the queries don't run, so the fetchers
  // never receive undefined.
  const enabled = Boolean(connectionId)
  const categories = useQuery({
    queryKey: ['hubrise-catalog-categories', connectionId],
    queryFn: () => fetchCategories(connectionId!),
    enabled,
  })
  const items = useQuery({
    queryKey: ['hubrise-catalog-items', connectionId],
    queryFn: () => fetchItems(connectionId!),
    enabled,
  })
  const addonGroups = useQuery({
    queryKey: ['hubrise-addon-groups', connectionId],
    queryFn: () => fetchAddonGroups(connectionId!),
    enabled,
  })
  const sets = useQuery({
    queryKey: ['hubrise-catalog-sets', connectionId],
    // Asked for by branch but cached by connection, so both ids must be there before it may run.
    queryFn: () => fetchSets(branchId),
    enabled: enabled && Boolean(branchId),
  })
  const lastSync = useQuery({
    queryKey: ['hubrise-last-sync', connectionId],
    queryFn: () => fetchLastSync(connectionId!),
    enabled,
  })
  const rules = useQuery({
    queryKey: ['hubrise-availability-rules', connectionId],
    // Takes the list out of the reply, so the cache holds the rules themselves.
    queryFn: async () => (await callMenu({ action: 'list_rules', connection_id: connectionId! })).rules,
    enabled,
  })
  // isLoading waits only for categories and items, without which there is no menu to draw; sets
  // and rules have flags of their own. `failed` passes over a query that still has data from an
  // earlier read: a reread that fails leaves the old menu in view.
  return {
    categories: categories.data ?? none,
    items: items.data ?? none,
    addonGroups: addonGroups.data ?? none,
    setsData: sets.data,
    setsLoading: sets.isLoading,
    lastSync: lastSync.data ?? null,
    rules: rules.data ?? none,
    rulesLoading: rules.isLoading,
    isLoading: categories.isLoading || items.isLoading,
    /** why there is no menu to show */
    failed: [categories, items].find(({ isError, data }) => isError && !data),
  }
}
