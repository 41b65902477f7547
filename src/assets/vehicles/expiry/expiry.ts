import { getPolishToday } from '@/core/dates'

const DAY_MS = 86_400_000
const WARNED_DAYS = 14

export interface Expiry {
  state: 'expired' | 'due' | 'valid'
  /** until the last valid day; below zero since then */
  days: number
}

/** How an insurance or an inspection stands. Its last day is still valid. */
export function getExpiryState(lastDay: string | null, today = getPolishToday()): Expiry | null {
  if (!lastDay) return null
  const days = (Date.parse(lastDay) - Date.parse(today)) / DAY_MS
  return { state: days < 0 ? 'expired' : days <= WARNED_DAYS ? 'due' : 'valid', days }
}

interface Dated {
  status: string
  insurance_expiry_date: string | null
  technical_inspection_date: string | null
}

/** What of a vehicle has ended or ends soon. One that was sold needs neither. */
export const dueOf = (vehicle: Dated, today = getPolishToday()) =>
  (
    [
      ['insurance', vehicle.insurance_expiry_date],
      ['technicalInspection', vehicle.technical_inspection_date],
    ] as const
  )
    .flatMap(([kind, day]) => {
      const expiry = getExpiryState(day, today)
      return day && expiry && expiry.state !== 'valid' && vehicle.status !== 'sprzedany'
        ? [{ kind, day, ...expiry }]
        : []
    })
    .toSorted((a, b) => a.days - b.days)
export type Due = ReturnType<typeof dueOf>[number]
