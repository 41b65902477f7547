/*
 * Shows the month and year of the summary with a select for each, and the button that starts
 * customising. Both selects begin at today's month and year in Poland, whatever the clock of the
 * device says.
 */
import { SlidersHorizontal } from 'lucide-react'
import { useState } from 'react'
import { getPolishToday } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { Button, Select } from '@/core/ui'

/**
 * The position is the value of the select and the name is part of the text key, so the order has
 * to be that of the calendar.
 */
const months = [
  'january',
  'february',
  'march',
  'april',
  'may',
  'june',
  'july',
  'august',
  'september',
  'october',
  'november',
  'december',
] as const

export function HomeBar({
  isEditMode,
  isReady,
  onCustomise,
}: {
  isEditMode: boolean
  /**
   * The button is disabled until this is true, and again during edit mode.
   */
  isReady: boolean
  onCustomise: () => void
}) {
  const { t } = useLanguage()
  const [thisYear, thisMonth] = getPolishToday().split('-').map(Number) as [number, number]
  // The day counts months from 1, `months` from 0: March comes as 3 and is held as 2.
  const [month, setMonth] = useState(thisMonth - 1)
  const [year, setYear] = useState(thisYear)
  return (
    <div className="k-home__bar">
      <p>{`${t('dashboard.summaryFor')} ${t(`dashboard.${months[month]!}`)} ${year}`}</p>
      <Select
        aria-label={t('dashboard.month')}
        value={month}
        onValueChange={setMonth}
        options={months.map((name, value) => ({ value, label: t(`dashboard.${name}`) }))}
      />
      <Select
        aria-label={t('dashboard.year')}
        value={year}
        onValueChange={setYear}
        options={[0, 1, 2].map((ago) => ({ value: thisYear - ago, label: String(thisYear - ago) }))}
      />
      <Button variant="plain" icon={SlidersHorizontal} disabled={!isReady || isEditMode} onClick={onCustomise}>
        {t(isEditMode ? 'dashboard.layoutEditor.editing' : 'dashboard.layoutEditor.customize')}
      </Button>
    </div>
  )
}
