/*
 * Carries out the till's jobs on a Posnet printer: receipts, invoices, reports, plain forms, the
 * drawer and status. An exchange goes through askPosnet, which sends one frame and reads the
 * answer that belongs to it; ask then turns error codes into the flags of a Reply. The dialect
 * hands this to the shared functions of the conversation, and the exported object builds the jobs
 * on top of them. No state is kept here, so whether a document is open is asked of the printer.
 */
import { begin, type Dialect, findOut, order, printForm, printFrames, type Reply } from '../conversation'
import { encodePrinterText, toHexString } from '../link/bytes'
import type { Line } from '../link/PrinterLink'
import { textOf } from '@/core/waiting'
import { footerOf, orderNumberLines } from '../orderNumberBanner'
import type { NonFiscalLine, Speech } from '../printer'
import { printWithRates } from '../ratedNames'
import {
  buildPosnetInvoice,
  buildPosnetPrintout,
  buildPosnetReceipt,
  posnetCancel,
  posnetDailyReport,
  posnetDrawer,
  posnetHeartbeat,
  posnetMechanism,
  posnetMonthlyReport,
  posnetStatus,
  posnetTransaction,
} from './commands'
import { STX, TAB } from './frame'
import { answerTo, NO_REPLY, parsePosnetReply, type PosnetReply } from './reply'

/**
 * The same three codes that reply.ts words as another document being open; a code added there
 * needs adding here to set isOpen.
 */
const OPEN_DOCUMENT = new Set([2038, 2062, 2506])
const NO_DOCUMENT = 2005
const OTHER_TILL = 41
const RATE_REFUSED = 2106
/**
 * Text and not a number, as it is compared with the raw pr field of the printer's answer.
 */
const NO_PAPER = '5'

/**
 * Keyed by that same pr field. A value that is not listed gives undefined, so no hindrance is
 * reported.
 */
const hindrances: Partial<Record<string, string>> = {
  1: 'Otwarta pokrywa drukarki',
  3: 'Otwarta pokrywa drukarki',
  [NO_PAPER]: 'Brak papieru w drukarce',
  6: 'Drukarka się przegrzała albo ma za słabe zasilanie',
  8: 'Zaciął się obcinacz drukarki',
  10: 'Otwarta pokrywa drukarki',
}

/**
 * Number('') would be 0, so a missing or empty field is caught first and stays undefined instead
 * of passing for a real zero.
 */
const wholeNumber = (text?: string) => (text && /^\d+$/.test(text) ? Number(text) : undefined)

/** One command and what the printer says to it; never throws. */
export async function askPosnet(
  line: Line,
  frame: string,
  timeoutMs?: number,
  noDataMs?: number,
): Promise<PosnetReply> {
  // The name is what stands between the start byte and the first tab, such as "trend"; the answer
  // is recognised by it. A frame without a tab would break this, but posnetCommand puts one after
  // the name.
  const command = frame.slice(STX.length, frame.indexOf(TAB))
  // Tells the line when to stop waiting: a late answer to an earlier command does not count as the
  // end.
  const isComplete = (received: string) => answerTo(command, received) !== undefined
  try {
    // The checksum was counted over bytes from this same encoding. Another one here would make
    // Polish letters disagree with it.
    const data = toHexString(encodePrinterText(frame))
    const received = await line.sendAndReceive(data, { encoding: 'hex', isComplete }, timeoutMs, noDataMs)
    // With no matching frame the parser gets empty text and reports NO_REPLY, so an unusable
    // answer and a failed link look alike to the caller.
    return parsePosnetReply(answerTo(command, received) ?? '')
  } catch (failure) {
    return { success: false, error: textOf(failure), errorCode: NO_REPLY, fields: {} }
  }
}

/** Its printing parts are asked about even while an order waits for them. */
const readMechanism = async (line: Line) => (await askPosnet(line, posnetMechanism(), 1500, 1500)).fields.pr

/**
 * Sorts the outcome for the conversation: a lost answer, an open document, another till, no
 * document, or a refused rate. A reply without a code counts as 0 and sets none of these flags.
 */
async function ask(...question: Parameters<Dialect['ask']>): Promise<Reply & { fields: PosnetReply['fields'] }> {
  const { success, error, errorCode = 0, fields } = await askPosnet(...question)
  // Silence has no error of the printer's own, so the mechanism is asked for a reason, such as an
  // open cover. That is a second exchange and can add to the wait.
  const isLost = errorCode === NO_REPLY
  return {
    success,
    error: isLost ? undefined : error,
    isLost,
    reason: isLost ? hindrances[(await readMechanism(question[0])) ?? ''] : undefined,
    isOpen: OPEN_DOCUMENT.has(errorCode),
    isBusy: errorCode === OTHER_TILL,
    isClosed: errorCode === NO_DOCUMENT,
    isRateRefused: errorCode === RATE_REFUSED,
    fields,
  }
}

/**
 * Here isOpen comes from the to field and replaces the one that ask derived from the error code.
 * All fields as one text serve as a snapshot of the transaction; a failed question gives none.
 */
const readTransaction = async (line: Line, ...patience: (number | undefined)[]) => {
  const { fields, ...reply } = await ask(line, posnetTransaction(), ...patience)
  return { ...reply, isOpen: fields.to === '1', progress: reply.success ? JSON.stringify(fields) : undefined }
}

/** No closing takes longer: one that does waits for paper, which the cashier hears of at once, or its answer is lost. */
const CLOSES_WITHIN = 7000

const dialect: Dialect = {
  async ask(line, frame, timeoutMs, ...rest) {
    const isClosing = frame.startsWith(`${STX}trend`)
    // The shorter of the two limits holds: 30000 is cut to 7000, 5000 stays, and no limit at all
    // becomes 7000.
    const patience = isClosing ? Math.min(timeoutMs ?? CLOSES_WITHIN, CLOSES_WITHIN) : timeoutMs
    const { fields: _, ...reply } = await ask(line, frame, patience, ...rest)
    return reply
  },
  async status(line, ...patience) {
    const { isOpen, isLost, reason } = await readTransaction(line, ...patience)
    // When the first question is lost the second is not asked, which spares another wait.
    if (isLost) return { success: false, isLost, reason }
    const { fields, ...reply } = await ask(line, posnetStatus(), ...patience)
    const [receiptNumber, count, cancelled] = [fields.bt, fields.bn, fields.bc].map(wholeNumber)
    return { ...reply, isOpen, receiptNumber, count, cancelled }
  },
  cancel: posnetCancel,
  progress: async (line) => (await readTransaction(line, 5000, 3000)).progress,
  tellsNumberLater: true,
}

/**
 * Relies on the builders putting the closing frame last; both halves are arrays, the second with
 * one frame.
 */
const documentOf = (frames: readonly string[]) => ({ opening: frames.slice(0, -1), closing: frames.slice(-1) })

const printNonFiscal = (line: Line, lines: readonly NonFiscalLine[]) =>
  printForm(line, dialect, buildPosnetPrintout(lines))

export const posnet: Speech = {
  async printReceipt(line, { items, payments, customerNip, footerLines, systemNo }) {
    const printout = await printWithRates(items, (named) =>
      printFrames(line, dialect, () => documentOf(buildPosnetReceipt(named, payments, { customerNip }))),
    )
    const [footer, number] = [footerOf(footerLines), systemNo ? orderNumberLines(systemNo) : []]
    // The blank line stands between footer and order number, so it is added when both are there.
    const below = [...footer, ...(footer.length > 0 && number.length > 0 ? [{ text: ' ' }] : []), ...number]
    if (printout.outcome !== 'printed' || below.length === 0) return printout
    // The receipt is fiscal and already printed by now, so a failure below it leaves the outcome
    // as it is and shows in isWhole alone.
    return { ...printout, isWhole: (await printNonFiscal(line, below)).success }
  },
  async printInvoice(line, invoice) {
    // Refused before anything is sent, so no document is left open on the printer.
    if (!invoice.buyerName || !invoice.buyerNip)
      return { outcome: 'refused', error: 'Faktura wymaga nazwy i numeru NIP nabywcy' }
    return printWithRates(invoice.items, (items) =>
      printFrames(line, dialect, () => documentOf(buildPosnetInvoice({ ...invoice, items })), false),
    )
  },
  // This is the count from bn, not the receipt number from bt; null means that the printer did not
  // tell it.
  lastNumber: async (line) => (await begin(line, dialect)).count ?? null,
  wasPrinted: (line, before) => findOut(line, dialect, before),
  printDailyReport: (line) => order(line, dialect, posnetDailyReport(), 30_000),
  printMonthlyReport: (line, ...month) => order(line, dialect, posnetMonthlyReport(...month), 60_000),
  printNonFiscal,
  openDrawer: (line) => begin(line, dialect, posnetDrawer()),
  cancelTransaction: (line) => dialect.ask(line, posnetCancel()),
  beat: (line) => askPosnet(line, posnetHeartbeat(), 2000),
  async getStatus(line) {
    const { error, errorCode = 0, fields } = await askPosnet(line, posnetStatus(), 10_000, 5000)
    const mechanism = await readMechanism(line)
    // One answer out of two is enough to count as online. A silent printer is not asked about its
    // transaction, as that would add seconds of waiting, and is reported as having none open.
    const isSilent = errorCode === NO_REPLY && mechanism === undefined
    return {
      online: !isSilent,
      paperPresent: mechanism !== NO_PAPER,
      paperLow: false,
      fiscalMode: true,
      transactionOpen: !isSilent && (await readTransaction(line, 5000, 3000)).isOpen,
      errorCode,
      errorDescription: hindrances[mechanism ?? ''] ?? error,
      lastReceiptNumber: wholeNumber(fields.bt),
    }
  },
}
