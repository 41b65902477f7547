import { useEffect, useEffectEvent } from 'react'
import { answerOf, call, isRefused } from '../backend'
import { type AwaitedPayment, awaitedOrder, finishOrder } from '../cart/useQRMenuOrder'

const EVERY_MS = 5000

export const readPayment = ({ orderId, sessionToken }: AwaitedPayment) =>
  answerOf(call('qr_menu_get_payment_status', { p_session_token: sessionToken, p_order_id: orderId }))

/** Whether the guest has paid; an order that his session has outlived is over, too. Nothing while it is not known. */
async function isPaid(payment: AwaitedPayment): Promise<boolean | null> {
  const told = await readPayment(payment).catch(() => null)
  if (told && (isRefused(told) || told.payment_status === 'paid')) return true
  return told?.payment_status === 'failed' ? false : null
}

/** Takes out of the cart what the guest has paid for, also when he never came back from the payment page. */
export function useAwaitedPayment(branchId: string, removeOrdered: (ordered: Record<string, number>) => void): void {
  const settle = useEffectEvent((orderId: string) => {
    const awaited = awaitedOrder(branchId)
    // sent again meanwhile, it waits for another payment
    if (awaited?.payment?.orderId !== orderId) return
    removeOrdered(awaited.lines ?? {})
    finishOrder(branchId)
  })
  useEffect(() => {
    const payment = awaitedOrder(branchId)?.payment
    if (!payment) return
    let timer: ReturnType<typeof setTimeout> | undefined
    let isLeft = false
    const look = async () => {
      const outcome = await isPaid(payment)
      if (isLeft) return
      if (outcome) settle(payment.orderId)
      if (outcome === null) timer = setTimeout(() => void look(), EVERY_MS)
    }
    void look()
    return () => {
      isLeft = true
      clearTimeout(timer)
    }
  }, [branchId])
}
