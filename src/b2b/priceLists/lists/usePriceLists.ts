/*
 * Reads the organisation's active price lists with their branch assignments, and offers the
 * changes to them. Reading and writing meet in the query key: each change names it as the data to
 * renew. Deleting only clears is_active, which the read filters on, so the row stays in the table
 * but leaves the result.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'
import { addOnce, failureText, fetchData, fetchRows } from '@/core/queries'
import { useChange } from '@/core/queries/useChange'
import { useLanguage } from '@/core/texts'

/** All price lists that the company keeps, by name. */
export function usePriceLists() {
  const organizationId = useOrganization().currentOrganization?.id
  return useQuery({
    queryKey: ['b2b-price-list-groups', organizationId],
    // The assertion on organizationId holds because the query is enabled only once there is one.
    queryFn: () =>
      fetchRows(
        backendClient
          .from('b2b_price_list_groups')
          .select([
            'id',
            'name',
            'partner_org_id',
            'created_at',
            { b2b_price_list_branch_assignments: ['id', 'branch_id'] },
          ])
          .eq('organization_id', organizationId!)
          .eq('is_active', true)
          .order('name')
          .order('id'),
      ),
    enabled: Boolean(organizationId),
  })
}

/**
 * Taken from the query result, so adding or removing a selected column changes this type too.
 */
export type PriceList = NonNullable<ReturnType<typeof usePriceLists>['data']>[number]

/**
 * Must match the first part of the key in usePriceLists; React Query matches by prefix, so the
 * organisation can be left out.
 */
const renews = [['b2b-price-list-groups']]

export function usePriceListChanges() {
  const { t } = useLanguage()
  const organizationId = useOrganization().currentOrganization?.id
  const failed = (error: unknown) => failureText(error) || t('b2b.searchError')
  const table = backendClient.from('b2b_price_list_groups')
  return {
    create: useChange(
      (list: { id: string; name: string; partner_org_id: string }) => {
        // The id comes from the caller. The fallback passed to addOnce updates only the name of
        // that same row, not its partner.
        const row = { ...list, organization_id: organizationId! }
        return addOnce(table.insert(row), () => table.update({ name: row.name }).eq('id', row.id), row)
      },
      { renews, done: t('b2b.priceListCreated'), failed },
    ),
    rename: useChange(({ id, name }: { id: string; name: string }) => fetchData(table.update({ name }).eq('id', id)), {
      renews,
      done: t('b2b.priceListRenamed'),
      failed,
    }),
    remove: useChange((id: string) => fetchData(table.update({ is_active: false }).eq('id', id)), {
      renews,
      done: t('b2b.priceListDeleted'),
      failed,
    }),
  }
}
