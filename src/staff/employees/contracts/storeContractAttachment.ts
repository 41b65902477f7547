import { backendClient } from '@/core/client/backendClient'
import { storeListed } from '@/core/files'
import { fetchData } from '@/core/queries'

export interface ContractHere {
  contractId: string
  organizationId: string
}

export async function storeContractAttachment(
  { contractId, organizationId }: ContractHere,
  chosen: File,
): Promise<void> {
  const file_path = `${organizationId}/${contractId}/${Date.now()}_${Math.random()}.${chosen.name.split('.').at(-1)}`
  await storeListed('contract-attachments', file_path, chosen, ({ size, type }) =>
    fetchData(
      backendClient.from('contract_attachments').insert({
        contract_id: contractId,
        organization_id: organizationId,
        file_name: chosen.name,
        display_name: chosen.name,
        file_path,
        file_size: size,
        mime_type: type,
      }),
    ),
  )
}
