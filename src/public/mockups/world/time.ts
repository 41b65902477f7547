/** All mock-ups show one Monday afternoon. Days are written 2026-07-27 and hours 15:40, so that they compare as texts. */
export const TODAY = '2026-07-27'
export const YESTERDAY = '2026-07-26'
export const NOW = '15:40'
export const MONTH = 'lipiec'
export const YEAR = '2026'
export const MONTH_AND_YEAR = `Lipiec ${YEAR}`

/** "27.07.2026" */
export const writtenDay = (day: string) => day.split('-').toReversed().join('.')
/** "27.07" */
export const shortDay = (day: string) => writtenDay(day).slice(0, 5)
export const dayOfMonth = (day: string) => Number(day.slice(8))

export function minutesOf(clock: string): number {
  const [hours, minutes] = clock.split(':').map(Number)
  return hours! * 60 + minutes!
}

/** How many days from today on; below zero it is over. */
export const daysUntil = (day: string) => (Date.parse(day) - Date.parse(TODAY)) / 86_400_000
