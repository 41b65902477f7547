import { round2 } from '@/core/money'

/** The blanks hold a number together at the end of a line. */
function inThrees(written: string): string {
  const [whole, part] = written.split('.')
  return [whole!.replace(/\B(?=(\d{3})+$)/g, '\u00a0'), part].filter(Boolean).join('.')
}

/** 1234567.891 is "1 234 567.89". */
export const paperAmount = (amount: number | null | undefined): string => inThrees(round2(amount ?? 0).toFixed(2))

/** As it is: 3.205 is "3.205", and 10000 is "10 000". */
export const paperQuantity = (quantity: number): string => inThrees(String(Number(quantity.toFixed(6))))

/** 0.0125 is "0.0125", and 5 is "5.00". One of endless places is worked out from a price with VAT, and keeps two. */
export function paperPrice(price: number): string {
  const places = price.toFixed(6).replace(/0+$/, '').split('.')[1]!.length
  return Math.abs(price - Number(price.toFixed(6))) < 1e-9 && places > 2
    ? inThrees(price.toFixed(places))
    : paperAmount(price)
}
