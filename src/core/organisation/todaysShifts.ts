/*
 * Finds out in which branches the signed-in user works today. The query reads the schedule of
 * today and yesterday, currentShifts keeps what counts, and the result is stored on the device, so
 * that a later start on the same day has it at once while it is read anew. The hook turns the
 * shifts into branch ids and a test of the hours.
 */
import { useQuery } from '@tanstack/react-query'
import { useMemo } from 'react'
import { backendClient } from '@/core/client/backendClient'
import type { Row } from '@/core/client/tables'
import { getPolishToday, getPolishYesterday, warsawClock } from '@/core/dates'
import { useSignedIn } from '@/core/signedIn'
import { useOrganization } from './context'
import { keepKnown, lastKnown } from './lastKnown'

export type Shift = Pick<Row<'schedules'>, 'branch_id' | 'schedule_type' | 'date' | 'start_time' | 'end_time'>

const hour = 3_600_000

/** Today's work, and what began last night and runs past midnight. */
export const currentShifts = (shifts: readonly Shift[], today: string): Shift[] =>
  shifts.filter(
    ({ schedule_type, date, start_time, end_time }) =>
      (!schedule_type || schedule_type === 'work') &&
      (date === today || Boolean(start_time && end_time && start_time > end_time)),
  )

/** Whether the shift is on by Warsaw's clocks, or ended less than an hour ago; one without times lasts all day. */
export function isWithinShift({ date, start_time, end_time }: Shift, clock: number): boolean {
  if (!start_time || !end_time) return true
  // Both times are read as if they were UTC, and the clock passed in must count the same way.
  const start = Date.parse(`${date}T${start_time}Z`)
  const end = Date.parse(`${date}T${end_time}Z`)
  // An end not after the start belongs to the next day: 22:00 to 06:00 gets 24 hours added, then
  // the hour of grace, and lasts until 07:00.
  const lastsUntil = (end > start ? end : end + 24 * hour) + hour
  return clock >= start && clock <= lastsUntil
}

interface ShiftsOfDay {
  day: string
  shifts: Shift[]
}

/**
 * One shared array: a new one at each render would defeat the memo below and wake the effects that
 * depend on its ids.
 */
const none: Shift[] = []

/** The branches in which the signed-in user works today. */
export function useTodayScheduleBranches() {
  const userId = useSignedIn().user?.id
  const organizationId = useOrganization().currentOrganization?.id
  const today = getPolishToday()
  // Has no day in it, so each day overwrites the last; the day inside the entry is compared on
  // reading.
  const keptAs = ['today-schedule-branches', userId, organizationId]
  const {
    data: scheduleEntries = none,
    isLoading,
    isFetching,
  } = useQuery({
    queryKey: [...keptAs, today],
    initialData: () => {
      const kept = lastKnown<ShiftsOfDay>(keptAs)
      return kept?.day === today ? kept.shifts : undefined
    },
    initialDataUpdatedAt: 0,
    queryFn: async () => {
      // No more than these two dates may be asked for, since currentShifts takes any shift past
      // midnight for last night's.
      const { data, error } = await backendClient
        .from('schedules')
        .select(['branch_id', 'schedule_type', 'date', 'start_time', 'end_time'])
        .eq('user_id', userId!)
        .eq('organization_id', organizationId!)
        .in('date', [today, getPolishYesterday()])
      if (error) throw error
      return keepKnown<ShiftsOfDay>(keptAs, { day: today, shifts: currentShifts(data, today) }).shifts
    },
    enabled: Boolean(userId && organizationId),
    staleTime: 5 * 60_000,
  })

  return useMemo(
    () => ({
      scheduledBranchIds: [...new Set(scheduleEntries.flatMap(({ branch_id }) => branch_id ?? []))],
      scheduleEntries,
      isWithinScheduleHours: (branchId: string) =>
        scheduleEntries.some((shift) => shift.branch_id === branchId && isWithinShift(shift, warsawClock(Date.now()))),
      loading: isLoading,
      /** the shifts may be those of earlier today */
      isReadingAgain: isFetching,
    }),
    [scheduleEntries, isLoading, isFetching],
  )
}
