import { dayAfter, getPolishToday } from '@/core/dates'

/** A document holds on its last day, too. */
export function validityOf(validTo: string | null, today = getPolishToday()): 'expired' | 'due' | 'valid' {
  if (validTo === null || validTo > dayAfter(today, 30)) return 'valid'
  return validTo < today ? 'expired' : 'due'
}
