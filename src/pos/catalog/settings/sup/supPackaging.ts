/*
 * Loads SUP packaging for the settings: the types of the organisation, and the products and
 * variants that carry them. Both hooks wait until an organisation is known and treat their data as
 * fresh for five minutes. The carriers come from two link tables, which are read page by page,
 * brought into one shape and passed to `carriersOf`.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import type { Row } from '@/core/client/tables'
import { useOrganization } from '@/core/organisation'
import { fetchAllPages, fetchRows } from '@/core/queries'
import { carriersOf, type ChargeLink } from '../charges/carriers'
import type { Entries } from '../entries/useEntryChanges'

export type SupPackagingType = Row<'pos_sup_packaging_types'>

/**
 * `list` is the first part of the key in useAllSupPackagingTypes, so the two have to change
 * together.
 */
export const supEntries = { table: 'pos_sup_packaging_types', list: ['sup-packaging-types'] } satisfies Entries

/**
 * `enabled` holds the query back until there is an organisation, which is what the `!` in the
 * filter relies on. Types with the same `sort_order` follow by name.
 */
export function useAllSupPackagingTypes() {
  const organizationId = useOrganization().currentOrganization?.id
  return useQuery({
    queryKey: ['sup-packaging-types', organizationId, 'all'],
    queryFn: () =>
      fetchRows(
        backendClient
          .from('pos_sup_packaging_types')
          .select()
          .eq('organization_id', organizationId!)
          .order('sort_order')
          .order('name'),
      ),
    enabled: Boolean(organizationId),
    staleTime: 5 * 60_000,
  })
}

/**
 * Embeds the linked packaging under the name `type`; both link queries share it, so their rows can
 * be mapped alike.
 */
const withType = { 'type:sup_packaging_id': ['name', 'sell_price_gross'] } as const

/**
 * Ordering by id gives the pages a fixed sequence; without it, ranges could repeat or miss rows
 * between requests.
 */
async function fetchLinks(organizationId: string): Promise<ChargeLink[]> {
  const ofProducts = await fetchAllPages((from, to) =>
    backendClient
      .from('pos_product_sup_links')
      .select(['quantity', withType, { 'product:product_id': ['id', 'name'] }])
      .eq('organization_id', organizationId)
      .order('id')
      .range(from, to),
  )
  // A variant link reaches its product's name through the variant, where a product link has the
  // product directly.
  const ofVariants = await fetchAllPages((from, to) =>
    backendClient
      .from('pos_variant_sup_links')
      .select(['quantity', withType, { 'variant:variant_id': ['id', 'name', { 'product:pos_product_id': ['name'] }] }])
      .eq('organization_id', organizationId)
      .order('id')
      .range(from, to),
  )
  // Renames the gross price to the neutral `price`: a type with `sell_price_gross` 0.25 becomes
  // one with `price` 0.25. A link without a type keeps its null.
  return [...ofProducts, ...ofVariants].map(({ type, ...link }) => ({
    ...link,
    type: type && { name: type.name, price: type.sell_price_gross },
  }))
}

/**
 * `isWanted` lets the caller put off this heavier load until the carriers are to be seen.
 */
export function useSupCarriers(isWanted: boolean) {
  const organizationId = useOrganization().currentOrganization?.id
  return useQuery({
    queryKey: ['products-with-sup', organizationId],
    queryFn: async () => carriersOf(await fetchLinks(organizationId!)),
    enabled: Boolean(organizationId) && isWanted,
    staleTime: 5 * 60_000,
  })
}
