import { elapsedMinutes } from '@/core/dates'
import { round2 } from '@/core/money'

/** By what clocks on the wall have shown. */
export const workedMinutes = elapsedMinutes

/** Hours to two places, as people read them. Pay is reckoned from the minutes. */
export const hoursFrom = (minutes: number): number => round2(minutes / 60)

/** How a wage is paid; earlier entries say it in Polish. */
export const paidBy = (method: string | null): 'cash' | 'transfer' | null =>
  method === 'cash' || method === 'gotówka' ? 'cash' : method === 'transfer' || method === 'przelew' ? 'transfer' : null

type Worked = {
  /** Null while somebody is still at work. */
  worked_minutes: number | null
  /** Null for who is paid by the month. */
  hourly_rate: number | null
  bonus_amount: number | null
}

/** What an entry earns, to the grosz; the backend takes the same from the register when it is paid in cash. */
export function payOf({ worked_minutes, hourly_rate, bonus_amount }: Worked) {
  const base = round2(((worked_minutes ?? 0) * (hourly_rate ?? 0)) / 60)
  const bonus = bonus_amount ?? 0
  return { base, bonus, total: round2(base + bonus) }
}
