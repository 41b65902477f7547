import type { Backend } from '#backend/backend'
import type { DirectPlatform } from '../../serverFunctions'
import { recallFrom, wasLinked } from './earlier'
import { makeGlovo } from './glovo'
import { makeUberEats } from './uberEats'
import { makeWolt } from './wolt'

/** All three, for a restaurant's server at this address; what was before them is asked of the backend. */
export function makePlatforms(url: string, backend?: Backend) {
  // Only the name's underscore changes: `uber_eats` is told at `/functions/v1/uber-eats-calls`.
  // Without a backend there is no `recall`, and orders from before are unknown.
  const surroundings = (name: DirectPlatform) => ({
    hears: `${url}/functions/v1/${name.replace('_', '-')}-calls`,
    ...(backend && { recall: recallFrom(backend, name) }),
  })
  return {
    wolt: makeWolt(surroundings('wolt')),
    uber_eats: makeUberEats({
      ...surroundings('uber_eats'),
      ...(backend && { isLinked: (shop: string) => wasLinked(backend, shop) }),
    }),
    glovo: makeGlovo(surroundings('glovo')),
  }
}

export type PlayedPlatforms = ReturnType<typeof makePlatforms>

const names = { wolt: 'Wolt', uber_eats: 'Uber Eats', glovo: 'Glovo' }
const played = new WeakMap<Backend, PlayedPlatforms>()
/**
 * Kept by set, not by backend: a set that outlives its server doesn't log the same warning again.
 */
const spokenTo = new WeakMap<PlayedPlatforms, Set<string>>()

/** Lets somebody choose them, and have them outlive a server. */
export const setPlayedPlatforms = (backend: Backend, platforms: PlayedPlatforms) => void played.set(backend, platforms)

export function playedPlatform<Name extends DirectPlatform>(backend: Backend, name: Name): PlayedPlatforms[Name] {
  // Asking for one platform makes all three, and the next line keeps them for later calls.
  const platforms = played.get(backend) ?? makePlatforms(`http://127.0.0.1:${backend.settings.port}`, backend)
  played.set(backend, platforms)
  const known = spokenTo.get(platforms) ?? new Set()
  spokenTo.set(platforms, known)
  if (!known.has(name)) backend.log('warning', `${names[name]} is a stand-in on this server: its settings are missing`)
  known.add(name)
  return platforms[name]
}
