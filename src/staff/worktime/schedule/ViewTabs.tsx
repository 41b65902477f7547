/*
 * Offers the four views as tabs and passes the pressed one up, keeping no choice itself.
 */
import { List } from 'lucide-react'
import { type TextKey, useLanguage } from '@/core/texts'
import { Tabs, useIsWide } from '@/core/ui'
import type { View } from '../papers/exportSchedule'

/** Month or week, as a calendar or as a list. */
export function ViewTabs({ view, onViewChange }: { view: View; onViewChange: (view: View) => void }) {
  const { t } = useLanguage()
  const isRoomy = useIsWide('40rem')
  // On narrow screens a list tab has the same short word as its calendar tab, so the icon tells
  // them apart, and its label does so for screen readers.
  const listOf = (whole: TextKey, short: TextKey) =>
    isRoomy ? (
      t(whole)
    ) : (
      <>
        <List aria-label={t('schedules.list')} className="size-4" />
        {t(short)}
      </>
    )
  return (
    <Tabs
      className="mb-2"
      aria-label={t('schedules.view')}
      value={view}
      onValueChange={onViewChange}
      tabs={[
        { value: 'month-calendar', label: t('schedules.month') },
        { value: 'week-calendar', label: t('schedules.week') },
        { value: 'month-list', label: listOf('schedules.listMonth', 'schedules.month') },
        { value: 'week-list', label: listOf('schedules.listWeek', 'schedules.week') },
      ]}
    />
  )
}
