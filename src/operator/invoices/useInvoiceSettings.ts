import { useQuery, useQueryClient } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import type { Row, Update } from '@/core/client/tables'
import { failureText, fetchData } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'

export type InvoiceSettings = Row<'saas_invoice_settings'>

const read = (): Promise<InvoiceSettings> =>
  fetchData(backendClient.from('saas_invoice_settings').select().limit(1).single())

/** Who sells, and how his invoices are numbered: one record for the whole deployment. */
export function useInvoiceSettings() {
  const { t } = useLanguage()
  const queryClient = useQueryClient()
  const settings = useQuery({ queryKey: ['saas-invoice-settings'], queryFn: read })
  /** False when it is not saved, which the user has then been told. */
  async function save(id: string, changes: Update<'saas_invoice_settings'>): Promise<void | false> {
    const { error } = await backendClient.from('saas_invoice_settings').update(changes).eq('id', id)
    if (error) {
      notify.error(t('operator.invoices.settings.failed', { reason: failureText(error) }))
      return false
    }
    notify.success(t('operator.invoices.settings.saved'))
    await queryClient.invalidateQueries({ queryKey: ['saas-invoice-settings'] })
  }
  return { settings, read, save }
}
