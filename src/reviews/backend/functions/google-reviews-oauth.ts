/*
 * Takes a branch from consent through the choice of an account and a location to a linked place,
 * and also refreshes or ends that link. Names sent by the caller must have the form of a Google
 * resource before they are used in a call.
 */
import { refuse, serverActions } from '#backend/functions/serverFunction'
import { connectionFor, listingOf } from '../connection/connection'
import { beginConsent, disconnect } from '../connection/consent'
import { linkLocation, refreshPlace } from '../connection/location'
import { accountsOf, locationsOf } from '../google/places'

/**
 * The right demanded by each action that starts from a connection. beginConsent checks the same
 * right by organization and branch, as a branch may have no connection yet.
 */
const settings = 'google_reviews_can_access_settings'

/** "accounts/1" as it came from Google, and nothing that would lead elsewhere there. */
const resource = (kind: 'accounts' | 'locations', name: string) =>
  new RegExp(`^${kind}/[\\w-]+$`).test(name) ? name : refuse('Nie ma takiej lokalizacji Google')

/** Connects branches to their places at Google. */
export default serverActions<'google-reviews-oauth'>({
  // the address stands in a response of its own, which also brings a cookie
  get_authorize_url: async (body, context) => (await beginConsent(body, context)) as never,
  async list_accounts({ credentials_id }, context) {
    const connection = await connectionFor(credentials_id, settings, context)
    return { accounts: await accountsOf(context.backend, connection) }
  },
  async list_locations({ credentials_id, account_id }, context) {
    const connection = await connectionFor(credentials_id, settings, context)
    // "accounts/1" passes, while "accounts/1/locations/2" is refused, as no second slash is
    // allowed.
    return { locations: await locationsOf(context.backend, connection, resource('accounts', account_id)) }
  },
  async link_location({ credentials_id, account_id, location_id, location_name }, context) {
    const connection = await connectionFor(credentials_id, settings, context)
    // Both names are checked before linkLocation starts, so a malformed one changes nothing.
    // Linking another place than the last known one deletes the stored reviews.
    await linkLocation(context.backend, connection, resource('accounts', account_id), {
      name: resource('locations', location_id),
      title: String(location_name),
    })
    return {}
  },
  async refresh_metadata({ credentials_id }, context) {
    const connection = await connectionFor(credentials_id, settings, context)
    // Refuses with 409 while no place is linked. A failure at Google reaches the caller here,
    // whereas linkLocation only logs it.
    await refreshPlace(context.backend, connection, listingOf(connection).google_location_id)
    return { refreshed: true }
  },
  async disconnect({ credentials_id }, context) {
    const { id } = await connectionFor(credentials_id, settings, context)
    // This is the imported function, not the action around it. It makes the connection inactive,
    // so a second request for it ends in a 404.
    await disconnect(context.backend, id)
    return {}
  },
})
