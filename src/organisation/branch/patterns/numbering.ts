import type { Row } from '@/core/client/tables'
import { getPolishToday } from '@/core/dates'

export type InvoicePattern = Row<'invoice_patterns'>

/** The types that a branch numbers by itself; others have their usual patterns. */
export const OFFERED_TYPES = ['VAT', 'KOR', 'ZAL', 'ROZ'] as const

type Counter = Pick<
  InvoicePattern,
  'current_number' | 'reset_monthly' | 'reset_yearly' | 'last_reset_month' | 'last_reset_year'
>

const thisMonth = (today: string) => ({ year: Number(today.slice(0, 4)), month: Number(today.slice(5, 7)) })

/** What is stored with a number that somebody types: without it, a counter that restarts would begin at 1 again. */
export function countFrom(current_number: number, today = getPolishToday()) {
  const { year, month } = thisMonth(today)
  return { current_number, last_reset_month: month, last_reset_year: year }
}

/** The number that the pattern's next invoice gets. */
export function getNextInvoiceNumber(pattern: Counter, today = getPolishToday()): number {
  const { year, month } = thisMonth(today)
  const isNewYear = pattern.last_reset_year !== year
  const isNewMonth = isNewYear || pattern.last_reset_month !== month
  const restarts = (pattern.reset_monthly && isNewMonth) || (pattern.reset_yearly && isNewYear)
  return restarts ? 1 : pattern.current_number + 1
}

/** The number as it stands on the invoice. */
export function writeInvoiceNumber(pattern: string, number: number, today = getPolishToday()): string {
  const [year = '', month = '', day = ''] = today.split('-')
  const padded = (places: number) => String(number).padStart(places, '0')
  return Object.entries({
    '{YYYY}': year,
    '{YY}': year.slice(2),
    '{MM}': month,
    '{DD}': day,
    '{NR}': padded(1),
    '{NR2}': padded(2),
    '{NR3}': padded(3),
    '{NR4}': padded(4),
    '{NNN}': padded(3),
  }).reduce((text, [token, written]) => text.replace(token, written), pattern)
}

/** The short code that stands for the pattern. */
export const prefixOf = (pattern: string, name: string): string => pattern.split('/')[0] || name.split(' ')[0] || 'FV'

/** Why a pattern would write the same number twice; the text's key. */
export function findRepeating(pattern: string, resets: { reset_monthly: boolean; reset_yearly: boolean }) {
  if (!/\{(NR[234]?|NNN)\}/.test(pattern)) return 'invoicePatterns.needsNumber'
  const namesYear = /\{YY(YY)?\}/.test(pattern)
  if (resets.reset_monthly && !(namesYear && pattern.includes('{MM}'))) return 'invoicePatterns.needsMonth'
  if (resets.reset_yearly && !namesYear) return 'invoicePatterns.needsYear'
  return null
}
