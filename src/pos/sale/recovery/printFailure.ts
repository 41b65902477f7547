/*
 * Settles a receipt that the printer refused, either by printing it again or by taking the
 * cashier's word that it came out. Both ways start from receiptPrintError in the screen state,
 * record the outcome on the order and then open the drawer if the sale needs it. The entry is
 * cleared last, so the question stays open while a step before it has failed.
 */
import { translate } from '@/core/texts'
import { notify } from '@/core/ui'
import { type FiscalPrinter, receiptName, receiptNumberOf, WITHOUT_NUMBER } from '@/pos/fiscal'
import { printOnce, printOrderNumber } from '../checkout/completion/printing'
import { updateOrderReceipt } from '../offline/queue'
import { screen } from '../screen/state'

/** Prints a refused receipt once more. Fails with the printer's reason. */
export async function retryReceiptPrint(printer: FiscalPrinter): Promise<void> {
  const { receiptPrintError: failure } = screen.get()
  if (!failure) return
  const result = await printOnce(printer, failure.receipt, failure.saleKey)
  if (!result.success) {
    // The new reason replaces the old one in the state, so the dialog shows why this attempt
    // failed. An empty error text also falls back to the general message.
    const errorMessage = result.error || translate('till.unknownError')
    screen.set({ receiptPrintError: { ...failure, errorMessage } })
    throw new Error(errorMessage)
  }
  await updateOrderReceipt(failure.orderId, receiptNumberOf(result) ?? WITHOUT_NUMBER, result.fiscalNumber ?? null)
  notify.success(translate('till.receiptPrinted', { receipt: receiptName(result) }))
  if (failure.opensCashDrawer) await printer.openDrawer()
  // The order number gets a print of its own only if the receipt did not already carry it.
  if (failure.orderNumber && !result.orderNumberPrinted) await printOrderNumber(printer, failure.orderNumber)
  screen.set({ receiptPrintError: null })
}

/** The receipt came out after all: the cashier holds it. */
export async function confirmReceiptPrinted(printer: FiscalPrinter): Promise<void> {
  const { receiptPrintError: failure } = screen.get()
  if (!failure) return
  // If the answer could not be recorded, the failure stays in the state and the drawer stays shut,
  // so the cashier can confirm again.
  if (!(await updateOrderReceipt(failure.orderId, 'MANUAL-OK', null))) {
    notify.error(translate('till.printedNotSavedYet'))
    return
  }
  notify.success(translate('till.orderMarkedPrinted'))
  if (failure.opensCashDrawer) await printer.openDrawer()
  screen.set({ receiptPrintError: null })
}
