/** The same date some years before; 29 February is the 28th where there is none. */
export function yearsBefore(day: string, years: number): string {
  const year = String(Number(day.slice(0, 4)) - years).padStart(4, '0')
  const same = `${year}${day.slice(4)}`
  return new Date(`${same}T00:00Z`).toISOString().startsWith(same) ? same : `${year}-02-28`
}

/** Against which days a day is held. */
export const comparedDays = (day: string): [lastYear: string, twoYearsAgo: string] => [
  yearsBefore(day, 1),
  yearsBefore(day, 2),
]
