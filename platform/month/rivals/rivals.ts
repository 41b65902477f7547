/*
 * Starts the servers, opens a bakery with a second till, and plays the chosen contests round after
 * round, one contest at a time. Contests share one world and one set of books, so what one leaves
 * behind is there for the next. When all are through, the shop closes, and cash and shelves are
 * checked against the books. Differences and faults logged by the servers decide the exit code.
 */
import { parseArgs } from 'node:util'
import { dice } from '#backend/testing/dice'
import { checkCash } from '../accounts/cash'
import { checkShelves } from '../accounts/stock'
import { Books } from '../books'
import { change, openBakery } from '../company/bakery'
import { startKsef } from '../ksef'
import { given, Person } from '../person'
import { startPrograms } from '../programs'
import { bills } from './bills'
import { cash } from './cash'
import { Contest } from './Contest'
import { goods } from './goods'
import { guests } from './guests'
import { invoices } from './invoices'
import { people } from './people'

/**
 * npm run month:rivals -- --seed 7 --rounds 10 --postgres: people of the month's company do the opposite at the same moment,
 * each through his own session. One of them has his way, the other is told why not, and the books agree afterwards. Ends with
 * 1 where they do not.
 */
const { values } = parseArgs({
  options: {
    seed: { type: 'string' },
    rounds: { type: 'string' },
    only: { type: 'string' },
    postgres: { type: 'boolean' },
  },
})
const seed = Number(values.seed ?? 1)
const rounds = Number(values.rounds ?? 10)

/** A second till at the counter of the shop, at which somebody else sells. */
async function openSecondTill({ world, site }: { world: Contest['world']; site: Contest['world']['server'] }) {
  const { id, organization } = world.tills.market.branch
  const { client } = await world.company.owner.comesIn()
  const body = { organizationId: organization, branchId: id }
  // The owner creates the account of the till, the till signs in with it, and then a cashier takes
  // it over with his PIN. Each step needs the answer of the one before.
  const { email, password } = await given(client.invoke('create-pos-terminal', { body }))
  const till = await new Person(site, 'Kasa 2', email, password).signsIn()
  const { id: p_cashier_id, pin: p_pin } = world.people.kuba!
  const { error } = await till.client.call('set_active_cashier', { p_branch_id: id, p_cashier_id, p_pin })
  if (error) throw new Error(error.message)
  return till
}

const began = performance.now()
const ksef = await startKsef()
const programs = await startPrograms(values.postgres ? 'postgres' : 'embedded', ksef)
const books = new Books()
const { site } = programs
const told: string[] = []
// Whatever fails from here on, the servers are stopped before the error ends the run.
try {
  const world = await openBakery({ server: site, ksef, books, throws: dice(seed) })
  const { market } = world.tills
  await market.opens(world.people.ola!)
  const contest = new Contest(world, await openSecondTill({ world, site }), seed)
  // Picks by a part of the function's name, with upper and lower case as written: --only correct
  // keeps correctTwice, while --only Twice keeps each contest with that word in its name.
  const pairs = [...bills, ...people, ...cash, ...goods, ...guests, ...invoices].filter(
    ({ name }) => !values.only || name.includes(values.only),
  )
  for (let round = 0; round < rounds; round++)
    for (const pair of pairs)
      await pair(contest).catch((error: Error) => {
        const { cause } = error
        books.differences.push(`${pair.name} cannot go on: ${error.message} ${cause ? JSON.stringify(cause) : ''}`)
      })
  // The till is closed before the checks, so that they see the state after the last sale.
  await market.closes(change)
  await checkCash(world)
  await checkShelves(books, world.company.owner, market.branch.name, market.branch.id)
  await checkShelves(books, world.cafe.owner, 'Pod Lipą', world.cafe.branch)
  for (const [what, [first, second, both, none]] of contest.outcomes)
    told.push(`${what}: the first ${first}, the second ${second}, both ${both}, nobody ${none}`)
} finally {
  await programs.stop()
  ksef.stop()
}
/**
 * Read after the servers have stopped, so that faults logged up to then are counted too.
 */
const problems = [...books.differences, ...programs.faults.map((fault) => `A server logged: ${fault}`)]
console.log(told.join('\n'))
// The same problem is printed once, however many rounds it came up in; the count in the summary
// includes the repeats.
for (const problem of new Set(problems)) console.error(problem)
const seconds = Math.round((performance.now() - began) / 1000)
console.log(
  `${rounds} rounds with seed ${seed}: ${books.comparisons} comparisons, ${problems.length} differences, ${seconds} s`,
)
process.exit(problems.length > 0 ? 1 : 0)
