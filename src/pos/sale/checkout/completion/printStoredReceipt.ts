/*
 * Takes a stored sale through its fiscal print and records what came of it. Settings and the
 * fiscal amount are checked first, then whether the receipt belongs to another till, then the
 * printer; only after that is the receipt built and sent, a single time. The result goes either to
 * the success path, which stores the number, or to the failure path, which has the cashier say
 * what happened. The returned boolean speaks only of the order number, so `false` follows a
 * skipped or failed print as well as a complete one.
 */
import { toGrosze } from '@/core/money'
import { translate } from '@/core/texts'
import { notify } from '@/core/ui'
import {
  LOG_PRINTER_DIAGNOSTICS,
  type PrintResult,
  type ReceiptPrintOptions,
  receiptName,
  receiptNumberOf,
  takeReceipt,
} from '@/pos/fiscal'
import { leavesReceiptsToTill } from '../../effects/checkUnprintedReceipts'
import { screen } from '../../screen/state'
import { receiptOf } from '../receipt/receiptOf'
import { printOnce, wakePrinter } from './printing'
import { askForReceipt, logPrintOf, printContext, type Stored } from './stored'
import { storeReceiptNumber } from './storeReceiptNumber'

/** Whether there is a printer to print on; a silent one may still answer when it gets the receipt. */
async function isPrinterThere(stored: Stored): Promise<boolean> {
  const { selectedStation: station } = screen.get()
  const { printer } = stored.till
  const context = printContext(stored)
  if (printer.isConnected) return true
  if (!station?.printer_ip) {
    console.log('[POS] No printer IP configured — print skipped silently')
    logPrintOf(stored, {
      event_type: 'print_error',
      error_message: 'Brak skonfigurowanego IP drukarki w terminalu POS.',
      metadata: { reason: 'no_printer_ip_configured', ...context },
    })
    return false
  }
  // `context` was read before this attempt, so the log entry below shows the connection as it
  // stood when the job began.
  if (await wakePrinter(printer, station)) return true
  console.warn('[POS] The printer does not answer; printing all the same:', printer.error)
  logPrintOf(stored, {
    event_type: 'print_error',
    error_message:
      'Drukarka rozłączona w momencie potwierdzenia sprzedaży. Quick reconnect nie powiódł się — próba wydruku mimo to.',
    printer_model: station.printer_model,
    printer_ip: station.printer_ip,
    metadata: {
      reason: 'printer_disconnected_at_checkout_forcing_print',
      reconnect_attempted: true,
      reconnect_success: false,
      ...context,
    },
  })
  return true
}

/**
 * With the switch off the spread adds no key at all; with it on, `diagLog` is there even when the
 * printer gave none, as null.
 */
const diagnosticsOf = ({ diagLog = null }: PrintResult) => (LOG_PRINTER_DIAGNOSTICS ? { diagLog } : {})

async function afterPrint(stored: Stored, result: PrintResult, total: number): Promise<void> {
  // Storing comes before the log and the notice. It queues a write that fails or takes too long,
  // so the cashier normally still hears that the receipt was printed, after at most the write
  // limit plus the queueing.
  await storeReceiptNumber(stored, result, total)
  const number = receiptNumberOf(result)
  const { fiscalNumber = null } = result
  logPrintOf(stored, {
    event_type: 'print_success',
    metadata: { receipt_number: number, fiscal_number: fiscalNumber, ...diagnosticsOf(result) },
  })
  notify.success(translate('till.receiptPrinted', { receipt: receiptName(result) }))
}

async function afterFailure(
  stored: Stored,
  result: PrintResult,
  { items }: ReceiptPrintOptions,
  total: number,
): Promise<void> {
  // `total` is in grosze already, while the amounts of the sale need converting. Discount and
  // reward are logged as one sum.
  const { subtotal, discount, reward } = stored.sale.amounts
  const { selectedStation: station } = screen.get()
  const { printerIp, printerPort, printerModel, isConnected } = printContext(stored)
  logPrintOf(stored, {
    event_type: 'print_error',
    error_message: result.error || 'Unknown printer error',
    receipt_items: items.map((item) => ({ ...item })),
    metadata: {
      reason: 'print_receipt_returned_error',
      error_code: result.errorCode ?? null,
      receipt_total_grosze: total,
      subtotal_grosze: toGrosze(subtotal),
      discount_grosze: toGrosze(discount + reward),
      items_count: items.length,
      printer_ip: printerIp,
      printer_port: printerPort,
      printer_model: printerModel,
      terminal_name: station?.name ?? null,
      was_connected_before_print: isConnected,
      ...diagnosticsOf(result),
    },
  })
  askForReceipt(stored, result.error)
}

/**
 * Of a sale that was stored before: perhaps everything else was done too, and only nobody heard of it, or another till prints
 * it by now.
 */
async function isDueElsewhere({ order }: Stored): Promise<boolean> {
  // Only a duplicate order costs the extra call; a fresh one cannot have been printed by an
  // earlier try.
  if (!order.duplicate) return false
  const { data } = await takeReceipt(order.order_id, order.receipt_id)
  // Without an answer the receipt counts as ours and is printed here. Any state other than 'taken'
  // leaves it alone.
  return data !== null && data.state !== 'taken'
}

/**
 * Prints the fiscal receipt of a stored sale, once, and writes its number to the order; true when the order's own number has to
 * be printed after it.
 */
export async function printStoredReceipt(stored: Stored): Promise<boolean> {
  const { till, sale, order } = stored
  const { autoPrint, printOrderNumber: printsNumber } = screen.get()
  // It is the fiscal part that decides, not the whole amount: a sale of 20 with a fiscal part of 0
  // prints nothing.
  if (!autoPrint || sale.amounts.fiscal <= 0) {
    console.log('[POS] Print SKIPPED:', autoPrint ? 'paymentTotal<=0' : 'printReceipts=false', printContext(stored))
    return false
  }
  if (leavesReceiptsToTill()) {
    notify.info(translate('till.printedAtTill', { station: screen.get().selectedStation!.name }), { duration: 6_000 })
    return false
  }
  // The order matters: a receipt that is due elsewhere ends here before this till wakes its
  // printer or logs a print error.
  if ((await isDueElsewhere(stored)) || !(await isPrinterThere(stored))) return false

  console.log('[POS] PRINT PATH:', printContext(stored))
  // No receipt comes back either because of errors, whose names are then shown to the cashier, or
  // because nothing on the bill is fiscal.
  const { receipt, total, errors } = receiptOf(sale, order, printsNumber)
  if (!receipt) {
    const text = errors.length
      ? translate('till.wrongVatRates', { names: errors.join('\n') })
      : translate('till.nothingFiscal')
    console.error('[POS]', text)
    notify.error(text)
    return false
  }
  // A thrown failure comes back as a result with `success: false`, so the branch below handles it
  // like an error the printer reported itself.
  const result = await printOnce(till.printer, receipt, sale.key)
  if (!result.success) {
    await afterFailure(stored, result, receipt, total)
    return false
  }
  await afterPrint(stored, result, total)
  // True only if the number is wanted and the printer did not already put it out with the receipt.
  return printsNumber && !result.orderNumberPrinted
}
