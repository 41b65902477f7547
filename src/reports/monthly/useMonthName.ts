/*
 * Writes a month in the current language and cuts it at the first four digits.
 */
import { writeMonth } from '@/core/dates'
import { useLanguage } from '@/core/texts'

/** "styczeń", without its year */
export function useMonthName(month: string): string {
  const { locale } = useLanguage()
  return writeMonth(month, locale, { within: true }).replace(/\s*\d{4}.*$/, '')
}
