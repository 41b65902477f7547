/*
 * Sends cash movements to the backend. Each call builds its request and hands it to the shared
 * write, with one text for success and one for failure.
 */
import { backendClient } from '@/core/client/backendClient'
import type { Insert, Update } from '@/core/client/tables'
import { useSignedIn } from '@/core/signedIn'
import { useLanguage } from '@/core/texts'
import { useWrite } from '../useWrite'

const movements = () => backendClient.from('cash_transactions')

/** Booking, correcting and deleting movements. Each answers whether it is done. */
export function useMovementWrites() {
  const { t } = useLanguage()
  const { write, idFor } = useWrite()
  const updated_by = useSignedIn().user?.id
  return {
    // A row that already bears this id is left as it is, so the same id cannot book twice.
    addMovement: (entries: Insert<'cash_transactions'>) =>
      write(
        movements().upsert({ ...entries, id: idFor(entries) }, { ignoreDuplicates: true }),
        t('cash.transactionAdded'),
        t('cash.errorAddingTransaction'),
      ),
    // updated_by comes after the changes and so wins over one given in them.
    changeMovement: (id: string, changes: Update<'cash_transactions'>) =>
      write(
        movements()
          .update({ ...changes, updated_by })
          .eq('id', id)
          .select(['id'])
          .single(),
        t('cash.transactionUpdated'),
        t('cash.errorUpdatingTransaction'),
      ),
    removeMovement: (id: string) =>
      write(movements().delete().eq('id', id), t('cash.transactionDeleted'), t('cash.transactionDeleteError')),
  }
}
