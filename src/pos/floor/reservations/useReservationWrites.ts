import { useMutation, useQueryClient } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import type { Answer } from '@/core/client/connection'
import { useOrganization } from '@/core/organisation'
import { failureText, fetchData } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'
import type { ReservationRecord } from './reservationForm'
import type { ReservationStatus } from './statuses'

const rows = () => backendClient.from('pos_table_reservations')

/** Books, changes and cancels; each tells how it went and is refused when it did not. */
export function useReservationWrites(branchId: string) {
  const { t } = useLanguage()
  const organizationId = useOrganization().currentOrganization?.id
  const creation = useWrite((reservation: ReservationRecord) => {
    if (!organizationId || !branchId) throw new Error(t('reservations.noBranch'))
    return rows().insert({ ...reservation, organization_id: organizationId, branch_id: branchId })
  }, 'reservations.created')
  const update = useWrite(
    ({ id, changes }: { id: string; changes: Partial<ReservationRecord> }) => rows().update(changes).eq('id', id),
    'reservations.updated',
  )
  const step = useWrite(
    ({ id, status }: { id: string; status: ReservationStatus }) => rows().update({ status }).eq('id', id),
    ({ status }) => `reservations.now.${status}`,
    'reservations.statusFailed',
  )
  const deletion = useWrite((id: string) => rows().delete().eq('id', id), 'reservations.deleted')
  return {
    createReservation: creation.mutateAsync,
    updateReservation: update.mutateAsync,
    updateReservationStatus: step.mutate,
    deleteReservation: deletion.mutate,
    /** the reservation that is on its way to another status */
    stepping: step.isPending ? step.variables.id : null,
  }
}

function useWrite<Input>(
  write: (input: Input) => PromiseLike<Answer<null>>,
  done: string | ((input: Input) => string),
  failed = 'reservations.failed',
) {
  const { t } = useLanguage()
  const queryClient = useQueryClient()
  return useMutation({
    mutationFn: async (input: Input) => fetchData(write(input)),
    onSuccess: (_, input) => void notify.success(t(typeof done === 'string' ? done : done(input))),
    onError: (error) => void notify.error(`${t(failed)} ${failureText(error)}`),
    // what was refused has often been changed by somebody else
    onSettled: () =>
      Promise.all(['pos-reservations', 'pos-tables'].map((key) => queryClient.invalidateQueries({ queryKey: [key] }))),
  })
}
