/*
 * Shows tomorrow's shifts through the same list as today's widget, with the number of people
 * planned as each note. The 1 in daysAhead must match the offset that the branches were read with,
 * or people fetched later would belong to another day.
 */
import { useLanguage } from '@/core/texts'
import { WidgetSection } from '../../grid/WidgetSection'
import { BranchesOnShift } from '../schedule/BranchesOnShift'
import type { BranchOnShift } from '../schedule/shifts'

export function TomorrowScheduleWidget({ data: branches }: { data: BranchOnShift[] }) {
  const { t, count } = useLanguage()
  return (
    <WidgetSection
      title={t('dashboard.employeesTomorrow')}
      link={{ to: '/dashboard/schedules', text: t('dashboard.schedules') }}
    >
      <BranchesOnShift
        branches={branches}
        daysAhead={1}
        noteOf={({ planned }) => count(planned, 'dashboard.people')}
        empty={t('dashboard.noEmployeesScheduledTomorrow')}
      />
    </WidgetSection>
  )
}
