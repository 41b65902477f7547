/*
 * Asks a map search for the places shown for a phrase at a location, in their order, since a
 * place's position in the list is its rank. Sample connections get a played answer and need no
 * key; the others go to the configured service. Each kind of failure ends in a refusal with a
 * status of its own, and never in an empty list, which would read as 'not found'.
 */
import type { Backend } from '#backend/backend'
import { refuse } from '#backend/functions/serverFunction'
import { playMapSearch } from '../standIn/mapSearch'

/** As many as a guest scrolls through. */
export const LOOKED_AT = 20

export interface FoundPlace {
  name: string
  place_id?: string
  cid?: string
}

/** A connection whose place is looked for. */
export interface Sought {
  is_sample: boolean
  google_place_id: string | null
  google_cid: string | null
  google_place_name: string | null
}

const usualAddress = 'https://api.app.outscraper.com/maps/search-v3'
const patienceMs = 60_000

export const canSearch = ({ settings }: Backend) => Boolean(settings.get('MAP_SEARCH_KEY'))

/** The first places that Google Maps shows somebody there for these words. */
export async function searchMap(
  backend: Backend,
  { is_sample, google_place_name, google_place_id }: Sought,
  keyword: string,
  location: string,
): Promise<FoundPlace[]> {
  // Comes before the check for a key, so samples work on a server where the search is not switched
  // on.
  if (is_sample) {
    const own = { name: google_place_name ?? '', ...(google_place_id && { place_id: google_place_id }) }
    return playMapSearch(keyword, location, own)
  }
  if (!canSearch(backend)) refuse('Wyszukiwanie w mapach nie jest włączone na tym serwerze', 409)
  const asked = new URL(backend.settings.get('MAP_SEARCH_URL') ?? usualAddress)
  const limits = { limit: String(LOOKED_AT), language: 'pl', region: 'PL', async: 'false' }
  // `set` encodes the values and replaces parameters of the same name that the configured address
  // may already carry.
  for (const [name, value] of Object.entries({ query: `${keyword}, ${location}`, ...limits }))
    asked.searchParams.set(name, value)
  // A failed connection and a wait of over 60 seconds both become null, so they are handled below
  // along with bad answers.
  const response = await fetch(asked, {
    headers: { 'x-api-key': backend.settings.get('MAP_SEARCH_KEY')! },
    signal: AbortSignal.timeout(patienceMs),
  }).catch(() => null)
  const said = (await response?.json().catch(() => null)) as { data?: FoundPlace[][] } | null | undefined
  // `data` holds one list per query, and one query was sent. An empty list passes as a proper
  // answer: nothing was found.
  if (response?.ok && Array.isArray(said?.data?.[0])) return said.data[0].slice(0, LOOKED_AT)
  backend.log('warning', `The search on the map answered ${response?.status ?? 'nothing'}`)
  // A used-up quota, told by 402 or 429, is passed on as 429; everything else becomes 502.
  if (response?.status === 402 || response?.status === 429)
    refuse('Limit zapytań do wyszukiwania w mapach jest wykorzystany', 429)
  return refuse('Wyszukiwanie w mapach nie odpowiada. Spróbuj za chwilę.', 502)
}
