/*
 * Writes the number of a printed receipt to the backend and, where the printed total differs from
 * the sale, corrects the order's total too. Both writes share one time limit, and whatever fails
 * goes to the offline queue with the same values.
 */
import { backendClient } from '@/core/client/backendClient'
import { round2 } from '@/core/money'
import { translate } from '@/core/texts'
import { notify } from '@/core/ui'
import { answerReceipt, type PrintResult, receiptName, receiptNumberOf, WITHOUT_NUMBER } from '@/pos/fiscal'
import { queueReceiptUpdate } from '../../offline/queue'
import { isTimeoutError, withTimeout } from '../../startData/timeLimit'
import { reportSlowCall, type Stored, WRITE_LIMIT_MS } from './stored'

const LABEL = 'answer_receipt'

/** What the order comes to by its receipt, where rounding made a difference. A part of a bill leaves the whole alone. */
function alignedTotal({ sale, order }: Stored, receiptTotal: number): number | null {
  const { amount, fiscal } = sale.amounts
  const isWholeOrder = order.status === 'completed' && !sale.isPartial && !sale.state.cart.some(({ isPaid }) => isPaid)
  // The receipt covers only the fiscal part, so the rest is added back: 4999 grosze with an amount
  // of 60 and a fiscal part of 50 give 49.99 + 60 - 50 = 59.99. Rounding keeps float noise from
  // passing for a difference.
  const printed = round2(receiptTotal / 100 + amount - fiscal)
  if (!isWholeOrder || printed === amount) return null
  console.warn('[POS] The receipt comes to', printed, 'and the sale to', amount)
  return printed
}

/** Writes a printed receipt to its payment. What a slow or lost network does not take waits on the device. */
export async function storeReceiptNumber(stored: Stored, result: PrintResult, receiptTotal: number): Promise<void> {
  const { order_id: orderId, receipt_id: receiptId } = stored.order
  const number = receiptNumberOf(result) ?? WITHOUT_NUMBER
  const fiscalNumber = result.fiscalNumber ?? null
  const total = alignedTotal(stored, receiptTotal)
  // The total is touched only once the receipt has been accepted. Errors are returned here and
  // thrown below, so that they meet timeouts in one place.
  const store = async () => {
    const { error } = await answerReceipt(orderId, receiptId, number, fiscalNumber)
    if (error || total === null) return error
    return (await backendClient.from('pos_orders').update({ total_amount: total }).eq('id', orderId)).error
  }
  try {
    const error = await withTimeout(store(), WRITE_LIMIT_MS, LABEL)
    if (error) throw error
  } catch (failure) {
    // Queued before anything is reported, whatever the cause. Only a timeout also marks the
    // backend as unreachable.
    await queueReceiptUpdate({ orderId, receiptId }, number, fiscalNumber, total)
    if (isTimeoutError(failure)) {
      console.warn('[POS] Storing the receipt number takes long:', orderId)
      reportSlowCall(stored, 'receipt_update', LABEL)
      notify.info(translate('till.savingSlowly', { receipt: receiptName(result) }))
    } else console.error('[POS] The receipt number was not stored:', failure)
  }
}
