/*
 * Adds up invoice lines into net, gross and the VAT of each rate. It sums the amounts already on
 * the lines and does not work VAT out again from the net, so the rounding of each line is kept.
 */
import { round2 } from '@/core/money'
import type { InvoicedLine } from './useSalesInvoice'

type Amounts = Pick<InvoicedLine, 'vat_rate' | 'amount_net' | 'amount_vat'>

/** The sums of an invoice, and its VAT by rates. */
export function totalsOf(lines: readonly Amounts[]) {
  const sum = (of: readonly Amounts[], name: 'amount_net' | 'amount_vat') =>
    round2(of.reduce((total, line) => total + line[name], 0))
  // The rates are compared as numbers, so 23, 5, 8 come out as 5, 8, 23; a sort without a
  // comparison would go by text and put 23 first.
  const rates = [...new Set(lines.map(({ vat_rate }) => vat_rate))].toSorted((one, other) => one - other)
  const [net, vat] = [sum(lines, 'amount_net'), sum(lines, 'amount_vat')]
  return {
    net,
    gross: round2(net + vat),
    rates: rates.map((rate) => {
      const own = lines.filter(({ vat_rate }) => vat_rate === rate)
      return { rate, vat: sum(own, 'amount_vat') }
    }),
  }
}
