import type { CreatePosOrderResult } from '../../records/orderPayload'
import type { CurrentTill } from '../context'
import type { SaleToStore } from '../order/saleToStore'
import { finishStored } from './finish'
import { issueInvoices } from './issueInvoices'
import { openDrawer, opensDrawer } from './printing'
import { printStoredReceipt } from './printStoredReceipt'

/** What the card terminal left to print: the copies for the guest and for the till. */
async function printTerminalCopies(till: CurrentTill, { state }: SaleToStore): Promise<void> {
  const lines = state.chargedPayments.flatMap(({ printout }) => printout)
  if (lines.length === 0) return
  const { printer } = till()
  if (!(await printer.printNonFiscal(lines.map((text) => ({ text }))).catch(() => false)))
    console.error('[POS] Wydruk potwierdzenia terminala:', printer.error)
}

/** What a stored sale still owes its guest: the invoice or the receipt, the change from the drawer. */
export async function completeSale(till: CurrentTill, sale: SaleToStore, order: CreatePosOrderResult): Promise<void> {
  const isInvoiced = await issueInvoices(till(), sale, order)
  if (!isInvoiced) await printStoredReceipt({ till: till(), sale, order })
  else if (opensDrawer(till(), sale) && till().printer.isConnected) await openDrawer(till().printer, ' after invoice')
  await printTerminalCopies(till, sale)
  finishStored({ till: till(), sale, order }, !isInvoiced)
}
