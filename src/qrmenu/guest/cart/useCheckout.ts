import { useState } from 'react'
import type { OnlineWay } from '../../serverFunctions'
import { isRefused, Refusal } from '../backend'
import { useQRMenu } from '../menu/QRMenuProvider'
import { readPayment } from '../payment/useAwaitedPayment'
import { useCreateQRMenuPayment } from '../payment/useCreateQRMenuPayment'
import { offeredNow } from './offered'
import { type AwaitedPayment, awaitPayment, finishOrder, useQRMenuOrder } from './useQRMenuOrder'

interface CheckoutForm {
  name: string
  note: string
  paysOnline: boolean
  onlineWay: OnlineWay | undefined
}

/** Whether an order that was sent before is paid by now, on another page or at the till. */
async function isPaid(order: AwaitedPayment): Promise<boolean> {
  const payment = await readPayment(order)
  return !isRefused(payment) && payment.payment_status === 'paid'
}

/** Sends the cart and, for a guest who pays online, leads to the payment. The cart stays until it is paid. */
export function useCheckout() {
  const { menuData, branchId, tableId, cartItems, replaceItems, removeOrdered, reload, ...guest } = useQRMenu()
  const { session, createSession, keepSession } = guest
  const order = useQRMenuOrder()
  const payment = useCreateQRMenuPayment()
  const [problem, setProblem] = useState<string | null>(null)
  const [orderNumber, setOrderNumber] = useState<number | null>(null)

  /** What the restaurant has refused may cost something else by now, and the session may have ended. */
  async function lookAgain() {
    void createSession()
    const menu = await reload()
    if (menu) replaceItems(cartItems.flatMap((item) => offeredNow(item, menu) ?? []))
  }

  async function send({ name, note, paysOnline, onlineWay }: CheckoutForm) {
    if (!session) return
    setProblem(null)
    const provider = menuData!.config.payment_provider ?? 'autopay'
    try {
      const made = await order.mutate({
        branchId,
        sessionToken: session.session_token,
        items: cartItems,
        tableId: tableId ?? null,
        customerName: name.trim() || null,
        notes: note.trim() || null,
        paymentMethod: paysOnline ? provider : null,
      })
      if (!made.order_id || !made.order_number) return
      keepSession(session)
      const finish = () => {
        finishOrder(branchId)
        removeOrdered(made.ordered)
      }
      const own = { orderId: made.order_id, sessionToken: session.session_token }
      const isDue = paysOnline && !(made.is_repeated && (await isPaid(own)))
      if (isDue)
        await payment.mutate({ ...own, branchId, provider, way: onlineWay, onLeave: () => awaitPayment(branchId, own) })
      else {
        finish()
        setOrderNumber(made.order_number)
      }
    } catch (error) {
      // a refusal says what is wrong in the restaurant's own words
      setProblem(error instanceof Refusal ? error.message : 'Wystąpił błąd. Spróbuj ponownie.')
      if (error instanceof Refusal) void lookAgain()
    }
  }

  return { send, isBusy: order.isPending || payment.isPending, problem, orderNumber }
}
