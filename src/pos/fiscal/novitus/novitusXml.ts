import { begin, type Dialect, findOut, isSameSign, order, printFrames, type Reply } from '../conversation'
import { formatLocalDate, getPolishToday } from '@/core/dates'
import { encodePrinterText, toHexString } from '../link/bytes'
import type { Line } from '../link/PrinterLink'
import type { Wire } from '../link/socket'
import { pause } from '@/core/waiting'
import { footerOf, orderNumberLines } from '../orderNumberBanner'
import type { NonFiscalLine, Printout, Sign, Speech } from '../printer'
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

const LAST_NUMBERS = { action: 'checkout', type: 'receipt', lastreceipt: '?', lastinvoice: '?', receiptopen: '?' }
const wholeNumber = (text = '') => (/^\d+$/.test(text) ? Number(text) : undefined)

/** They are told while another document is open, too. */
async function readNumbers(line: Line) {
  const { lastreceipt, lastinvoice } = (await ask(line, 'info', LAST_NUMBERS)) ?? {}
  return { receipt: wholeNumber(lastreceipt), invoice: wholeNumber(lastinvoice) }
}

const markOf = (last: Last) => JSON.stringify([last?.type, last?.number, last?.systemno, last?.total])

/** How the printer stood when it was last asked. */
const standings = new WeakMap<Line, { mark: string; total?: string } & Awaited<ReturnType<typeof readNumbers>>>()

/** One that has a sum already is another till's, and what this one asked for was refused. */
async function awaitBeginning(line: Line): Promise<Reply> {
  for (const end = Date.now() + BEGINS_WITHIN; Date.now() < end; await pause(AFTER_ORDER)) {
    const code = await readError(line)
    if (code) return refusal(code)
    if (!(await isInTransaction(line))) continue
    const { state, total } = (await readLast(line)) ?? {}
    const isOthers = state === 'open' && Number(total ?? 0) > 0 && total !== standings.get(line)?.total
    return isOthers ? refusal(OPEN) : { success: true }
  }
  return lost()
}

/** Of a document that is to be closed, or of the last one. */
function signOf({ total, systemno }: Partial<Record<string, string>> = {}): Sign {
  const zloty = Number(total ?? Number.NaN)
  return { total: Number.isNaN(zloty) ? undefined : Math.round(zloty * 100), systemNo: systemno || undefined }
}

/** Before that no other till gives up an open document, so the next number is its own. */
const IS_ALONE_FOR = 3500

/**
 * It is out once the last document is this one, or the next number is given away. What the printer says of errors may be meant for
 * another till, and the open document another's by now: only with the number of before is it certain that this one is not out.
 * `wasOpen` says that the open document had this one's sum when the closing was sent.
 */
async function awaitClosing(line: Line, kind: 'receipt' | 'invoice', sign: Sign, wasOpen: boolean): Promise<Reply> {
  const start = Date.now()
  const { mark, [kind]: numberBefore } = standings.get(line) ?? {}
  let refused: Reply | undefined
  while (Date.now() - start < CLOSES_WITHIN) {
    const code = await readError(line)
    if (code && code !== OPEN && !HINDRANCES.has(code)) refused = refusal(code)
    const isOpen = await isInTransaction(line)
    if (isOpen === null && !(await line.reopen())) return lost()
    const last = isOpen === null ? null : await readLast(line)
    const isLast = last?.state === 'close' && markOf(last) !== mark
    if (isOpen === false && isLast && isSameSign(signOf(last), sign))
      return { success: true, receiptNumber: kind === 'receipt' ? Number(last.number) : undefined }

    const number = last ? (await readNumbers(line))[kind] : undefined
    const isKnown = number !== undefined && numberBefore !== undefined
    if (isKnown && number !== numberBefore) {
      const isNext = number === numberBefore + 1 && last?.state === 'open' && Date.now() - start < IS_ALONE_FOR
      return wasOpen && isNext && !refused
        ? { success: true, receiptNumber: kind === 'receipt' ? number : undefined }
        : lost()
    }
    if (last && refused) return refused
    if (isOpen === false && last)
      return isKnown || !isLast ? { success: false, error: 'Drukarka anulowała dokument', isCancelled: true } : lost()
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
      const kind = body.startsWith('<invoice') ? 'invoice' : 'receipt'
      const given = readNovitusAnswer(body, kind) ?? {}
      const open = given.action === 'close' ? await readLast(line) : null
      await exchange(line, SILENTLY + body, command)
      await pause(AFTER_ORDER)
      if (body === CANCEL) return await awaitCancelling(line)
      if (given.action === 'begin') return await awaitBeginning(line)
      if (given.action === 'close') {
        const sign = signOf(given)
        return await awaitClosing(line, kind, sign, open?.state === 'open' && signOf(open).total === sign.total)
      }
      const code = await readError(line)
      if (code === null) return lost()
      // inside a document, only another till is told that one is open
      const isOthers = code === OPEN && /^<(item|payment)/.test(body)
      return code && !isOthers ? refusal(code) : { success: true }
    } catch {
      return lost()
    }
  },
  async status(line, patience) {
    try {
      const isOpen = await isInTransaction(line, patience && Math.min(patience, 5000))
      const before = standings.get(line)
      standings.delete(line)
      if (isOpen === null) return lost()
      // whoever has a document open waits for its errors
      if (!isOpen) await readError(line)
      const last = await readLast(line)
      const numbers = await readNumbers(line)
      const told = { success: true, isOpen, receiptNumber: numbers.receipt, sign: signOf(last ?? undefined) }
      standings.set(line, { mark: markOf(last), total: isOpen ? before?.total : last?.total, ...numbers })
      if (isOpen) return { ...told, reason: (await lacksPaper(line)) ? NO_PAPER : undefined }
      if (last?.state === 'close' && last.type !== 'invoice') told.receiptNumber ??= wholeNumber(last.number)
      return { ...told, isCancelled: last?.state === 'canceled' }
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

function printDocument(line: Line, document: string, isCounted?: boolean): Promise<Printout> {
  const [first = '', ...orders] = document.split('\n')
  const opening = [first, ...packetsOf(orders.slice(0, -1))]
  const closing = orders.at(-1) ?? ''
  const sign = signOf(readNovitusAnswer(closing, 'receipt') ?? readNovitusAnswer(closing, 'invoice') ?? {})
  return printFrames(line, dialect, () => ({ opening, closing: [closing], sign }), isCounted)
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
    const { isLost, isOpen = false, receiptNumber, sign } = await dialect.status(line)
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
      lastTotal: sign?.total,
    }
  },
}
