import { readNumber } from '@/core/ui'
import type { CountItem } from '../countItem'

/** The shortest code that scanners type; nobody counts that many pieces. */
const CODE_LENGTH = 8

export const writeQuantity = (quantity: number | null) => (quantity === null ? '' : String(quantity).replace('.', ','))

/** The number that a text begins with: 2.5 for "2,5 kg". Null is an empty text, undefined none that begins so. */
export function readQuantity(text: string): number | null | undefined {
  if (!text.trim()) return null
  const number = readNumber(text)
  return number === null ? undefined : Math.round(number * 1000) / 1000
}

/** One more or less than there is, from what stands there; never below zero. */
export const stepped = (text: string, step: 1 | -1) =>
  writeQuantity(Math.max(0, Math.round(((readQuantity(text) ?? 0) + step) * 1000) / 1000))

export const withBarcode = (items: readonly CountItem[], code: string) =>
  items.find(({ inventory_products: { barcode } }) => barcode?.toLowerCase() === code.trim().toLowerCase())

/**
 * Scanners type like people, also while a quantity has the keyboard: "5" and then "5901234123457" are five pieces and the
 * code of the next product. Null is an entry without a code.
 */
export function splitScan(text: string, items: readonly CountItem[]) {
  if (text.replace(/[,.].*/, '').length < CODE_LENGTH) return null
  const isAtEnd = ({ inventory_products: { barcode } }: CountItem) =>
    Boolean(barcode && barcode.length >= CODE_LENGTH && text.endsWith(barcode))
  const item = items.find(isAtEnd)
  return { quantity: item ? text.slice(0, -item.inventory_products.barcode!.length) : '', item, code: text }
}
