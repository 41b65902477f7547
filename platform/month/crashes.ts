/*
 * Lets many deeds of the bakery run side by side against servers that are killed in between, and
 * counts apart from the product what should have come of them. Each deed writes to the shared
 * books once its calls have been answered, so a lost or doubled effect shows as a difference. The
 * counter of kills joins the two halves: the loop that kills raises it, and the loops of deeds end
 * when it reaches the wanted number. Only when they have all ended are the tills closed and cash,
 * shelves, timesheets, letters and KSeF compared with the books.
 */
import { randomUUID } from 'node:crypto'
import { setTimeout as wait } from 'node:timers/promises'
import { parseArgs } from 'node:util'
import { dice } from '#backend/testing/dice'
import { checkCash } from './accounts/cash'
import { checkShelves } from './accounts/stock'
import { Books, type Method } from './books'
import { today } from './clock'
import { change, openBakery } from './company/bakery'
import { type DishName, dishes, type Good } from './company/menu'
import { issueInvoice } from './invoice'
import { startKsef } from './ksef'
import { given } from './person'
import { startPrograms } from './programs'
import { sendCash } from './rivals/cash'
import { orderRolls, stateOfOrder } from './rivals/goods'
import { anotherDay, answer, askForReplacement, scan } from './rivals/people'
import { spend } from './spending'
import type { Till } from './till/Till'
import type { World } from './world'

/**
 * npm run month:crashes -- --seed 7 --kills 20 --postgres: the month's company works while its server is killed at moments that
 * the seed chooses, and started again on the same data. Devices ask again what was not answered. Ends with 1 where something is
 * lost, or done twice.
 */
const { values } = parseArgs({
  options: { seed: { type: 'string' }, kills: { type: 'string' }, postgres: { type: 'boolean' } },
})
const seed = Number(values.seed ?? 1)
const kills = Number(values.kills ?? 20)

/** What a device has not heard the answer to, it asks again, word for word. */
async function persists(address: string, init?: RequestInit): Promise<Response> {
  // A refusal below 500 is an answer and goes back at once; a lost connection or a 5xx is tried
  // again after 50 ms. After some 600 tries, at least 30 seconds, the last 5xx is returned as it
  // is, while silence throws. The same init is sent each time, so ids in the body stay the same.
  for (let tries = 0; ; tries++) {
    const answer = await fetch(address, init).catch(() => null)
    if (answer && (answer.status < 500 || tries > 600)) return answer
    if (tries > 600) throw new Error(`Nobody answers at ${address}`)
    await wait(50)
  }
}

const menu = Object.keys(dishes) as DishName[]
const ways: Method[][] = [['cash'], ['card'], ['blik'], ['cash', 'card']]

/** Guests buy, and now and then one brings back what he has bought. */
async function sell(till: Till, throws: World['throws']): Promise<void> {
  const dish = menu[throws(menu.length)]!
  const receipt = await till.sells({ dishes: [[dish, 1 + throws(3)]], methods: ways[throws(ways.length)]! })
  // About one bill in five is voided again, by the same till that wrote it.
  if (throws(5) === 0) await till.voids(receipt, 'Pomyłka')
}

/** A supplier brings bread, and is paid out of the safe. */
async function receive(world: World): Promise<void> {
  const { people, books, tills, company } = world
  const { client } = await people.manager!.comesIn()
  const { branch } = tills.market
  const good: Good = 'Chleb żytni'
  // Drawn once for each delivery: it names the batch and gives the receipt its number, so a
  // repeated request speaks of the same delivery.
  const id = randomUUID()
  // The books count in groszy, the call below in złoty: 10_00 here is the 2 × 5 = 10 of the
  // delivered line, and 50 is its 5 % VAT.
  await spend(world, branch, { number: `PAR ${id.slice(0, 8)}`, net: 10_00, vat: 50, rate: 5, register: branch.safe })
  await given(
    client.call('receive_stock', {
      p_organization_id: company.organization,
      p_batch_id: id,
      p_lines: [
        { id: randomUUID(), product_id: branch.stock.get(good)!, quantity: 2, unit_price: 5, price: 10, notes: good },
      ],
      p_movement_date: today(),
      p_contractor_id: null,
      p_invoice_number: null,
    }),
  )
  // Reached only when the call was accepted; a refusal throws in given, and the books stay as they
  // were.
  books.moveStock(branch.id, good, 2)
}

/** Cash goes from one shop to the other, and is taken in there. */
async function bringCash(world: World): Promise<void> {
  const { company, books, tills } = world
  const { client } = await company.owner.comesIn()
  const [from, to] = [tills.market.branch, tills.station.branch]
  const p_transfer_id = await sendCash(world, 3)
  const taken = { p_transfer_id, p_destination_cash_register_id: to.safe, p_id: randomUUID() }
  await given(client.call('confirm_branch_transfer', taken))
  books.moveCash(from.safe, -3_00)
  books.moveCash(to.safe, 3_00)
}

/** An order between the companies goes its way. Who hears that a step is no longer due looks whether it is done. */
async function trade(world: World): Promise<void> {
  const { people, company, cafe, books, tills } = world
  const id = await orderRolls(world)
  const [seller, buyer] = [await people.jan!.comesIn(), await cafe.owner.comesIn()]
  const [line] = await given(
    buyer.client.from('inter_org_order_items').select(['id', 'seller_product_id']).eq('order_id', id),
  )
  const product = cafe.stock.get('Bułka')!
  const { branch } = tills.market
  // The keys are the states that the order should reach, and their order here is the order in
  // which the steps are taken.
  const steps = {
    confirmed: () => seller.client.call('set_inter_org_order_status', { p_order_id: id, p_status: 'confirmed' }),
    shipped: () => seller.client.call('process_inter_org_shipment', { p_order_id: id, p_source_branch_id: branch.id }),
    completed: () =>
      buyer.client.call('process_inter_org_receipt', {
        p_order_id: id,
        p_items: [{ item_id: line!.id, received_quantity: 10, buyer_product_id: product }],
        p_mappings: [{ source_product_id: line!.seller_product_id!, target_product_id: product }],
      }),
  }
  for (const [state, step] of Object.entries(steps)) {
    const { error } = await step()
    // An error alone proves nothing: the step may have been done before the server died, and the
    // repeated call refused. So the order's state decides; shipped after a refused shipment is no
    // difference.
    if (error)
      books.compare(`an order that ${company.name} and ${cafe.name} go on with`, state, await stateOfOrder(buyer, id))
  }
  books.moveStock(branch.id, 'Bułka', -10)
  books.moveStock(cafe.branch, 'Bułka', 10)
}

/** Somebody comes and goes again. */
async function work(world: World): Promise<void> {
  const person = await world.people.adam!.comesIn()
  const entry = randomUUID()
  // Both scans carry one entry id, as a visit should end as one timesheet row with a clock_out.
  for (const action of ['in', 'out'] as const) await given(scan(world, person, action, entry)())
}

const began = performance.now()
const ksef = await startKsef()
const programs = await startPrograms(values.postgres ? 'postgres' : 'embedded', ksef, persists)
const books = new Books()
let killed = 0
try {
  const throws = dice(seed)
  const world = await openBakery({ server: programs.site, ksef, books, throws })
  const { market, station } = world.tills
  await market.opens(world.people.ola!)
  await station.opens(world.people.ewa!)
  // A deed under way when the last kill falls is still finished. An error ends just this loop and
  // becomes a difference, so the others go on and Promise.all does not reject. The parameter hides
  // the function work above.
  const goesOn = async (work: () => Promise<void>) => {
    try {
      while (killed < kills) await work()
    } catch (error) {
      books.differences.push(`Somebody cannot go on: ${(error as Error).message}`)
    }
  }
  const deeds = [
    () => sell(market, throws),
    () => sell(station, throws),
    () => receive(world),
    () => bringCash(world),
    () => issueInvoice(world).then(() => wait(3000)),
  ]
  // Raised only after a deed has gone through, as they are the expected numbers in the comparisons
  // below.
  let [came, replaced] = [0, 0]
  const replace = async () => {
    const { request } = await askForReplacement(world, world.people.ola!, anotherDay(), '08:00', '16:00')
    await given(answer(await world.people.iga!.comesIn(), request)())
    replaced += 1
    await wait(500)
  }
  // Not awaited yet, so that the deeds run while the loop below kills.
  const working = Promise.all([
    goesOn(() => trade(world)),
    goesOn(() => work(world).then(() => void (came += 1))),
    goesOn(replace),
    ...deeds.map(goesOn),
    // its own clock would come to it too seldom
    ...['send-to-ksef', 'taken-shift-letters'].map((job) => goesOn(() => programs.does(job).catch(() => wait(200)))),
  ])
  // Between two kills lie 500 to 2999 ms, so 20 kills spread over 10 to 60 seconds of waiting. The
  // count rises after a kill is done, and the last rise stops the deeds.
  for (; killed < kills; killed++) {
    await wait(500 + throws(2500))
    await programs.kill(throws(programs.count))
  }
  // Without this, deeds still under way would change the books and the product while they are
  // compared.
  await working

  await programs.passTime(5)
  for (const till of [market, station]) await till.closes(change)
  await checkCash(world)
  await checkShelves(books, world.cafe.owner, 'Pod Lipą', world.cafe.branch)
  // One more run, for replacements that were accepted after the job's last round.
  await programs.does('taken-shift-letters')
  const told = programs.lettersTo(world.people.ola!.email)
  books.compare('letters about shifts that somebody has taken over', replaced, told)
  const { client } = await world.company.owner.comesIn()
  const entries = await given(
    client.from('timesheets').select(['clock_out']).eq('user_id', world.people.adam!.id).range(0, 9999),
  )
  // After 12 visits [12, 0] is expected: a doubled one gives [13, 0], a lost clock-out [12, 1].
  books.compare(
    'how often somebody came and went',
    [came, 0],
    [entries.length, entries.filter((entry) => !entry.clock_out).length],
  )
  for (const { branch } of [market, station]) await checkShelves(books, world.company.owner, branch.name, branch.id)
  const isSent = () => ksef.sentBy(world.company.nip).size === books.invoices.length
  // Invoices may still wait to be sent, so the job gets up to 20 rounds. What is missing after
  // that has no total in the map and shows below as a difference.
  for (let tries = 0; tries < 20 && !isSent(); tries++) {
    await programs.does('send-to-ksef').catch(() => {})
    await wait(200)
  }
  const sent = ksef.sentBy(world.company.nip)
  // Both sides are in groszy: 10_00 + 50 = 1050 against a document's total of 10.50.
  for (const { number, net, vat } of books.invoices) books.compare(`${number} in KSeF`, net + vat, sent.get(number))
} finally {
  await programs.stop()
  ksef.stop()
}
// while the database is away, the servers say so
const isAway = /the database cannot be reached|(connection|transaction) .*was lost/
/**
 * Only with --postgres are these messages left out; with the embedded database they count as
 * faults.
 */
const faults = programs.faults.filter((fault) => !values.postgres || !isAway.test(fault))
const problems = [...books.differences, ...faults.map((fault) => `A server logged: ${fault}`)]
// The same message is printed once, but the number of differences below counts each repetition.
for (const problem of new Set(problems)) console.error(problem)
const seconds = Math.round((performance.now() - began) / 1000)
console.log(
  `${killed} kills with seed ${seed}: ${books.receipts.length} bills, ${books.invoices.length} invoices, ${books.comparisons} comparisons, ${problems.length} differences, ${seconds} s`,
)
process.exit(problems.length > 0 ? 1 : 0)
