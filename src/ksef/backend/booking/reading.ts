import { round2, vatPercent } from '@/core/money'
import type { ParsedKsefInvoice } from '../../reader/parsedInvoice'
import type { RecipientSignals, StatedPayment } from '../../serverFunctions'

const RECIPIENT = '2'

/** What an invoice says of the branch that it is for. */
export function signalsOf({ buyer, thirdParties }: ParsedKsefInvoice): RecipientSignals {
  const recipient = thirdParties.find(({ rola }) => rola === RECIPIENT)
  const address = [recipient?.addressLine1, recipient?.addressLine2].filter(Boolean).join(', ')
  return {
    recipient_branch_name: recipient?.name || null,
    recipient_branch_address: address || null,
    buyer_nr_klienta: buyer.clientNumber || null,
  }
}

const dayOr = (text: string) => (/^\d{4}-\d\d-\d\d$/.test(text) ? text : null)

/** How an invoice says that it was or will be paid. Cards and transfers leave the same account. */
export function paymentOf({ payment }: ParsedKsefInvoice): StatedPayment {
  const method = payment.form === '1' ? 'gotowka' : payment.form ? 'przelew' : null
  const isPaid = payment.zaplacono === '1'
  return {
    payment_method: method,
    payment_status: isPaid ? `tak_${method ?? 'przelew'}` : payment.form || payment.deadline ? 'nie_oplacone' : null,
    payment_date: isPaid ? dayOr(payment.dataZaplaty) : null,
    payment_due_date: dayOr(payment.deadline),
  }
}

export interface ExpenseItem {
  description: string
  vat_rate: number
  amount_net: number
  amount_vat: number
  amount_gross: number
}

const sumOf = (parts: { amount: number }[]) => parts.reduce((sum, { amount }) => sum + amount, 0)

/** Deposits and whatever else is paid beside the invoice's own total. */
export const settledIn = ({ settlement }: ParsedKsefInvoice): number =>
  settlement ? round2(sumOf(settlement.charges) - sumOf(settlement.deductions)) : 0

/**
 * The sums of each rate as lines of an expense in złoty. Together they are the invoice's total, to the grosz; deposits come on top,
 * without VAT.
 */
export function expenseItems(read: ParsedKsefInvoice, exchangeRate: number): ExpenseItem[] {
  const { invoice, settlement } = read
  const inZloty = (amount: number) => round2(amount * exchangeRate)
  const items = invoice.netAmounts
    .map(({ rate, amount }) => {
      const net = inZloty(amount)
      const vat = inZloty(invoice.vatAmounts.find((sum) => sum.rate === rate)?.amount ?? 0)
      return {
        description: `Stawka ${rate}`,
        vat_rate: /^\d+%$/.test(rate) ? vatPercent(rate) : 0,
        amount_net: net,
        amount_vat: vat,
        amount_gross: round2(net + vat),
      }
    })
    .filter(({ amount_net, amount_vat }) => amount_net || amount_vat)
  const missing = round2(inZloty(invoice.grossTotal) - items.reduce((sum, { amount_gross }) => sum + amount_gross, 0))
  const last = items.at(-1)
  if (last && Math.abs(missing) <= 0.05) {
    last.amount_net = round2(last.amount_net + missing)
    last.amount_gross = round2(last.amount_gross + missing)
  } else if (missing || !last)
    // a simplified invoice names no rates
    items.push({
      description: 'Bez podziału na stawki',
      vat_rate: 0,
      amount_net: missing,
      amount_vat: 0,
      amount_gross: missing,
    })
  const settled = inZloty(settledIn(read))
  const reasons = [...(settlement?.charges ?? []), ...(settlement?.deductions ?? [])].map(({ reason }) => reason)
  if (settled)
    items.push({
      description: [...new Set(reasons)].filter(Boolean).join(', ').slice(0, 250) || 'Kaucje i rozliczenia',
      vat_rate: 0,
      amount_net: settled,
      amount_vat: 0,
      amount_gross: settled,
    })
  return items
}
