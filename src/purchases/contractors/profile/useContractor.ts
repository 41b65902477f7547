import { useQuery, useQueryClient } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { addOnce, fetchData } from '@/core/queries'
import { changesOf } from '@/core/ui'
import { type ContractorEntries, recordOf } from './contractor'

export const useContractor = (id: string, mayRead: boolean) =>
  useQuery({
    queryKey: ['contractor', id],
    queryFn: () => fetchData(backendClient.from('contractors').select().eq('id', id).single()),
    enabled: mayRead,
    staleTime: 60_000,
  })

/** Another contractor of the company has this NIP. */
export class DuplicateNip extends Error {
  constructor(
    readonly nip: string,
    readonly holder: string,
  ) {
    super(`${nip} belongs to ${holder}`)
  }
}

async function refuseDuplicate(organizationId: string, id: string, nip: string): Promise<void> {
  const holder = await fetchData(
    backendClient
      .from('contractors')
      .select(['company_name'])
      .eq('organization_id', organizationId)
      .eq('nip', nip)
      .neq('id', id)
      .limit(1)
      .maybeSingle(),
  )
  if (holder) throw new DuplicateNip(nip, holder.company_name)
}

/** Writes a contractor whose NIP is new. Somebody else may add the same one after the first look. */
async function writeNip(
  organizationId: string,
  id: string,
  nip: string | null | undefined,
  write: () => Promise<unknown>,
): Promise<void> {
  if (nip) await refuseDuplicate(organizationId, id, nip)
  try {
    await write()
  } catch (error) {
    if (nip && (error as { code?: string }).code === '23P01') await refuseDuplicate(organizationId, id, nip)
    throw error
  }
}

/** Each throws what the backend refuses. */
export async function addContractor(organizationId: string, id: string, entries: ContractorEntries): Promise<void> {
  const record = recordOf(entries)
  const row = { ...record, id, organization_id: organizationId }
  const table = backendClient.from('contractors')
  await writeNip(organizationId, id, record.nip, () =>
    addOnce(table.insert(row), () => table.update(record).eq('id', id), row),
  )
}

/** Writes what was changed. A NIP that two contractors share already keeps nobody from changing the rest. */
export async function changeContractor(
  { id, organization_id }: { id: string; organization_id: string },
  before: ContractorEntries,
  entries: ContractorEntries,
): Promise<void> {
  const changes = changesOf(recordOf(before), recordOf(entries))
  if (Object.keys(changes).length === 0) return
  await writeNip(organization_id, id, changes.nip, () =>
    fetchData(backendClient.from('contractors').update(changes).eq('id', id).select(['id']).single()),
  )
}

export const deleteContractor = (id: string) =>
  fetchData(backendClient.from('contractors').delete().eq('id', id).select(['id']).single())

/** How many expenses of the contractor the user sees. */
export async function countExpenses(id: string): Promise<number> {
  const { count } = await backendClient.from('expenses').select(['id']).eq('contractor_id', id).limit(1).count()
  return count ?? 0
}

/** Lists and the record itself are read anew. */
export function useRenewContractors() {
  const queryClient = useQueryClient()
  return (id?: string) => {
    if (id) void queryClient.invalidateQueries({ queryKey: ['contractor', id] })
    void queryClient.invalidateQueries({ queryKey: ['contractors-paginated'] })
  }
}
