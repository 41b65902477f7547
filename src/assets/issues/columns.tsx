/*
 * Describes how the list of facility issues shows each row, on a wide screen and on a phone.
 * Headings are translated at the moment columnsIn is called, so the columns have to be built again
 * when the language changes. Stored categories, priorities and statuses become words through the
 * maps in issue.ts.
 */
import { formatDayAndClock } from '@/core/dates'
import type { Translate } from '@/core/texts'
import { Badge, type Column } from '@/core/ui'
import {
  FACILITY_ISSUE_CATEGORIES,
  FACILITY_ISSUE_PRIORITIES,
  FACILITY_ISSUE_STATUSES,
  type FacilityIssue,
  isOpen,
  type Priority,
} from './issue'

/**
 * low and normal are left out on purpose of the type Partial: looking them up gives undefined, and
 * the cell then shows soft text instead of a badge.
 */
const tones: Partial<Record<Priority, 'wait' | 'wrong'>> = { high: 'wait', critical: 'wrong' }

export const columnsIn = (t: Translate): Column<FacilityIssue>[] => [
  {
    key: 'title',
    head: t('facilityIssues.issueTitle'),
    phone: 'title',
    className: 'lg:max-w-72',
    cell: ({ title }) => <b>{title}</b>,
    // The row's category is plain text and may not be a key of the map, so t gets the map and the
    // value rather than a looked-up key.
    second: ({ category }) => t(FACILITY_ISSUE_CATEGORIES, category),
  },
  {
    key: 'priority',
    head: t('facilityIssues.priority'),
    phone: 'state',
    cell: ({ priority, status }) => {
      // A closed issue loses its tone: critical with in_progress gives 'wrong' and a badge,
      // critical with resolved gives undefined and soft text.
      const tone = isOpen(status) ? tones[priority] : undefined
      const word = t(FACILITY_ISSUE_PRIORITIES[priority])
      return tone ? (
        <Badge tone={tone} icon={null}>
          {word}
        </Badge>
      ) : (
        <span className="k-soft">{word}</span>
      )
    },
  },
  {
    key: 'status',
    head: t('facilityIssues.status'),
    phone: 'meta',
    cell: ({ status }) => t(FACILITY_ISSUE_STATUSES[status]),
  },
  {
    key: 'branch',
    head: t('facilityIssues.branch'),
    wide: true,
    className: 'lg:max-w-40 lg:truncate',
    cell: ({ branch_name }) => branch_name,
  },
  {
    key: 'reported',
    head: t('facilityIssues.reported'),
    phone: 'meta',
    className: 'whitespace-nowrap',
    cell: ({ reported_at }) => formatDayAndClock(reported_at),
    second: ({ reported_by_name }) => reported_by_name,
  },
  {
    key: 'cost',
    head: t('facilityIssues.cost'),
    money: true,
    // The actual cost wins once it is known, and zero counts as known: 0 with an estimate of 500
    // shows 0, null with 500 shows 500.
    cell: ({ actual_cost, estimated_cost }) => actual_cost ?? estimated_cost,
  },
]
