/*
 * Reads the invoice of an order and lets the seller mark it as paid. Both the query and the
 * refresh after a payment go through the shared cache, where the key's first word, 'b2b-invoices',
 * ties them together.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { failureText, fetchData } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { confirm, formatMoney, notify } from '@/core/ui'
import { useRenewInvoicing } from './useSalesInvoice'

const readInvoice = (id: string) => fetchData(backendClient.from('b2b_invoices').select().eq('id', id).maybeSingle())
export type OrdersInvoice = NonNullable<Awaited<ReturnType<typeof readInvoice>>>

export const useInvoiceOfOrder = (id: string | null) =>
  useQuery({
    queryKey: ['b2b-invoices', 'of-order', id],
    // The id is certain here, because the query is not enabled without one.
    queryFn: () => readInvoice(id!),
    enabled: Boolean(id),
  }).data

/** The seller says that all of it has been paid. */
export function useMarkPaid({ id, invoice_number: number, remaining_amount: amount }: OrdersInvoice) {
  const { t } = useLanguage()
  const renew = useRenewInvoicing()
  return async () => {
    const isSure = await confirm({
      title: t('b2b.markPaidTitle', { number, amount: formatMoney(amount ?? 0) }),
      text: t('b2b.markPaidText'),
      action: t('b2b.markAsPaid'),
      danger: false,
    })
    // A declined question ends here, before anything is sent.
    if (!isSure) return
    const { error } = await backendClient.call('mark_b2b_invoice_paid', { p_invoice_id: id })
    // After a failure the cached invoice stays as it is, and the seller may press the button
    // again.
    if (error) return notify.error(failureText(error))
    notify.success(t('b2b.invoiceMarkedPaid'))
    await renew()
  }
}
