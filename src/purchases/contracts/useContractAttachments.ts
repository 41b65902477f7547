/*
 * Reads the attachment rows of one contract, oldest first, and stays idle while isNeeded is false.
 * The key must keep matching the one that useRenewContracts invalidates after a save.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchRows } from '@/core/queries'

export const useContractAttachments = (contractId: string, isNeeded: boolean) =>
  useQuery({
    queryKey: ['contract-attachments', contractId],
    queryFn: () =>
      fetchRows(backendClient.from('contract_attachments').select().eq('contract_id', contractId).order('created_at')),
    enabled: isNeeded,
  })
