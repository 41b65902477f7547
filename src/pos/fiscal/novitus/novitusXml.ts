import { type Dialect, findOut, order, printFrames } from '../conversation'
import { receivedBytes } from '../link/bytes'
import type { Line } from '../link/PrinterLink'
import type { Wire } from '../link/socket'
import { footerOf, orderNumberLines } from '../orderNumberBanner'
import type { NonFiscalLine, Speech } from '../printer'
import {
  buildNovitusInvoice,
  buildNovitusPrintout,
  buildNovitusReceipt,
  emptyElement,
  parseNovitusReply,
  wrapNovitusPacket,
} from './xml'

const END = '</pakiet>'
const wire: Wire = { encoding: 'utf8', isComplete: (reply) => reply.includes(END), isNameless: true }

const dialect: Dialect = {
  async ask(line, body, timeoutMs, noDataMs) {
    try {
      const received = await line.sendAndReceive(wrapNovitusPacket(body), wire, timeoutMs, noDataMs)
      // half a reply without an error is no success
      if (!wire.isComplete(received)) return { success: false, isLost: true }
      const { receiptNumber, ...reply } = parseNovitusReply(new TextDecoder().decode(receivedBytes(received)))
      return { ...reply, receiptNumber: receiptNumber === undefined ? undefined : Number(receiptNumber) }
    } catch {
      return { success: false, isLost: true }
    }
  },
  status: () => emptyElement('polecenie', { nazwa: 'status' }),
  cancel: () => emptyElement('paragon', { anuluj: 'tak' }),
  hidesOpen: true,
}

const printPacket = (line: Line, body: string, isCounted?: boolean) =>
  printFrames(line, dialect, () => ({ opening: [], closing: [body] }), isCounted)

const printNonFiscal = (line: Line, lines: readonly NonFiscalLine[]) =>
  order(line, dialect, buildNovitusPrintout(lines))

/** Novitus printers on a device without the maker's plugin. */
export const novitusXml: Speech = {
  async printReceipt(line, { items, payments, footerLines, systemNo, customerNip, cashier }) {
    const printout = await printPacket(line, buildNovitusReceipt(items, payments, { systemNo, customerNip, cashier }))
    if (printout.outcome !== 'printed') return printout
    const number = systemNo ? orderNumberLines(systemNo).map((row) => ({ ...row, bold: row.doubleWidth })) : []
    let isWhole = true
    for (const lines of [footerOf(footerLines), number])
      if (lines.length > 0 && !(await printNonFiscal(line, lines)).success) isWhole = false
    return { ...printout, isWhole }
  },
  printInvoice: (line, invoice) => printPacket(line, buildNovitusInvoice(invoice), false),
  lastNumber: async (line) => (await dialect.ask(line, dialect.status(), 5000)).receiptNumber ?? null,
  wasPrinted: (line, numberBefore) => findOut(line, dialect, { numberBefore }),
  printDailyReport: (line) => order(line, dialect, emptyElement('raport', { nazwa: 'dobowy' }), 30_000),
  printMonthlyReport: (line, rok, miesiac, isSummary) =>
    order(
      line,
      dialect,
      emptyElement('raport', { nazwa: 'okresowy', typ: isSummary ? 'podsumowanie' : 'pelny', miesiac, rok }),
      60_000,
    ),
  printNonFiscal,
  openDrawer: (line) => order(line, dialect, emptyElement('polecenie', { nazwa: 'szuflada' }), 5000),
  cancelTransaction: (line) => dialect.ask(line, dialect.cancel(), 5000),
  async getStatus(line) {
    const { success, error, receiptNumber } = await dialect.ask(line, dialect.status(), 5000)
    return {
      online: success,
      paperPresent: true,
      paperLow: false,
      fiscalMode: true,
      transactionOpen: false,
      errorCode: success ? 0 : 1,
      errorDescription: error,
      lastReceiptNumber: receiptNumber,
    }
  },
}
