/*
 * Speaks with the printer: sends frames, judges the replies and offers the result as the Speech
 * that the other printers share. An exchange sends one frame and finds its reply; ask repeats it
 * when the printer is busy; the dialect translates the reply into lost, open or closed for the
 * shared conversation code. The numbers of unanswered frames are kept for the whole module, so
 * that a late answer is not taken for that of a later frame.
 */
import { type Dialect, findOut, order, printForm, printFrames } from '../conversation'
import { receivedBytes, toHexString } from '../link/bytes'
import type { Line } from '../link/PrinterLink'
import { pause, textOf } from '@/core/waiting'
import { footerOf, orderNumberLines } from '../orderNumberBanner'
import type { Answer, NonFiscalLine, Speech } from '../printer'
import {
  buildElzabPrintout,
  buildElzabReceipt,
  elzabCancel,
  elzabDailyReport,
  elzabDrawer,
  elzabMonthlyReport,
  elzabStatus,
} from './commands'
import { type ElzabReply, isElzabReplyComplete, parseElzabReply, withoutAnswersTo } from './frame'

const OPEN_RECEIPT = '11'
const NO_RECEIPT = '10'
const NO_PAPER = '2'

const isBusy = ({ status, command }: ElzabReply) => status === 'SL' || command === '709'

/** Numbers of frames whose answers may come yet, too late for what they answer. */
const unanswered = new Set<string>()
/** This printer's answers carry the numbers of their frames. */
let isNumbered = false

async function exchange(line: Line, frame: string, timeoutMs?: number, noDataMs?: number): Promise<ElzabReply> {
  // The frame is read back with the reply parser, as both have the same form, to learn its number.
  const { commandId: number } = parseElzabReply(frame)
  // A repeated question has the same number as before. Left in the set, its own answer would be
  // filtered out.
  unanswered.delete(number)
  const isComplete = (received: string) => isElzabReplyComplete(withoutAnswersTo(unanswered, received))
  const received = await line.sendAndReceive(frame, { encoding: 'hex', isComplete }, timeoutMs, noDataMs)
  const reply = parseElzabReply(toHexString(receivedBytes(withoutAnswersTo(unanswered, received))))
  // The last complete reply decides whether this printer repeats frame numbers. Without that,
  // remembering a number is of no use, since no late answer could be recognised.
  if (isComplete(received)) isNumbered = reply.commandId === number
  else if (isNumbered) unanswered.add(number)
  return reply
}

/** A printer that is busy is asked once more. */
async function ask(...question: Parameters<Dialect['ask']>): Promise<Partial<ElzabReply> & { success: boolean }> {
  try {
    const reply = await exchange(...question)
    if (!isBusy(reply)) return reply
    await pause(3000)
    const second = await exchange(...question)
    // A busy code that came with filled fields was parsed as a success, so the failure is set
    // here, and the command serves as the code.
    return isBusy(second) ? { ...second, success: false, errorCode: second.errorCode ?? second.command } : second
  } catch (failure) {
    // No error code here: this is what marks a question as lost further down.
    return { success: false, error: textOf(failure) }
  }
}

const dialect: Dialect = {
  async ask(...question) {
    const { success, error, errorCode, fields } = await ask(...question)
    // A refusal has a code. A timeout, a bad checksum or a broken line has none, and then nobody
    // knows whether the printer acted.
    const isLost = !success && errorCode === undefined
    return {
      success,
      error: isLost ? undefined : error,
      isLost,
      isOpen: errorCode === OPEN_RECEIPT,
      isClosed: errorCode === NO_RECEIPT,
      receiptNumber: /^\d+$/.test(fields?.J ?? '') ? Number(fields!.J) : undefined,
    }
  },
  status: (line, ...patience) => dialect.ask(line, elzabStatus(), ...patience),
  cancel: elzabCancel,
  tellsByCancelling: true,
}

/** As printouts of their own, once the paper of the last document is out. */
async function printBelow(line: Line, printouts: readonly (readonly NonFiscalLine[])[]): Promise<Answer> {
  let answer: Answer = { success: true }
  const wanted = printouts.filter((lines) => lines.length > 0)
  // Waits once, and not at all when there is nothing to print.
  if (wanted.length > 0) await pause(2000)
  for (const lines of wanted) {
    const printed = await printForm(line, dialect, buildElzabPrintout(lines))
    // A failure does not stop the printouts after it, but the answer tells of it.
    if (!printed.success) answer = printed
  }
  return answer
}

export const elzab: Speech = {
  async printReceipt(line, { items, payments, customerNip, footerLines, systemNo }) {
    const printout = await printFrames(line, dialect, () => {
      // Built inside the callback, so every call of it numbers its frames anew.
      const frames = buildElzabReceipt(items, payments, { customerNip })
      // The last two frames, the total and SER, close the receipt and are handed over apart from
      // the rest.
      return { opening: frames.slice(0, -2), closing: frames.slice(-2) }
    })
    if (printout.outcome !== 'printed') return printout
    const below = [footerOf(footerLines), systemNo ? orderNumberLines(systemNo) : []]
    // By now the receipt exists, so a failed footer only makes it not whole and never turns it
    // into a failed receipt.
    return { ...printout, isWhole: (await printBelow(line, below)).success }
  },
  printInvoice: async () => ({ outcome: 'refused', error: 'Ta drukarka nie drukuje faktur' }),
  lastNumber: async () => null,
  wasPrinted: (line, before) => findOut(line, dialect, before),
  printDailyReport: (line) => order(line, dialect, elzabDailyReport(), 30_000),
  // June 2026 is sent as "2606".
  printMonthlyReport: (line, year, month, isSummary) =>
    order(
      line,
      dialect,
      elzabMonthlyReport(String(year).slice(-2) + String(month).padStart(2, '0'), isSummary),
      60_000,
    ),
  // With no lines nothing is sent, and the answer is a success.
  printNonFiscal: (line, lines) => printBelow(line, [lines]),
  openDrawer: (line) => order(line, dialect, elzabDrawer()),
  cancelTransaction: (line) => dialect.ask(line, elzabCancel()),
  // Goes past ask: no second try for a busy printer, and an error of the line reaches the caller.
  beat: (line) => exchange(line, elzabStatus(), 2000),
  async getStatus(line) {
    const { success, error, errorCode } = await ask(line, elzabStatus(), 10_000, 5000)
    // Any code, even that of an error, proves that the printer is there. Codes made of letters,
    // such as SL, are no number and are given as 1.
    return {
      online: success || errorCode !== undefined,
      paperPresent: errorCode !== NO_PAPER,
      paperLow: false,
      fiscalMode: true,
      transactionOpen: errorCode === OPEN_RECEIPT,
      errorCode: success ? 0 : Number(errorCode) || 1,
      errorDescription: error,
    }
  },
}
