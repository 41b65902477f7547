import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { failureText, fetchData, fetchRows } from '@/core/queries'
import { type TextKey, useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'
import { useRenewInvoices } from '../../shared/useRenewInvoices'

export const useInvoicePayments = (invoiceId: string) =>
  useQuery({
    queryKey: ['invoice-payments', invoiceId],
    queryFn: () =>
      fetchRows(
        backendClient
          .from('invoice_payments')
          .select(['id', 'amount', 'payment_method', 'payment_date', 'note', 'created_at'])
          .eq('invoice_id', invoiceId)
          .order('payment_date')
          .order('created_at'),
      ),
  })
export type InvoicePayment = NonNullable<ReturnType<typeof useInvoicePayments>['data']>[number]

export interface Payment {
  /** of the screen's making, so that one sent again after a lost answer stays one */
  id: string
  amount: number
  method: string
  day: string | null
}

/** Each says how it went and answers whether it is done, once the page shows what has become of the invoice. */
export function usePaymentWrites(invoiceId: string) {
  const { t } = useLanguage()
  const renew = useRenewInvoices()
  const write = async (work: () => Promise<unknown>, success: TextKey, failure: TextKey): Promise<boolean> => {
    try {
      await work()
      notify.success(t(success))
      return true
    } catch (error) {
      notify.error(`${t(failure)}: ${failureText(error)}`)
      return false
    } finally {
      await renew()
    }
  }
  const add = ({ id, amount, method, day }: Payment) =>
    fetchData(
      backendClient.call('add_invoice_payment', {
        p_invoice_id: invoiceId,
        p_amount: amount,
        p_method: method,
        p_date: day,
        p_payment_id: id,
      }),
    )
  return {
    addPayment: (payment: Payment) => write(() => add(payment), 'invoicePayments.added', 'invoicePayments.addFailed'),
    removePayment: (id: string) =>
      write(
        () => fetchData(backendClient.call('delete_invoice_payment', { p_payment_id: id })),
        'invoicePayments.removed',
        'invoicePayments.removeFailed',
      ),
    /** How the invoice is to be paid, and the payment of all of it where that is done. */
    saveMethod: (method: string | null, payment: Payment | null) =>
      write(
        async () => {
          if (method)
            await fetchData(
              backendClient
                .from('invoices')
                .update({ payment_method: method })
                .eq('id', invoiceId)
                .select(['id'])
                .single(),
            )
          if (payment) await add(payment)
        },
        'invoicePayments.saved',
        'invoicePayments.saveFailed',
      ),
  }
}
