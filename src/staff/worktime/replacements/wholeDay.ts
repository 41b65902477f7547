import { writeDay } from '@/core/dates'

/** "wtorek, 12 stycznia 2027"; requests are read in Polish, whatever language the sender's screens speak. */
export const wholeDay = (day: string): string => writeDay(day, 'pl', { weekday: true })
