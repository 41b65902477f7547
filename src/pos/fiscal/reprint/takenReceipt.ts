import { backendClient } from '@/core/client/backendClient'
import { tillName } from '@/core/tillName'

/** The receipt that a payment owes the guest. */
export interface OwedReceipt {
  id: string
  /** by which its till knows what it has sent to a printer */
  key: string
  /** the lines that were paid */
  item_ids: string[]
  /** what the guest paid for those that stand on a receipt, in zloty */
  amount: number
  /** how, deposits included */
  payments: { method: string; amount: number }[]
}

/** "busy": another till prints it, or asks its cashier about it. */
type TakenReceipt = { state: 'taken'; receipt: OwedReceipt } | { state: 'printed' | 'voided' | 'busy' }

declare module '@/core/client/schema' {
  interface Shapes {
    take_receipt: TakenReceipt
    'pos_order_receipts.payments': OwedReceipt['payments']
  }
}

/** Nobody else prints the missing receipt of an order, or takes its sale back, while this till has it. */
export const takeReceipt = async (orderId: string, receiptId?: string | null) =>
  backendClient.call('take_receipt', {
    p_order_id: orderId,
    p_till: await tillName(),
    p_receipt_id: receiptId ?? null,
  })

/** Ends the question what became of a receipt, at every till. */
export const answerReceipt = (
  orderId: string,
  receiptId: string | null,
  receiptNumber: string,
  fiscalNumber: string | null = null,
) =>
  backendClient.call('answer_receipt', {
    p_order_id: orderId,
    p_receipt_id: receiptId,
    p_receipt_number: receiptNumber,
    p_fiscal_number: fiscalNumber,
  })

type Keep = (
  place: { orderId: string; receiptId: string },
  receiptNumber: string,
  fiscalNumber: string | null,
) => Promise<unknown>
let keep: Keep | undefined

/** Where the answers wait that the backend does not take now. */
export const keepAnswersBy = (by: Keep): void => void (keep = by)

/** Without its number a receipt would be asked for again. */
export async function storeAnswer(...[place, number, fiscalNumber]: Parameters<Keep>): Promise<void> {
  const { error } = await answerReceipt(place.orderId, place.receiptId, number, fiscalNumber)
  if (!error) return
  console.error('[Reprint] The receipt number was not stored:', error.message)
  await keep?.(place, number, fiscalNumber)
}
