import { useEffect, useState } from 'react'
import { dayAfter, getPolishToday, momentsOf } from '@/core/dates'
import type { Days } from '@/core/ui'

export const REGISTER_PAGE_SIZE = 20

/** A period as the registers' procedures take it; null where there is no bound. */
export function boundsOf(period: Days | null) {
  const moments = period && momentsOf(period.from, period.to)
  return { p_date_from: moments && moments.start, p_date_to: moments && moments.end }
}

export const pageOf = (page: number) => ({
  p_limit: REGISTER_PAGE_SIZE,
  p_offset: (page - 1) * REGISTER_PAGE_SIZE,
})

/** The day in Poland, also on a tablet that nobody reloads. */
export function useToday(): string {
  const [today, setToday] = useState(getPolishToday)
  useEffect(() => {
    const timer = setInterval(() => setToday(getPolishToday()), 60_000)
    return () => clearInterval(timer)
  }, [])
  return today
}

type Chosen = { period?: Days | null; page: number }

/** The period and the page that a register shows: the last days until others are chosen, null for all there are. */
export function useRegisterView(days = 30) {
  const today = useToday()
  const [chosen, choose] = useState<Chosen>({ page: 1 })
  return {
    period: chosen.period === undefined ? { from: dayAfter(today, -days), to: today } : chosen.period,
    page: chosen.page,
    setPeriod: (period: Days | null) => choose({ period, page: 1 }),
    setPage: (page: number) => choose({ ...chosen, page }),
  }
}

export type RegisterView = ReturnType<typeof useRegisterView>

/** Shows the page before, once the last entry of the last page has left it. */
export function leaveEmptyPage(
  { page, setPage }: Pick<RegisterView, 'page' | 'setPage'>,
  shown: { data?: unknown[]; isPlaceholderData: boolean },
): void {
  if (page > 1 && shown.data?.length === 0 && !shown.isPlaceholderData) setPage(page - 1)
}
