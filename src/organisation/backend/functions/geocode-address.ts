/*
 * Finds the coordinates of an address for a signed-in user. A remembered answer returns at once;
 * only a new address counts against the user's hourly allowance, then waits for the turn that all
 * searches share, and asks the outside service last. Keep that order, or known addresses would use
 * up attempts and turns.
 */
import { mayTry } from '#backend/auth/limits'
import type { Backend } from '#backend/backend'
import { refuse, serverFunction } from '#backend/functions/serverFunction'
import { answerKnown, keepAnswer } from '#backend/outside/answers'
import { waitForTurn } from '#backend/outside/turns'
import type { ServerFunctions } from '@/core/client/schema'

type Entry = ServerFunctions['geocode-address']
type Found = Entry['result']['place']

/** The public search of the open street map. It wants to know which program asks, which a browser cannot tell it. */
const PUBLIC_SEARCH = 'https://nominatim.openstreetmap.org'
const PATIENCE_MS = 10_000
const SEARCH = 'address search'
/** It bans who asks more than once a second. */
const PACE = { pauseSeconds: 1.1, longestSeconds: 10 }
const MOST_IN_AN_HOUR = 20
const [DAYS_FOUND, DAYS_UNKNOWN] = [30, 1]

interface Place {
  lat: string
  lon: string
  display_name: string
}

/**
 * Gives null when the service knows no such place and throws when it fails or takes over ten
 * seconds, so that the caller can tell the two apart.
 */
async function search(backend: Backend, address: string): Promise<Found> {
  const service = backend.settings.get('ADDRESS_SEARCH_URL') ?? PUBLIC_SEARCH
  const query = new URLSearchParams({ format: 'json', q: address, limit: '1' })
  const response = await fetch(`${service}/search?${query.toString()}`, {
    headers: { 'accept-language': 'pl', 'user-agent': 'Kelmora/1.0' },
    signal: AbortSignal.timeout(PATIENCE_MS),
  })
  if (!response.ok) throw new Error(`it answered ${response.status}`)
  const [place] = (await response.json()) as Place[]
  return place ? { latitude: Number(place.lat), longitude: Number(place.lon), name: place.display_name } : null
}

export default serverFunction<Entry['body'], Entry['result']>(async (body, { backend, requireUser }) => {
  const user = await requireUser()
  // Spacing is evened out because the address is also the key of the remembered answer: "Long
  // Street 1 " and "Long Street 1" share one.
  const address = String(body.address).replace(/\s+/g, ' ').trim().slice(0, 300)
  const known = await answerKnown<Found>(backend, SEARCH, address)
  // The answer comes wrapped, so a remembered null, a place not found, also ends here without a
  // new search.
  if (known) return { place: known.answer }
  if (!(await mayTry(backend, [`address searches of ${user}`, MOST_IN_AN_HOUR, 60])))
    refuse('Szukano już wielu adresów. Spróbuj za godzinę albo wpisz współrzędne.', 429)
  if (!(await waitForTurn(backend, SEARCH, PACE))) refuse('Wiele osób szuka teraz adresów. Spróbuj za chwilę.', 429)
  try {
    const place = await search(backend, address)
    // A miss is kept for one day instead of 30, so an address added to the map later is found.
    // Failures throw before this and are not remembered.
    await keepAnswer(backend, SEARCH, address, place, place ? DAYS_FOUND : DAYS_UNKNOWN)
    return { place }
  } catch (failure) {
    backend.log('warning', `The address search was not reached: ${String(failure)}`)
    return refuse('Błąd połączenia z serwisem geokodowania', 502)
  }
})
