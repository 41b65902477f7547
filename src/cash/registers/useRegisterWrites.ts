/*
 * Writes cash registers to the backend for the current organisation and tells the user how it
 * went. Removing goes in two steps: mayRemove asks whether movements stand in the way, and
 * removeRegister deletes. The backend has the last word, as a movement may be booked between the
 * two.
 */
import { backendClient } from '@/core/client/backendClient'
import type { Insert, Update } from '@/core/client/tables'
import { useOrganization } from '@/core/organisation'
import { useSignedIn } from '@/core/signedIn'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'
import { useWrite } from '../useWrite'

const registers = () => backendClient.from('cash_registers')

/** Making, changing and removing registers. Each answers whether it is done. */
export function useRegisterWrites() {
  const { t } = useLanguage()
  const organizationId = useOrganization().currentOrganization?.id
  const { write, idFor } = useWrite()
  const updated_by = useSignedIn().user?.id
  return {
    // The caller leaves out the organisation, which is put in here after the entries.
    addRegister: (entries: Omit<Insert<'cash_registers'>, 'organization_id'>) =>
      write(
        registers().upsert(
          { ...entries, organization_id: organizationId!, id: idFor(entries) },
          { ignoreDuplicates: true },
        ),
        t('cash.cashRegisterAdded'),
        t('cash.errorAddingCashRegister'),
      ),
    changeRegister: (id: string, changes: Update<'cash_registers'>) =>
      write(
        registers()
          .update({ ...changes, updated_by })
          .eq('id', id)
          .select(['id'])
          .single(),
        t('cash.cashRegisterUpdated'),
        t('cash.errorUpdatingCashRegister'),
      ),
    switchActive: (id: string, is_active: boolean) =>
      write(
        registers().update({ is_active, updated_by }).eq('id', id).select(['id']).single(),
        t('cash.statusUpdated'),
        t('cash.statusUpdateError'),
      ),
    /** Says so when there were movements, which keep a register. */
    mayRemove: async (id: string) => {
      // Only a count of exactly 0 lets the register go. A failed count answers false as well, with
      // a text of its own.
      const { data, error } = await backendClient.from('cash_transactions').count().eq('cash_register_id', id)
      if (data === 0) return true
      notify.error(t(error ? 'cash.cashRegisterDeleteError' : 'cash.cannotDeleteWithTransactions'))
      return false
    },
    // 23503 is PostgreSQL's code for a foreign key violation: other rows still point to the
    // register, so the text names that cause and not a general failure.
    removeRegister: (id: string) =>
      write(registers().delete().eq('id', id), t('cash.cashRegisterDeleted'), t('cash.cashRegisterDeleteError'), {
        '23503': t('cash.cannotDeleteWithTransactions'),
      }),
  }
}
