import type { Branch } from '@/core/organisation'
import { useLanguage } from '@/core/texts'
import { DateInput, Select } from '@/core/ui'
import type { ReportFilters } from './useDailyReports'

export function Filters({
  filters,
  narrow,
  branches,
  earliest,
}: {
  filters: ReportFilters
  narrow: (change: Partial<ReportFilters>) => void
  branches: Branch[]
  earliest: string | null
}) {
  const { t } = useLanguage()
  const stations = branches
    .find(({ id }) => id === filters.branch)
    ?.daily_report_stations.filter(({ isActive }) => isActive)
  return (
    <>
      {branches.length > 1 && (
        <Select
          aria-label={t('common.branch')}
          value={filters.branch}
          onValueChange={(branch) => narrow({ branch, station: null })}
          options={[
            { value: null, label: t('common.allBranches') },
            ...branches.map(({ id, name }) => ({ value: id, label: name })),
          ]}
        />
      )}
      {Boolean(stations?.length) && (
        <Select
          aria-label={t('dailyReports.station')}
          value={filters.station}
          onValueChange={(station) => narrow({ station })}
          options={[
            { value: null, label: t('common.all') },
            ...stations!.map(({ id, name }) => ({ value: id, label: name })),
          ]}
        />
      )}
      <Select
        aria-label={t('common.status')}
        value={filters.status}
        onValueChange={(status) => narrow({ status })}
        options={[
          { value: null, label: t('common.all') },
          { value: 'draft', label: t('dailyReports.drafts') },
          { value: 'submitted', label: t('dailyReports.filed') },
        ]}
      />
      <DateInput
        aria-label={t('common.dateFrom')}
        min={earliest ?? undefined}
        max={filters.to ?? undefined}
        value={filters.from}
        onValueChange={(from) => narrow({ from })}
      />
      <DateInput
        aria-label={t('common.dateTo')}
        min={filters.from ?? undefined}
        value={filters.to}
        onValueChange={(to) => narrow({ to })}
      />
    </>
  )
}
