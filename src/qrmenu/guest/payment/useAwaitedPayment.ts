import { useEffect, useEffectEvent, useState } from 'react'
import { isRefused } from '../backend'
import { awaitedOrder, finishOrder } from '../cart/useQRMenuOrder'
import { useQRMenuPaymentStatus } from './useAutopayPayment'

/** Takes out of the cart what the guest has paid for, also when he never came back from the payment page. */
export function useAwaitedPayment(branchId: string, removeOrdered: (ordered: Record<string, number>) => void): void {
  const [awaited, setAwaited] = useState(() => awaitedOrder(branchId))
  const { sessionToken = null, orderId = null } = awaited?.payment ?? {}
  const { answer } = useQRMenuPaymentStatus(sessionToken, orderId, true)
  // an order that the guest's session has outlived is over
  const isOver = answer !== null && (isRefused(answer) || answer.payment_status === 'paid')
  const isDeclined = answer !== null && !isRefused(answer) && answer.payment_status === 'failed'
  const settle = useEffectEvent(() => {
    setAwaited(null)
    // sent again meanwhile, it is no longer waited for here
    if (!isOver || awaitedOrder(branchId)?.payment?.orderId !== orderId) return
    removeOrdered(awaited?.lines ?? {})
    finishOrder(branchId)
  })
  useEffect(() => {
    if (isOver || isDeclined) settle()
  }, [isOver, isDeclined])
}
