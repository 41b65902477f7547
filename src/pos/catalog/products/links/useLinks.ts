/*
 * Reads and changes the links between catalogue entries and stock products, packaging or deposits.
 * Each kind of link has a hook that returns its query together with its mutations, and the table
 * and owner column are derived from the type of target. All mutations go through useLinkChange,
 * which runs them one after another for each query key, reports the outcome and refreshes the
 * links. Separate hooks load what can be linked and wait until the organisation is known.
 */
import { type QueryKey, useMutation, useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import type { Answer } from '@/core/client/connection'
import { useOrganization } from '@/core/organisation'
import { fetchData, fetchRows } from '@/core/queries'
import { notify } from '@/core/ui'
import { tellFailure, useCatalogueRefresh } from '../../records/changes'
import type { LinkTarget } from '../../records/records'
import { fetchActiveDepositTypes } from '../../records/depositTypes'

/** Packaging fees and deposits hang on no add-on. */
export type ChargeTarget = Exclude<LinkTarget, 'addon'>

/* The tables of one kind of link differ only in the column of what the links hang on; those of products stand for all. */
export const inventoryLinks = (type: LinkTarget) =>
  backendClient.from(`pos_${type}_inventory_links` as 'pos_product_inventory_links')
/**
 * The cast changes only the type; the name used at runtime follows the target, as in
 * pos_product_sup_links.
 */
const supLinks = (type: ChargeTarget) => backendClient.from(`pos_${type}_sup_links` as 'pos_product_sup_links')
const depositLinks = (type: ChargeTarget) =>
  backendClient.from(`pos_${type}_deposit_links` as 'pos_product_deposit_links')
/**
 * Gives addon_id for 'addon', although the type always says product_id. The cast lets one set of
 * queries compile for every target.
 */
const ownerColumn = (type: LinkTarget) => `${type}_id` as 'product_id'
/**
 * The owner part of an insert: owner('addon', 'a1') is { addon_id: 'a1' }. Spread the result
 * rather than reading product_id from it, since that key exists for products only.
 */
export const owner = (type: LinkTarget, id: string) => ({ [ownerColumn(type)]: id }) as { product_id: string }

/** One change of a target's links; changes follow each other, so the last one is what stays. */
function useLinkChange<Input>(
  queryKey: QueryKey,
  change: (input: Input) => PromiseLike<Answer<unknown>>,
  texts: { done?: string; taken?: string } = {},
) {
  // The query key serves twice: it names the links to refresh, and joined into a string it is the
  // mutation scope. Mutations with the same scope run in sequence, so adding, changing and
  // removing on one target wait for each other, while other targets are not held up.
  const refresh = useCatalogueRefresh()
  return useMutation({
    scope: { id: queryKey.join(' ') },
    // The request is built when the mutation's turn comes, not when mutate is called.
    mutationFn: (input: Input) => fetchData(change(input)),
    // Awaiting the refresh keeps the mutation pending until it is done. Callbacks passed to mutate
    // run after this one, so a dialog closes only when the refresh has finished.
    onSuccess: async () => {
      if (texts.done) notify.success(texts.done)
      await refresh(queryKey)
    },
    // Only the adds supply a taken text, as only they can link something a second time.
    onError: (error) => tellFailure(error, texts.taken),
  })
}

// ── Stock ──────────────────────────────────────────────────────────────────────────────────────────────────

export function useInventoryLinks(type: LinkTarget, targetId: string) {
  const organizationId = useOrganization().currentOrganization?.id
  // Holds the type as well as the id, so links of different kinds of target never share a cache
  // entry.
  const queryKey = [`${type}-inventory-links`, targetId]
  const links = useQuery({
    queryKey,
    // The nested entry loads the stock product under the name inventory_product, with is_active
    // for the editor's warning. Ordering by id keeps the rows in place when a quantity changes.
    queryFn: () =>
      fetchRows(
        inventoryLinks(type)
          .select([
            'id',
            'inventory_product_id',
            'deduction_qty',
            { 'inventory_product:inventory_product_id': ['id', 'name', 'unit', 'is_active'] },
          ])
          .eq(ownerColumn(type), targetId)
          .order('id'),
      ),
    staleTime: 60_000,
  })
  // The change carries no texts, so a stored quantity is not announced, while adding and removing
  // are.
  return {
    links,
    add: useLinkChange(
      queryKey,
      (link: { inventory_product_id: string; deduction_qty: number }) =>
        inventoryLinks(type).insert({ ...owner(type, targetId), ...link, organization_id: organizationId! }),
      { done: 'Powiązanie dodane', taken: 'Ten produkt jest już powiązany' },
    ),
    change: useLinkChange(queryKey, ({ id, deduction_qty }: { id: string; deduction_qty: number }) =>
      inventoryLinks(type).update({ deduction_qty }).eq('id', id),
    ),
    remove: useLinkChange(queryKey, (id: string) => inventoryLinks(type).delete().eq('id', id), {
      done: 'Powiązanie usunięte',
    }),
  }
}

/** What the branch keeps in stock; read once for all editors on the screen. */
export function useInventoryProducts(branchId: string) {
  const organizationId = useOrganization().currentOrganization?.id
  // The key names the organisation and the branch, so switching either reads its own list. The
  // result counts as fresh for 5 minutes.
  return useQuery({
    queryKey: ['inventory-products-for-pos', organizationId, branchId],
    // Runs only once enabled holds, which is what the non-null assertion on the organisation
    // relies on. The range includes both ends, so at most 5000 products are read, the first ones
    // by name.
    queryFn: () =>
      fetchRows(
        backendClient
          .from('inventory_products')
          .select(['id', 'name', 'unit'])
          .eq('organization_id', organizationId!)
          .eq('branch_id', branchId)
          .eq('is_active', true)
          .order('name')
          .range(0, 4999),
      ),
    enabled: Boolean(organizationId && branchId),
    staleTime: 5 * 60_000,
  })
}

// ── Packaging fees ─────────────────────────────────────────────────────────────────────────────────────────

export interface SupLinkValues {
  /**
   * Pieces of packaging for each piece sold; fractions such as 0.5 are possible.
   */
  quantity: number
  is_optional: boolean
  include_in_price: boolean
}

export function useSupLinks(type: ChargeTarget, targetId: string) {
  const organizationId = useOrganization().currentOrganization?.id
  const queryKey = [`${type}-sup-links`, targetId]
  const links = useQuery({
    queryKey,
    queryFn: () =>
      fetchRows(
        supLinks(type)
          .select(['*', { 'sup_packaging:sup_packaging_id': ['id', 'name', 'sell_price_gross'] }])
          .eq(ownerColumn(type), targetId)
          .order('id'),
      ),
  })
  // The change sends just the fields it is given: { id, quantity: 2 } updates the quantity and
  // leaves both flags alone. Switches and quantity fields can therefore write to the same link
  // without overwriting each other.
  return {
    links,
    add: useLinkChange(
      queryKey,
      (link: SupLinkValues & { sup_packaging_id: string }) =>
        supLinks(type).insert({ ...owner(type, targetId), ...link, organization_id: organizationId! }),
      { done: 'Opakowanie SUP przypisane', taken: 'To opakowanie jest już przypisane' },
    ),
    change: useLinkChange(queryKey, ({ id, ...values }: { id: string } & Partial<SupLinkValues>) =>
      supLinks(type).update(values).eq('id', id),
    ),
    remove: useLinkChange(queryKey, (id: string) => supLinks(type).delete().eq('id', id), {
      done: 'Powiązanie usunięte',
    }),
  }
}

export function useSupPackagingTypes() {
  const organizationId = useOrganization().currentOrganization?.id
  // Holds active types only. A link to a type that is no longer active still shows its name and
  // price, because the links load their own packaging record.
  return useQuery({
    queryKey: ['sup-packaging-types', organizationId, 'active'],
    queryFn: () =>
      fetchRows(
        backendClient
          .from('pos_sup_packaging_types')
          .select(['id', 'name', 'sell_price_gross'])
          .eq('organization_id', organizationId!)
          .eq('is_active', true)
          .order('name'),
      ),
    enabled: Boolean(organizationId),
  })
}

// ── Deposits ───────────────────────────────────────────────────────────────────────────────────────────────

export function useDepositLinks(type: ChargeTarget, targetId: string) {
  const organizationId = useOrganization().currentOrganization?.id
  const queryKey = [`${type}-deposit-links`, targetId]
  const links = useQuery({
    queryKey,
    queryFn: () =>
      fetchRows(
        depositLinks(type)
          .select(['id', 'deposit_type_id', { 'deposit_type:deposit_type_id': ['id', 'name', 'amount'] }])
          .eq(ownerColumn(type), targetId)
          .order('id'),
      ),
  })
  // There is no change here: a deposit link has no quantity or flag of its own, so it is only
  // added or removed.
  return {
    links,
    add: useLinkChange(
      queryKey,
      (deposit_type_id: string) =>
        depositLinks(type).insert({ ...owner(type, targetId), deposit_type_id, organization_id: organizationId! }),
      { done: 'Kaucja przypisana', taken: 'Ta kaucja jest już przypisana' },
    ),
    remove: useLinkChange(queryKey, (id: string) => depositLinks(type).delete().eq('id', id), {
      done: 'Kaucja usunięta',
    }),
  }
}

export function useDepositTypes() {
  const organizationId = useOrganization().currentOrganization?.id
  return useQuery({
    queryKey: ['deposit-types', organizationId, 'active'],
    // The assertion holds because the query stays disabled until an organisation is known.
    queryFn: () => fetchActiveDepositTypes(organizationId!),
    enabled: Boolean(organizationId),
  })
}
