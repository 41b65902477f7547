/*
 * Reads and stores the attachments of equipment and vehicles, which lie in separate tables and
 * buckets. What differs between the two is gathered in kinds, so the exported functions need only
 * the kind to work with either. Storing goes through storeOnce, which is given the bucket, a
 * builder for the path and a function that writes the table row.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { type AttachmentRecord, storeOnce } from '@/core/files'
import { fetchData, fetchRows } from '@/core/queries'

export interface Asset {
  id: string
  organization_id: string
}

const kinds = {
  equipment: {
    table: 'equipment_attachments',
    bucket: 'equipment-documents',
    read: (id: string): Promise<AttachmentRecord[]> =>
      fetchRows(
        backendClient.from('equipment_attachments').select().eq('equipment_id', id).order('created_at', 'desc'),
      ),
    // With ignoreDuplicates a row that is already there is left as it is, so sending the same one
    // again neither fails nor overwrites it.
    list: (row: object, equipment_id: string) =>
      backendClient
        .from('equipment_attachments')
        .upsert({ ...(row as StoredRow), equipment_id }, { ignoreDuplicates: true }),
  },
  vehicle: {
    table: 'vehicle_attachments',
    bucket: 'vehicle-documents',
    read: (id: string): Promise<AttachmentRecord[]> =>
      fetchRows(backendClient.from('vehicle_attachments').select().eq('vehicle_id', id).order('created_at', 'desc')),
    list: (row: object, vehicle_id: string) =>
      backendClient
        .from('vehicle_attachments')
        .upsert({ ...(row as StoredRow), vehicle_id }, { ignoreDuplicates: true }),
  },
} as const
export type AssetKind = keyof typeof kinds

/**
 * The row as storeAssetFile puts it together from the stored file and the organization. The list
 * functions take a plain object and cast it to this, so the compiler does not check the fields.
 */
interface StoredRow {
  id: string
  file_name: string
  file_path: string
  file_size: number
  mime_type: string
  organization_id: string
}

export const placeOf = (kind: AssetKind) => kinds[kind]

/** Papers and pictures of a piece of equipment or a vehicle, the newest first. */
export const useAssetFiles = (kind: AssetKind, id: string) =>
  useQuery({
    queryKey: [`${kind}-attachments`, id],
    queryFn: () => kinds[kind].read(id),
    staleTime: 60_000,
  })

/** Stores a file under the asset's id; sent again, it is there once. */
export const storeAssetFile = (kind: AssetKind, { id, organization_id }: Asset, chosen: File): Promise<void> =>
  storeOnce(
    kinds[kind].bucket,
    chosen,
    (name, mark) => `${organization_id}/${id}/${mark}-${name}`,
    (file) => fetchData(kinds[kind].list({ ...file, organization_id }, id)),
  )
