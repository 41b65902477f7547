/*
 * Registers the read-only routes for accounts and places. Accounts are narrowed to the caller's
 * `owner`, and places pass through `masked`, which joins `name` with the fields of `information`
 * and keeps what the caller asked for.
 */
import type { Hono } from 'hono'
import { locationFor, type Played, PlayedError, type World } from './world'

/** No more of a place than the mask names, which has to be there. */
function masked(entry: Record<string, unknown>, mask: string | undefined): Record<string, unknown> {
  if (!mask) throw new PlayedError(400, 'Request contains an invalid argument: readMask')
  // Only the first step of a path counts: `storefrontAddress.locality` returns the whole
  // `storefrontAddress`. Names the place does not have are passed over without an error.
  const wanted = mask.split(',').map((path) => path.split('.')[0]!)
  return Object.fromEntries(Object.entries(entry).filter(([name]) => wanted.includes(name)))
}

export function placeRoutes(routes: Hono<Played>, world: World): void {
  routes.get('/v1/accounts', (context) => {
    const accounts = world.accounts.filter(({ owner }) => owner === context.get('owner'))
    return context.json(accounts.length > 0 ? { accounts } : {})
  })
  routes.get('/v1/accounts/:account/locations', (context) => {
    const account = `accounts/${context.req.param('account')}`
    const found = world.locations.filter((location) => location.account === account)
    const mask = context.req.query('readMask')
    return context.json({
      locations: found.map(({ name, information }) => masked({ name, ...information }, mask)),
    })
  })
  routes.get('/v1/locations/:location', (context) => {
    const { name, information } = locationFor(world, `locations/${context.req.param('location')}`)
    return context.json(masked({ name, ...information }, context.req.query('readMask')))
  })
}
