import { shortDay, toPolishDay } from '@/core/dates'
import { formatAmount } from '@/core/ui'

/** "1 234,50 zł", and "1 234,50 EUR" of another currency. */
export const formatKsefMoney = (amount: number, currency = 'PLN'): string =>
  `${formatAmount(amount)} ${currency === 'PLN' ? 'zł' : currency}`

/** "15.01.2027" of a day or an instant; what cannot be read as one stands as it is written. */
export function formatKsefDate(date: string): string {
  if (!date) return '-'
  if (/^\d{4}-\d\d-\d\d$/.test(date)) return shortDay(date)
  return Number.isNaN(Date.parse(date)) ? date : shortDay(toPolishDay(date))
}

/** "order_id" is "Order ID". */
export function humanizeJsonKey(key: string): string {
  const words = key
    .replaceAll('_', ' ')
    .replace(/\bid\b/gi, 'ID')
    .replace(/\bref\b/gi, 'ref.')
  return words.charAt(0).toUpperCase() + words.slice(1)
}
