import { useMutation, useQueryClient } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { failureText, fetchData } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'
import { orderKey } from './useTradeOrder'

/** The seller has got the money for an order's invoice. */
export function useMarkPaid(orderId: string) {
  const { t } = useLanguage()
  const cache = useQueryClient()
  const { mutateAsync } = useMutation({
    mutationFn: (invoiceId: string) =>
      fetchData(backendClient.call('mark_b2b_invoice_paid', { p_invoice_id: invoiceId })),
    onSuccess: () => notify.success(t('b2b.invoiceMarkedPaid')),
    onError: (error) => notify.error(failureText(error) || t('b2b.searchError')),
    onSettled: () =>
      Promise.all(
        [orderKey(orderId), ['b2b-invoices'], ['invoices'], ['invoice-payments']].map((queryKey) =>
          cache.invalidateQueries({ queryKey }),
        ),
      ),
  })
  return (invoiceId: string) =>
    mutateAsync(invoiceId).then(
      () => {},
      () => {},
    )
}
