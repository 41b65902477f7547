import { type FunctionContext, refuse } from '#backend/functions/serverFunction'
import { asService } from '#backend/auth/accounts'
import type { Backend } from '#backend/backend'
import type { Listing } from '../google/reviews'

/** Which page of the reviews a right opens. */
export type Right =
  | 'view'
  | 'google_reviews_can_access_settings'
  | 'google_reviews_can_access_business_profile'
  | 'google_reviews_can_access_reports'

export interface Connected {
  id: string
  organization_id: string
  branch_id: string
  is_sample: boolean
  connection_status: string
  google_location_id: string | null
  google_account_id: string | null
}

/** The connection of a branch in which the caller holds the right; everybody else is refused. */
export async function connectionFor(id: string, right: Right, context: FunctionContext): Promise<Connected> {
  await context.requireUser()
  const [reached] = await context.run<{ id: string }>(
    `select id from google_reviews_credentials where id = $1 and is_active
       and organization_id = any (access.orgs_with('google_reviews', $2))
       and branch_id = any (access.branches('google_reviews'))`,
    [id, right],
  )
  if (!reached) refuse('Ten lokal nie jest połączony z Google', 404)
  return (await connectionById(context.backend, id))!
}

export async function connectionById(backend: Backend, id: string): Promise<Connected | undefined> {
  const [connection] = await asService(backend)<Connected>(
    `select id, organization_id, branch_id, is_sample, connection_status, google_location_id, google_account_id
     from google_reviews_credentials left join google_reviews_tokens on credentials_id = id where id = $1`,
    [id],
  )
  return connection
}

/** The place whose reviews, posts and photos it opens; refuses a connection that is linked to none. */
export function listingOf({ id, is_sample, google_account_id, google_location_id }: Connected): Listing {
  if (!google_account_id || !google_location_id) refuse('Wybierz najpierw lokalizację Google dla tego lokalu', 409)
  return { id, is_sample, google_account_id: google_account_id!, google_location_id: google_location_id! }
}
