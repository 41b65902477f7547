import { backendClient } from '@/core/client/backendClient'
import { translate } from '@/core/texts'
import { notify } from '@/core/ui'
import { type FiscalPrinter, logPrint, receiptName, receiptNumberOf, WITHOUT_NUMBER } from '@/pos/fiscal'
import { openDrawer, printOnce, printOrderNumber } from '../checkout/completion/printing'
import { queueReceiptUpdate, updateOrderReceipt } from '../offline/queue'
import { type ReceiptPrintFailure, screen } from '../screen/state'

interface Seller {
  organizationId: string
  branchId: string
  userId: string
}

/** Writes a receipt to its order, wherever that is: what the backend does not take now waits on the device. */
async function storeReceipt(
  { orderId, isOffline }: ReceiptPrintFailure,
  number: string,
  fiscalNumber: string | null,
): Promise<boolean> {
  if (isOffline) return updateOrderReceipt(orderId, number, fiscalNumber)
  const change = { receipt_number: number, fiscal_number: fiscalNumber }
  const { error } = await backendClient.from('pos_orders').update(change).eq('id', orderId)
  return error === null || queueReceiptUpdate(orderId, number, fiscalNumber)
}

/** Prints a refused receipt once more. Fails with the printer's reason. */
export async function retryReceiptPrint(printer: FiscalPrinter, seller: Seller): Promise<void> {
  const { receiptPrintError: failure } = screen.get()
  if (!failure) return
  const result = await printOnce(printer, failure.receipt, failure.orderId)
  if (!result.success) {
    const errorMessage = result.error || translate('till.unknownError')
    screen.set({ receiptPrintError: { ...failure, errorMessage } })
    throw new Error(errorMessage)
  }
  const number = receiptNumberOf(result)
  const fiscalNumber = result.fiscalNumber ?? null
  await storeReceipt(failure, number ?? WITHOUT_NUMBER, fiscalNumber)
  if (!failure.isOffline)
    logPrint({
      organization_id: seller.organizationId,
      branch_id: seller.branchId,
      order_id: failure.orderId,
      user_id: seller.userId,
      event_type: 'print_success',
      metadata: { receipt_number: number, fiscal_number: fiscalNumber, is_retry: true },
    })
  notify.success(translate('till.receiptPrinted', { receipt: receiptName(result) }))
  if (failure.opensCashDrawer) await openDrawer(printer)
  if (failure.orderNumber && !result.orderNumberPrinted) await printOrderNumber(printer, failure.orderNumber)
  screen.set({ receiptPrintError: null })
}

/** The receipt came out after all: the cashier holds it. */
export async function confirmReceiptPrinted(printer: FiscalPrinter): Promise<void> {
  const { receiptPrintError: failure } = screen.get()
  if (!failure) return
  if (!(await storeReceipt(failure, 'MANUAL-OK', null))) {
    notify.error(translate('till.printedNotSavedYet'))
    return
  }
  notify.success(translate('till.orderMarkedPrinted'))
  if (failure.opensCashDrawer) await openDrawer(printer)
  screen.set({ receiptPrintError: null })
}
