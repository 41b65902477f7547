import { round2 } from '@/core/money'
import { formatVatRateLabel } from './codes'
import type { LineAmounts } from './invoiceLine'

export interface RatedAmounts extends LineAmounts {
  vat_rate: string
}

/** What an invoice is made of: a correction also has its lines as they stood, a final invoice the advances that it takes off. */
export interface InvoiceParts {
  items: readonly (RatedAmounts & { before_correction?: boolean })[]
  advances?: readonly RatedAmounts[]
}

const NAMES = ['amount_net', 'amount_vat', 'amount_gross'] as const

const addUp = (parts: readonly LineAmounts[]): LineAmounts =>
  Object.fromEntries(NAMES.map((name) => [name, round2(parts.reduce((sum, part) => sum + part[name], 0))])) as never

const negative = (part: RatedAmounts): RatedAmounts => ({
  vat_rate: part.vat_rate,
  amount_net: -part.amount_net,
  amount_vat: -part.amount_vat,
  amount_gross: -part.amount_gross,
})

/** What counts, with its sign: the lines, less how they stood before a correction, less the advances. */
const countedParts = ({ items, advances = [] }: InvoiceParts): RatedAmounts[] => [
  ...items.map((item) => (item.before_correction ? negative(item) : item)),
  ...advances.map(negative),
]

/** The sums of an invoice: of a correction the difference, of a final invoice what its advances leave. The backend stores the same. */
export const invoiceTotals = (parts: InvoiceParts): LineAmounts => addUp(countedParts(parts))

/** The same for each rate, in the order in which the rates come. */
export function sumByVatRate(parts: InvoiceParts): (RatedAmounts & { label: string })[] {
  const counted = countedParts(parts)
  return [...new Set(counted.map(({ vat_rate }) => vat_rate))].map((vat_rate) => ({
    vat_rate,
    label: formatVatRateLabel(vat_rate),
    ...addUp(counted.filter((part) => part.vat_rate === vat_rate)),
  }))
}

/** What an invoice asks for, deposits included; below zero the buyer gets it back. */
export const amountDue = (invoice: { amount_gross: number; deposit_amount: number }): number =>
  round2(invoice.amount_gross + invoice.deposit_amount)

/** The currency behind an amount: "zł", or the code of another one. */
export const currencySign = (code: string): string => (code === 'PLN' ? 'zł' : code)

/** PLN for one unit in four places, or six where a unit costs next to nothing. */
export const writeExchangeRate = (rate: number): string => rate.toFixed(6).replace(/0{1,2}$/, '')
