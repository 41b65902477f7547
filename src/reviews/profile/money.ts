import { normalizeDecimalInput, readNumber } from '@/core/ui'
import type { Money } from './listing'

const BILLION = 1_000_000_000

/** What may stand in the field of a price; a comma stays a comma. */
export function tidyPrice(typed: string): string {
  const text = normalizeDecimalInput(typed).replace('-', '')
  return typed.includes(',') ? text.replace('.', ',') : text
}

/** "12,5" is 12 whole and 500,000,000 billionths; what is no amount is no price. */
export function textToMoney(text: string, currencyCode: string): Money | undefined {
  const amount = readNumber(text)
  if (amount === null || amount < 0) return undefined
  const nanos = Math.round((amount % 1) * BILLION)
  // the last billionth may make it whole
  return nanos === BILLION
    ? { currencyCode, units: String(Math.trunc(amount) + 1), nanos: 0 }
    : { currencyCode, units: String(Math.trunc(amount)), nanos }
}

export const moneyToText = (price?: Money): string =>
  price ? (Number(price.units ?? 0) + (price.nanos ?? 0) / BILLION).toFixed(2) : ''
