/*
 * Prints receipts and invoices with repeated tries, and remembers each receipt whose fate is
 * unknown. A doubt moves through stages: numberBefore while the printer can still be asked,
 * hasToLook when only a person can tell, cameOutAs once it is known to be printed. Each receipt
 * first settles the open doubts, then prints, is answered from its doubt or is held back. Doubts
 * live in a map and are also handed to keepDoubt, so that a till that starts anew can read them
 * back.
 */
import { reportMonitoringMessage } from '@/core/monitoring'
import { notify } from '@/core/ui'
import type { PrinterLink } from '../link/PrinterLink'
import { pause } from '@/core/waiting'
import type { Printer, Printout } from '../printer'
import { isPlainPrinter } from '../printerOn'
import type { PrintResult, ReceiptPrintOptions } from '../receipt'
import type { Desk, PrinterWork } from './FiscalPrinter'
import { SILENT } from './silent'
import { type Doubt, keepDoubt, readDoubts } from './keptDoubts'
import type { Occupied } from './tillWork'

const refusal = (errorCode: number, error: string): PrintResult => ({ success: false, error, errorCode })

const NO_LINK = refusal(1, 'Drukarka nie jest połączona. Sprawdź połączenie sieciowe.')
const BUSY = refusal(99, 'Drukowanie już w toku — poczekaj na zakończenie poprzedniego paragonu')
const UNSURE_RECEIPT =
  'Drukarka nie potwierdziła wydruku. Zajrzyj do niej: jeśli paragon wyszedł, nie drukuj go drugi raz.'
const UNSURE_INVOICE =
  'Drukarka nie potwierdziła wydruku. Zajrzyj do niej: jeśli faktura wyszła, nie drukuj jej drugi raz.'

const cameOut = (number?: number) =>
  `Ten paragon już wyszedł${number ? ` (nr ${number})` : ''}. Poszukaj go przy drukarce.`

/** With what keeps the printer from telling, such as missing paper. */
const unsure = (refusal?: string) => (refusal ? `${refusal}. ${UNSURE_RECEIPT}` : UNSURE_RECEIPT)

/** Prints receipts and invoices, and keeps a sale from getting two of them. */
export function documents(
  { state, set }: Desk,
  link: PrinterLink,
  printer: Printer,
  { reach, occupy }: Occupied,
): Pick<PrinterWork, 'printReceipt' | 'retryFailedJob' | 'printInvoice'> {
  /** Receipts that nobody saw come out, by what they are for. */
  const doubts = new Map<unknown, Doubt>()
  // Holds the one reading of the stored doubts; later receipts await the same promise, so old
  // entries cannot overwrite newer ones in the map.
  let reading: Promise<void> | undefined
  const recall = async () => {
    for (const [sale, doubt] of await readDoubts()) doubts.set(sale, doubt)
  }
  // The map changes at once and the stored copy follows, so callers await this before they go on.
  const settle = (sale: unknown, doubt: Doubt | null) => {
    if (doubt) doubts.set(sale, doubt)
    else doubts.delete(sale)
    return keepDoubt(sale, doubt)
  }

  /**
   * Before the next receipt takes a number, the printer can still tell what became of the last one. While it does not, nothing is
   * printed: the next receipt would hide the other. The answer is then why, as far as that is known.
   */
  async function clearUp(): Promise<{ error?: string } | null> {
    await (reading ??= recall())
    for (const [sale, doubt] of doubts) {
      // The other two stages have nothing left to ask the printer.
      if (!('numberBefore' in doubt)) continue
      const found = await printer.wasPrinted(doubt)
      // A receipt that came out keeps its number for the next request, and one that was refused is
      // forgotten and may be printed. If the printer will never tell, the doubt goes when the
      // cashier was already told to look; otherwise it becomes hasToLook.
      if (found.outcome === 'printed') await settle(sale, { cameOutAs: found.receiptNumber })
      else if (found.outcome === 'refused') await settle(sale, null)
      else if (!found.mayTellLater) await settle(sale, doubt.hasLooked ? null : { hasToLook: true })
      else return { error: found.reason ?? found.error }
    }
    return null
  }

  async function tryToPrint(what: string, maxRetries: number, print: () => Promise<Printout>) {
    for (let turn = 1; ; turn++) {
      console.log(`[FiscalPrinter] Próba druku ${what}${turn}/${maxRetries}`)
      const printout = await print()
      // Only a plain refusal is tried again. After an unsure outcome another try could print the
      // receipt twice, and a hindered one would not get further.
      if (printout.outcome !== 'refused' || printout.isHindered || turn >= maxRetries) return { printout, turn }
      // The pauses double from 1 second up to 5: 1, 2, 4, 5, 5. With three tries there are two, of
      // 1 and 2 seconds.
      await pause(Math.min(1000 * 2 ** (turn - 1), 5000))
    }
  }

  function success(printout: Printout & { outcome: 'printed' }, orderNumber?: string): PrintResult {
    const { receiptNumber = -1, fiscalNumber, isWhole, diagLog } = printout
    if (isPlainPrinter(link)) return { success: true }
    // -1 stands for a number that the printer did not give; print looks for it to send its
    // warning.
    return { success: true, receiptNumber, fiscalNumber, diagLog, orderNumberPrinted: Boolean(orderNumber) && isWhole }
  }

  function failure({ error = '', diagLog = null }: { error?: string; diagLog?: string | null }): PrintResult {
    console.error('[FiscalPrinter]', error)
    set({ error })
    return { ...refusal(999, error), diagLog }
  }

  function warnOfMissingNumber({ headerLines = [], items }: ReceiptPrintOptions, { fiscalNumber }: PrintResult): void {
    const message = '[FiscalPrinter] Novitus SDK fallback: receiptNumber missing on success'
    reportMonitoringMessage(message, {
      level: 'warning',
      tags: {
        printer_model: state.currentModel,
        is_reprint: String(headerLines.some((line) => line.includes('KOPIA'))),
      },
      extra: { headerLines, fiscalNumber, items_count: items.length },
    })
  }

  async function print(options: ReceiptPrintOptions, maxRetries: number, orderId?: string): Promise<PrintResult> {
    // Without an order's id the options object itself is the key. A retry of a failed job passes
    // the same object and so meets its doubt again; an equal copy would not.
    const sale = orderId ?? options
    if (!(await reach())) return NO_LINK
    set({ error: null })
    const hindrance = await clearUp()
    const doubt = doubts.get(sale)
    // Nothing is printed: the earlier receipt's number is the answer, or -1 if it is unknown.
    if (doubt && 'cameOutAs' in doubt) {
      // whoever asks may be cut off before he has stored the number
      notify.info(cameOut(doubt.cameOutAs))
      return { success: true, receiptNumber: doubt.cameOutAs ?? -1, orderNumberPrinted: false }
    }

    // This request prints nothing and only asks the cashier to look. The doubt is cleared further
    // down, so the next request for the sale prints.
    const hasToLook = !hindrance && !!doubt && 'hasToLook' in doubt

    // the till may be cut off before it hears how it ended
    link.willClose = async (before) => doubts.has(sale) || keepDoubt(sale, before)
    // A hindrance, perhaps from another sale's receipt, counts as one refused try without anything
    // being sent.
    const { printout, turn } = hindrance
      ? { printout: { outcome: 'refused', ...hindrance } as Printout, turn: 1 }
      : hasToLook
        ? { printout: { outcome: 'unsure', numberBefore: null } as Printout, turn: 1 }
        : await tryToPrint('', maxRetries, () => printer.printReceipt(options))
    if (printout.outcome === 'printed') {
      doubts.delete(sale)
      // until its number is stored, a till that starts anew knows of it from here alone
      await keepDoubt(sale, { cameOutAs: printout.receiptNumber })
      const result = success(printout, options.systemNo)
      if (link.isSdk && result.receiptNumber === -1) warnOfMissingNumber(options, result)
      return result
    }
    // Only a new doubt is stored here, as an existing one already has its stage. With a reason
    // such as missing paper, hasLooked stays false, because the receipt may still come out after
    // the cashier has looked.
    if (printout.outcome === 'unsure' && !doubt) {
      const { numberBefore, cancelledBefore, sign, reason } = printout
      // what waits for paper comes out after the cashier has looked
      await settle(sale, { numberBefore, cancelledBefore, sign, hasLooked: !reason })
    } else if (!doubts.has(sale)) await keepDoubt(sale, null)
    // Read before the doubt is cleared below; afterwards the cashier would be told of a failed
    // print and not of an uncertain one.
    const isUnsure = doubts.has(sale)
    // whoever asks once more has looked
    if (hasToLook) await settle(sale, null)
    const now = Date.now()
    const id = `job_${now}_${Math.random().toString(36).slice(2, 9)}`
    // An uncertain receipt was not repeated after that outcome, so it is entered with one try.
    const job = { id, options, sale: orderId, retries: isUnsure ? 1 : maxRetries, maxRetries, timestamp: now }
    set({ failedJobs: [...state.failedJobs, job] })
    const error = isUnsure
      ? unsure(printout.outcome === 'unsure' ? printout.reason : printout.error)
      : `Nie udało się wydrukować paragonu po ${turn} próbach: ${printout.error || SILENT}`
    return failure({ error, diagLog: printout.diagLog })
  }

  // A second receipt is turned away at once and does not wait for its turn, so a double tap cannot
  // queue another one.
  const printReceipt: PrinterWork['printReceipt'] = async (options, maxRetries = 3, sale) =>
    state.isPrinting ? BUSY : occupy(() => print(options, maxRetries, sale))

  return {
    printReceipt,
    async retryFailedJob(jobId) {
      const job = state.failedJobs.find(({ id }) => id === jobId)
      if (!job) return { success: false, error: 'Zadanie nie znalezione' }
      set({ failedJobs: state.failedJobs.filter(({ id }) => id !== jobId) })
      // Both the options and the sale are handed on unchanged, since one of them is the key to the
      // doubt.
      return printReceipt(job.options, 3, job.sale)
    },
    printInvoice: (invoice, maxRetries = 3) =>
      occupy(async () => {
        if (!(await reach())) return NO_LINK
        set({ error: null })
        // An invoice leaves neither a doubt nor a failed job behind. An unsure outcome ends the
        // tries, and the message asks the cashier to look before printing again.
        const { printout, turn } = await tryToPrint('faktury ', maxRetries, () => printer.printInvoice(invoice))
        if (printout.outcome === 'printed') return success(printout)
        const reason = printout.error || SILENT
        const error =
          printout.outcome === 'unsure'
            ? UNSURE_INVOICE
            : `Nie udało się wydrukować faktury po ${turn} próbach: ${reason}`
        return failure({ error, diagLog: printout.diagLog })
      }),
  }
}
