/*
 * Brings together the reading, the answering and the sound for one branch's open orders. Whether
 * changes can be heard decides how often the list is read again, and that one list then feeds
 * three things: the lookup of an order's channel, the split into pending and active, and the
 * chime. Each answer is first completed by orderOf, so the platform calls get the branch and the
 * channel without the caller knowing them.
 */
import { useMemo } from 'react'
import type { DeliveryProgress } from '../serverFunctions'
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
import { useAnswer, useRunningAnswers } from './useAnswer'
import { useNewOrderChime } from './useNewOrderChime'
import { type BranchOfPos, useOpenOrders, useOrderChanges } from './useOrderReading'

interface Answer {
  orderId: string
  source: string
}

/**
 * One shared array, as a fresh [] at each render would count as a change of allOrders and undo the
 * memo below while nothing is read yet.
 */
const none: DeliveryOrder[] = []
/** The branch's orders of all delivery platforms that are not over, kept current, and what staff can answer to them. */
export function useDeliveryOrders({ soundEnabled = false, ...branch }: BranchOfPos & { soundEnabled?: boolean }) {
  const { isDeaf } = useOrderChanges(branch)
  // Deaf means a read every 5 seconds instead of every 30, so the line above has to run first.
  const { data: allOrders = none, isLoading, isFetching, error, dataUpdatedAt, refetch } = useOpenOrders(branch, isDeaf)

  /** An order of the aggregator is known by being in the lists: only its id comes with the answer. */
  const orderOf = ({ orderId, source = '' }: { orderId: string; source?: string }): AnsweredOrder => ({
    branchId: branch.branchId,
    orderId,
    source,
    channel: allOrders.find((order) => order.channel && order.external_order_id === orderId)?.channel,
  })
  const accept = useAnswer('accept', (answer: Answer & { prepTimeMinutes?: number }) =>
    acceptOrder(orderOf(answer), { minutes: answer.prepTimeMinutes }),
  )
  const deny = useAnswer('deny', (answer: Answer & { reason: string; reasonId: string }) =>
    denyOrder(orderOf(answer), answer.reason, answer.reasonId),
  )
  const cancelAtPlatform = useAnswer('cancel', (answer: Answer) => cancelOrder(orderOf(answer)))
  const markReady = useAnswer('markReady', (answer: Answer) => markOrderReady(orderOf(answer)))
  // The closing text depends on the same lookup: an order found with a channel gets "ownTime", one
  // without gets "updateReadyTime".
  const changeTime = useAnswer(
    'updateReadyTime',
    (answer: { orderId: string; prepTimeMinutes: number }) => changeReadyTime(orderOf(answer), answer.prepTimeMinutes),
    undefined,
    (answer) => `deliveryOrder.done.${orderOf(answer).channel ? 'ownTime' : 'updateReadyTime'}`,
  )
  const tellDelivery = useAnswer('updateDeliveryStatus', (answer: Answer & { deliveryStatus: DeliveryProgress }) =>
    tellOwnDelivery(orderOf(answer), answer.deliveryStatus),
  )
  const isAnswering = useRunningAnswers()

  // Both lists stay the same objects until allOrders changes, which matters because the chime's
  // effect depends on the list it is given. An order at another stage lands in neither.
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
    accept,
    deny,
    cancelAtPlatform,
    markReady,
    changeTime,
    tellDelivery,
  }
}

export type DeliveryOrders = ReturnType<typeof useDeliveryOrders>
