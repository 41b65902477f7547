/*
 * Reads the hourly rates of one contract and writes changes to them, with the query cache holding
 * the list. Each write waits for the backend first and then for a fresh list, so a caller that
 * awaits it can go on with current rates.
 */
import { useQuery, useQueryClient } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { addOnce, fetchData, fetchRows } from '@/core/queries'

const readRates = (contractId: string, organizationId: string) =>
  fetchRows(
    backendClient
      .from('contract_hourly_rates')
      .select(['id', 'rate_name', 'hourly_rate', 'is_active'])
      .eq('contract_id', contractId)
      .eq('organization_id', organizationId)
      .order('rate_name'),
  )

export type Rate = Awaited<ReturnType<typeof readRates>>[number]
export type RateEntries = Omit<Rate, 'id'>
/** With a day, entries since then are corrected as well. */
export type RateChanges = Partial<RateEntries> & { corrected_since?: string }

/** The named pay by the hour of one contract; each change throws what the backend refuses. */
export function useRates(contractId: string, organizationId: string) {
  const client = useQueryClient()
  const rates = useQuery({
    queryKey: ['contract-hourly-rates', contractId],
    queryFn: () => readRates(contractId, organizationId),
    gcTime: 0,
  })
  const renew = async () => {
    // The contracts are only marked stale, without waiting; the refetch below is awaited, and by
    // default it does not throw when it fails.
    void client.invalidateQueries({ queryKey: ['employee-contracts'] })
    await rates.refetch()
  }
  const table = () => backendClient.from('contract_hourly_rates')
  return {
    rates,
    add: async (id: string, entries: RateEntries) => {
      // The caller chooses the id, so a repeated attempt names the same row.
      const row = { ...entries, id, contract_id: contractId }
      await addOnce(table().insert(row), () => table().update(entries).eq('id', id), row)
      await renew()
    },
    change: async (id: string, changes: RateChanges) => {
      await fetchData(table().update(changes).eq('id', id).select(['id']).single())
      // Entered hours change only with a correction, so a plain new amount leaves their lists
      // alone.
      if (changes.corrected_since) void client.invalidateQueries({ queryKey: ['timesheets-paginated'] })
      await renew()
    },
    remove: async (id: string) => {
      await fetchData(table().delete().eq('id', id).eq('organization_id', organizationId))
      await renew()
    },
  }
}
