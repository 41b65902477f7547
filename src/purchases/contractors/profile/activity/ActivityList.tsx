/*
 * Frames a list of a contractor's documents with filters for period and branch, the table, the sum
 * and the page buttons. The caller brings the query, the columns and the texts, while the filters
 * and pages come from the shared activity.
 */
import { Receipt } from 'lucide-react'
import type { ReactNode } from 'react'
import { useUserBranches } from '@/core/organisation'
import type { ModuleName } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import { Account, EmptyState, Pages, PageTools, type QueryLike, Table, type TableProps } from '@/core/ui'
import { ACTIVITY_PAGE_SIZE, type Activity } from './useActivity'

/**
 * Rows must carry total_count and total_sum, the figures for the whole result and not for the
 * page. Props not named here go straight to the table; those left out of its type are set below,
 * apart from to, which is declared again as a function of the row.
 */
export function ActivityList<Row extends { total_count: number; total_sum: number }>({
  list,
  module,
  activity: { filters, narrow, page, openPage },
  from,
  filtersMore,
  sumLabel,
  none,
  ...table
}: Omit<TableProps<Row>, 'rows' | 'from' | 'to' | 'onOpen' | 'canOpen'> & {
  /**
   * Picks which of the page numbers kept in activity this list reads and moves.
   */
  list: 'sales' | 'expenses'
  module: ModuleName
  activity: Activity
  from: QueryLike<Row[]>
  filtersMore?: ReactNode
  sumLabel: string
  none: string
  to?: (row: Row) => string
}) {
  const { t } = useLanguage()
  const { accessibleBranches } = useUserBranches({ moduleName: module, includeInactive: false })
  // The totals are read from the first row. Without rows the sum is left out and the page buttons
  // get a total of 0.
  const [first] = from.data ?? []
  return (
    <>
      <PageTools
        className="pt-4"
        period={{ clearable: true, value: filters.days, onValueChange: (days) => narrow({ days }) }}
        branch={{
          branches: accessibleBranches,
          any: true,
          value: filters.branch,
          onValueChange: (branch) => narrow({ branch }),
        }}
        filters={filtersMore}
      />
      <Table {...table} rows={from.data} from={from} empty={<EmptyState icon={Receipt} title={none} />} />
      {first && <Account sum={{ label: sumLabel, value: first.total_sum }} />}
      <Pages
        from={from}
        page={page[list]}
        pageSize={ACTIVITY_PAGE_SIZE}
        total={first?.total_count ?? 0}
        label={t('contractors.shownRows')}
        onPageChange={openPage(list)}
      />
    </>
  )
}
