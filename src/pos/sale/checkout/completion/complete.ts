import type { CreatePosOrderResult } from '../../records/orderPayload'
import type { CurrentTill } from '../context'
import type { SaleToStore } from '../order/saleToStore'
import { finishStored, settle } from './finish'
import { issueInvoices } from './issueInvoices'
import { openDrawer, printOrderNumber, printTerminalCopies } from './printing'
import { printStoredReceipt } from './printStoredReceipt'

/** The invoice or the receipt, and the change from the drawer; true when an invoice takes the receipt's place. */
async function handOver(till: CurrentTill, sale: SaleToStore, order: CreatePosOrderResult): Promise<boolean> {
  const isInvoiced = await issueInvoices(till(), sale, order)
  const printing = isInvoiced ? false : printStoredReceipt({ till: till(), sale, order })
  const isNumberDue = await Promise.resolve(printing).catch((failure: unknown) => {
    console.error('[POS] Receipt:', failure)
    return false
  })
  await openDrawer(till(), sale)
  if (isNumberDue && order.order_number) await printOrderNumber(till().printer, order.order_number)
  await printTerminalCopies(till().printer, sale)
  return isInvoiced
}

/** Gives the guest what a stored sale owes them. Whatever goes wrong with that, the sale is over. */
export async function completeSale(till: CurrentTill, sale: SaleToStore, order: CreatePosOrderResult): Promise<void> {
  settle(sale, order)
  const isInvoiced = await handOver(till, sale, order).catch((failure: unknown) => {
    console.error('[POS] After the sale:', failure)
    return false
  })
  finishStored({ till: till(), sale, order }, !isInvoiced)
}
