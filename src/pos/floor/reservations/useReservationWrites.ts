/*
 * Holds the four writes to reservations, each built on useFloorChange with the same query keys and
 * its own texts. Changes, steps and deletions match the organization as well as the id. The form
 * can await creating and changing, while steps and deletions are started without a promise to
 * handle.
 */
import { backendClient } from '@/core/client/backendClient'
import { addOnce, fetchData } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { useFloorChange } from '../tables/useFloorChange'
import type { ReservationRecord } from './reservationForm'
import type { ReservationStep } from './statuses'

const KEYS = [['pos-reservations'], ['pos-tables']]
const rows = () => backendClient.from('pos_table_reservations')

/** Books, changes and cancels; each tells how it went and is refused when it did not. */
export function useReservationWrites(branchId: string) {
  const { t } = useLanguage()
  const creation = useFloorChange(
    KEYS,
    ({ id, ...entries }: ReservationRecord & { id: string }, organization_id) => {
      // Without a branch it stops here, before a request is made.
      if (!branchId) throw new Error(t('reservations.noBranch'))
      // The id comes from the caller, so a second attempt names the same row; the update handed
      // along for that case writes just the entries and leaves organization and branch as they
      // are.
      const row = { ...entries, id, organization_id, branch_id: branchId }
      return addOnce(rows().insert(row), () => rows().update(entries).eq('id', id), row)
    },
    { done: 'reservations.created' },
  )
  const update = useFloorChange(
    KEYS,
    ({ id, changes }: { id: string; changes: Partial<ReservationRecord> }, organizationId) =>
      fetchData(rows().update(changes).eq('id', id).eq('organization_id', organizationId).select(['id']).single()),
    { done: 'reservations.updated' },
  )
  const step = useFloorChange(
    KEYS,
    async ({ id, status }: { id: string; status: ReservationStep }, organizationId) => {
      await fetchData(
        rows().update({ status }).eq('id', id).eq('organization_id', organizationId).select(['id']).single(),
      )
      // The status is returned because the success text is built from it: "seated" gives
      // "reservations.now.seated".
      return status
    },
    { done: (status) => `reservations.now.${status}`, failed: 'reservations.statusFailed' },
  )
  const deletion = useFloorChange(
    KEYS,
    (id: string, organizationId) => fetchData(rows().delete().eq('id', id).eq('organization_id', organizationId)),
    { done: 'reservations.deleted' },
  )
  return {
    createReservation: creation.mutateAsync,
    updateReservation: update.mutateAsync,
    updateReservationStatus: step.mutate,
    deleteReservation: deletion.mutate,
    /** the reservation that is on its way to another status */
    stepping: step.isPending ? step.variables.id : null,
  }
}
