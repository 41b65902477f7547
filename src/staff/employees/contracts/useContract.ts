/*
 * Reads one contract with its hourly rates, and adds or changes one. The query and the record
 * share the same reading function, but the record's read goes past the cache.
 */
import { useQuery, useQueryClient } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { addOnce, fetchData } from '@/core/queries'
import type { EmployeeHere } from '../documents/kinds'
import type { ContractEntries } from './contractForm'

const readContract = (id: string, organizationId: string) =>
  fetchData(
    backendClient
      .from('employee_contracts')
      .select(['*', { contract_hourly_rates: ['id', 'rate_name', 'hourly_rate', 'is_active'] }])
      .eq('id', id)
      .eq('organization_id', organizationId)
      .single(),
  )

/**
 * With gcTime 0 the contract leaves the cache as soon as no component uses it, so opening it again
 * fetches it anew.
 */
export const useContract = (id: string, organizationId: string, mayRead: boolean) =>
  useQuery({
    queryKey: ['employee-contract', id],
    queryFn: () => readContract(id, organizationId),
    enabled: mayRead,
    gcTime: 0,
  })

/** Reads and writes one contract; each throws what the backend refuses. */
export function useContractRecord({ userId, organizationId }: EmployeeHere) {
  const client = useQueryClient()
  // Contracts appear in the employee's list and may bear on the employee's own data, so both are
  // fetched again after a write.
  const renew = () => {
    void client.invalidateQueries({ queryKey: ['employee-contracts', userId] })
    void client.invalidateQueries({ queryKey: ['employee', userId] })
  }
  return {
    read: (id: string) => readContract(id, organizationId),
    add: async (id: string, entries: ContractEntries) => {
      const table = backendClient.from('employee_contracts')
      const row = { ...entries, id, user_id: userId, organization_id: organizationId }
      // Insert and update aim at the same id, so a repeated try concerns one contract and brings
      // it to the latest entries.
      await addOnce(table.insert(row), () => table.update(entries).eq('id', id), row)
      renew()
    },
    change: async (id: string, changes: Partial<ContractEntries>) => {
      // Without changes nothing is sent. Otherwise single makes an update that matched no row
      // fail, where it would else pass for a success.
      if (Object.keys(changes).length)
        await fetchData(backendClient.from('employee_contracts').update(changes).eq('id', id).select(['id']).single())
      renew()
    },
  }
}
