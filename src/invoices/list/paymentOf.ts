import { round2 } from '@/core/money'
import type { ListedInvoice } from './useInvoiceList'

const DAY_MS = 86_400_000

export interface PaymentState {
  state: 'paid' | 'partial' | 'unpaid' | 'late' | 'nothing'
  /** since the day on which it was due */
  lateDays: number
  /** what the buyer has paid beyond what was asked for */
  overpaid: number
}

/** Where the payment of an invoice stands on a day. A pro forma asks for money, but nobody owes it. */
export function paymentOf(
  invoice: Pick<
    ListedInvoice,
    | 'invoice_type'
    | 'due_date'
    | 'amount_gross'
    | 'deposit_amount'
    | 'amount_credited'
    | 'amount_paid'
    | 'amount_remaining'
  >,
  today: string,
): PaymentState {
  const { due_date: due, amount_paid: paid, amount_remaining: left } = invoice
  const owed = Math.max(0, invoice.amount_gross + invoice.deposit_amount - invoice.amount_credited)
  const isLate = left > 0 && invoice.invoice_type !== 'PRO' && due !== null && due < today
  const lateDays = isLate ? Math.round((Date.parse(today) - Date.parse(due)) / DAY_MS) : 0
  const state = isLate ? 'late' : left > 0 ? (paid > 0 ? 'partial' : 'unpaid') : paid > 0 ? 'paid' : 'nothing'
  return { state, lateDays, overpaid: Math.max(0, round2(paid - owed)) }
}
