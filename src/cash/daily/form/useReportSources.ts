import { queryOptions, useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'
import { fetchData, fetchRows } from '@/core/queries'
import { noCash, type RegisterCash } from './totals'
import type { DailyReportFormValues } from './values'

/** A report with what was counted in it. */
export const storedReport = (id: string | null) =>
  queryOptions({
    queryKey: ['daily-report', id],
    queryFn: () =>
      fetchData(
        backendClient
          .from('daily_reports')
          .select([
            '*',
            { daily_report_delivery_sales: ['platform', 'platform_name', 'amount'] },
            { daily_report_denominations: ['denomination', 'quantity'] },
          ])
          .eq('id', id!)
          .single(),
      ),
    enabled: id !== null,
    // what was typed elsewhere meanwhile has to be seen
    staleTime: 0,
  })

/** The same for a screen; null for one that is not stored yet. */
export const useStoredReport = (id: string | null) => useQuery(storedReport(id))
export type StoredReport = NonNullable<ReturnType<typeof useStoredReport>['data']>

/** The registers whose cash reports of a branch count, and the safes that take what is too much. */
export function useBranchRegisters({ branch_id: branch, cash_register_id: chosen }: DailyReportFormValues) {
  const { data = [] } = useQuery({
    queryKey: ['branch-cash-registers-for-report', branch],
    queryFn: () =>
      fetchRows(
        backendClient
          .from('cash_registers')
          .select([
            'id',
            'name',
            'is_active',
            'is_safe',
            'include_in_daily_report',
            'max_cash_for_report',
            'always_show_safe_transfer',
          ])
          .eq('branch_id', branch!)
          .order('name'),
      ),
    enabled: branch !== null,
  })
  return {
    // an older report keeps a register that has been closed since
    registers: data.filter(
      (register) =>
        register.id === chosen || (register.is_active && !register.is_safe && register.include_in_daily_report),
    ),
    safes: data.filter((register) => register.is_active && register.is_safe),
  }
}
export type ReportRegister = ReturnType<typeof useBranchRegisters>['registers'][number]

/** What the register held and what moved in it; undefined until it is known. */
export function useRegisterCash(
  { cash_register_id: register, report_date: day }: DailyReportFormValues,
  reportId: string,
) {
  const organization = useOrganization().currentOrganization?.id
  const asked = {
    p_cash_register_id: register,
    p_date: day,
    p_organization_id: organization ?? null,
    p_exclude_report_id: reportId,
  }
  const isAsked = Boolean(register && day && organization)
  const balance = useQuery({
    queryKey: ['cash-register-balance-for-daily-report', register, day, reportId],
    queryFn: () => fetchData(backendClient.call('get_cash_register_balance_for_daily_report', asked)),
    enabled: isAsked,
    staleTime: 0,
  })
  const flows = useQuery({
    queryKey: ['cash-flows', register, day, reportId],
    queryFn: async () => (await fetchRows(backendClient.call('get_cash_flows_for_daily_report', asked)))[0]!,
    enabled: isAsked,
    staleTime: 0,
  })
  const cash: RegisterCash | undefined = !register
    ? noCash
    : balance.data === undefined || !flows.data
      ? undefined
      : {
          opening: balance.data,
          deposits: flows.data.deposits,
          withdrawals: flows.data.withdrawals,
          countedElsewhere: flows.data.counted_elsewhere,
        }
  return { cash, refresh: () => Promise.all([balance.refetch(), flows.refetch()]) }
}

/** What the branch's tills sold on the day. */
export const usePosSales = ({ branch_id: branch, report_date: day }: DailyReportFormValues) => {
  const organization = useOrganization().currentOrganization?.id
  return useQuery({
    queryKey: ['pos-sales-sum-for-daily-report', branch, day, organization],
    queryFn: async () =>
      (await fetchRows(backendClient.call('get_pos_sales_for_daily_report', { p_branch_id: branch, p_date: day })))[0]!,
    enabled: Boolean(branch && day && organization),
    staleTime: 30_000,
  })
}
export type PosSales = NonNullable<ReturnType<typeof usePosSales>['data']>

/** Another report of the same branch, day and station, also one that the user does not see: there is only one. */
export function useTwin({ branch_id, report_date, station_id }: DailyReportFormValues, reportId: string) {
  const { data } = useQuery({
    queryKey: ['daily-report-twin', branch_id, report_date],
    queryFn: () =>
      fetchRows(
        backendClient.call('get_daily_reports_of_day', { p_branch_id: branch_id!, p_report_date: report_date! }),
      ),
    enabled: Boolean(branch_id && report_date),
    staleTime: 0,
  })
  return data?.find((report) => report.station_id === station_id && report.report_id !== reportId)
}
export type Twin = NonNullable<ReturnType<typeof useTwin>>
