/*
 * Reads the food menus of a listing and replaces them as a whole. Reading also gives a hash of the
 * menus, which the caller hands back when writing; the menus are then read once more, and a
 * differing hash ends in a 409 before anything is sent.
 */
import { createHash } from 'node:crypto'
import type { Backend } from '#backend/backend'
import { refuse } from '#backend/functions/serverFunction'
import type { FoodMenu } from '../../profile/listing'
import { askGoogle } from '../google/google'
import type { Listing } from '../google/reviews'

const menusAt = ({ google_account_id, google_location_id }: Listing) =>
  `/${google_account_id}/${google_location_id}/foodMenus`

export async function readMenus(backend: Backend, listing: Listing) {
  const { menus: foodMenus = [] } = await askGoogle<{ menus?: FoodMenu[] }>(backend, listing, {
    at: 'listing',
    path: menusAt(listing),
  })
  // The hash covers the JSON text, so the order of menus and of their keys counts. A listing
  // without menus has a version too, that of an empty list.
  return { foodMenus, version: createHash('sha256').update(JSON.stringify(foodMenus)).digest('hex') }
}

/** Google takes menus as a whole, so they have to be those that the change was made on. */
export async function writeMenus(backend: Backend, listing: Listing, menus: FoodMenu[], version: string) {
  if ((await readMenus(backend, listing)).version !== version)
    refuse('Menu zmieniło się tymczasem w Google. Odśwież je i wprowadź zmiany jeszcze raz.', 409)
  await askGoogle(backend, listing, {
    at: 'listing',
    method: 'PATCH',
    path: menusAt(listing),
    query: { updateMask: 'menus' },
    body: { name: menusAt(listing).slice(1), menus },
  })
}
