/*
 * Reads the deposit types of the current organization and the products and variants that carry
 * them, as two queries cached for five minutes. Links from two tables are brought into one shape
 * before `carriersOf` works on them. Neither query runs until an organization id is known, which
 * is what the `!` after the id relies on.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import type { Row } from '@/core/client/tables'
import { useOrganization } from '@/core/organisation'
import { fetchAllPages, fetchRows } from '@/core/queries'
import { seedDepositTypes } from '../../records/depositTypes'
import { carriersOf, type ChargeLink } from '../charges/carriers'
import type { Entries } from '../entries/useEntryChanges'

export type DepositType = Row<'pos_deposit_types'>

/**
 * `list` repeats the first part of the key in `useAllDepositTypes`. React Query matches keys by
 * prefix, so the two have to stay alike.
 */
export const depositEntries = { table: 'pos_deposit_types', list: ['deposit-types'] } satisfies Entries

export function useAllDepositTypes() {
  const organizationId = useOrganization().currentOrganization?.id
  return useQuery({
    queryKey: ['deposit-types', organizationId, 'all'],
    queryFn: async () => {
      // Seeding is awaited so that the read below already finds the rows it stores. If it throws,
      // the query fails without reading.
      await seedDepositTypes(organizationId!)
      return fetchRows(
        backendClient
          .from('pos_deposit_types')
          .select()
          .eq('organization_id', organizationId!)
          .order('sort_order')
          .order('name'),
      )
    },
    enabled: Boolean(organizationId),
    staleTime: 5 * 60_000,
  })
}

/**
 * Shared by both selects, so that each link carries its deposit type under `type` with the same
 * two fields.
 */
const withType = { 'type:deposit_type_id': ['name', 'amount'] } as const

async function fetchLinks(organizationId: string): Promise<ChargeLink[]> {
  // Pages are cut by position, so a fixed order by id is needed; without it a row could appear on
  // two pages or on none.
  const ofProducts = await fetchAllPages((from, to) =>
    backendClient
      .from('pos_product_deposit_links')
      .select([withType, { 'product:product_id': ['id', 'name'] }])
      .eq('organization_id', organizationId)
      .order('id')
      .range(from, to),
  )
  const ofVariants = await fetchAllPages((from, to) =>
    backendClient
      .from('pos_variant_deposit_links')
      .select([withType, { 'variant:variant_id': ['id', 'name', { 'product:pos_product_id': ['name'] }] }])
      .eq('organization_id', organizationId)
      .order('id')
      .range(from, to),
  )
  // Renames the amount to the `price` that `ChargeLink` expects: an amount of 0.5 becomes a price
  // of 0.5. A link without a type keeps its empty `type`.
  return [...ofProducts, ...ofVariants].map(({ type, ...link }) => ({
    ...link,
    type: type && { name: type.name, price: type.amount },
  }))
}

/**
 * While `isWanted` is false nothing is fetched, which spares reading two whole link tables.
 */
export function useDepositCarriers(isWanted: boolean) {
  const organizationId = useOrganization().currentOrganization?.id
  return useQuery({
    queryKey: ['products-with-deposit', organizationId],
    queryFn: async () => carriersOf(await fetchLinks(organizationId!)),
    enabled: Boolean(organizationId) && isWanted,
    staleTime: 5 * 60_000,
  })
}
