/*
 * Reads and writes what the deal form needs: the deal itself, and the products and variants it may
 * be tied to. Writes go through columnsOf first, and the hook useSavingDeal wraps the running
 * promise with the message, the query keys and the way back to the list. The deal's own query is
 * dropped from the cache as soon as it is unused, so reopening the form doesn't start from an old
 * copy.
 */
import { useQuery } from '@tanstack/react-query'
import { useNavigate } from 'react-router'
import { backendClient } from '@/core/client/backendClient'
import { addOnce, fetchData, fetchRows } from '@/core/queries'
import { type TextKey, useLanguage } from '@/core/texts'
import { changesOf } from '@/core/ui'
import { DEALS } from '../../shared/paths'
import type { LoyaltyProgram } from '../../shared/useLoyaltyProgram'
import { useSaving } from '../../shared/useSaving'
import { columnsOf, type DealEntries } from './dealForm'

/** Null when there is no such deal. */
export const useLoyaltyDeal = (id: string) =>
  useQuery({
    queryKey: ['loyalty-deal', id],
    queryFn: () => fetchData(backendClient.from('loyalty_deals').select().eq('id', id).maybeSingle()),
    gcTime: 0,
  })

export async function addDeal(program: LoyaltyProgram, id: string, entries: DealEntries): Promise<void> {
  const columns = columnsOf(entries)
  const row = { ...columns, id, program_id: program.id, organization_id: program.organization_id }
  const table = backendClient.from('loyalty_deals')
  // The update carries the same columns under the same id, without the program and the
  // organization, which don't change after the insert.
  await addOnce(table.insert(row), () => table.update(columns).eq('id', id), row)
}

export async function changeDeal(id: string, before: DealEntries, entries: DealEntries): Promise<void> {
  // Columns are compared, not entries: changing 20% to a fixed 20 zł leaves the entry at 20, yet
  // the stored value goes from 20 to 2000 and has to be sent.
  const changes = changesOf(columnsOf(before), columnsOf(entries))
  // Without a difference no request is made, and the save still counts as done.
  if (Object.keys(changes).length > 0) await fetchData(backendClient.from('loyalty_deals').update(changes).eq('id', id))
}

/** Saves, and leads back to the deals. */
export function useSavingDeal() {
  const { t } = useLanguage()
  const navigate = useNavigate()
  const save = useSaving('loyalty-deals', 'loyalty-rotation-preview')
  return (work: Promise<void>, done: TextKey) => save(work, t(done), () => navigate(DEALS))
}

export const useDealProducts = (organizationId: string) =>
  useQuery({
    queryKey: ['pos-products-for-deal', organizationId],
    queryFn: () =>
      fetchRows(
        backendClient
          .from('pos_products')
          .select(['id', 'name', 'sell_price_gross', 'vat_rate', { branches: ['name'] }])
          .eq('organization_id', organizationId)
          .eq('is_active', true)
          .order('name')
          .order('id'),
      ),
  })

export const useDealVariants = (productId: string | null) =>
  useQuery({
    queryKey: ['pos-variants-for-deal', productId],
    // The ! holds because enabled keeps the query from running while no product is chosen.
    queryFn: () =>
      fetchRows(
        backendClient
          .from('pos_product_variants')
          .select(['id', 'name', 'sell_price_gross', 'price_type', 'parent_variant_id'])
          .eq('pos_product_id', productId!)
          .order('display_order')
          .order('id'),
      ),
    enabled: productId !== null,
  })
export type DealVariant = NonNullable<ReturnType<typeof useDealVariants>['data']>[number]
