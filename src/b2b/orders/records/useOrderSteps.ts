import { useMutation, useQueryClient } from '@tanstack/react-query'
import { useNavigate } from 'react-router'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'
import { failureText, fetchData } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'
import { notifyB2BEvent } from '../../shared/notifyB2BEvent'
import { TRADE } from '../../shared/pages'
import { repricedText } from '../../shared/savedOrder'
import { sidesOf } from './steps'
import { useLostAnswer } from './useLostAnswer'
import { orderKey, type TradeOrder } from './useTradeOrder'

/** What shows orders, or the stock that they move. */
const lists = ['b2b-orders-page', 'partner-orders', 'b2b-product-orders', 'packing-report-orders']
const stocks = ['warehouse-products-paginated', 'warehouse-product-detail', 'warehouse-movements-page']

export function useRenewOrder(id: string) {
  const cache = useQueryClient()
  return ({ movesStock = false } = {}) =>
    Promise.all(
      [orderKey(id), ...[...lists, ...(movesStock ? stocks : [])].map((key) => [key])].map((queryKey) =>
        cache.invalidateQueries({ queryKey }),
      ),
    )
}

/** Tells the other company what has happened to an order. */
export function useTellPartner(order: TradeOrder) {
  const organization = useOrganization().currentOrganization
  return (eventType: 'order_received' | 'order_confirmed' | 'order_shipped' | 'order_cancelled' | 'order_modified') => {
    const { isSeller } = sidesOf(order, organization?.id ?? '')
    const isToSeller = eventType === 'order_received' ? order.order_type === 'purchase_order' : !isSeller
    notifyB2BEvent({
      eventType,
      targetOrgId: isToSeller ? order.seller_org_id : order.buyer_org_id,
      senderOrgName: organization?.name ?? '',
      orderId: order.id,
      orderNumber: order.order_number || undefined,
    })
  }
}

const states = {
  sent: { event: 'order_received', says: 'b2b.orderSent', leadsTo: ['sent'] },
  confirmed: { event: 'order_confirmed', says: 'b2b.orderConfirmed', leadsTo: ['confirmed'] },
  cancelled: { event: 'order_cancelled', says: 'b2b.orderCancelled', leadsTo: ['cancelled'] },
} as const
const shipment = { event: 'order_shipped', says: 'b2b.orderShipped', leadsTo: ['shipped', 'completed'] } as const
type Step =
  | (typeof states)[keyof typeof states]
  | (Omit<typeof shipment, 'says'> & { says: 'b2b.orderShipped' | 'b2b.shippedAndReceived' })

/** The steps of an order that need no more than a press. Each settles once the page shows what has become of it. */
export function useOrderSteps(order: TradeOrder) {
  const { t } = useLanguage()
  const renew = useRenewOrder(order.id)
  const tell = useTellPartner(order)
  const navigate = useNavigate()
  const sayWhyNot = (error: Error) => notify.error(failureText(error) || t('b2b.searchError'))
  const taken = ({ says, event }: Step) => {
    notify.success(t(says))
    // the other company never saw a draft
    if (event !== 'order_cancelled' || order.sent_at) tell(event)
  }
  const heedLostAnswer = useLostAnswer(order.status, taken)

  const setStatus = useMutation({
    mutationFn: (status: keyof typeof states) =>
      fetchData(backendClient.call('set_inter_org_order_status', { p_order_id: order.id, p_status: status })),
    onSuccess: ({ repriced }, status) => {
      if (repriced.length > 0)
        return notify.warning(t('b2b.pricesChanged', { prices: repricedText(repriced) }), { duration: Infinity })
      taken(states[status])
    },
    onError: (error, status) => {
      sayWhyNot(error)
      heedLostAnswer(error, states[status], order.status)
    },
    onSettled: () => renew(),
  })
  const ship = useMutation({
    mutationFn: (branchId: string) =>
      fetchData(
        backendClient.call('process_inter_org_shipment', { p_order_id: order.id, p_source_branch_id: branchId }),
      ),
    onSuccess: (status) => {
      taken(status === 'completed' ? { ...shipment, says: 'b2b.shippedAndReceived' } : shipment)
    },
    onError: (error) => {
      sayWhyNot(error)
      heedLostAnswer(error, shipment, order.status)
    },
    onSettled: () => renew({ movesStock: true }),
  })
  const remove = useMutation({
    mutationFn: () => fetchData(backendClient.from('inter_org_orders').delete().eq('id', order.id)),
    onSuccess: async () => {
      notify.success(t('b2b.orderDeleted'))
      await navigate(TRADE)
      await renew()
    },
    onError: sayWhyNot,
  })
  const settled = (work: Promise<unknown>) =>
    work.then(
      () => {},
      () => {},
    )
  return {
    setStatus: (status: keyof typeof states) => settled(setStatus.mutateAsync(status)),
    ship: (branchId: string) => settled(ship.mutateAsync(branchId)),
    remove: () => settled(remove.mutateAsync()),
  }
}
