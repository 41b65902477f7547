/*
 * Stores one chosen file in the documents bucket and lists it in its kind's table, both through
 * storeOnce, which gets a path builder and a step that writes the row.
 */
import { backendClient } from '@/core/client/backendClient'
import { storeOnce } from '@/core/files'
import { fetchData } from '@/core/queries'
import { documentKinds, DOCUMENTS_BUCKET, type DocumentTable, type EmployeeHere } from './kinds'

export function storeDocument(table: DocumentTable, owner: EmployeeHere, chosen: File): Promise<void> {
  // The closing slash counts: file_name is file_path cut by this length. A path ending in
  // zus/ab-My_scan.pdf gives ab-My_scan.pdf, while display_name stays "My scan.pdf".
  const folder = `${owner.organizationId}/${owner.userId}/${documentKinds[table].folder}/`
  return storeOnce(
    DOCUMENTS_BUCKET,
    chosen,
    (_, mark) => `${folder}${mark}-${chosen.name.replace(/[^A-Za-z0-9.-]/g, '_')}`,
    (file) =>
      fetchData(
        backendClient.from(table).upsert(
          {
            ...file,
            organization_id: owner.organizationId,
            user_id: owner.userId,
            file_name: file.file_path.slice(folder.length),
            display_name: chosen.name,
          },
          { ignoreDuplicates: true },
        ),
      ),
    { cacheSeconds: 0, isChosenAnew: true },
  )
}
