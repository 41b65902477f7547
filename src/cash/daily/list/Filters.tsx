/*
 * Renders the station and status filters of the report list. It keeps no state: the values come in
 * through filters, and each choice goes out through narrow as a change of that one field.
 */
import type { Branch } from '@/core/organisation'
import { type TextKey, useLanguage } from '@/core/texts'
import { Select } from '@/core/ui'
import type { ReportFilters } from './useDailyReports'

export function Filters({
  filters,
  narrow,
  branches,
}: {
  filters: ReportFilters
  /**
   * Takes only the fields that change; the caller merges them into the rest.
   */
  narrow: (change: Partial<ReportFilters>) => void
  branches: Branch[]
}) {
  const { t } = useLanguage()
  /** The same word begins several filters: the closed one says which it is. */
  const all = (of: TextKey) => ({
    value: null,
    label: t('common.all'),
    chosenLabel: `${t(of)}: ${t('common.all').toLowerCase()}`,
  })
  // nobody chooses a branch where there is one
  const branch = branches.length === 1 ? branches[0] : branches.find(({ id }) => id === filters.branch)
  // Undefined while no single branch is settled, and empty if all its stations are switched off.
  // In both cases the station filter is left out, as it would have nothing to offer but "all".
  const stations = branch?.daily_report_stations.filter(({ isActive }) => isActive)
  return (
    <>
      {Boolean(stations?.length) && (
        <Select
          aria-label={t('dailyReports.station')}
          value={filters.station}
          onValueChange={(station) => narrow({ station })}
          options={[all('dailyReports.station'), ...stations!.map(({ id, name }) => ({ value: id, label: name }))]}
        />
      )}
      <Select
        aria-label={t('common.status')}
        value={filters.status}
        onValueChange={(status) => narrow({ status })}
        options={[
          all('common.status'),
          { value: 'draft', label: t('dailyReports.drafts') },
          { value: 'submitted', label: t('dailyReports.filed') },
        ]}
      />
    </>
  )
}
