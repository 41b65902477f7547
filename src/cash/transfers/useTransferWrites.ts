/*
 * Turns the entries of a transfer into backend calls and hands each call to `write`, which awaits
 * it, tells the user the outcome and refreshes what shows cash. Cash moves between registers in
 * one call; between branches one call starts the transfer and a later one confirms or cancels it.
 * Each call carries an id from `idFor`.
 */
import { backendClient } from '@/core/client/backendClient'
import { useLanguage } from '@/core/texts'
import { useWrite } from '../useWrite'

export interface Transfer {
  destination: string
  amount: number
  date: string
  notes: string | null
}

/**
 * The three parameters that both ways of sending name alike. The destination is left out, as it
 * goes under a different name in each call.
 */
const sent = ({ amount, date, notes }: Transfer) => ({ p_amount: amount, p_transaction_date: date, p_notes: notes })

/** The ways of cash between registers. Each answers whether it is done. */
export function useTransferWrites() {
  const { t } = useLanguage()
  const { write, idFor } = useWrite()
  return {
    // The id follows the content of the entries, so pressing again after a lost answer repeats the
    // same id, while a changed amount or note gets a new one.
    moveToRegister: (from: string, entries: Transfer) =>
      write(
        backendClient.call('transfer_cash_between_registers', {
          ...sent(entries),
          p_source_register_id: from,
          p_destination_register_id: entries.destination,
          p_id: idFor(entries),
        }),
        t('cashTransfer.transferSuccess'),
        t('cashTransfer.transferError'),
      ),
    sendToBranch: (from: string, entries: Transfer) =>
      write(
        backendClient.call('initiate_branch_transfer', {
          ...sent(entries),
          p_source_cash_register_id: from,
          p_destination_branch_id: entries.destination,
          p_id: idFor(entries),
        }),
        t('cashTransfer.interBranchTransferSuccess'),
        t('cashTransfer.transferError'),
      ),
    // The id covers the pair: choosing another register for the same transfer makes it a new
    // request.
    take: (transferId: string, registerId: string) =>
      write(
        backendClient.call('confirm_branch_transfer', {
          p_transfer_id: transferId,
          p_destination_cash_register_id: registerId,
          p_id: idFor({ transferId, registerId }),
        }),
        t('cashTransfer.confirmTransferSuccess'),
        t('cashTransfer.confirmTransferError'),
      ),
    sendBack: (transferId: string) =>
      write(
        backendClient.call('cancel_branch_transfer', {
          p_transfer_id: transferId,
          p_reason: 'Anulowanie przez oddział docelowy',
          p_id: idFor({ transferId }),
        }),
        t('cashTransfer.cancelTransferSuccess'),
        t('cashTransfer.cancelTransferError'),
      ),
  }
}
