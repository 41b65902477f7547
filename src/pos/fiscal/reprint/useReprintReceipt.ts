/*
 * Takes a missing receipt from the backend, reads its order, builds the receipt, prints it and
 * stores the number it got. The backend decides which receipt comes next and whether another till
 * holds it, so taking comes before reading and printing. Each refusal shows its text to the
 * cashier and ends the run with false. Logging, the drawer and the order number slip follow only
 * once the answer has been dealt with.
 */
import { useQueryClient } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { worded } from '@/core/client/failure'
import { rememberedStation } from '@/core/organisation'
import { failureText } from '@/core/queries'
import { translate } from '@/core/texts'
import { notify } from '@/core/ui'
import type { FiscalPrinter } from '../hook/FiscalPrinter'
import { logPrint } from '../logPrint'
import { orderNumberLines } from '../orderNumberBanner'
import { LOG_PRINTER_DIAGNOSTICS } from '../printerModels'
import { receiptNumberOf, WITHOUT_NUMBER } from '../receipt'
import { receiptOfOrder, type ReprintOrder } from './orderReceipt'
import { readReprintOrder } from './readOrder'
import { type OwedReceipt, storeAnswer, takeReceipt } from './takenReceipt'

/** As the station is set up; without one, as most are. */
async function printsOrderNumber(branchId: string | null): Promise<boolean> {
  const station = rememberedStation(branchId ?? '')
  // A device without a remembered station prints the number, and so does one whose station row
  // cannot be read.
  if (!station) return true
  const { data } = await backendClient
    .from('pos_terminals')
    .select(['print_order_number'])
    .eq('id', station)
    .maybeSingle()
  return data?.print_order_number ?? true
}

/**
 * One payment method that opens the drawer is enough: with cash and card on one order, a branch
 * that flags only cash still gets true. A failed query counts as no such method.
 */
async function opensDrawer(branchId: string | null, { payments }: ReprintOrder): Promise<boolean> {
  if (!branchId) return false
  const { data } = await backendClient
    .from('pos_payment_methods')
    .select(['code'])
    .eq('branch_id', branchId)
    .eq('opens_cash_drawer', true)
  return (data ?? []).some(({ code }) => payments.some(({ method }) => method === code))
}

/**
 * The literal false as return type lets callers show the text and leave in one statement.
 */
function refuse(text: string): false {
  notify.error(worded(text))
  return false
}

interface Place {
  printer: FiscalPrinter
  branchId: string | null
  organizationId: string | null
}

/**
 * Prints missing receipts of stored orders, as they should have come out at the sale. Whatever comes of it is told to the
 * cashier; true when none is missing any more.
 */
export function useReprintReceipt({ printer, branchId, organizationId }: Place): {
  /** All that are missing. */
  reprintReceipt: (order: { id: string }) => Promise<boolean>
  reprintReceiptById: (orderId: string, receiptId: string | null) => Promise<boolean>
} {
  const queryClient = useQueryClient()

  // Handles exactly one receipt that this till has already taken; true means that it was printed
  // and its answer handed to storeAnswer.
  async function print(orderId: string, { id: receiptId, key }: OwedReceipt, order: ReprintOrder): Promise<boolean> {
    const { receipt, errors } = receiptOfOrder(order, await printsOrderNumber(branchId))
    if (!receipt) {
      // No receipt and no errors means nothing is left to sell on it, for example an amount of 0
      // or only lines excluded from fiscal printing. VAT errors are listed for the cashier
      // instead.
      if (errors.length === 0) return refuse('Brak pozycji do wydruku na paragonie fiskalnym')
      console.error('[Reprint] VAT validation failed:', errors)
      return refuse(`Nie można wydrukować paragonu - błędne stawki VAT:\n${errors.join('\n')}`)
    }

    // The key goes along with a single try, so that the printer side can tell which receipt this
    // printout belongs to.
    const result = await printer.printReceipt(receipt, 1, key)
    const number = receiptNumberOf(result)
    // Shared by the success and the error entry, so both describe the same sale. Exactly one
    // payment gives its own method; cash 20 and card 30 give 'mixed'.
    const event = {
      organization_id: organizationId,
      branch_id: branchId,
      order_id: orderId,
      payment_method: order.payments.length === 1 ? order.payments[0]!.method : 'mixed',
      total_amount: order.amount,
    }
    const known = {
      is_reprint: true,
      order_number: order.order_number,
      ...(LOG_PRINTER_DIAGNOSTICS && { diagLog: result.diagLog ?? null }),
    }
    // No answer is stored on this path, so nothing here tells the backend that the receipt came
    // out.
    if (!result.success) {
      logPrint({
        ...event,
        event_type: 'print_error',
        error_message: result.error || 'Unknown reprint error',
        receipt_items: receipt.items.map((item) => ({ ...item })),
        metadata: { ...known, error_code: result.errorCode ?? null },
      })
      return refuse(`Błąd drukowania: ${worded(result.error ?? '')}`)
    }
    // Awaited before anything else, because printMissing may ask for the next receipt right after
    // this and must not be handed the same one. A printout without a readable number still gets an
    // answer, WITHOUT_NUMBER.
    await storeAnswer({ orderId, receiptId }, number ?? WITHOUT_NUMBER, result.fiscalNumber ?? null)
    logPrint({
      ...event,
      event_type: 'print_success',
      metadata: { ...known, receipt_number: number, fiscal_number: result.fiscalNumber ?? null },
    })
    void queryClient.invalidateQueries({ queryKey: ['pos-orders-history'] })
    notify.success(worded(number ? `Paragon #${number} wydrukowany` : 'Paragon wydrukowany'))
    if (await opensDrawer(branchId, order)) await printer.openDrawer()
    // systemNo is set only where the station prints order numbers. If the printer did not put it
    // out with the receipt, it follows on a separate non-fiscal slip.
    if (receipt.systemNo && !result.orderNumberPrinted) await printer.printNonFiscal(orderNumberLines(receipt.systemNo))
    return true
  }

  async function printMissing(orderId: string, receiptId: string | null): Promise<boolean> {
    if (!printer.isConnected) return refuse('Drukarka nie jest połączona. Otwórz ustawienia drukarki.')
    // Without a receiptId each round takes whichever receipt is still missing, until the backend
    // answers 'printed' or 'voided'. With two missing, rounds 0 and 1 print and round 2 ends the
    // loop.
    for (let printed = 0; ; printed++) {
      const { data: taken, error } = await takeReceipt(orderId, receiptId)
      if (error) return refuse(failureText(error))
      if (taken.state === 'busy') return refuse(translate('fiscal.busyElsewhere'))
      if (taken.state !== 'taken') {
        // After at least one printout this state is just the normal end, so the cashier is told
        // only when the first round finds nothing to print.
        if (printed === 0) notify.info(translate(`fiscal.${taken.state}Elsewhere`))
        return true
      }
      const order = await readReprintOrder(orderId, taken.receipt)
      if (!order) return refuse('Nie udało się pobrać danych zamówienia do wydruku.')
      if (!(await print(orderId, taken.receipt, order))) return false
      // A named receipt is done after one round; asking again would only report it as printed.
      if (receiptId) return true
    }
  }

  // A thrown failure becomes a message and false, so callers need no catch of their own.
  const attempt = (orderId: string, receiptId: string | null) =>
    printMissing(orderId, receiptId).catch((failure: unknown) =>
      refuse(`Błąd: ${failure instanceof Error ? failure.message : String(failure)}`),
    )
  return { reprintReceipt: ({ id }) => attempt(id, null), reprintReceiptById: attempt }
}
