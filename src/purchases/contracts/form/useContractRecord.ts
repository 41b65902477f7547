/*
 * Reads, writes and deletes contracts together with their reminders and stored documents. These
 * are separate requests, so their order matters: the contract row is written before the reminders
 * that point to it, and files are removed before the row. A failure midway leaves the earlier
 * steps done. Contract and reminders carry ids fixed before the save, so a repeated save addresses
 * the same rows.
 */
import { useQuery, useQueryClient } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { removeStorageFiles, storeOnce } from '@/core/files'
import { addOnce, fetchData, fetchRows } from '@/core/queries'
import type { ContractEntries, Reminder } from './contract'

export const DOCUMENTS = 'contract-documents'

/** A contract with its reminders: without these, saving would take them for removed. */
export const readContract = (id: string) =>
  fetchData(
    backendClient
      .from('contracts')
      .select([
        '*',
        { branches: ['id', 'name'] },
        { contract_reminders: ['id', 'reminder_date', 'reminder_type', 'description', 'is_active'] },
      ])
      .nested('contract_reminders', (reminders) => reminders.order('reminder_date').order('id'))
      .eq('id', id)
      .single(),
  )
export type Contract = Awaited<ReturnType<typeof readContract>>

/**
 * With gcTime 0 the cached copy is dropped once no component uses it, so reopening a contract
 * reads it anew and does not start from old values.
 */
export const useContract = (id: string, mayRead: boolean) =>
  useQuery({ queryKey: ['contract', id], queryFn: () => readContract(id), enabled: mayRead, gcTime: 0 })

/**
 * The caller chooses the id, so a second try meets the same row. The update handed over beside the
 * insert carries the form's columns only and leaves the id and organisation as they are.
 */
export async function addContract(organization_id: string, id: string, entries: ContractEntries): Promise<void> {
  const { contract_reminders: reminders, ...columns } = entries
  const row = { ...columns, id, organization_id }
  const table = backendClient.from('contracts')
  await addOnce(table.insert(row), () => table.update(columns).eq('id', id), row)
  await saveReminders({ id, organization_id }, reminders)
}

/** Writes what was changed; that somebody has saved it stands in the contract in any case. */
export async function changeContract(
  contract: { id: string; organization_id: string },
  { contract_reminders: reminders, ...changes }: Partial<ContractEntries>,
  before: ContractEntries,
): Promise<void> {
  const row = { ...changes, updated_at: new Date().toISOString() }
  await fetchData(backendClient.from('contracts').update(row).eq('id', contract.id))
  // Reminders left out mean unchanged and skip this step. An empty array is truthy, so it goes
  // through and removes those listed in before.
  if (reminders) await saveReminders(contract, reminders, before.contract_reminders)
}

/** Of a new contract, all that are not in the form go: an earlier try may have stored some. */
async function saveReminders(
  { id: contract_id, organization_id }: { id: string; organization_id: string },
  now: readonly Reminder[],
  before?: readonly Reminder[],
): Promise<void> {
  const table = backendClient.from('contract_reminders')
  const stored = await fetchRows(table.select(['id']).eq('contract_id', contract_id))
  // With a, b and c stored, a and b in before, and a and d in the form, only b is removed: c was
  // added by somebody else meanwhile and stays. Without before, both b and c would go.
  const removed = stored
    .map(({ id }) => id)
    .filter((id) => !now.some((one) => one.id === id) && (!before || before.some((one) => one.id === id)))
  if (removed.length > 0) await fetchData(table.delete().in('id', removed))
  if (now.length > 0) await fetchData(table.upsert(now.map((one) => ({ ...one, contract_id, organization_id }))))
}

/**
 * The path begins with the organisation and contract ids, so files of the same name in different
 * contracts do not collide.
 */
export const storeContractDocument = (contract_id: string, organization_id: string, chosen: File): Promise<void> =>
  storeOnce(
    DOCUMENTS,
    chosen,
    (name, mark) => `${organization_id}/${contract_id}/${mark}-${name}`,
    (file) =>
      fetchData(
        backendClient
          .from('contract_attachments')
          .upsert({ ...file, display_name: file.file_name, contract_id, organization_id }, { ignoreDuplicates: true }),
      ),
  )

/** Its reminders go with it. Its files go first, for nobody may remove those of a contract that is gone. */
export async function deleteContract(id: string): Promise<void> {
  const documents = await fetchRows(
    backendClient.from('contract_attachments').select(['file_path']).eq('contract_id', id),
  )
  // If this throws, the delete below is not reached and the contract stays, so the deletion can be
  // tried again.
  await removeStorageFiles(
    DOCUMENTS,
    documents.map(({ file_path }) => file_path),
  )
  await fetchData(backendClient.from('contracts').delete().eq('id', id))
}

/**
 * The first key is only a prefix, so it renews the list for every combination of page and filters;
 * the second touches the attachments of this one contract.
 */
export function useRenewContracts() {
  const cache = useQueryClient()
  return (id: string) => {
    void cache.invalidateQueries({ queryKey: ['contracts-paginated'] })
    void cache.invalidateQueries({ queryKey: ['contract-attachments', id] })
  }
}
