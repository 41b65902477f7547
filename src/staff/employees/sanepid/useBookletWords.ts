import { shortDay } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import type { BookletState } from './booklet'

/** Says how it stands with the booklet: "Orzeczenie wygasa za 12 dni". */
export function useBookletWords() {
  const { t, count } = useLanguage()
  return ({ key, day, daysLeft }: BookletState) =>
    t(`sanepidTab.state.${key}`, {
      day: day && shortDay(day),
      days: daysLeft && count(daysLeft, 'sanepidTab.days'),
    })
}
