/*
 * Sends the finished receipt to process_inter_org_receipt as one call, with the order's id added
 * to what receiptOf has built. Success makes the cached mappings stale, since the receipt carries
 * new ones.
 */
import { useMutation, useQueryClient } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { failureText, fetchData } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'
import { useRenewOrder } from '../records/useOrderSteps'
import type { TradeOrder } from '../records/useTradeOrder'
import type { receiptOf } from './receipt'

/** Takes the goods into the buyer's stock. */
export function useTakeIn(order: TradeOrder) {
  const { t } = useLanguage()
  const renew = useRenewOrder(order.id)
  const cache = useQueryClient()
  const { mutateAsync } = useMutation({
    mutationFn: (taken: ReturnType<typeof receiptOf>) =>
      fetchData(backendClient.call('process_inter_org_receipt', { p_order_id: order.id, ...taken })),
    onSuccess: () => {
      notify.success(t('b2b.goodsReceived'))
      return cache.invalidateQueries({ queryKey: ['product-mappings'] })
    },
    onError: (error) => notify.error(failureText(error) || t('b2b.searchError')),
    // Renews the order after an error as well, as a lost answer leaves open whether the goods were
    // taken in.
    onSettled: () => renew({ movesStock: true }),
  })
  // onError has already told the user, so the rejection ends here and callers need no catch.
  return (taken: ReturnType<typeof receiptOf>) =>
    mutateAsync(taken).then(
      () => {},
      () => {},
    )
}
