import { useState } from 'react'
import { round2 } from '@/core/money'
import { call, grantedOf, Refusal } from '../backend'
import type { QRMenuCartItem, QRMenuOrder } from '../records'
import { forget, readStored, store } from '../stored'

export interface Submission {
  branchId: string
  sessionToken: string
  items: readonly QRMenuCartItem[]
  tableId: string | null
  customerName: string | null
  notes: string | null
  paymentMethod: string | null
}

/** A payment page that the guest was sent to: nobody knows yet whether he has paid there. */
export interface AwaitedPayment {
  orderId: string
  sessionToken: string
}

/** The cart's key, and how many of which lines were sent under it and are not known to be settled. */
interface Sent {
  key: string
  lines?: Record<string, number>
  payment?: AwaitedPayment
}

const keyOf = (branchId: string) => `qr_menu_order_${branchId}`

const linesOf = (items: readonly QRMenuCartItem[]) =>
  Object.fromEntries(items.map(({ id, quantity }) => [id, quantity]))

function toSend(item: QRMenuCartItem) {
  const { id: _, ...sent } = item
  return sent
}

/** Once an order is known and on its way, the next one gets a key of its own. */
export const finishOrder = (branchId: string) => forget(keyOf(branchId))

/** What was ordered stays in the cart until it is paid: whoever was declined sends it again, and it is the same order. */
export const awaitPayment = (branchId: string, payment: AwaitedPayment) =>
  store(keyOf(branchId), { ...readStored<Sent>(keyOf(branchId)), payment })

export const awaitedOrder = (branchId: string) => readStored<Sent>(keyOf(branchId))

/** A cart that shares nothing with what was sent before is another order. */
function sentBefore(branchId: string, lines: Record<string, number>): Sent {
  const sent = readStored<Sent>(keyOf(branchId))
  const isSame = sent && (!sent.lines || Object.keys(sent.lines).some((id) => id in lines))
  return isSame ? sent : { key: crypto.randomUUID() }
}

async function submit(submission: Submission): Promise<QRMenuOrder & { ordered: Record<string, number> }> {
  const { branchId, items } = submission
  const lines = linesOf(items)
  const before = sentBefore(branchId, lines)
  store(keyOf(branchId), { key: before.key, lines: before.lines ?? lines })
  try {
    const order = await grantedOf<QRMenuOrder>(
      call('qr_menu_submit_order', {
        p_branch_id: branchId,
        p_session_token: submission.sessionToken,
        p_items: items.map(toSend),
        p_table_id: submission.tableId,
        p_customer_name: submission.customerName,
        p_notes: submission.notes,
        p_payment_method: submission.paymentMethod,
        p_idempotency_key: before.key,
        p_total_amount: round2(items.reduce((sum, { total_price }) => sum + total_price, 0)),
      }),
    )
    const ordered = order.is_repeated && !order.holds_cart ? (before.lines ?? lines) : lines
    store(keyOf(branchId), { key: before.key, lines: ordered })
    return { ...order, ordered }
  } catch (error) {
    // refused, so nothing was made of these lines
    if (error instanceof Refusal) store(keyOf(branchId), before)
    throw error
  }
}

/** Sends the cart. Sent again after a lost answer, it is the same order. */
export function useQRMenuOrder() {
  const [isPending, setIsPending] = useState(false)
  return {
    isPending,
    async mutate(submission: Submission) {
      setIsPending(true)
      try {
        return await submit(submission)
      } finally {
        setIsPending(false)
      }
    },
  }
}
