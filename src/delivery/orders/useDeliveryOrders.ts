import { useMutation, useQuery, useQueryClient } from '@tanstack/react-query'
import { useEffect, useMemo, useRef } from 'react'
import { backendClient } from '@/core/client/backendClient'
import { notify } from '@/core/ui'
import { deliveryOrderTables, type OrderStage } from './orderStates'
import { type AnsweredOrder, cancelOrder, changeReadyTime, markOrderReady } from './platformCalls'
import { type DeliveryOrder, readDeliveryOrders, stageOf } from './readDeliveryOrders'

const DELIVERY_ORDERS_PAGE_SIZE = 100
const SETTLED_MS = 1500

interface Answer {
  orderId: string
  source: string
}

const none: DeliveryOrder[] = []

/** The branch's orders of all delivery platforms, kept current, and what staff can answer to them. */
export function useDeliveryOrders({ organizationId, branchId }: { organizationId: string; branchId: string }) {
  const queryClient = useQueryClient()
  const isAnswering = useRef(false)
  const {
    data: allOrders = none,
    isLoading,
    refetch,
  } = useQuery({
    queryKey: ['delivery-orders', organizationId, branchId, DELIVERY_ORDERS_PAGE_SIZE],
    queryFn: async () =>
      (await readDeliveryOrders(branchId, { newest: DELIVERY_ORDERS_PAGE_SIZE })).toSorted((one, other) =>
        other.created_at.localeCompare(one.created_at),
      ),
    enabled: Boolean(organizationId && branchId),
  })

  useEffect(() => {
    if (!organizationId || !branchId) return
    let settled: ReturnType<typeof setTimeout>
    const readSoon = () => {
      if (isAnswering.current) return
      clearTimeout(settled)
      settled = setTimeout(() => void refetch(), SETTLED_MS)
    }
    const filter = { branch_id: branchId }
    const channel = backendClient.channel(`delivery-orders-${branchId}`)
    for (const table of deliveryOrderTables) channel.onRows({ table, filter }, readSoon)
    channel.onRows({ event: 'UPDATE', table: 'pos_orders', filter }, readSoon).subscribe()
    return () => {
      clearTimeout(settled)
      channel.close()
    }
  }, [organizationId, branchId, refetch])

  /** An order of the aggregator is known by being in the lists: only its id comes with the answer. */
  const orderOf = ({ orderId, source = '' }: { orderId: string; source?: string }): AnsweredOrder => ({
    branchId,
    orderId,
    source,
    channel: allOrders.find((order) => order.channel && order.external_order_id === orderId)?.channel,
  })
  const answering = (done: string, failed: string) => ({
    onMutate: () => void (isAnswering.current = true),
    onSuccess: () => {
      notify.success(done)
      return queryClient.invalidateQueries({ queryKey: ['delivery-orders'] })
    },
    onError: ({ message }: Error) => void notify.error(`${failed}: ${message}`),
    onSettled: () => void (isAnswering.current = false),
  })

  const cancelMutation = useMutation({
    mutationFn: (answer: Answer) => cancelOrder(orderOf(answer)),
    ...answering('Zamówienie anulowane', 'Błąd anulowania'),
  })
  const markReadyMutation = useMutation({
    mutationFn: (answer: Answer) => markOrderReady(orderOf(answer)),
    ...answering('Zamówienie oznaczone jako gotowe', 'Błąd'),
  })
  const updateReadyTimeMutation = useMutation({
    mutationFn: (answer: { orderId: string; prepTimeMinutes: number }) =>
      changeReadyTime(orderOf(answer), answer.prepTimeMinutes),
    ...answering('Czas gotowości zaktualizowany', 'Błąd'),
  })

  const stages = useMemo(() => {
    const at = (stage: OrderStage) => allOrders.filter((order) => stageOf(order) === stage)
    return { activeOrders: at('active'), historyOrders: at('history') }
  }, [allOrders])
  return {
    ...stages,
    isLoading,
    cancelMutation,
    markReadyMutation,
    updateReadyTimeMutation,
  }
}
