import { round2 } from '@/core/money'

interface Priced {
  unit_price: number | null
  vat_rate: number | null
}

/** A line without a rate bears 23%; 0 is a rate. */
export const rateOf = ({ vat_rate }: Priced): number => vat_rate ?? 23

/** What so much of a line comes to; quantities may have three places, so the grosze are found at the end. */
export function amountOf(line: Priced, quantity: number) {
  const net = quantity * (line.unit_price ?? 0)
  return { net: round2(net), gross: round2((net * (100 + rateOf(line))) / 100) }
}

export function totalsOf(lines: readonly (Priced & { quantity: number })[]) {
  let net = 0
  let vat = 0
  for (const line of lines) {
    const value = line.quantity * (line.unit_price ?? 0)
    net += value
    vat += (value * rateOf(line)) / 100
  }
  return { net: round2(net), vat: round2(vat), gross: round2(round2(net) + round2(vat)) }
}
