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

/** The cart's key, and how many of which lines were sent under it without an answer. */
interface Sent {
  key: string
  lines?: Record<string, number>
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

async function submit(submission: Submission): Promise<QRMenuOrder & { ordered: Record<string, number> }> {
  const { branchId, items } = submission
  const before = readStored<Sent>(keyOf(branchId)) ?? { key: crypto.randomUUID() }
  const lines = linesOf(items)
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
    const ordered = order.is_repeated ? (before.lines ?? lines) : lines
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
