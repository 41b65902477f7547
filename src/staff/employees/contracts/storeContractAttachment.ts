/*
 * Stores a chosen file under a path made of organization, contract, mark and file name, then
 * records it in contract_attachments.
 */
import { backendClient } from '@/core/client/backendClient'
import { storeOnce } from '@/core/files'
import { fetchData } from '@/core/queries'

export interface ContractHere {
  contractId: string
  organizationId: string
}

/**
 * The row is written with ignoreDuplicates, so recording the same file again leaves the existing
 * row as it is and does not fail.
 */
export const storeContractAttachment = ({ contractId, organizationId }: ContractHere, chosen: File): Promise<void> =>
  storeOnce(
    'contract-attachments',
    chosen,
    (_, mark) => `${organizationId}/${contractId}/${mark}-${chosen.name}`,
    (file) =>
      fetchData(
        backendClient.from('contract_attachments').upsert(
          {
            ...file,
            contract_id: contractId,
            organization_id: organizationId,
            file_name: chosen.name,
            display_name: chosen.name,
          },
          { ignoreDuplicates: true },
        ),
      ),
    { cacheSeconds: 0 },
  )
