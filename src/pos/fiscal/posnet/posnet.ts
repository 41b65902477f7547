import { begin, type Dialect, findOut, order, printForm, printFrames, type Reply } from '../conversation'
import { encodePrinterText, toHexString } from '../link/bytes'
import type { Line } from '../link/PrinterLink'
import { textOf } from '@/core/waiting'
import { footerOf, orderNumberLines } from '../orderNumberBanner'
import type { NonFiscalLine, Speech } from '../printer'
import {
  buildPosnetInvoice,
  buildPosnetPrintout,
  buildPosnetReceipt,
  posnetCancel,
  posnetDailyReport,
  posnetDrawer,
  posnetHeartbeat,
  posnetMonthlyReport,
  posnetStatus,
} from './commands'
import { STX, TAB } from './frame'
import { answerTo, NO_REPLY, parsePosnetReply, type PosnetReply } from './reply'

const OPEN_DOCUMENT = new Set([11, 2005, 2006, 2038])
const NO_PAPER = 3
/** characters in a line */
const PAPER_WIDTH = 56

const wholeNumber = (text?: string) => (text && /^\d+$/.test(text) ? Number(text) : undefined)

/** One command and what the printer says to it; never throws. */
export async function askPosnet(
  line: Line,
  frame: string,
  timeoutMs?: number,
  noDataMs?: number,
): Promise<PosnetReply> {
  const command = frame.slice(STX.length, frame.indexOf(TAB))
  const isComplete = (received: string) => answerTo(command, received) !== undefined
  try {
    const data = toHexString(encodePrinterText(frame))
    const received = await line.sendAndReceive(data, { encoding: 'hex', isComplete }, timeoutMs, noDataMs)
    return parsePosnetReply(answerTo(command, received) ?? '')
  } catch (failure) {
    return { success: false, error: textOf(failure), errorCode: NO_REPLY, fields: {} }
  }
}

const dialect: Dialect = {
  async ask(...question): Promise<Reply> {
    const { success, error, errorCode, receiptNumber, fiscalNumber } = await askPosnet(...question)
    const isLost = errorCode === NO_REPLY
    return {
      success,
      error: isLost ? undefined : error,
      isLost,
      isOpen: errorCode !== undefined && OPEN_DOCUMENT.has(errorCode),
      receiptNumber: wholeNumber(receiptNumber),
      fiscalNumber,
    }
  },
  status: posnetStatus,
  cancel: posnetCancel,
}

const documentOf = (frames: readonly string[]) => ({ opening: frames.slice(0, -1), closing: frames.slice(-1) })

const printNonFiscal = (line: Line, lines: readonly NonFiscalLine[]) =>
  printForm(line, dialect, buildPosnetPrintout(lines))

export const posnet: Speech = {
  async printReceipt(line, { items, payments, customerNip, footerLines, systemNo }) {
    const printout = await printFrames(line, dialect, () =>
      documentOf(buildPosnetReceipt(items, payments, { customerNip })),
    )
    const [footer, number] = [footerOf(footerLines), systemNo ? orderNumberLines(systemNo, PAPER_WIDTH) : []]
    const below = [...footer, ...(footer.length > 0 && number.length > 0 ? [{ text: ' ' }] : []), ...number]
    if (printout.outcome !== 'printed' || below.length === 0) return printout
    return { ...printout, isWhole: (await printNonFiscal(line, below)).success }
  },
  async printInvoice(line, invoice) {
    if (!invoice.buyerName || !invoice.buyerNip)
      return { outcome: 'refused', error: 'Faktura wymaga nazwy i numeru NIP nabywcy' }
    return printFrames(line, dialect, () => documentOf(buildPosnetInvoice(invoice)), false)
  },
  lastNumber: async (line) => (await begin(line, dialect, posnetStatus())).receiptNumber ?? null,
  wasPrinted: (line, numberBefore) => findOut(line, dialect, { numberBefore }),
  printDailyReport: (line) => order(line, dialect, posnetDailyReport(), 30_000),
  printMonthlyReport: (line, ...month) => order(line, dialect, posnetMonthlyReport(...month), 60_000),
  printNonFiscal,
  openDrawer: (line) => order(line, dialect, posnetDrawer(), 10_000),
  cancelTransaction: (line) => dialect.ask(line, posnetCancel()),
  beat: (line) => askPosnet(line, posnetHeartbeat(), 2000),
  async getStatus(line) {
    const { success, error, errorCode = 0, fields } = await askPosnet(line, posnetStatus(), 10_000, 5000)
    return {
      online: success,
      paperPresent: errorCode !== NO_PAPER,
      paperLow: false,
      fiscalMode: true,
      transactionOpen: errorCode === 11,
      errorCode,
      errorDescription: error,
      lastReceiptNumber: wholeNumber(fields.bn),
    }
  },
}
