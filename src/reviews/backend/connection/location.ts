import { asService } from '#backend/auth/accounts'
import type { Backend } from '#backend/backend'
import { refuse } from '#backend/functions/serverFunction'
import type { GoogleLocation } from '../../serverFunctions'
import type { Connection } from '../google/google'
import { accountsOf, locationsOf, placeOf } from '../google/places'
import type { Outcome } from './consent'

/**
 * Links a connection to a place. The reviews of another place go, and rules begin anew, so that nobody who wrote there
 * before gets an answer. One place belongs to one branch of a company: its reviews would count twice.
 */
export async function linkLocation(
  backend: Backend,
  connection: Connection,
  account: string,
  { name, title }: GoogleLocation,
): Promise<void> {
  const run = asService(backend)
  const { id } = connection
  const [taken] = await run(
    `select other.id from google_reviews_credentials own join google_reviews_credentials other using (organization_id)
     where own.id = $1 and other.id <> own.id and other.is_active and other.google_location_id = $2`,
    [id, name],
  )
  if (taken) refuse('Ta lokalizacja Google jest już połączona z innym lokalem', 409)
  await run(
    `with moved as (select id from google_reviews_credentials where id = $1 and known_location is distinct from $2),
     gone as (delete from google_reviews where credentials_id in (select id from moved)),
     renewed as (
       update google_review_auto_reply_rules set answers_since = now() where credentials_id in (select id from moved)
     ),
     opened as (
       update google_reviews_tokens set google_account_id = $3, reading_since = null, next_page = null, all_read_at = null
       where credentials_id = $1
     )
     update google_reviews_credentials set google_location_id = $2, known_location = $2, google_place_name = $4,
       google_place_id = case when known_location = $2 then google_place_id end,
       google_cid = case when known_location = $2 then google_cid end,
       google_new_review_uri = case when known_location = $2 then google_new_review_uri end,
       google_place_reviews_count = case when known_location = $2 then google_place_reviews_count end,
       last_sync_at = null, last_sync_error = null
     where id = $1`,
    [id, name, account, title ?? null],
  )
  // printed codes lead there; the page asks again for what did not come
  await refreshPlace(backend, connection, name).catch((error: Error) =>
    backend.log('warning', `What Google knows of a place cannot be read: ${error.message}`),
  )
}

/**
 * After a consent: links the place that the branch had before, or the only one that there is. Until another is chosen, the
 * reviews of the one before stay, and printed codes lead to it.
 */
export async function linkKnownLocation(
  backend: Backend,
  connection: Connection,
  before: string | null,
): Promise<Outcome> {
  const found: { account: string; location: GoogleLocation }[] = []
  let accounts_count = 0
  try {
    for (const { name: account } of await accountsOf(backend, connection)) {
      accounts_count++
      for (const location of await locationsOf(backend, connection, account)) found.push({ account, location })
    }
  } catch (error) {
    // the page asks once more, and says what is wrong
    backend.log('warning', `The places of a new connection cannot be read: ${(error as Error).message}`)
  }
  const known = found.find(({ location }) => location.name === before) ?? (found.length === 1 ? found[0] : undefined)
  const linked = known
    ? await linkLocation(backend, connection, known.account, known.location).then(
        () => true,
        () => false,
      )
    : false
  return {
    credentials_id: connection.id,
    needs_location_selection: !linked,
    auto_linked: linked,
    accounts_count,
    locations_count: found.length,
  }
}

/** Brings what Google knows of the linked place, which links to it are made of. */
export async function refreshPlace(backend: Backend, connection: Connection, location: string): Promise<void> {
  const { title, metadata = {} } = await placeOf(backend, connection, location)
  await asService(backend)(
    `update google_reviews_credentials set google_place_name = coalesce($2, google_place_name),
       google_place_id = coalesce($3, google_place_id), google_cid = coalesce($4, google_cid),
       google_new_review_uri = coalesce($5, google_new_review_uri)
     where id = $1`,
    [
      connection.id,
      title ?? null,
      metadata.placeId ?? null,
      /[?&]cid=(\d+)/.exec(metadata.mapsUri ?? '')?.[1] ?? null,
      metadata.newReviewUri ?? null,
    ],
  )
}
