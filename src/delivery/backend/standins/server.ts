import { asService } from '#backend/auth/accounts'
import type { Backend } from '#backend/backend'
import { makeGlovo } from './glovo'
import { makeUberEats } from './uberEats'
import { makeWolt } from './wolt'

/** Those that a server without settings speaks to. */
export function makePlatforms(backend: Backend) {
  const hears = (name: string) => ({
    hears: `http://127.0.0.1:${backend.settings.port}/functions/v1/${name}-calls`,
  })
  const isLinked = async (shop: string) => {
    const known = await asService(backend)(
      `select 1 from delivery_accounts where platform = 'uber_eats' and store_id = $1 and is_active`,
      [shop],
    )
    return known.length > 0
  }
  return {
    wolt: makeWolt(hears('wolt')),
    uber_eats: makeUberEats({ ...hears('uber-eats'), isLinked }),
    glovo: makeGlovo(hears('glovo')),
  }
}

export type PlayedPlatforms = ReturnType<typeof makePlatforms>

const names = { wolt: 'Wolt', uber_eats: 'Uber Eats', glovo: 'Glovo' }
const played = new WeakMap<Backend, PlayedPlatforms>()
const spokenTo = new WeakMap<PlayedPlatforms, Set<string>>()

/** Lets somebody choose them, and have them outlive a server. */
export const setPlayedPlatforms = (backend: Backend, platforms: PlayedPlatforms) => void played.set(backend, platforms)

export function playedPlatform<Name extends keyof PlayedPlatforms>(
  backend: Backend,
  name: Name,
): PlayedPlatforms[Name] {
  const platforms = played.get(backend) ?? makePlatforms(backend)
  played.set(backend, platforms)
  const known = spokenTo.get(platforms) ?? new Set()
  spokenTo.set(platforms, known)
  if (!known.has(name)) backend.log('warning', `${names[name]} is a stand-in on this server: its settings are missing`)
  known.add(name)
  return platforms[name]
}
