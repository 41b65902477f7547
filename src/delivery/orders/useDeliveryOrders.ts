import { useMutation, useMutationState, useQueryClient } from '@tanstack/react-query'
import { useMemo } from 'react'
import { translate } from '@/core/texts'
import { notify } from '@/core/ui'
import type { DeliveryProgress } from '../serverFunctions'
import { describeFunctionError } from './describeFunctionError'
import type { OrderStage } from './orderStates'
import {
  type AnsweredOrder,
  acceptOrder,
  cancelOrder,
  changeReadyTime,
  denyOrder,
  markOrderReady,
  tellOwnDelivery,
} from './platformCalls'
import { type DeliveryOrder, stageOf } from './readDeliveryOrders'
import { useNewOrderChime } from './useNewOrderChime'
import { type BranchOfPos, useOpenOrders, useOrderChanges } from './useOrderReading'

type Action = 'accept' | 'deny' | 'cancel' | 'markReady' | 'updateReadyTime' | 'updateDeliveryStatus'

interface Answer {
  orderId: string
  source: string
}

const none: DeliveryOrder[] = []
const ANSWERING = 'delivery-answer'

/** What staff tell a platform about an order, with what the screen says of it. */
function useAnswer<Variables extends { orderId: string }>(action: Action, send: (answer: Variables) => Promise<void>) {
  const queryClient = useQueryClient()
  return useMutation({
    mutationKey: [ANSWERING, action],
    mutationFn: send,
    onSuccess: () => void notify.success(translate(`deliveryOrder.done.${action}`)),
    onError: async (failure) => {
      const reason = await describeFunctionError(failure, translate('deliveryOrder.unknownFailure'))
      notify.error(`${translate(`deliveryOrder.failed.${action}`)}: ${reason}`)
    },
    // what was refused may have changed at the platform meanwhile
    onSettled: () => queryClient.invalidateQueries({ queryKey: ['delivery-orders'] }),
  })
}

/** Whether the platform is being told this about this order, also when others were answered since. */
function useRunningAnswers() {
  const running = useMutationState({
    filters: { mutationKey: [ANSWERING], status: 'pending' },
    select: ({ options, state }) =>
      `${String(options.mutationKey?.[1])} ${(state.variables as { orderId: string }).orderId}`,
  })
  return (action: Action, orderId: string) => running.includes(`${action} ${orderId}`)
}

/** The branch's orders of all delivery platforms that are not over, kept current, and what staff can answer to them. */
export function useDeliveryOrders({ soundEnabled = false, ...branch }: BranchOfPos & { soundEnabled?: boolean }) {
  const { isDeaf } = useOrderChanges(branch)
  const { data: allOrders = none, isLoading, isFetching, error, dataUpdatedAt, refetch } = useOpenOrders(branch, isDeaf)

  /** An order of the aggregator is known by being in the lists: only its id comes with the answer. */
  const orderOf = ({ orderId, source = '' }: { orderId: string; source?: string }): AnsweredOrder => ({
    branchId: branch.branchId,
    orderId,
    source,
    channel: allOrders.find((order) => order.channel && order.external_order_id === orderId)?.channel,
  })
  const acceptMutation = useAnswer('accept', (answer: Answer & { prepTimeMinutes?: number }) =>
    acceptOrder(orderOf(answer), { minutes: answer.prepTimeMinutes }),
  )
  const denyMutation = useAnswer('deny', (answer: Answer & { reason: string; reasonId: string }) =>
    denyOrder(orderOf(answer), answer.reason, answer.reasonId),
  )
  const cancelMutation = useAnswer('cancel', (answer: Answer) => cancelOrder(orderOf(answer)))
  const markReadyMutation = useAnswer('markReady', (answer: Answer) => markOrderReady(orderOf(answer)))
  const updateReadyTimeMutation = useAnswer('updateReadyTime', (answer: { orderId: string; prepTimeMinutes: number }) =>
    changeReadyTime(orderOf(answer), answer.prepTimeMinutes),
  )
  const updateDeliveryStatusMutation = useAnswer(
    'updateDeliveryStatus',
    (answer: Answer & { deliveryStatus: DeliveryProgress }) => tellOwnDelivery(orderOf(answer), answer.deliveryStatus),
  )
  const isAnswering = useRunningAnswers()

  const [pendingOrders, activeOrders] = useMemo(() => {
    const at = (stage: OrderStage) => allOrders.filter((order) => stageOf(order) === stage)
    return [at('pending'), at('active')]
  }, [allOrders])
  useNewOrderChime(pendingOrders, soundEnabled)

  return {
    pendingOrders,
    activeOrders,
    isLoading,
    isFetching,
    error,
    dataUpdatedAt,
    refetch,
    isAnswering,
    acceptMutation,
    denyMutation,
    cancelMutation,
    markReadyMutation,
    updateReadyTimeMutation,
    updateDeliveryStatusMutation,
  }
}

export type DeliveryOrders = ReturnType<typeof useDeliveryOrders>
