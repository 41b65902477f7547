/** The same date some years before; 29 February is the 28th where there is none. */
export function yearsBefore(day: string, years: number): string {
  const year = String(Number(day.slice(0, 4)) - years).padStart(4, '0')
  const isThere = day.slice(5) !== '02-29' || new Date(Date.UTC(Number(year), 1, 29)).getUTCMonth() === 1
  return isThere ? `${year}${day.slice(4)}` : `${year}-02-28`
}

/** Against which days a day is held. */
export const comparedDays = (day: string): [lastYear: string, twoYearsAgo: string] => [
  yearsBefore(day, 1),
  yearsBefore(day, 2),
]
