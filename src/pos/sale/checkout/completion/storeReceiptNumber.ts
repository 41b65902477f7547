import { backendClient } from '@/core/client/backendClient'
import { round2 } from '@/core/money'
import { translate } from '@/core/texts'
import { notify } from '@/core/ui'
import { type PrintResult, receiptName, receiptNumberOf, WITHOUT_NUMBER } from '@/pos/fiscal'
import { queueReceiptUpdate } from '../../offline/queue'
import { isTimeoutError, withTimeout } from '../../startData/timeLimit'
import { reportSlowCall, type Stored, WRITE_LIMIT_MS } from './stored'

const LABEL = 'pos_orders.update receipt_number'

/** What the order comes to by its receipt, where rounding made a difference. A part of a bill leaves the whole alone. */
function alignedTotal({ sale, order }: Stored, receiptTotal: number): number | null {
  const { amount, fiscal } = sale.amounts
  const isWholeOrder = order.status === 'completed' && !sale.isPartial && !sale.state.cart.some(({ isPaid }) => isPaid)
  const printed = round2(receiptTotal / 100 + amount - fiscal)
  if (!isWholeOrder || printed === amount) return null
  console.warn('[POS] The receipt comes to', printed, 'and the sale to', amount)
  return printed
}

/** Writes a printed receipt to its order. What a slow or lost network does not take waits on the device. */
export async function storeReceiptNumber(stored: Stored, result: PrintResult, receiptTotal: number): Promise<void> {
  const orderId = stored.order.order_id
  const number = receiptNumberOf(result) ?? WITHOUT_NUMBER
  const fiscalNumber = result.fiscalNumber ?? null
  const total = alignedTotal(stored, receiptTotal)
  const change = {
    receipt_number: number,
    fiscal_number: fiscalNumber,
    ...(total !== null && { total_amount: total }),
  }
  try {
    const { error } = await withTimeout(
      backendClient.from('pos_orders').update(change).eq('id', orderId),
      WRITE_LIMIT_MS,
      LABEL,
    )
    if (error) throw error
  } catch (failure) {
    await queueReceiptUpdate(orderId, number, fiscalNumber, total)
    if (isTimeoutError(failure)) {
      console.warn('[POS] Storing the receipt number takes long:', orderId)
      reportSlowCall(stored, 'receipt_update', LABEL)
      notify.info(translate('till.savingSlowly', { receipt: receiptName(result) }))
    } else console.error('[POS] The receipt number was not stored:', failure)
  }
}

/** A bill that was paid in parts has the number of an earlier receipt: it would hide that this one is missing. */
export async function forgetReceiptNumber({ sale, order }: Stored): Promise<void> {
  if (!sale.state.existingOrderId) return
  const none = { receipt_number: null, fiscal_number: null }
  try {
    const { error } = await withTimeout(
      backendClient.from('pos_orders').update(none).eq('id', order.order_id),
      WRITE_LIMIT_MS,
      LABEL,
    )
    if (error) throw error
  } catch (failure) {
    console.error('[POS] The earlier receipt number stays:', failure)
  }
}
