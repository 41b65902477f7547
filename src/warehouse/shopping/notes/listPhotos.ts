/*
 * Keeps the photos of a branch's shopping list, each as a stored file and a table row that holds
 * its path. Reading joins the rows with signed addresses, storing writes the file and its row, and
 * removing takes the files away before the rows. The row is the only link to the file, so it has
 * to outlive it.
 */
import { backendClient } from '@/core/client/backendClient'
import type { Row } from '@/core/client/tables'
import { removeStorageFiles, storeOnce } from '@/core/files'
import { fetchData, fetchRows } from '@/core/queries'
import type { ListPlace } from '../list/useShoppingList'

export const LIST_PHOTOS = 'shopping-list-photos'
export const SIGNED_SECONDS = 3600

export type ListPhoto = Row<'shopping_list_photos'>

/**
 * Photos with the same created_at are ordered by id, so their order does not change from one read
 * to the next.
 */
const photoRows = (branchId: string) =>
  fetchRows(
    backendClient
      .from('shopping_list_photos')
      .select()
      .eq('branch_id', branchId)
      .order('created_at', 'desc')
      .order('id'),
  )

/** The newest first; one whose file is out of reach has no address. */
export async function readListPhotos(branchId: string): Promise<(ListPhoto & { url: string | null })[]> {
  const photos = await photoRows(branchId)
  if (photos.length === 0) return []
  const paths = photos.map(({ file_path }) => file_path)
  const { data } = await backendClient.files(LIST_PHOTOS).signedUrls(paths, SIGNED_SECONDS)
  // Addresses are matched to photos by position, so paths must keep the order of photos. Without
  // data each url is null, and the photos are still returned.
  return photos.map((photo, place) => ({ ...photo, url: data?.[place] ?? null }))
}

export const storeListPhoto = ({ organizationId, branchId }: ListPlace, photo: File): Promise<void> =>
  storeOnce(
    LIST_PHOTOS,
    photo,
    (_, mark) => `${organizationId}/${branchId}/${mark}-${photo.name}`,
    (file) =>
      fetchData(
        backendClient
          .from('shopping_list_photos')
          .upsert({ ...file, organization_id: organizationId, branch_id: branchId }, { ignoreDuplicates: true }),
      ),
    { isChosenAnew: true },
  )

/** A photo whose file cannot be removed stays on the list. */
export async function removeListPhotos(photos: readonly ListPhoto[]): Promise<void> {
  if (photos.length === 0) return
  // If this throws, the delete below is not reached, and the rows keep the paths needed for
  // another try.
  await removeStorageFiles(
    LIST_PHOTOS,
    photos.map(({ file_path }) => file_path),
  )
  const ids = photos.map(({ id }) => id)
  await fetchData(backendClient.from('shopping_list_photos').delete().in('id', ids))
}

export const removeAllListPhotos = async (branchId: string) => removeListPhotos(await photoRows(branchId))
