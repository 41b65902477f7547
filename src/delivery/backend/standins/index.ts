/**
 * Wolt, Uber Eats and Glovo, played by their published descriptions: `wolt.ts`, `uberEats.ts` and `glovo.ts`. They stand for the
 * network on a machine of its own, in tests and in the played month, and refuse what the real ones refuse.
 *
 *     playedPlatform(backend, 'wolt')     this server's own: the first time it says so in the log. Also 'uber_eats', 'glovo'
 *     setPlayedPlatforms(backend, some)   lets a test or the month choose them, and have them outlive a server
 *     makePlatforms(url)                  all three, new, for the restaurant's server at this address
 *     makeWolt({ hears }), makeUberEats({ hears }), makeGlovo({ hears })
 *                                         one alone; `hears` is the address `…/functions/v1/wolt-calls` of the restaurant's server
 *       also takes `send`, which stands for fetch on the way to it, and `clock: makeClock()`, which a test moves:
 *       `await clock.passes(15)` sends every notice that is due in these seconds. Without it time passes by itself.
 *
 * Each of them has
 *
 *     keys                    what the server's settings would hold: { clientId, clientSecret, secret } at Wolt,
 *                             { clientId, secret } at Uber Eats, { secret } at Glovo
 *     answer(url, init)       stands for fetch at the platform's real addresses
 *     link(shop)              a shop that is linked already; Wolt gives its token pair for it. Not at Glovo
 *     consent(address, shop)  the owner agrees on the page at `address` (client_id, redirect_uri, response_type=code, state; at
 *                             Uber Eats also scope, and he may have several shops); gives the address at which his browser comes
 *                             back. Without a shop he refuses. Not at Glovo
 *     place(guestOrder)       a guest orders, see `guestOrder.ts`. Gives the order once the restaurant was told the first time:
 *                             { id, shop, state, told }, where `told` lists what was taken, such as { act: 'accept', body: {} }
 *     cancel(id), deliver(id) the guest or the platform cancels; the courier has the food
 *     orders                  all of them by their ids
 *     told                    what restaurants said of themselves and their dishes: { shop, act, body }
 *     notices                 what restaurants were sent: { body, answers }, one status for each try, 0 for silence
 *     mood                    'well'; 'down': nothing answers; 'busy': 429; 'forgetful': does what it is told, its answer is lost
 *
 * On a machine of its own the owner's consent page is `/functions/v1/delivery-stand-in?platform=wolt&client_id=…`.
 */
export { makeClock } from './clock'
export { makeGlovo } from './glovo'
export type { GuestDish, GuestOrder } from './guestOrder'
export { makePlatforms, playedPlatform, type PlayedPlatforms, setPlayedPlatforms } from './server'
export { makeUberEats } from './uberEats'
export { makeWolt } from './wolt'
