import { useState } from 'react'
import { answerOf, call, isRefused, Refusal } from '../backend'
import { useQRMenu } from '../menu/QRMenuProvider'
import { useCreateQRMenuPayment } from '../payment/useCreateQRMenuPayment'
import { offeredNow } from './offered'
import { awaitPayment, finishOrder, useQRMenuOrder } from './useQRMenuOrder'

interface CheckoutForm {
  name: string
  note: string
  paysOnline: boolean
}

/** Whether an order that was sent before is paid by now, on another page or at the till. */
async function isPaid(orderId: string, sessionToken: string): Promise<boolean> {
  const asked = call('qr_menu_get_payment_status', { p_session_token: sessionToken, p_order_id: orderId })
  const payment = await answerOf(asked)
  return !isRefused(payment) && payment.payment_status === 'paid'
}

/** Sends the cart and, for a guest who pays online, leads to the payment. The cart stays until it is paid. */
export function useCheckout() {
  const { menuData, branchId, tableId, cartItems, replaceItems, removeOrdered, reload, ...guest } = useQRMenu()
  const { session, createSession, keepSession } = guest
  const order = useQRMenuOrder()
  const payment = useCreateQRMenuPayment()
  const [hasFailed, setHasFailed] = useState(false)
  const [orderNumber, setOrderNumber] = useState<number | null>(null)

  /** What the restaurant has refused may cost something else by now, and the session may have ended. */
  async function lookAgain() {
    void createSession()
    const menu = await reload()
    if (menu) replaceItems(cartItems.flatMap((item) => offeredNow(item, menu) ?? []))
  }

  async function send({ name, note, paysOnline }: CheckoutForm) {
    if (!session) return
    setHasFailed(false)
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
      const isDue = paysOnline && !(made.is_repeated && (await isPaid(own.orderId, own.sessionToken)))
      if (isDue)
        await payment.mutate({ ...own, branchId, provider, onLeave: () => awaitPayment(branchId, own) })
      else {
        finish()
        setOrderNumber(made.order_number)
      }
    } catch (error) {
      setHasFailed(true)
      if (error instanceof Refusal) void lookAgain()
    }
  }

  return { send, isBusy: order.isPending || payment.isPending, hasFailed, orderNumber }
}
