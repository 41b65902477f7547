/*
 * Reads and writes the billing columns of an organisation. One list of columns feeds both the
 * select and the Billing type, so the two cannot drift apart. The query serves what is shown,
 * `read` is also handed out for a fresh look, and a save makes the query load again.
 */
import { useQuery, useQueryClient } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import type { Row } from '@/core/client/tables'
import { failureText, fetchData } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'

const columns = ['company_name', 'nip', 'regon', 'address', 'city', 'postal_code', 'country', 'phone'] as const
export type Billing = Pick<Row<'organizations'>, (typeof columns)[number]>

/** Whom the operator's invoices name as the buyer. */
export function useBilling(organizationId: string | undefined) {
  const { t } = useLanguage()
  const queryClient = useQueryClient()
  const read = async (): Promise<Billing> => {
    const row = await fetchData(backendClient.from('organizations').select(columns).eq('id', organizationId!).single())
    // A null or empty country becomes PL, while a stored DE stays; the form's schema needs a
    // string here.
    return { ...row, country: row.country || 'PL' }
  }
  const billing = useQuery({
    queryKey: ['organization-billing', organizationId],
    queryFn: read,
    enabled: organizationId !== undefined,
  })

  /** False when it is not saved, which the user has then been told. */
  async function save(changes: Partial<Billing>): Promise<void | false> {
    const { error } = await backendClient.from('organizations').update(changes).eq('id', organizationId!)
    if (error) {
      notify.error(t('settings.billing.failed', { reason: failureText(error) }))
      return false
    }
    notify.success(t('settings.billing.saved'))
    // The key without an id matches by its beginning, so the billing data of each cached
    // organisation becomes stale. It is awaited so that `save` ends after the refetch of what is
    // on screen.
    await queryClient.invalidateQueries({ queryKey: ['organization-billing'] })
  }
  return { billing, read, save }
}
