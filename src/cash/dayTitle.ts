import { getPolishToday, getPolishYesterday } from '@/core/dates'

/** "Wczoraj, 17 Grudnia 2026": a day as the heading of what happened on it. */
export function dayTitle(day: string, { t, locale }: { t: (key: string) => string; locale: string }) {
  const write = (format: Intl.DateTimeFormatOptions) =>
    new Intl.DateTimeFormat(locale, format).format(new Date(`${day}T00:00`))
  const known = {
    [getPolishToday()]: t('cashDays.today'),
    [getPolishYesterday()]: t('cashDays.yesterday'),
  }
  const title = `${known[day] ?? write({ weekday: 'long' })}, ${write({ day: 'numeric', month: 'long' })} ${day.slice(0, 4)}`
  return title.replace(/(?<!\S)\p{L}/gu, (letter) => letter.toLocaleUpperCase(locale))
}
