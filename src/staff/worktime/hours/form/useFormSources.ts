import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'
import { fetchData, fetchRows } from '@/core/queries'
import { AT_PRESENT } from './timesheetForm'

declare module '@/core/client/schema' {
  interface Shapes {
    get_hourly_rate_by_id: HourlyRate | null
  }
}
export interface HourlyRate {
  id: string
  rate_name: string
  hourly_rate: number
}

type Kept = { id: string; hourly_rate_id: string | null }

async function fetchUserHourlyRates(
  organizationId: string,
  userId: string,
  day: string | null,
  entry: Kept | undefined,
) {
  const offered: HourlyRate[] = await fetchRows(
    backendClient.call('get_user_hourly_rates', {
      p_user_id: userId,
      p_organization_id: organizationId,
      p_date: day,
    }),
  )
  if (!entry?.hourly_rate_id) return offered
  const kept = await fetchData(
    backendClient.call('get_hourly_rate_by_id', {
      p_rate_id: entry.hourly_rate_id,
      p_organization_id: organizationId,
      p_timesheet_id: entry.id,
    }),
  )
  if (!kept) return offered
  const others = offered.filter(({ id, hourly_rate }) => id !== kept.id || hourly_rate !== kept.hourly_rate)
  return [kept, ...others.map((rate) => (rate.id === kept.id ? { ...rate, id: `${rate.id}${AT_PRESENT}` } : rate))]
}

/** At what somebody is paid for a day; an entry keeps the rate that it has, and what an hour was worth then. */
export function useHourlyRates(userId: string | null, day: string | null, entry: Kept | undefined) {
  const organizationId = useOrganization().currentOrganization?.id
  return useQuery({
    queryKey: ['hourly-rates', organizationId, userId, day, entry?.id, entry?.hourly_rate_id],
    queryFn: () => fetchUserHourlyRates(organizationId!, userId!, day, entry),
    enabled: Boolean(organizationId && userId),
    // another day leaves them in place until it is known to have others; another person never does
    placeholderData: (before, query) => (query?.queryKey[2] === userId ? before : undefined),
  })
}

/** Who has left since, but still worked in the branch on this day. */
export const useFormerEmployees = (branchId: string | null, day: string | null) =>
  useQuery({
    queryKey: ['former-branch-employees', branchId, day],
    queryFn: () =>
      fetchRows(backendClient.call('get_former_branch_employees', { p_branch_id: branchId!, p_date: day! })),
    select: (people) => people.map(({ user_id: id, full_name: name, ...row }) => ({ id, name, ...row })),
    enabled: Boolean(branchId && day),
  })

/** The registers of a branch from which wages are paid, and the one that has paid this entry. */
export const useWageRegisters = (branchId: string | null, paidFrom: string | null) =>
  useQuery({
    queryKey: ['wage-registers', branchId],
    queryFn: () =>
      fetchRows(
        backendClient
          .from('cash_registers')
          .select(['id', 'name', 'is_active', 'available_for_wages'])
          .eq('branch_id', branchId!)
          .order('name'),
      ),
    select: (registers) => registers.filter((one) => (one.is_active && one.available_for_wages) || one.id === paidFrom),
    enabled: Boolean(branchId),
  })

/** What the organisation lets people enter; a rule that nobody has set is off. */
export function useTimesheetRules() {
  const organizationId = useOrganization().currentOrganization?.id
  return useQuery({
    queryKey: ['timesheet-rules', organizationId],
    queryFn: async () => {
      const rows = await fetchRows(
        backendClient
          .from('employee_field_config')
          .select(['field_name', 'is_visible'])
          .eq('organization_id', organizationId!)
          .in('field_name', ['allow_timesheet_without_schedule', 'block_past_timesheet_24h']),
      )
      const isOn = (name: string) => rows.some(({ field_name, is_visible }) => field_name === name && is_visible)
      return {
        withoutSchedule: isOn('allow_timesheet_without_schedule'),
        locksAfterADay: isOn('block_past_timesheet_24h'),
      }
    },
    enabled: Boolean(organizationId),
  })
}
