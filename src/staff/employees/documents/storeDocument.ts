import { backendClient } from '@/core/client/backendClient'
import { compressImage } from '@/core/files'
import { fetchData } from '@/core/queries'
import { documentKinds, type EmployeeHere, DOCUMENTS_BUCKET, type DocumentTable } from './kinds'

/** Puts one file into the bucket and lists it. What cannot be listed does not stay: nobody could find or delete it. */
export async function storeDocument(table: DocumentTable, owner: EmployeeHere, chosen: File): Promise<void> {
  const file = await compressImage(chosen)
  const fileName = `${Date.now()}-${chosen.name.replace(/[^A-Za-z0-9.-]/g, '_')}`
  const path = `${owner.organizationId}/${owner.userId}/${documentKinds[table].folder}/${fileName}`
  const bucket = backendClient.files(DOCUMENTS_BUCKET)
  await fetchData(bucket.upload(path, file, { cacheSeconds: 31_536_000 }))
  try {
    await fetchData(
      backendClient.from(table).insert({
        organization_id: owner.organizationId,
        user_id: owner.userId,
        file_name: fileName,
        file_path: path,
        file_size: file.size,
        mime_type: file.type,
        display_name: chosen.name,
      }),
    )
  } catch (error) {
    await bucket.remove([path])
    throw error
  }
}
