/*
 * Reads what is needed to match a branch's menu to its stock and turns it into proposed rows. Six
 * reads run side by side; the results become targets, then lessons from other branches, and both
 * go into the proposals. Products, variants, stock and links are read for the whole organisation
 * because the lessons need them, while categories are read for the one branch.
 */
import { type QueryKey, useQuery, useQueryClient } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'
import { fetchAllPages, fetchRows } from '@/core/queries'
import { fetchStockProducts } from '@/warehouse'
import { buildMatchTargets, learnLinksFromOtherBranches } from './targets'
import { proposeInventoryMatches } from './proposals'

/**
 * Lets `fetchMatching` read through the query cache without knowing the query client.
 */
type Read = <Row>(key: QueryKey, rows: () => Promise<Row[]>) => Promise<Row[]>

async function fetchMatching(read: Read, organizationId: string, branchId: string) {
  // One failed read fails the whole. The paged reads end their order with `id`, since equal names
  // or display orders could otherwise shift between pages and repeat or drop a row. Only active
  // products and variants come back, so a variant whose children are all inactive is treated as a
  // leaf.
  const [products, variants, stock, productLinks, variantLinks, categories] = await Promise.all([
    read(['all-org-pos-products', organizationId], () =>
      fetchAllPages((from, to) =>
        backendClient
          .from('pos_products')
          .select(['id', 'name', 'branch_id', 'category_id'])
          .eq('organization_id', organizationId)
          .eq('is_active', true)
          .order('name')
          .order('id')
          .range(from, to),
      ),
    ),
    read(['all-org-pos-variants', organizationId], () =>
      fetchAllPages((from, to) =>
        backendClient
          .from('pos_product_variants')
          .select(['id', 'name', 'pos_product_id', 'parent_variant_id'])
          .eq('organization_id', organizationId)
          .eq('is_active', true)
          .order('display_order')
          .order('id')
          .range(from, to),
      ),
    ),
    read(['all-org-inventory-products', organizationId], () => fetchStockProducts(organizationId)),
    read(['pos-product-inventory-links-all', organizationId], () =>
      fetchAllPages((from, to) =>
        backendClient
          .from('pos_product_inventory_links')
          .select(['id', 'product_id', 'inventory_product_id', 'deduction_qty'])
          .eq('organization_id', organizationId)
          .order('id')
          .range(from, to),
      ),
    ),
    read(['pos-variant-inventory-links-all', organizationId], () =>
      fetchAllPages((from, to) =>
        backendClient
          .from('pos_variant_inventory_links')
          .select(['id', 'variant_id', 'inventory_product_id', 'deduction_qty'])
          .eq('organization_id', organizationId)
          .order('id')
          .range(from, to),
      ),
    ),
    read(['pos-categories-for-match', organizationId, branchId], () =>
      fetchRows(
        backendClient
          .from('pos_product_categories')
          .select(['id', 'name', 'parent_category_id'])
          .eq('organization_id', organizationId)
          .eq('branch_id', branchId)
          .eq('is_active', true),
      ),
    ),
  ])
  // The variants need no branch filter: they are looked up by product, so those of other branches'
  // products go unused.
  const targets = buildMatchTargets(
    products.filter((product) => product.branch_id === branchId),
    variants,
    new Map(categories.map((category) => [category.id, category])),
  )
  const ownStock = stock.filter((product) => product.branch_id === branchId)
  // Takes the unfiltered lists, as links elsewhere point to the stock of their own branches.
  const learned = learnLinksFromOtherBranches(branchId, productLinks, variantLinks, products, variants, stock)
  return { stock: ownStock, rows: proposeInventoryMatches(targets, ownStock, productLinks, variantLinks, learned) }
}

/** What the branch sells with its stored and suggested stock products, as it stands when the table opens. */
export function useMatching(branchId: string) {
  const organizationId = useOrganization().currentOrganization?.id
  const queryClient = useQueryClient()
  return useQuery({
    queryKey: ['pos-stock-matching', organizationId, branchId],
    // A stale time of 0 makes each of the six reads go to the server even when its key is cached.
    // The organisation id is present here because `enabled` holds the query back without it. On
    // the result itself, `gcTime: 0` drops the data once no component uses it, which is what makes
    // the next opening start afresh.
    queryFn: () =>
      fetchMatching(
        (queryKey, queryFn) => queryClient.fetchQuery({ queryKey, queryFn, staleTime: 0 }),
        organizationId!,
        branchId,
      ),
    enabled: Boolean(organizationId && branchId),
    // rows that are being edited change by hand alone; the next opening reads again
    staleTime: Infinity,
    gcTime: 0,
  })
}
