/*
 * Lists, adds and deletes the photos and other media of a listing. An item can be added by an
 * address from which Google fetches it, or by a reference to bytes sent beforehand; sending a
 * photo does the latter in three calls, each using the reference that the first one returned.
 */
import type { Backend } from '#backend/backend'
import type { MediaItem } from '../../profile/listing'
import { askGoogle, entryIn } from '../google/google'
import { allPages, type Page } from '../google/pages'
import type { Listing } from '../google/reviews'

const mediaAt = ({ google_account_id, google_location_id }: Listing) =>
  `/${google_account_id}/${google_location_id}/media`

export const readMedia = (backend: Backend, listing: Listing): Promise<MediaItem[]> =>
  allPages(
    (pageToken) =>
      askGoogle<Page & { mediaItems?: MediaItem[] }>(backend, listing, {
        at: 'listing',
        path: mediaAt(listing),
        query: { pageSize: '500', pageToken },
      }),
    ({ mediaItems }) => mediaItems,
  )

/**
 * Neither `name` nor `googleUrl` can be given, as an item has them only once it stands at Google.
 */
export interface NewMedia extends Omit<MediaItem, 'name' | 'googleUrl'> {
  /** where Google fetches it */
  sourceUrl?: string
  /** what was sent before */
  dataRef?: { resourceName: string }
}

export const addMedia = (backend: Backend, listing: Listing, body: NewMedia): Promise<unknown> =>
  askGoogle(backend, listing, { at: 'listing', method: 'POST', path: mediaAt(listing), body })

/** Google first says where the file belongs, then gets it, then learns what it is. */
export async function sendPhoto(
  backend: Backend,
  listing: Listing,
  file: { bytes: Uint8Array<ArrayBuffer>; type: string },
  category: string,
): Promise<void> {
  const dataRef = await askGoogle<{ resourceName: string }>(backend, listing, {
    at: 'listing',
    method: 'POST',
    path: `${mediaAt(listing)}:startUpload`,
  })
  // The bytes go to the resource named in the first answer, through the separate `uploads`
  // interface.
  await askGoogle(backend, listing, {
    at: 'uploads',
    method: 'POST',
    path: `/media/${dataRef.resourceName}`,
    query: { upload_type: 'media' },
    file,
  })
  // This has to come last: the item points through `dataRef` at the bytes, and until now they
  // belonged to no item of the listing.
  await addMedia(backend, listing, { mediaFormat: 'PHOTO', locationAssociation: { category }, dataRef })
}

export const deleteMedia = (backend: Backend, listing: Listing, name: string): Promise<unknown> =>
  askGoogle(backend, listing, {
    at: 'listing',
    method: 'DELETE',
    path: entryIn(mediaAt(listing), name),
  })
