import { dayAfter } from '@/core/dates'

export type Term = 'indefinite' | 'expired' | 'soon' | 'active'

const SOON_DAYS = 30

/** How long a contract still runs, by days in Poland. On its last day it does. */
export function termOf(endDate: string | null, today: string): Term {
  if (!endDate) return 'indefinite'
  if (endDate < today) return 'expired'
  return endDate <= dayAfter(today, SOON_DAYS) ? 'soon' : 'active'
}
