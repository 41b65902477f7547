import { round2, vatPercent } from '@/core/money'
import type { KsefLineItem, ParsedKsefInvoice } from '../reader/parsedInvoice'

/** The tax of a line, and what it comes to with it. */
export function taxed({ lineNetAmount: net, lineGrossAmount: stated, vatRate }: KsefLineItem): {
  vat: number
  gross: number
} {
  if (stated !== null) return { vat: round2(stated - net), gross: stated }
  const tax = (net * vatPercent(vatRate)) / 100
  return { vat: round2(tax), gross: round2(net + tax) }
}

/** "23%"; a rate that is no number stands as the document writes it. */
export const writeRate = (rate: string): string => (rate === 'zw' ? 'zw.' : /^\d+$/.test(rate) ? `${rate}%` : rate)

/** The sums of each rate, as the document states them. */
export const ratesOf = ({ netAmounts, vatAmounts }: ParsedKsefInvoice['invoice']) =>
  netAmounts.map(({ rate, amount: net }) => {
    const vat = vatAmounts.find((sum) => sum.rate === rate)?.amount ?? 0
    return { rate, net, vat, gross: round2(net + vat) }
  })

export const totalOf = (sums: readonly { net: number; vat: number }[]) => ({
  net: round2(sums.reduce((total, { net }) => total + net, 0)),
  vat: round2(sums.reduce((total, { vat }) => total + vat, 0)),
})

/** "Kaucja za butelki +12.00": what is added to the invoice's sum or taken off. */
export const settledParts = ({ settlement }: ParsedKsefInvoice) =>
  settlement
    ? [
        ...settlement.charges.map(({ reason, amount }) => ({ reason: reason || 'Obciążenie', amount })),
        ...settlement.deductions.map(({ reason, amount }) => ({ reason: reason || 'Odliczenie', amount: -amount })),
      ]
    : []

/** A description may be a record in JSON: then its members, otherwise nothing. */
export function membersOf(value: string): [name: string, value: string][] | null {
  try {
    const read: unknown = JSON.parse(value)
    if (typeof read !== 'object' || read === null || Array.isArray(read)) return null
    return Object.entries(read).map(([name, member]) => [
      name,
      typeof member === 'string' ? member : JSON.stringify(member),
    ])
  } catch {
    return null
  }
}

/** Whether the one of two opposite flags says yes; null when neither is set. */
export const eitherFlag = (yes: string, no: string): string | null => (yes === '1' ? 'Tak' : no === '1' ? 'Nie' : null)
