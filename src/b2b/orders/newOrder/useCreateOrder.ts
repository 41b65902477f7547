/*
 * Turns the lines of an order form into one call of save_inter_org_order and, once that succeeds,
 * leads to the order's page. The order id is fixed at the first render, so repeated saves from the
 * same mounted form carry the same id. Delivery date and notes are not edited here: they are
 * passed on from the draft, or sent as null for a new order.
 */
import { useMutation, useQueryClient } from '@tanstack/react-query'
import { useState } from 'react'
import { useNavigate } from 'react-router'
import { backendClient } from '@/core/client/backendClient'
import { round2 } from '@/core/money'
import { failureText, fetchData } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'
import { tradeOrderPage } from '../../shared/pages'
import { repricedText } from '../../shared/savedOrder'
import { orderKey, type TradeLine, type TradeOrder } from '../records/useTradeOrder'
import type { Offered } from './useOffer'

/**
 * A null quantity or price counts as 0 in valueOf, but is sent to the backend as null.
 */
export interface NewLine extends Omit<Offered, 'price'> {
  quantity: number | null
  price: number | null
}

/**
 * Gives a list of one or none, fit for flatMap: a line without seller_product_id has no product id
 * to be saved under and drops out.
 */
export const lineOf = (line: TradeLine): NewLine[] =>
  line.seller_product_id
    ? [
        {
          id: line.seller_product_id,
          name: line.product_name,
          unit: line.unit,
          quantity: line.ordered_quantity,
          price: line.unit_price,
        },
      ]
    : []

/**
 * 3 at 2.35 gives 7.05; with a null quantity or price the value is 0.
 */
export const valueOf = ({ quantity, price }: NewLine) => round2((quantity ?? 0) * (price ?? 0))

/** Keeps a new order as a draft and opens its page. */
export function useCreateOrder(order: {
  draft?: TradeOrder
  type: 'purchase_order' | 'delivery_note'
  seller: string
  buyer: string
  branchId: string | null
}) {
  const { t } = useLanguage()
  const navigate = useNavigate()
  const cache = useQueryClient()
  // sent again after a lost answer, it is the same order
  const [id] = useState(() => order.draft?.id ?? crypto.randomUUID())
  const { mutateAsync } = useMutation({
    mutationFn: (lines: readonly NewLine[]) =>
      fetchData(
        backendClient.call('save_inter_org_order', {
          p_order_id: id,
          p_order_type: order.type,
          p_seller_org_id: order.seller,
          p_buyer_org_id: order.buyer,
          p_delivery_branch_id: order.branchId,
          p_expected_delivery_date: order.draft?.expected_delivery_date ?? null,
          p_notes: order.draft?.notes ?? null,
          p_items: lines.map((line) => ({
            seller_product_id: line.id,
            ordered_quantity: line.quantity,
            unit_price: line.price,
          })),
        }),
      ),
    onSuccess: async ({ repriced }) => {
      // The warning about changed prices takes the place of the success message and, with an
      // infinite duration, does not vanish by itself.
      if (repriced.length > 0)
        notify.warning(t('b2b.pricesChanged', { prices: repricedText(repriced) }), { duration: Infinity })
      else notify.success(t(order.draft ? 'b2b.orderUpdated' : 'b2b.orderCreated'))
      // Replaces the form in the history, so that going back does not open it again.
      await navigate(tradeOrderPage(id), { replace: true })
      // Keys match by their beginning, so cached lists with further parts in their key become
      // stale too.
      await Promise.all(
        [orderKey(id), ['b2b-orders-page'], ['partner-orders']].map((queryKey) =>
          cache.invalidateQueries({ queryKey }),
        ),
      )
    },
    onError: (error) => notify.error(failureText(error) || t('b2b.searchError')),
  })
  // mutateAsync still rejects after onError has told the user, so both outcomes end here quietly.
  // Callers can await the save without a catch, but do not learn from the promise whether it
  // worked.
  return (lines: readonly NewLine[]) =>
    mutateAsync(lines).then(
      () => {},
      () => {},
    )
}
