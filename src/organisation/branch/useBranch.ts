/*
 * Reads one branch and writes changes to it, by two routes over the same request. useBranch keeps
 * the record in the query cache, while useBranchRecord gives plain functions that read directly
 * from the backend and afterwards mark the cached copies as out of date.
 */
import { useQuery, useQueryClient } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchData, useAddOnce } from '@/core/queries'
import type { BranchEntries, BranchRecord } from './record'

const readBranch = (id: string, organizationId: string): Promise<BranchRecord> =>
  fetchData(backendClient.from('branches').select().eq('id', id).eq('organization_id', organizationId).single())

/**
 * Nothing is fetched while mayRead is false. A record counts as fresh for two minutes.
 */
export const useBranch = (id: string, organizationId: string, mayRead: boolean) =>
  useQuery({
    queryKey: ['branch', id],
    queryFn: () => readBranch(id, organizationId),
    enabled: mayRead,
    staleTime: 2 * 60_000,
  })

/** Reads and writes the record; each throws what the backend refuses. */
export function useBranchRecord(organizationId: string) {
  const queryClient = useQueryClient()
  const addOnce = useAddOnce()
  // First parts of the keys of cached lists in which a branch can appear. Invalidation matches by
  // prefix, so longer keys that start with one of these are renewed too.
  const lists = ['branches', 'branches-cities', 'user-branches']
  // The renewal is not awaited: a caller goes on before the new data has arrived.
  const renew = (...keys: string[][]) => {
    for (const queryKey of keys) void queryClient.invalidateQueries({ queryKey })
  }
  const renewLists = () => renew(...lists.map((list) => [list]))
  return {
    read: (id: string) => readBranch(id, organizationId),
    // Also reaches the summary from useBranchSummary, whose key begins with the same two parts.
    renew: (id: string) => renew(['branch', id]),
    /** Gives its id. */
    add: async (entries: BranchEntries): Promise<string> => {
      const table = () => backendClient.from('branches')
      // Hands over both an insert and an update by id, the second for a row that has been added
      // already.
      const id = await addOnce(
        entries,
        (row) => table().insert({ ...row, organization_id: organizationId }),
        (again, added) => table().update(again).eq('id', added),
      )
      renewLists()
      return id
    },
    change: async (id: string, changes: Partial<BranchEntries>): Promise<void> => {
      // With no changed fields no update is sent, but the cached copies are still renewed.
      if (Object.keys(changes).length)
        await fetchData(
          backendClient.from('branches').update(changes).eq('id', id).eq('organization_id', organizationId),
        )
      renew(['branch', id])
      renewLists()
    },
  }
}
