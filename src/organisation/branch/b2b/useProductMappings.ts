/*
 * Works out which supplier products a branch has mapped to its own stock, and saves or deletes
 * such mappings. `readStatus` reads offers, mappings and stock side by side and joins them in
 * memory. `useMappingStatus` caches the result, and `useMappingChanges` renews it after each
 * change, so a product moves between the lists without any local bookkeeping.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchAllPages, fetchData } from '@/core/queries'
import { useSignedIn } from '@/core/signedIn'
import { useLanguage } from '@/core/texts'
import { useChange } from '@/core/queries/useChange'

interface Place {
  branchId: string
  organizationId: string
}

export interface StockProduct {
  id: string
  name: string
  unit: string | null
}

/** A seller's product that is no product of this branch yet. */
export interface Unmapped {
  sourceId: string
  sourceName: string
  /**
   * Kept because saving a mapping writes it as `source_org_id`.
   */
  sellerOrgId: string
}

export interface Mapped {
  sourceId: string
  sourceName: string
  targetId: string
  targetName: string
  targetUnit: string | null
  /**
   * The id of the mapping itself, by which it is deleted.
   */
  mappingId: string
}

/**
 * Pages are cut by position, so the order must be the same for each request. Names may repeat, and
 * without the id a product could be skipped or come twice.
 */
const readProducts = (branchId: string): Promise<StockProduct[]> =>
  fetchAllPages((from, to) =>
    backendClient
      .from('inventory_products')
      .select(['id', 'name', 'unit'])
      .eq('branch_id', branchId)
      .eq('is_active', true)
      .order('name')
      .order('id')
      .range(from, to),
  )

export const useBranchProducts = (branchId: string, isWanted: boolean) =>
  useQuery({
    queryKey: ['branch-products-for-mapping', branchId],
    queryFn: () => readProducts(branchId),
    enabled: isWanted,
  })

/**
 * Oldest first, which matters to `readStatus`: when a product stands in several price lists, the
 * first one read names the seller.
 */
const readOffers = (organizationId: string) =>
  fetchAllPages((from, to) =>
    backendClient
      .from('partner_price_lists')
      .select(['organization_id', 'product_id', { partner_products: ['name'] }])
      .eq('partner_org_id', organizationId)
      .eq('is_active', true)
      .order('created_at')
      .order('id')
      .range(from, to),
  )

const readMappings = ({ branchId, organizationId }: Place) =>
  fetchAllPages((from, to) =>
    backendClient
      .from('product_mappings')
      .select(['id', 'source_product_id', 'target_product_id'])
      .eq('target_org_id', organizationId)
      .eq('target_branch_id', branchId)
      .order('id')
      .range(from, to),
  )

/**
 * Sorts by Polish rules, which put 'Ł' right after 'L' and not behind 'Z'.
 */
const byName = (one: { sourceName: string }, other: { sourceName: string }) =>
  one.sourceName.localeCompare(other.sourceName, 'pl')

async function readStatus(place: Place) {
  const [offers, mappings, products] = await Promise.all([
    readOffers(place.organizationId),
    readMappings(place),
    readProducts(place.branchId),
  ])
  // Holds active products only, so a mapping to an inactive one finds no target below.
  const targets = new Map(products.map((product) => [product.id, product]))
  // Looked up by the seller's product. If it has several mappings, the last one read stands.
  const known = new Map(mappings.map((mapping) => [mapping.source_product_id, mapping]))
  const seen = new Set<string>()
  const mapped: Mapped[] = []
  const unmapped: Unmapped[] = []
  for (const { organization_id: sellerOrgId, product_id: sourceId, partner_products: source } of offers) {
    // what the branch itself sells to others does not come to it
    if (!source || seen.has(sourceId) || targets.has(sourceId)) continue
    // Marked only after the skips, so that `total` is the sum of both lists. Offers A, A, B and C,
    // with C in the branch's own stock, give a total of 2.
    seen.add(sourceId)
    const sourceName = source.name ?? ''
    const mapping = known.get(sourceId)
    // what has left the stock needs a new target
    const target = mapping && targets.get(mapping.target_product_id)
    // A mapping without a target in stock lists its product as unmapped. Saving it again for the
    // same seller replaces the old target, because the upsert meets the existing row.
    if (target)
      mapped.push({
        sourceId,
        sourceName,
        targetId: target.id,
        targetName: target.name,
        targetUnit: target.unit,
        mappingId: mapping.id,
      })
    else unmapped.push({ sourceId, sourceName, sellerOrgId })
  }
  return { mapped: mapped.toSorted(byName), unmapped: unmapped.toSorted(byName), total: seen.size }
}

/** Which products of its suppliers the branch knows as its own. */
export const useMappingStatus = ({ branchId, organizationId }: Place) =>
  useQuery({
    queryKey: ['branch-b2b-mappings', branchId, organizationId],
    queryFn: () => readStatus({ branchId, organizationId }),
  })

export interface Pair {
  source: Unmapped
  targetId: string
}

/**
 * Saves and deletes mappings. `save` takes a list, so that one pair and all suggestions go the
 * same way, in a single request. Seller, product, organization and branch together identify a
 * mapping, and a pair that exists already gets the new target instead of a second row.
 */
export function useMappingChanges({ branchId, organizationId }: Place) {
  const { t } = useLanguage()
  const userId = useSignedIn().user?.id
  // Must match the key in `useMappingStatus` part by part, or the lists would keep their old state
  // after a change.
  const status = ['branch-b2b-mappings', branchId, organizationId]
  return {
    save: useChange(
      (pairs: Pair[]) =>
        fetchData(
          backendClient.from('product_mappings').upsert(
            pairs.map(({ source, targetId }) => ({
              source_org_id: source.sellerOrgId,
              source_product_id: source.sourceId,
              target_org_id: organizationId,
              target_product_id: targetId,
              target_branch_id: branchId,
              created_by: userId,
            })),
            { onConflict: ['source_org_id', 'source_product_id', 'target_org_id', 'target_branch_id'] },
          ),
        ),
      {
        renews: [status, ['b2b-auto-receipt-warnings']],
        done: t('branchB2B.mappingSaved'),
        failed: ({ message }) => message || t('branchB2B.mappingFailed'),
      },
    ),
    remove: useChange((id: string) => fetchData(backendClient.from('product_mappings').delete().eq('id', id)), {
      renews: [status],
      done: t('branchB2B.mappingDeleted'),
      failed: ({ message }) => message || t('branchB2B.deletionFailed'),
    }),
  }
}
