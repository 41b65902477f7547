import { begin, type Dialect, findOut, order, printFrames, type Reply } from '../conversation'
import { formatLocalDate, getPolishToday } from '@/core/dates'
import { encodePrinterText, toHexString } from '../link/bytes'
import type { Line } from '../link/PrinterLink'
import type { Wire } from '../link/socket'
import { pause } from '@/core/waiting'
import { footerOf, orderNumberLines } from '../orderNumberBanner'
import type { NonFiscalLine, Printout, Speech } from '../printer'
import { printWithRates } from '../ratedNames'
import {
  buildNovitusInvoice,
  buildNovitusPrintout,
  buildNovitusReceipt,
  emptyElement,
  packetsOf,
  parseNovitusReply,
  readNovitusAnswer,
  wrapNovitusPacket,
} from './xml'

const question: Wire = { encoding: 'hex', isComplete: (reply) => reply.includes('</packet>'), isNameless: true }
/** Nothing is said of an order: whoever wants to know how it went asks afterwards. */
const command: Wire = { encoding: 'hex', isComplete: () => true }

const NO_PAPER = 'Brak papieru w drukarce'
const OPEN = 1002
const CLOSED = 21
const BUSY = 1034
/** The closing goes on once these are mended. */
const HINDRANCES = new Set([BUSY, 1037, 1086, 1108])

const AFTER_ORDER = 100
const BEGINS_WITHIN = 5000
const CLOSES_WITHIN = 45_000
/** Somebody has to be told to put paper in. */
const PAPER_WITHIN = 8000

const exchange = (line: Line, body: string, wire: Wire, ...patience: number[]) =>
  line.sendAndReceive(toHexString(encodePrinterText(wrapNovitusPacket(body))), wire, ...patience)

const ask = async (line: Line, element: string, given = {}, patience = 3000) =>
  readNovitusAnswer(await exchange(line, emptyElement(element, given), question, patience), element)

/** Once it is read it is forgotten. */
async function readError(line: Line): Promise<number | null> {
  const answer = await ask(line, 'error', { action: 'get' })
  return answer && Number(answer.value)
}

const isInTransaction = async (line: Line, patience?: number) => {
  const answer = await ask(line, 'enq', {}, patience)
  return answer && answer.intransaction === 'yes'
}
const lacksPaper = async (line: Line) => (await ask(line, 'dle'))?.papererror === 'yes'
const readLast = (line: Line) => ask(line, 'info', { action: 'lasttransaction' })
type Last = Awaited<ReturnType<typeof readLast>>

const lost = (reason?: string): Reply => ({ success: false, isLost: true, reason })

const refusal = (code: number): Reply => ({
  success: false,
  error: parseNovitusReply(`<error value="${code}"/>`).error,
  isOpen: code === OPEN,
  isClosed: code === CLOSED,
  isBusy: code === BUSY,
  // its number is not known, and a later order's error may stand in its place
  isRateRefused: code !== OPEN && code !== CLOSED && !HINDRANCES.has(code),
})

/** What the printer had done last when it was asked how it stands. */
const lastBefore = new WeakMap<Line, string>()
const markOf = (last: Last) => JSON.stringify([last?.type, last?.number, last?.systemno, last?.total])

async function awaitBeginning(line: Line): Promise<Reply> {
  for (const end = Date.now() + BEGINS_WITHIN; Date.now() < end; await pause(AFTER_ORDER)) {
    const code = await readError(line)
    if (code) return refusal(code)
    if (await isInTransaction(line)) return { success: true }
  }
  return lost()
}

/** It is out once no document is open and the last one is another than before. */
async function awaitClosing(line: Line, systemNo?: string): Promise<Reply> {
  const start = Date.now()
  while (Date.now() - start < CLOSES_WITHIN) {
    const code = await readError(line)
    if (code && !HINDRANCES.has(code)) return refusal(code)
    const isOpen = await isInTransaction(line)
    if (isOpen === null && !(await line.reopen())) return lost()
    if (isOpen === false) {
      const last = await readLast(line)
      const isOther = systemNo && last?.systemno && last.systemno !== systemNo
      if (!last || isOther) return lost()
      if (last.state === 'close' && markOf(last) !== lastBefore.get(line))
        return { success: true, receiptNumber: last.type === 'invoice' ? undefined : Number(last.number) }
      return { success: false, error: 'Drukarka anulowała dokument', isCancelled: true }
    }
    if (Date.now() - start > PAPER_WITHIN && (await lacksPaper(line))) return lost(NO_PAPER)
    await pause(300)
  }
  return lost()
}

async function awaitCancelling(line: Line): Promise<Reply> {
  for (const end = Date.now() + BEGINS_WITHIN; Date.now() < end; await pause(AFTER_ORDER))
    if ((await isInTransaction(line)) === false) break
  await readError(line)
  return { success: true }
}

/** Else each error waits for a key. */
const SILENTLY = emptyElement('error', { action: 'set', value: 'silent' })
const CANCEL = emptyElement('receipt', { action: 'cancel' }) + emptyElement('invoice', { action: 'cancel' })

const dialect: Dialect = {
  async ask(line, body) {
    try {
      await exchange(line, SILENTLY + body, command)
      await pause(AFTER_ORDER)
      if (body === CANCEL) return await awaitCancelling(line)
      const { action, systemno } = readNovitusAnswer(body, 'receipt') ?? readNovitusAnswer(body, 'invoice') ?? {}
      if (action === 'begin') return await awaitBeginning(line)
      if (action === 'close') return await awaitClosing(line, systemno)
      const code = await readError(line)
      if (code === null) return lost()
      return code ? refusal(code) : { success: true }
    } catch {
      return lost()
    }
  },
  async status(line, patience) {
    try {
      const isOpen = await isInTransaction(line, patience && Math.min(patience, 5000))
      if (isOpen === null) return lost()
      await readError(line)
      const last = await readLast(line)
      if (isOpen) return { success: true, isOpen, reason: (await lacksPaper(line)) ? NO_PAPER : undefined }
      lastBefore.set(line, markOf(last))
      const isCounted = last?.state === 'close' && last.type !== 'invoice'
      const number = isCounted ? last.number : (await ask(line, 'info', LAST_RECEIPT))?.lastreceipt
      return { success: true, isCancelled: last?.state === 'canceled', receiptNumber: wholeNumber(number) }
    } catch {
      return lost()
    }
  },
  cancel: () => CANCEL,
  async progress(line) {
    const last = await readLast(line).catch(() => null)
    return last ? markOf(last) : undefined
  },
  closingMs: CLOSES_WITHIN,
}

const LAST_RECEIPT = { action: 'checkout', type: 'receipt', lastreceipt: '?', lastinvoice: '?', receiptopen: '?' }
const wholeNumber = (text = '') => (/^\d+$/.test(text) ? Number(text) : undefined)

function printDocument(line: Line, document: string, isCounted?: boolean): Promise<Printout> {
  const [first = '', ...orders] = document.split('\n')
  const opening = [first, ...packetsOf(orders.slice(0, -1))]
  return printFrames(line, dialect, () => ({ opening, closing: orders.slice(-1) }), isCounted)
}

async function printNonFiscal(line: Line, lines: readonly NonFiscalLine[]) {
  let answer: Awaited<ReturnType<typeof order>> = { success: true }
  for (const printout of buildNovitusPrintout(lines).split('\n'))
    if (answer.success) answer = await order(line, dialect, printout)
  return answer
}

const asPrinted = (day: string) => day.split('-').toReversed().join('-')

/** Novitus printers in their own language. */
export const novitusXml: Speech = {
  async printReceipt(line, { items, payments, footerLines, systemNo, customerNip, cashier }) {
    const printout = await printWithRates(items, (named) =>
      printDocument(line, buildNovitusReceipt(named, payments, { systemNo, customerNip, cashier })),
    )
    if (printout.outcome !== 'printed') return printout
    const below = [...footerOf(footerLines), ...(systemNo ? orderNumberLines(systemNo) : [])]
    if (below.length === 0) return printout
    return { ...printout, isWhole: (await printNonFiscal(line, below)).success }
  },
  printInvoice: (line, invoice) =>
    printWithRates(invoice.items, (items) => printDocument(line, buildNovitusInvoice({ ...invoice, items }), false)),
  lastNumber: async (line) => (await begin(line, dialect)).receiptNumber ?? null,
  wasPrinted: (line, before) => findOut(line, dialect, before),
  printDailyReport: (line) =>
    order(line, dialect, emptyElement('report', { type: 'daily', date: asPrinted(getPolishToday()) })),
  printMonthlyReport: (line, year, month, isSummary) =>
    order(
      line,
      dialect,
      emptyElement('report', {
        type: 'periodical',
        from: asPrinted(formatLocalDate(new Date(year, month - 1, 1))),
        to: asPrinted(formatLocalDate(new Date(year, month, 0))),
        kind: isSummary ? 'salesummary' : 'full',
      }),
    ),
  printNonFiscal,
  openDrawer: (line) => begin(line, dialect, emptyElement('control', { action: 'drawer' })),
  cancelTransaction: (line) => dialect.ask(line, CANCEL),
  async getStatus(line) {
    const { isLost, isOpen = false, receiptNumber } = await dialect.status(line)
    const paperPresent = isLost || !(await lacksPaper(line).catch(() => false))
    return {
      online: !isLost,
      paperPresent,
      paperLow: false,
      fiscalMode: true,
      transactionOpen: isOpen,
      errorCode: isLost || !paperPresent ? 1 : 0,
      errorDescription: paperPresent ? undefined : NO_PAPER,
      lastReceiptNumber: receiptNumber,
    }
  },
}
