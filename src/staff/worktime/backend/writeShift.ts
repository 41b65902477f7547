/*
 * Writes the day and hours of a shift in the reader's language, for letters.
 */
import type { Language } from '#backend/mail/letter'

/** "wtorek, 5 stycznia, 16:00–00:00" */
export function writeShift({ date, hours }: { date: string; hours: string | null }, language: Language) {
  // A bare date is read as midnight UTC; formatted in a zone west of it, it would show the day
  // before.
  const day = new Intl.DateTimeFormat(language, { weekday: 'long', day: 'numeric', month: 'long', timeZone: 'UTC' })
  return [day.format(new Date(date)), hours].filter(Boolean).join(', ')
}
