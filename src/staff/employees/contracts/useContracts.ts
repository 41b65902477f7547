import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { getPolishToday } from '@/core/dates'
import { fetchData, fetchRows } from '@/core/queries'
import type { EmployeeHere } from '../documents/kinds'

const readContracts = ({ userId, organizationId }: EmployeeHere) =>
  fetchRows(
    backendClient
      .from('employee_contracts')
      .select(['*', { contract_hourly_rates: ['id', 'rate_name', 'hourly_rate', 'is_active'] }])
      .eq('user_id', userId)
      .eq('organization_id', organizationId)
      .order('start_date', 'desc')
      .nested('contract_hourly_rates', (rate) => rate.order('rate_name')),
  )

/** With its pay by the hour. */
export type Contract = Awaited<ReturnType<typeof readContracts>>[number]

/** All contracts of an employee, the newest first. */
export function useContracts(employee: EmployeeHere) {
  const contracts = useQuery({
    queryKey: ['employee-contracts', employee.userId, employee.organizationId],
    queryFn: () => readContracts(employee),
    // pay stays no longer than the page that shows it
    gcTime: 0,
  })
  return {
    contracts,
    remove: async (id: string) => {
      await fetchData(
        backendClient.from('employee_contracts').delete().eq('id', id).eq('organization_id', employee.organizationId),
      )
      await contracts.refetch()
    },
  }
}

/** On its last day a contract counts as expired. */
export const isContractCurrent = ({ end_date }: Pick<Contract, 'end_date'>) =>
  end_date === null || end_date > getPolishToday()
