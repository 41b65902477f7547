/*
 * Reads, adds, changes and deletes the action links of a location at Google, and lists the types
 * that such links can have. The two lists are gathered through `allPages`, while each change is a
 * call of its own. All link paths start from the listing's own location, whatever name a caller
 * passes.
 */
import type { Backend } from '#backend/backend'
import type { ActionLink } from '../../profile/listing'
import { askGoogle, entryIn } from '../google/google'
import { allPages, type Page } from '../google/pages'
import type { Listing } from '../google/reviews'

interface ActionType {
  placeActionType: string
  displayName?: string
}

export const linkTypes = (backend: Backend, listing: Listing): Promise<ActionType[]> =>
  allPages(
    (pageToken) =>
      askGoogle<Page & { placeActionTypeMetadata?: ActionType[] }>(backend, listing, {
        at: 'actions',
        path: '/placeActionTypeMetadata',
        query: { languageCode: 'pl', filter: `location=${listing.google_location_id}`, pageToken },
      }),
    ({ placeActionTypeMetadata }) => placeActionTypeMetadata,
  )

/**
 * The id already includes its collection, so "locations/2" gives "/locations/2/placeActionLinks".
 */
const linksAt = ({ google_location_id }: Listing) => `/${google_location_id}/placeActionLinks`

export async function readLinks(backend: Backend, listing: Listing): Promise<ActionLink[]> {
  const links = await allPages(
    (pageToken) =>
      askGoogle<Page & { placeActionLinks?: (Omit<ActionLink, 'isEditable'> & { isEditable?: boolean })[] }>(
        backend,
        listing,
        { at: 'actions', path: linksAt(listing), query: { pageToken } },
      ),
    ({ placeActionLinks }) => placeActionLinks,
  )
  // Google leaves out what is false
  return links.map((link) => ({ ...link, isEditable: link.isEditable === true }))
}

/**
 * As a POST it is not sent again when Google fails to answer, since the link may exist by then and
 * a repeat could make a second one.
 */
export const addLink = (backend: Backend, listing: Listing, body: Omit<ActionLink, 'name' | 'isEditable'>) =>
  askGoogle(backend, listing, { at: 'actions', method: 'POST', path: linksAt(listing), body })

/**
 * The mask names the keys of `changes`, so { uri, isPreferred } gives "uri,isPreferred". Pass only
 * the keys that are to change: one set to undefined would still be named in the mask, though JSON
 * leaves it out of the body.
 */
export const changeLink = (
  backend: Backend,
  listing: Listing,
  name: string,
  changes: Partial<Pick<ActionLink, 'uri' | 'isPreferred'>>,
) =>
  askGoogle(backend, listing, {
    at: 'actions',
    method: 'PATCH',
    path: entryIn(linksAt(listing), name),
    query: { updateMask: Object.keys(changes).join() },
    body: changes,
  })

/**
 * Only the last part of `name` counts. For a listing at "locations/2", the name
 * "locations/9/placeActionLinks/abc" leads to "/locations/2/placeActionLinks/abc", so a link of
 * another place cannot be reached through this listing.
 */
export const deleteLink = (backend: Backend, listing: Listing, name: string) =>
  askGoogle(backend, listing, { at: 'actions', method: 'DELETE', path: entryIn(linksAt(listing), name) })
