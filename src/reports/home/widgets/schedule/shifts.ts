import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import type { Procedures } from '@/core/client/schema'
import { fetchRows } from '@/core/queries'
import { widgetsKey } from '../../grid/useWidgetReads'

export type PersonOnShift = Procedures['get_people_on_shift']['rows']['row']
export type BranchOnShift = Procedures['get_branches_on_shift']['rows']['row']

declare module '@/core/client/schema' {
  interface Shapes {
    'get_branches_on_shift.people': PersonOnShift[]
  }
}

/** Of today or so many days later. */
export const readBranchesOnShift = (p_days_ahead: number) => (p_organization_id: string) =>
  fetchRows(backendClient.call('get_branches_on_shift', { p_organization_id, p_days_ahead }))

/** Who works in a branch, where the list of branches does not say it. */
export const usePeopleOnShift = ({ branch_id, people }: BranchOnShift, daysAhead: number) =>
  useQuery({
    queryKey: [widgetsKey, 'people', branch_id, daysAhead],
    queryFn: () =>
      fetchRows(backendClient.call('get_people_on_shift', { p_branch_id: branch_id, p_days_ahead: daysAhead })),
    enabled: people === null,
    refetchInterval: 60_000,
  })

const hours = (time: string) => Number(time.slice(0, 2)) + Number(time.slice(3, 5)) / 60

/** From when to when somebody works, in hours since midnight; who came the evening before began below 0. */
export function spanOf({ starts, ends, since_yesterday }: Pick<PersonOnShift, 'starts' | 'ends' | 'since_yesterday'>) {
  const from = hours(starts) - (since_yesterday ? 24 : 0)
  const length = hours(ends) - hours(starts)
  return { from, to: from + (length > 0 ? length : length + 24) }
}

/** The hours in which all of them work; whoever is away all day widens them only when nobody works. */
export function hoursOf(people: readonly PersonOnShift[]) {
  const working = people.filter(({ is_absence }) => !is_absence)
  const spans = (working.length > 0 ? working : people).map(spanOf)
  return {
    from: Math.max(0, Math.floor(Math.min(...spans.map(({ from }) => from)))),
    to: Math.ceil(Math.max(...spans.map(({ to }) => to))),
  }
}
