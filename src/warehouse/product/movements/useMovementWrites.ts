/*
 * Corrects or deletes one stock movement through backend procedures, then notifies the user and
 * renews the stock data. Both hooks look for the same codes in the error message but report them
 * differently: a correction returns its errors for the form to show, while a removal raises a
 * notification.
 */
import { useMutation } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { failureText, fetchData } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'
import { useRenewStock } from '../../shared/useRenewStock'

interface MovementEntries {
  movement_date: string
  quantity: number
  unit_price: number | null
  contractor_id: string | null
  reason: string | null
  notes: string | null
}

/** Writes down anew what moved; the stock follows. What comes back is wrong with the entries. */
export function useCorrectMovement(id: string) {
  const { t } = useLanguage()
  const renew = useRenewStock()
  // A result of undefined means that the write went through. A failed write does not reject but
  // comes back as a text, under `quantity` or `form`.
  return async (entries: MovementEntries): Promise<{ quantity?: string; form?: string } | undefined> => {
    try {
      await fetchData(
        backendClient.call('update_warehouse_movement', {
          p_movement_id: id,
          p_quantity: entries.quantity,
          p_unit_price: entries.unit_price,
          p_contractor_id: entries.contractor_id,
          p_reason: entries.reason,
          p_notes: entries.notes,
          p_movement_date: entries.movement_date,
        }),
      )
    } catch (error) {
      const { message } = error as Error
      // The code is searched for within the message, so text around it does no harm. Too little
      // stock belongs to the quantity entry, the other failures to the form as a whole.
      if (message.includes('INSUFFICIENT_STOCK')) return { quantity: t('warehouse.movements.insufficientForEdit') }
      if (message.includes('AUTO_MOVEMENT')) return { form: t('warehouse.movements.automatic') }
      return { form: `${t('common.error')}: ${failureText(error)}` }
    }
    // Standing after the `try`, a renewal that fails is not reported as a failed write.
    notify.success(t('warehouse.movements.updated'))
    await renew()
  }
}

export function useRemoveMovement() {
  const { t } = useLanguage()
  const renew = useRenewStock()
  return useMutation({
    mutationFn: (id: string) => fetchData(backendClient.call('delete_warehouse_movement', { p_movement_id: id })),
    onSuccess: async () => {
      notify.success(t('warehouse.movements.removed'))
      // Awaiting the renewal keeps the mutation pending until it is done.
      await renew()
    },
    onError: (error) => {
      if (error.message.includes('INSUFFICIENT_STOCK')) notify.error(t('warehouse.movements.insufficientForRemoval'))
      else if (error.message.includes('AUTO_MOVEMENT')) notify.error(t('warehouse.movements.automaticRemoval'))
      else notify.error(`${t('common.error')}: ${failureText(error)}`)
    },
  })
}
