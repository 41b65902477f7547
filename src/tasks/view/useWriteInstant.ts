/*
 * Gives components a function that writes an instant in the current language.
 */
import { writeMoment } from '@/core/dates'
import { useLanguage } from '@/core/texts'

/** "12 stycznia 2027, 11:42" */
export function useWriteInstant(): (instant: string) => string {
  const { currentLanguage } = useLanguage()
  return (instant) => writeMoment(instant, currentLanguage)
}
