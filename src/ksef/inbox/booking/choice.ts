import { round2 } from '@/core/money'
import { type BranchSplit, newSplit, withAmount } from '@/purchases'
import type { MappingShare, RecipientSignals, StatedPayment } from '../../serverFunctions'
import type { PurchaseInvoice } from '../useKsefInvoices'
import { methodOf, type PaymentChoice, type PaymentStatus } from './payment'

/** What is known of a supplier, and what the invoice says of its payment and its recipient. */
export interface Known {
  mapping: {
    default_branch_id: string | null
    default_category_id: string | null
    default_payment_status: PaymentStatus | null
    default_branch_splits: readonly MappingShare[] | null
  } | null
  signals: RecipientSignals
  payment: StatedPayment
  /** deposits and the like beside the invoice's total, in its currency */
  settled: number
}
export const nothingKnown: Known = { mapping: null, signals: {}, payment: {}, settled: 0 }

/** Which of the supplier's later invoices are taken over the same way. */
export interface Scope {
  nip: string | null
  identifier: string | null
}

export interface Choice {
  branch: string | null
  category: string | null
  payment: PaymentChoice | null
  paymentDate: string | null
  /** empty: the invoice belongs to one branch */
  splits: BranchSplit[]
  isRemembered: boolean
  scope: Scope
  /** złoty for one unit of the invoice's currency, where the invoice does not say it */
  rate: number | null
}

/** All that is paid with an invoice, in złoty; null while nobody has said the rate. */
export function grossOf(
  { gross_amount, gross_in_currency, exchange_rate }: PurchaseInvoice,
  settled: number,
  rate: number | null,
): number | null {
  if (gross_amount !== null) return round2(gross_amount + round2(settled * (exchange_rate ?? 1)))
  return gross_in_currency === null || !rate ? null : round2(round2(gross_in_currency * rate) + round2(settled * rate))
}

/** The last share takes what rounding has left. */
function divide(shares: readonly MappingShare[], total: number, category: string | null): BranchSplit[] {
  let left = total
  return shares.map(({ branch_id, percentage }, place) => {
    const amount = place === shares.length - 1 ? left : round2((total * percentage) / 100)
    left = round2(left - amount)
    // the others find their branch's category of the same name
    return newSplit({ branch_id, ...withAmount(amount, total), percentage, category_id: place ? null : category })
  })
}

export const paymentDateFor = (choice: PaymentChoice | null, invoice: PurchaseInvoice, date: string | null) =>
  methodOf(choice) ? (date ?? invoice.issue_date) : null

/** How an invoice is taken over when nobody changes anything: as its supplier's last ones, and as it says itself. */
export function firstChoice(invoice: PurchaseInvoice, { mapping, signals, payment: stated, settled }: Known): Choice {
  const payment = mapping?.default_payment_status ?? (stated.payment_status ? 'auto' : null)
  const identifier = signals.recipient_branch_name || signals.recipient_branch_address || null
  const shares = mapping?.default_branch_splits ?? []
  const total = grossOf(invoice, settled, null)
  return {
    branch: mapping?.default_branch_id ?? null,
    category: mapping?.default_category_id ?? null,
    payment,
    paymentDate: paymentDateFor(payment, invoice, null),
    splits: shares.length > 1 && total ? divide(shares, total, mapping!.default_category_id) : [],
    isRemembered: false,
    scope: identifier ? { nip: null, identifier } : { nip: invoice.buyer_nip, identifier: null },
    rate: null,
  }
}
