import type { Row } from '@/core/client/tables'
import { getPolishToday } from '@/core/dates'

export type InvoicePattern = Row<'invoice_patterns'>

/** The types that a branch numbers by itself; others have their usual patterns. */
export const OFFERED_TYPES = ['VAT', 'KOR', 'ZAL', 'ROZ'] as const

/** What is stored with a number that somebody types: without it, a counter that restarts would begin at 1 again. */
export function countFrom(current_number: number, today = getPolishToday()) {
  return {
    current_number,
    last_reset_month: Number(today.slice(5, 7)),
    last_reset_year: Number(today.slice(0, 4)),
  }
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
