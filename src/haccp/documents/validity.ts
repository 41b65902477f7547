import { dayAfter, getPolishToday } from '@/core/dates'

/** A document is renewed before its last day: on that day it counts as expired. */
export function validityOf(validTo: string | null, today = getPolishToday()): 'expired' | 'due' | 'valid' {
  if (validTo === null || validTo > dayAfter(today, 30)) return 'valid'
  return validTo <= today ? 'expired' : 'due'
}
