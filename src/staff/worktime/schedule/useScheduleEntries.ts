import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import type { Row } from '@/core/client/tables'
import { useOrganization } from '@/core/organisation'
import { fetchAllPages } from '@/core/queries'

/** A planned shift or a day of absence. */
export type ScheduleEntry = Omit<Row<'schedules'>, 'organization_id' | 'generated_until' | 'created_by' | 'created_at'>

/** The same as the calendars, lists and documents show it. */
export type ListedEntry = ScheduleEntry & {
  profiles: { full_name: string | null; email: string | null } | null
  branches: { name: string } | null
}

export type EntriesOf = {
  /** Both days are included. */
  from: string
  to: string
  /** Null while there is no branch. */
  branchId: string | null
  /** "all" or somebody's id. */
  employeeId: string
}

const names = new Intl.Collator('pl')

/** By day and hour; who begins together stands in the same order every day. */
function inOrder(one: ListedEntry, other: ListedEntry): number {
  if (one.date !== other.date) return one.date < other.date ? -1 : 1
  const [start, later] = [one.start_time ?? '', other.start_time ?? '']
  if (start !== later) return start < later ? -1 : 1
  return names.compare(one.profiles?.full_name ?? '', other.profiles?.full_name ?? '')
}

export async function loadEntries(organizationId: string, { from, to, branchId, employeeId }: EntriesOf) {
  const rows: ListedEntry[] = await fetchAllPages((first, last) => {
    const entries = backendClient
      .from('schedules')
      .select([
        'id',
        'branch_id',
        'user_id',
        'schedule_type',
        'date',
        'start_time',
        'end_time',
        'break_minutes',
        'status',
        'notes',
        'linked_schedule_id',
        { profiles: ['full_name', 'email'], branches: ['name'] },
      ])
      .eq('organization_id', organizationId)
      .eq('branch_id', branchId!)
      .gte('date', from)
      .lte('date', to)
      .order('date')
      .order('start_time')
      .order('id')
      .range(first, last)
    return employeeId === 'all' ? entries : entries.eq('user_id', employeeId)
  })
  return rows.toSorted(inOrder)
}

const keyOf = ({ from, to, branchId, employeeId }: EntriesOf, organizationId: string | undefined) =>
  ['schedules', organizationId, branchId, employeeId, from, to] as const

/** What is planned in a branch, by day and hour. */
export function useScheduleEntries(shown: EntriesOf) {
  const organizationId = useOrganization().currentOrganization?.id
  const { from, to, branchId, employeeId } = shown
  return useQuery({
    queryKey: keyOf(shown, organizationId),
    queryFn: () => loadEntries(organizationId!, shown),
    enabled: Boolean(organizationId && branchId),
    // a week or a person out of what was on show before
    placeholderData: (before: ListedEntry[] | undefined, query) => {
      const [, inOrganization, ofBranch, ofEmployee, first = to, last = from] = query?.queryKey ?? []
      const isPart =
        inOrganization === organizationId &&
        ofBranch === branchId &&
        (ofEmployee === 'all' || ofEmployee === employeeId) &&
        first <= from &&
        last >= to
      if (!isPart) return undefined
      return before?.filter(
        ({ date, user_id }) => date >= from && date <= to && (employeeId === 'all' || user_id === employeeId),
      )
    },
  })
}
