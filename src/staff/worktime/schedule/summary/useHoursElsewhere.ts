/*
 * Reads the shifts that the given people have outside one branch and adds them up to minutes per
 * person with minutesByPerson. The period is the week or month around `day`, yet only days in the
 * month of `day` are counted.
 */
import { keepPreviousData, useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'
import { fetchAllPages } from '@/core/queries'
import { monthOf, weekOf } from '../period'
import { minutesByPerson } from './monthlyHours'

/**
 * One shared map, so that callers who memo on the result see no change while there is no data.
 */
const none: ReadonlyMap<string, number> = new Map()

/** How many minutes these people are planned in other branches, in the same week or month. */
export function useHoursElsewhere(
  people: readonly string[],
  branchId: string | undefined,
  { day, isOfWeek }: { day: string; isOfWeek: boolean },
) {
  const organizationId = useOrganization().currentOrganization?.id
  const week = weekOf(day)
  const { first, last } = isOfWeek ? { first: week[0]!, last: week[6]! } : monthOf(day)
  const { data = none } = useQuery({
    // begins as the entries do, so that it is read anew with them
    queryKey: ['schedules', 'elsewhere', organizationId, branchId, first, last, people],
    // Runs only once organization, branch and people are known, which the `!` below rely on. The
    // order by date and then id keeps the pages from overlapping when many rows share a date.
    queryFn: async () =>
      minutesByPerson(
        await fetchAllPages((from, to) =>
          backendClient
            .from('schedules')
            .select(['user_id', 'date', 'start_time', 'end_time', 'break_minutes'])
            .eq('organization_id', organizationId!)
            .neq('branch_id', branchId!)
            .in('user_id', people)
            .gte('date', first)
            .lte('date', last)
            .order('date')
            .order('id')
            .range(from, to),
        ),
        day.slice(0, 7),
      ),
    enabled: Boolean(organizationId && branchId) && people.length > 0,
    placeholderData: keepPreviousData,
  })
  return data
}
