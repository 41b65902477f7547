import { translate } from '@/core/texts'
import { notify } from '@/core/ui'
import type { FiscalPrinter, PrintResult, ReceiptPrintOptions } from '@/pos/fiscal'
import { connectPrinter } from '../../effects/usePrinterLink'
import type { Station } from '../../screen/state'
import type { Till } from '../context'
import type { SaleToStore } from '../order/saleToStore'

const SETTLING_MS = 300
const SLOW_MS = 4000

/** Connects when nothing is connected yet; false when that fails. */
export async function wakePrinter(printer: FiscalPrinter, station: Station | null): Promise<boolean> {
  if (printer.isConnected) return true
  if (!(await connectPrinter(printer, station).catch(() => false))) return false
  await new Promise((resolve) => setTimeout(resolve, SETTLING_MS))
  return true
}

/** A printer that hangs holds up the till for a while: the cashier learns what it waits for. */
async function tellSlowness<Told>(printing: Promise<Told>): Promise<Told> {
  let dismiss = () => {}
  const timer = setTimeout(() => {
    const notice = notify.loading(translate('till.waitingForPrinter'))
    dismiss = () => notify.dismiss(notice)
  }, SLOW_MS)
  try {
    return await printing
  } finally {
    clearTimeout(timer)
    dismiss()
  }
}

/** One try: a receipt that may have come out must not come out again. `saleKey` says whose it is. */
export async function printOnce(
  printer: FiscalPrinter,
  receipt: ReceiptPrintOptions,
  saleKey: string,
  unexplained = translate('till.unexpectedPrinter'),
): Promise<PrintResult> {
  try {
    return await tellSlowness(printer.printReceipt(receipt, 1, saleKey))
  } catch (failure) {
    const error = failure instanceof Error ? failure.message : String(failure)
    return { success: false, error: error || unexplained, errorCode: 999 }
  }
}

/** Whether cash goes into the drawer, or out of it to somebody who paid by card. */
export const movesCash = ({ startData }: Till, { parts, method, state }: SaleToStore): boolean =>
  state.chargedPayments.some(({ cashback = 0 }) => cashback > 0) ||
  startData.payment_methods.some(
    ({ code, opens_cash_drawer }) =>
      opens_cash_drawer && (code === method || parts.some((part) => part.method === code)),
  )

/** Cash that is taken or handed out opens the drawer, whatever becomes of the receipt. */
export async function openDrawer(till: Till, sale: SaleToStore): Promise<void> {
  if (!movesCash(till, sale)) return
  const { printer } = till
  const opening = printer.openDrawer().catch((failure: unknown) => console.error('[POS] Cash drawer error:', failure))
  // a printer that has to be sought first does not hold up the next guest
  if (printer.isConnected) await opening
}

/** What the card terminal left to print: the copies for the guest and for the till. */
export async function printTerminalCopies(printer: FiscalPrinter, { state }: SaleToStore): Promise<void> {
  const lines = state.chargedPayments.flatMap(({ printout }) => printout)
  if (lines.length === 0) return
  if (!(await printer.printNonFiscal(lines.map((text) => ({ text }))).catch(() => false)))
    console.error('[POS] Wydruk potwierdzenia terminala:', printer.error)
}

/** For whoever calls guests to the counter by their number. */
export async function printOrderNumber(printer: FiscalPrinter, orderNumber: number): Promise<void> {
  const centred = { center: true, text: ' ' }
  const large = { bold: true, enlarged: true, doubleWidth: true, doubleHeight: true }
  const isPrinted = await printer
    .printNonFiscal([
      centred,
      { ...centred, text: 'NUMER ZAMÓWIENIA', bold: true },
      centred,
      { ...centred, text: String(orderNumber), ...large },
      centred,
    ])
    .catch(() => false)
  if (!isPrinted) console.error('[POS] Failed to print order number:', printer.error)
}
