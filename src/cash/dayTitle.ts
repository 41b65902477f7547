import { getPolishToday, getPolishYesterday, titleDay } from '@/core/dates'
import type { Translate } from '@/core/texts'

/** "Wczoraj, 17 grudnia 2026": a day as the heading of what happened on it. */
export const dayTitle = (day: string, { t, locale }: { t: Translate; locale: string }): string =>
  titleDay(
    day,
    locale,
    { [getPolishToday()]: t('cashDays.today'), [getPolishYesterday()]: t('cashDays.yesterday') }[day],
  )
