import { useState } from 'react'
import { dayAfter, getPolishToday } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import type { Days, PageToolsProps } from '@/core/ui'

export const DETAIL_PAGE_SIZE = 50

const lastDays = (days: number): Days => ({ from: dayAfter(getPolishToday(), -days), to: getPolishToday() })

/** The days that a history shows, at first the last thirty, and its page; other days begin with their first page. */
export function usePeriod() {
  const { t, count } = useLanguage()
  const [{ days, page }, choose] = useState(() => ({ days: lastDays(30) as Days | null, page: 1 }))
  const period: NonNullable<PageToolsProps['period']> = {
    value: days,
    onValueChange: (chosen) => choose({ days: chosen, page: 1 }),
    offers: [
      ...[7, 30, 90].map((number) => ({ label: count(number, 'warehouse.period.days'), days: lastDays(number) })),
      { label: t('warehouse.period.year'), days: lastDays(365) },
      { label: t('warehouse.period.all'), days: null },
    ],
  }
  return { days, page, openPage: (next: number) => choose({ days, page: next }), period }
}
