/*
 * Shows today's shifts by branch, with the number of people working now in each note. The sum over
 * all branches stands in the header only from two branches on, as with one it would repeat that
 * branch's note.
 */
import { useLanguage } from '@/core/texts'
import { WidgetSection } from '../../grid/WidgetSection'
import { BranchesOnShift } from './BranchesOnShift'
import type { BranchOnShift } from './shifts'

export function TodayScheduleWidget({ data: branches }: { data: BranchOnShift[] }) {
  const { t } = useLanguage()
  const working = branches.reduce((sum, branch) => sum + branch.working, 0)
  // With nobody coming, the second part is false and is filtered out, so no comma is left behind.
  const noteOf = ({ working: now, coming }: BranchOnShift) =>
    [`${t('dashboard.now')} ${now}`, coming > 0 && `${t('dashboard.soon')} ${coming}`].filter(Boolean).join(', ')
  return (
    <WidgetSection
      title={t('dashboard.employeesInBranches')}
      note={branches.length > 1 && <span className="k-soft">{`${t('dashboard.now')} ${working}`}</span>}
      link={{ to: '/dashboard/schedules', text: t('dashboard.schedules') }}
    >
      <BranchesOnShift
        branches={branches}
        daysAhead={0}
        noteOf={noteOf}
        empty={t('dashboard.noEmployeesScheduledToday')}
      />
    </WidgetSection>
  )
}
