/*
 * Reads and changes the attributes of one listing through the `information` interface. What could
 * be set is gathered page by page, and what is set comes in a single answer. A change sends a mask
 * of names beside the values, and the two are built from the same input so that they cannot drift
 * apart.
 */
import type { Backend } from '#backend/backend'
import type { AttributeMetadata, AttributeValue } from '../../profile/listing'
import { askGoogle } from '../google/google'
import { allPages, type Page } from '../google/pages'
import type { Listing } from '../google/reviews'

const prefix = 'attributes/'

/** What can be said of such a place. */
export async function attributesOffered(backend: Backend, listing: Listing): Promise<AttributeMetadata[]> {
  const offered = await allPages(
    (pageToken) =>
      askGoogle<Page & { attributeMetadata?: (Omit<AttributeMetadata, 'attributeId'> & { parent: string })[] }>(
        backend,
        listing,
        {
          at: 'information',
          path: '/attributes',
          // in the language of the place: beside it, Google takes no other
          query: { parent: listing.google_location_id, pageSize: '200', pageToken },
        },
      ),
    ({ attributeMetadata }) => attributeMetadata,
  )
  // The id comes inside `parent`, so 'attributes/has_delivery' is given out as the attributeId
  // 'has_delivery'; everything else in the entry passes through as it came.
  return offered.map(({ parent, ...rest }) => ({ ...rest, attributeId: parent.replace(prefix, '') }))
}

const attributesAt = ({ google_location_id }: Listing) => `/${google_location_id}/attributes`

export async function readAttributes(backend: Backend, listing: Listing): Promise<AttributeValue[]> {
  // An answer without the field means no attributes, so callers get an empty list and never
  // undefined.
  const { attributes = [] } = await askGoogle<{ attributes?: AttributeValue[] }>(backend, listing, {
    at: 'information',
    path: attributesAt(listing),
  })
  return attributes
}

/**
 * Only lengths are looked at, so `values: [false]` counts as a value. Unset enum values count too:
 * an entry that only switches something off still has something to send.
 */
const isEmpty = ({ values, repeatedEnumValue, uriValues }: AttributeValue) =>
  !values?.length &&
  !repeatedEnumValue?.setValues?.length &&
  !repeatedEnumValue?.unsetValues?.length &&
  !uriValues?.length

/** Changes the attributes that are given; one without a value is taken off the listing. */
export async function changeAttributes(backend: Backend, listing: Listing, given: AttributeValue[]): Promise<void> {
  // The mask names every given attribute while the body leaves out the empty ones; named but
  // absent is what takes one off. The name in the body is the path without its leading slash.
  await askGoogle(backend, listing, {
    at: 'information',
    method: 'PATCH',
    path: attributesAt(listing),
    query: { attributeMask: given.map(({ name }) => name).join() },
    body: { name: attributesAt(listing).slice(1), attributes: given.filter((attribute) => !isEmpty(attribute)) },
  })
}
