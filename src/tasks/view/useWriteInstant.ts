import { useLanguage } from '@/core/texts'

/** "12 stycznia 2027, 11:42" */
export function useWriteInstant(): (instant: string) => string {
  const { currentLanguage } = useLanguage()
  const day = new Intl.DateTimeFormat(currentLanguage, { day: 'numeric', month: 'long', year: 'numeric' })
  const time = new Intl.DateTimeFormat(currentLanguage, { hour: 'numeric', minute: '2-digit', hourCycle: 'h23' })
  return (instant) => `${day.format(new Date(instant))}, ${time.format(new Date(instant))}`
}
