/*
 * Turns clock-in and clock-out times into hours and pay for each attendance. The month's figures
 * below are written by hand and don't follow from these few entries.
 */
import type { Person } from './company'
import { minutesOf, TODAY, YESTERDAY } from './time'

interface Attendance {
  employee: Person
  date: string
  from: string
  to: string
  rate: number
  bonus: number
  source: 'NFC' | 'Ręczny'
}

const attendances: readonly Attendance[] = [
  { employee: 'Aleksandra Zawada', date: TODAY, from: '07:03', to: '15:06', rate: 32, bonus: 0, source: 'NFC' },
  { employee: 'Iga Malinowska', date: TODAY, from: '06:57', to: '15:03', rate: 34.5, bonus: 0, source: 'NFC' },
  { employee: 'Jakub Sikora', date: YESTERDAY, from: '15:57', to: '22:12', rate: 31.4, bonus: 50, source: 'NFC' },
  { employee: 'Nina Kurek', date: YESTERDAY, from: '15:03', to: '22:57', rate: 31.4, bonus: 0, source: 'Ręczny' },
  { employee: 'Marek Lis', date: YESTERDAY, from: '16:06', to: '22:03', rate: 31.4, bonus: 30, source: 'NFC' },
  { employee: 'Adam Gajda', date: YESTERDAY, from: '11:54', to: '20:09', rate: 38, bonus: 0, source: 'NFC' },
  { employee: 'Ewa Dudek', date: YESTERDAY, from: '08:03', to: '15:57', rate: 36, bonus: 0, source: 'Ręczny' },
]

const cents = (value: number) => Math.round(value * 100) / 100

export const workEntries = attendances.map((entry) => {
  // Both times have to be of the same day, as an end after midnight would give negative hours.
  // From 15:57 to 22:12 are 375 minutes, so 6.25 hours.
  const hours = cents((minutesOf(entry.to) - minutesOf(entry.from)) / 60)
  // Pay is taken from the rounded hours, so it agrees with what is shown: 6.25 * 31.4 = 196.25.
  // The bonus is a flat sum on top, here 50, which makes 246.25.
  const base = cents(hours * entry.rate)
  return { ...entry, hours, base, total: base + entry.bonus }
})

/** Of all branches in July. */
export const workMonth = { entries: 418, hours: 3360, overtime: 46, missing: 3, employees: 22, wages: 112_800 }
