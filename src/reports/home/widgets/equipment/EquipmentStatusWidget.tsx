/*
 * Adds up what is broken, in repair or reported as an issue, and shows either that sum with its
 * parts or a row saying that all is well.
 */
import type { Procedures } from '@/core/client/schema'
import { useLanguage } from '@/core/texts'
import { Row, Rows } from '@/core/ui'
import { WidgetSection } from '../../grid/WidgetSection'

export function EquipmentStatusWidget({ data }: { data: Procedures['get_equipment_status']['rows']['row'] }) {
  const { t, count } = useLanguage()
  const { broken, in_repair, issues } = data
  const problems = broken + in_repair + issues
  const told = [
    count(broken, 'dashboard.damaged'),
    `${in_repair} ${t('dashboard.inRepair')}`,
    issues > 0 && count(issues, 'dashboard.facilityIssues'),
  ]
  // The link opens the issues tab only if issues are all there is: 3 of 3 problems do, 3 of 4 do
  // not. Issues at 0 give false in told and are filtered out, while the other two parts are told
  // even at 0.
  return (
    <WidgetSection
      title={t('dashboard.equipmentStatus')}
      link={{
        to: `/dashboard/equipment${issues > 0 && issues === problems ? '?tab=facility-issues' : ''}`,
        text: t('dashboard.details'),
      }}
    >
      <Rows>
        {problems > 0 ? (
          <Row title={count(problems, 'dashboard.problems')} note={told.filter(Boolean).join(', ')} />
        ) : (
          <Row title={t('dashboard.allWorking')} note={t('dashboard.noProblemsReported')} />
        )}
      </Rows>
    </WidgetSection>
  )
}
