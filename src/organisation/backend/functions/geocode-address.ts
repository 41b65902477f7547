import { refuse, serverFunction } from '#backend/functions/serverFunction'

/** The public search of the open street map. It wants to know which program asks, which a browser cannot tell it. */
const PUBLIC_SEARCH = 'https://nominatim.openstreetmap.org'
const PATIENCE_MS = 10_000

interface Place {
  lat: string
  lon: string
  display_name: string
}

export default serverFunction<{ address: string }, unknown>(async ({ address }, { backend, requireUser }) => {
  await requireUser()
  const service = backend.settings.get('ADDRESS_SEARCH_URL') ?? PUBLIC_SEARCH
  const query = new URLSearchParams({ format: 'json', q: String(address).slice(0, 300), limit: '1' })
  try {
    const response = await fetch(`${service}/search?${query.toString()}`, {
      headers: { 'accept-language': 'pl', 'user-agent': 'Kelmora/1.0' },
      signal: AbortSignal.timeout(PATIENCE_MS),
    })
    if (!response.ok) throw new Error(`it answered ${response.status}`)
    const [place] = (await response.json()) as Place[]
    if (!place) return { place: null }
    return { place: { latitude: Number(place.lat), longitude: Number(place.lon), name: place.display_name } }
  } catch (failure) {
    backend.log('warning', `The address search was not reached: ${String(failure)}`)
    return refuse('Błąd połączenia z serwisem geokodowania', 502)
  }
})
