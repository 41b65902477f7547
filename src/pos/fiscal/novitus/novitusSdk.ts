/*
 * Speaks to Novitus printers through the maker's plugin while keeping to the conversation that the
 * wire languages use. `dialectOf` wraps a plugin call so that "sending" a word runs the call, and
 * the printer's status serves to find out what became of it. Documents go through `print`, other
 * jobs through `call`, and both hand their `line` on to the conversation.
 */
import { findPlugin } from '@/core/native'
import { begin, type Dialect, findOut, order, printFrames, type Reply } from '../conversation'
import type { Line } from '../link/PrinterLink'
import { textOf, within } from '@/core/waiting'
import { orderNumberLines } from '../orderNumberBanner'
import type { NonFiscalLine, Printout, Speech } from '../printer'
import { foldDiscount, type ReceiptLine, receiptTotal } from '../receipt'
import type { SdkLine, SdkResult } from './sdk'

/**
 * Looked up at each use. The plugin has to be present before anything here is called, since a
 * missing one is null and the next member access would throw.
 */
const sdk = () => findPlugin('NovitusPrinter')!

async function readStatus(): Promise<Reply> {
  const { online, paperPresent, errorCode, errorDescription, transactionOpen, lastReceiptNumber, lastTotal } =
    await sdk().getStatus()
  return {
    // one without paper is there, but may keep its numbers to itself
    success: online && !errorCode,
    isLost: !online,
    error: errorDescription || (errorCode ? `Błąd drukarki Novitus (kod ${errorCode})` : undefined),
    isOpen: transactionOpen,
    // what is open goes on by itself once there is some
    reason: transactionOpen && !paperPresent ? errorDescription || 'Brak papieru w drukarce' : undefined,
    receiptNumber: lastReceiptNumber ?? undefined,
    sign: { total: lastTotal },
  }
}

/** A closing and its cancelling, each of which may wait for 45 s, and what comes before them. */
const LONGEST_PRINTOUT = 120_000

/** The plugin's calls in place of words that go to the printer. */
function dialectOf(work: () => Promise<Reply>, longest = 0): Dialect {
  // A rejection or a timeout becomes a lost answer and not a refusal: the document may be out all
  // the same, and the status can tell.
  const told = (milliseconds: number, call: Promise<Reply>): Promise<Reply> =>
    // what the printer is doing ends in its own time
    within(milliseconds, call, '').catch((failure) => ({ success: false, isLost: true, error: textOf(failure) }))
  return {
    // Any word but 'cancel' runs `work`, whatever it says. A document must therefore hold a single
    // such word, or the plugin would print it again. `longest` raises a shorter patience for
    // documents and does not touch cancelling.
    ask: (_, command, timeoutMs = 10_000) =>
      command === 'cancel'
        ? told(timeoutMs, sdk().cancelTransaction().then(done))
        : told(Math.max(timeoutMs, longest), work()),
    status: (_, timeoutMs = 10_000, silenceMs = timeoutMs) => told(silenceMs, readStatus()),
    cancel: () => 'cancel',
    progress: async () => JSON.stringify((await told(3000, readStatus())).sign),
    hidesOpen: true,
  }
}

/**
 * What the plugin's call resolves with is dropped; a rejection or a timeout is what makes such a
 * job fail.
 */
const done = (): Reply => ({ success: true })

const call = (line: Line, work: () => Promise<unknown>, timeoutMs?: number) =>
  order(
    line,
    dialectOf(() => work().then(done)),
    'work',
    timeoutMs,
  )

async function print(
  line: Line,
  items: readonly ReceiptLine[],
  send: () => Promise<SdkResult>,
  isCounted?: boolean,
): Promise<Printout> {
  // Filled from inside the work, as a `Reply` has no place for it. It stays null when the call
  // throws before giving a result.
  let diagLog: string | null = null
  const dialect = dialectOf(async () => {
    const { success, error, receiptNumber, fiscalNumber, diagLog: log } = await send()
    diagLog = log ?? null
    // NaN stands in for a missing number because Number(null) would give 0, a whole number that
    // would pass the check below.
    const number = Number(receiptNumber ?? Number.NaN)
    return {
      success,
      error: error ?? undefined,
      receiptNumber: Number.isInteger(number) ? number : undefined,
      fiscalNumber: fiscalNumber ?? undefined,
    }
  }, LONGEST_PRINTOUT)
  // The sum by which this document can be compared with the last total in the printer's status.
  const sign = { total: receiptTotal(items) }
  // The plugin prints the document in one call, so there is nothing to open and that call is the
  // closing.
  const printout = await printFrames(line, dialect, () => ({ opening: [], closing: ['work'], sign }), isCounted)
  return { ...printout, diagLog }
}

/**
 * The sizes add up as bits: double height and double width without `enlarged` give 2 + 4 = 6.
 */
const sdkLine = ({
  text,
  bold = false,
  center = false,
  enlarged,
  doubleHeight,
  doubleWidth,
}: NonFiscalLine): SdkLine => ({
  text,
  bold,
  center,
  fontAtributes: (enlarged ? 1 : 0) + (doubleHeight ? 2 : 0) + (doubleWidth ? 4 : 0),
})

/** Novitus printers by the maker's own plugin. */
export const novitusSdk: Speech = {
  // The order number is printed separately, and only once the receipt is out. If that fails, the
  // sale still counts as printed and just `isWhole` turns false, so the receipt is not sent again.
  async printReceipt(line, { systemNo, ...receipt }) {
    const printout = await print(line, receipt.items, () => sdk().printReceipt(receipt))
    if (printout.outcome !== 'printed' || !systemNo) return printout
    const lines = orderNumberLines(systemNo).map(({ text }): SdkLine => ({
      text,
      fontSize: 0,
      bold: false,
      center: true,
    }))
    return { ...printout, isWhole: (await call(line, () => sdk().printNonFiscal({ lines }))).success }
  },
  printInvoice: (line, { systemNo: _orderNumber, ...invoice }) => {
    // Discounts are worked into the prices first, and the same folded lines serve for the sum and
    // for the plugin, so the two cannot disagree.
    const items = invoice.items.flatMap(foldDiscount)
    const buyerAddress = invoice.buyerAddress ? [invoice.buyerAddress] : []
    return print(line, items, () => sdk().printInvoice({ ...invoice, items, buyerAddress }), false)
  },
  // With `readStatus` as the work, a word asked here reads the status and prints nothing.
  lastNumber: async (line) => (await begin(line, dialectOf(readStatus))).receiptNumber ?? null,
  wasPrinted: (line, before) => findOut(line, dialectOf(readStatus), before),
  printDailyReport: (line) => call(line, () => sdk().printDailyReport(), 30_000),
  printMonthlyReport: (line, year, month, isSummary) =>
    call(line, () => sdk().printPeriodicReport({ year, month, type: isSummary ? 7 : 6 }), 60_000),
  printNonFiscal: (line, lines) => call(line, () => sdk().printNonFiscal({ lines: lines.map(sdkLine) })),
  openDrawer: (line) => call(line, () => sdk().openDrawer()),
  cancelTransaction: (line) => call(line, () => sdk().cancelTransaction()),
  // Goes straight to the plugin without using the line. A failure, or 10 seconds without an
  // answer, gives null instead of an error.
  getStatus: () => within(10_000, sdk().getStatus()).catch(() => null),
}
