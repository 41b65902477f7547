/*
 * Sends the corrected lines of an order to the backend and reports how it went. The hook returns
 * one function that takes what changesIn yields. On success the partner is told, the order is
 * renewed and then onSaved runs; on failure the error is shown and the order is renewed as well.
 */
import { useMutation } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { failureText, fetchData } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'
import { useRenewOrder, useTellPartner } from '../records/useOrderSteps'
import type { TradeOrder } from '../records/useTradeOrder'
import type { changesIn } from './editing'

/** Keeps what the seller has changed; once the buyer has the goods, it waits for him as a correction. */
export function useSaveChanges(order: TradeOrder, onSaved: () => void) {
  const { t } = useLanguage()
  const renew = useRenewOrder(order.id)
  const tell = useTellPartner(order)
  const { mutateAsync } = useMutation({
    mutationFn: async (items: ReturnType<typeof changesIn>) =>
      items.length > 0
        ? fetchData(backendClient.call('change_inter_org_order', { p_order_id: order.id, p_items: items }))
        : null,
    // The outcome is null when the list was empty: nothing was sent and the partner hears nothing,
    // yet the order is still renewed and onSaved still runs.
    onSuccess: async (outcome) => {
      if (outcome) tell('order_modified')
      await renew({ movesStock: true })
      onSaved()
      if (outcome === 'proposed') notify.message(t('b2b.correctionProposed'), { duration: 5000 })
      else notify.success(t('b2b.orderUpdated'))
    },
    onError: async (error) => {
      notify.error(failureText(error) || t('b2b.searchError'))
      await renew()
    },
  })
  // The promise resolves on failure too, so waiting for it doesn't tell whether the changes were
  // kept; onSaved does.
  return (items: ReturnType<typeof changesIn>) =>
    mutateAsync(items).then(
      () => {},
      () => {},
    )
}
