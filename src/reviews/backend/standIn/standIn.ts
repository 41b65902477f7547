/*
 * Answers requests in memory from the given `World`, through one Hono app. The token routes are
 * registered before the middleware, so they answer without a bearer token; every route registered
 * after it first has its caller, quota and access to the place checked. A `PlayedError` thrown on
 * the way becomes a JSON error response, and any other error is thrown on.
 */
import { Hono } from 'hono'
import { ownerOfToken, tokenRoutes } from './consent'
import { extraRoutes } from './extras'
import { figureRoutes } from './figures'
import { listingRoutes } from './listing'
import { placeRoutes } from './places'
import { reviewRoutes } from './reviews'
import { asError, type Played, PlayedError, type World } from './world'

export interface StandIn {
  world: World
  fetch: (request: Request) => Promise<Response>
}

/** Counts what was asked in this minute, and refuses what is beyond the quota. */
function makeLimits({ quota }: World) {
  // Hostnames and place names share this map as keys, so one reset clears both kinds of count.
  const asked = new Map<string, number>()
  let minute = 0
  return (of: string, kind: keyof World['quota']) => {
    const now = Math.floor(Date.now() / 60_000)
    if (now !== minute) asked.clear()
    minute = now
    const count = (asked.get(of) ?? 0) + 1
    asked.set(of, count)
    // The call is counted before it is compared, so refused calls count too. With a quota of 10
    // edits, the eleventh in the same minute is refused.
    if (count > quota[kind]) throw new PlayedError(429, `Quota exceeded for quota metric '${kind}'`)
  }
}

/** Plays Google's interfaces for business profiles: by the same addresses, in the same forms. */
export function makeStandIn(world: World): StandIn {
  const routes = new Hono<Played>()
  const count = makeLimits(world)
  tokenRoutes(routes, world)
  routes.use(async (context, next) => {
    const owner = ownerOfToken(/^Bearer (.+)$/.exec(context.req.header('authorization') ?? '')?.[1] ?? '')
    if (!owner || world.withdrawn.has(owner))
      throw new PlayedError(401, 'Request had invalid authentication credentials.')
    const { hostname, pathname } = new URL(context.req.url)
    count(hostname, 'requests')
    // A path with "locations/123" in it finds the place of that name. Without a match, `place`
    // stays undefined and the routes decide what to answer.
    const place = world.locations.find(({ name }) => name === /locations\/\w+/.exec(pathname)?.[0])
    if (place && !world.accounts.some((one) => one.name === place.account && one.owner === owner))
      throw new PlayedError(403, 'The caller does not have permission')
    // Runs after the check of access, so a refused caller uses up none of the place's edits.
    if (place && context.req.method !== 'GET') count(place.name, 'edits')
    context.set('owner', owner)
    await next()
  })
  figureRoutes(routes, world)
  listingRoutes(routes, world)
  extraRoutes(routes, world)
  placeRoutes(routes, world)
  reviewRoutes(routes, world)
  routes.notFound(() => asError(new PlayedError(404, 'Not found')))
  routes.onError((error) => {
    if (error instanceof PlayedError) return asError(error)
    throw error
  })
  return { world, fetch: async (request) => routes.fetch(request) }
}
