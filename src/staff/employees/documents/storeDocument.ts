import { backendClient } from '@/core/client/backendClient'
import { storeListed } from '@/core/files'
import { fetchData } from '@/core/queries'
import { documentKinds, DOCUMENTS_BUCKET, type DocumentTable, type EmployeeHere } from './kinds'

export async function storeDocument(table: DocumentTable, owner: EmployeeHere, chosen: File): Promise<void> {
  const file_name = `${Date.now()}-${chosen.name.replace(/[^A-Za-z0-9.-]/g, '_')}`
  const file_path = `${owner.organizationId}/${owner.userId}/${documentKinds[table].folder}/${file_name}`
  await storeListed(DOCUMENTS_BUCKET, file_path, chosen, ({ size, type }) =>
    fetchData(
      backendClient.from(table).insert({
        organization_id: owner.organizationId,
        user_id: owner.userId,
        file_name,
        file_path,
        file_size: size,
        mime_type: type,
        display_name: chosen.name,
      }),
    ),
  )
}
