/*
 * Takes the VAT out of gross prices: rateOf settles a line's rate, lineVat splits its price, and
 * vatBreakdown adds up the lines.
 */
import { vatPercent } from '@/core/money'
import type { HistoryItem } from '../records'

const USUAL_RATE = 23

export const rateOf = ({ vat_rate }: Pick<HistoryItem, 'vat_rate'>) => vat_rate ?? USUAL_RATE

/**
 * Negative rates are codes, not percentages, so prices go through vatPercent and labels through
 * this table.
 */
const special: Record<number, string> = { [-1]: 'zw.', [-2]: 'np.' }
export const rateLabel = (rate: number) => special[rate] ?? `${rate}%`

/** A line's price, which holds its add-ons, without VAT and the VAT in it. */
export function lineVat(item: Pick<HistoryItem, 'vat_rate' | 'total_price'>): { net: number; vat: number } {
  // 10.80 at 8% is 1080 / 108 = 10 net; the VAT is the remainder, 0.80.
  const net = (item.total_price * 100) / (100 + vatPercent(rateOf(item)))
  return { net, vat: item.total_price - net }
}

/** Before the order's discount. */
export function vatBreakdown(items: readonly Pick<HistoryItem, 'vat_rate' | 'total_price'>[]) {
  const rates = new Map<number, number>()
  let [net, vat] = [0, 0]
  for (const item of items) {
    const line = lineVat(item)
    net += line.net
    vat += line.vat
    rates.set(rateOf(item), (rates.get(rateOf(item)) ?? 0) + line.vat)
  }
  return { net, vat, rates: [...rates].sort(([one], [other]) => one - other) }
}
