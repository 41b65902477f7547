/*
 * Shows the week around the given day and moves that day by whole weeks.
 */
import { ChevronLeft, ChevronRight } from 'lucide-react'
import { dayAfter } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { IconButton } from '@/core/ui'
import { weekOf } from './period'
import { useWording } from './useWording'

/** The week on show, with an arrow on each side. */
export function WeekStepper({ day, onDayChange }: { day: string; onDayChange: (day: string) => void }) {
  const { t } = useLanguage()
  const { span } = useWording()
  const week = weekOf(day)
  // Steps from the day itself and not from the week's start, so the weekday is kept: from
  // Wednesday 2024-05-15, back leads to Wednesday 2024-05-08.
  const move = (days: number) => () => onDayChange(dayAfter(day, days))
  return (
    <div className="k-when mb-2">
      <IconButton icon={ChevronLeft} label={t('schedules.previousWeek')} onClick={move(-7)} />
      <h2 className="px-1 text-lg">
        <span className="max-lg:hidden">{t('schedules.weekLabel')} </span>
        {span(week[0]!, week[6]!)}
      </h2>
      <IconButton icon={ChevronRight} label={t('schedules.nextWeek')} onClick={move(7)} />
    </div>
  )
}
