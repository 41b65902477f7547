/*
 * Plays the days one after another on a clock that it moves itself: the plan functions fill an
 * agenda for the day, passing it carries the deeds out, and the check functions hold the books
 * against the product. Balances are compared after each day, everything else once the last day is
 * over and late work has settled. The world carries the server, the books and the tills through
 * all of this. An error on the way is kept as a difference, so that a broken run still ends with
 * its report.
 */
import { inspect, parseArgs } from 'node:util'
import { databaseFolder } from '#backend/testing/database'
import { dice } from '#backend/testing/dice'
import { checkBalances } from './accounts/balances'
import { checkDay } from './accounts/day'
import { checkDeviations } from './accounts/deviations'
import { checkFinance } from './accounts/finance'
import { checkAlerts } from './accounts/foodSafety'
import { checkHome } from './accounts/home'
import { checkInvoices } from './accounts/invoices'
import { checkMembers } from './accounts/loyalty'
import { checkMonth } from './accounts/month'
import { checkDuties, checkSurroundings } from './accounts/office'
import { checkOrders } from './accounts/orders'
import { checkPeople } from './accounts/people'
import { checkTerminals } from './accounts/terminals'
import { checkWages } from './accounts/wages'
import { Agenda } from './agenda'
import { Books } from './books'
import { dayOf, setClock, today } from './clock'
import { openBakery } from './company/bakery'
import { startKsef } from './ksef'
import { planAssets } from './rooms/assets'
import { planBanquets } from './rooms/banquets'
import { planClosing } from './rooms/closing'
import { planCorrections } from './rooms/corrections'
import { planCounts } from './rooms/counts'
import { planDailyReports } from './rooms/dailyReports'
import { planDelivery } from './rooms/delivery'
import { planFoodSafety } from './rooms/foodSafety'
import { planFormerProgram } from './rooms/formerProgram'
import { planFranchise } from './rooms/franchise'
import { planGuestInvoices } from './rooms/guestInvoices'
import { planInvoices } from './rooms/invoices'
import { planLoyalty } from './rooms/loyalty'
import { planNewCompany } from './rooms/newCompany'
import { planOwnOrders } from './rooms/ownOrders'
import { planParting } from './rooms/parting'
import { planPurchases } from './rooms/purchases'
import { planReservations } from './rooms/reservations'
import { planReviews } from './rooms/reviews'
import { planSales } from './rooms/sales'
import { planSchedules } from './rooms/schedules'
import { planSharedCosts } from './rooms/sharedCosts'
import { planTables } from './rooms/tables'
import { planTasks } from './rooms/tasks'
import { planTrade } from './rooms/trade'
import { planTrainings } from './rooms/trainings'
import { planWeddings } from './rooms/weddings'
import { planWork } from './rooms/work'
import { type Server, startServer } from './server'
import type { World } from './world'

/**
 * npm run month -- --seed 7 --days 30: a bakery signs up and works for a month, through the calls that screens make. What it
 * did is counted apart from the product and compared with what the product says. Ends with 1 where the two differ.
 */
const { values } = parseArgs({
  options: { seed: { type: 'string' }, days: { type: 'string' }, keep: { type: 'string' } },
})
const seed = Number(values.seed ?? 1)
const days = Number(values.days ?? 30)
/**
 * A fixed start keeps runs alike. Up to 31 days stay within March, the month that the checks below
 * get as 2027-03.
 */
const firstDay = '2027-03-01'

/**
 * Asks for a World with the full Server, because the background work is set going by hand through
 * worksOff.
 */
async function play(world: World<Server>): Promise<void> {
  const branches = Object.values(world.tills).map(({ branch }) => branch)
  for (let number = 1; number <= days; number++) {
    // Days count from 1, the offset from 0: number 1 is 2027-03-01, number 30 is 2027-03-30.
    const day = dayOf(firstDay, number - 1)
    const agenda = new Agenda(day, number)
    planPurchases(world, agenda)
    planSharedCosts(world, agenda)
    planSales(world, agenda)
    planSchedules(world, agenda)
    planWork(world, agenda)
    planTrade(world, agenda)
    planParting(world, agenda)
    planOwnOrders(world, agenda)
    planFormerProgram(world, agenda)
    planInvoices(world, agenda)
    planGuestInvoices(world, agenda)
    planBanquets(world, agenda)
    planWeddings(world, agenda)
    planNewCompany(world, agenda)
    planTables(world, agenda)
    planLoyalty(world, agenda)
    planDelivery(world, agenda)
    planCorrections(world, agenda)
    planCounts(world, agenda)
    planFoodSafety(world, agenda)
    planAssets(world, agenda)
    planFranchise(world, agenda)
    planReservations(world, agenda)
    planReviews(world, agenda)
    planTasks(world, agenda)
    planTrainings(world, agenda)
    planClosing(world, agenda)
    planDailyReports(world, agenda)
    // Background work has its turns between the deeds of the day; the one at 23:59 comes before
    // the balances are compared.
    for (const time of ['05:35', '09:30', '13:30', '17:30', '21:30', '23:59'])
      agenda.at(time, () => world.server.worksOff())
    await agenda.pass()
    await checkBalances(world)
  }
  // tills have sent by now what they sold without a network, and later days have corrected earlier ones
  setClock(dayOf(firstDay, days), '05:00')
  // Comes before the rounds of background work, so that these also cover the bills which arrive
  // only now.
  for (const till of Object.values(world.tills)) await till.findsNetwork()
  // what goes on in the background does so minute by minute
  for (let minute = 1; minute < 10; minute++) {
    await world.server.worksOff()
    setClock(today(), `05:0${minute}`)
  }
  // Each day is looked at only now, in its final state; a check on the evening itself would miss
  // later corrections.
  for (const branch of branches)
    for (let number = 0; number < days; number++) await checkDay(world, branch, dayOf(firstDay, number))
  // Compared once more, because the tills and the background work have gone on since the last
  // evening.
  await checkBalances(world)
  // Here today() is already the morning after the last played day.
  await checkWages(world, branches, firstDay, today())
  await checkOrders(world)
  await checkInvoices(world, firstDay.slice(0, 7))
  await checkAlerts(world)
  await checkMembers(world)
  await checkDuties(world)
  await checkSurroundings(world, firstDay, today())
  for (const branch of branches) {
    await checkMonth(world, branch, firstDay.slice(0, 7))
    await checkDeviations(world, branch)
    await checkTerminals(world, branch, firstDay)
    await checkPeople(world, branch, firstDay, today())
  }
  await checkHome(world)
  await checkFinance(world, branches, firstDay.slice(0, 7))
}

const began = performance.now()
// others use the same prepared database, and tell by the machine's clock what is old
const folder = await databaseFolder()
// Set before KSeF and the server start, so that neither begins with the machine's date.
setClock(firstDay, '04:30', true)
const ksef = await startKsef()
/**
 * The server throws dice of its own: with seed 7 it gets 8 and the world 7. How often it throws
 * does not shift what the company does.
 */
const server = await startServer(folder, ksef, dice(seed + 1))
const books = new Books()
try {
  // Opening the bakery lies within the try as well, so a failed sign-up is reported like any other
  // break.
  await play(await openBakery({ server, ksef, books, throws: dice(seed) }))
} catch (error) {
  // what differed until then is told as well
  books.differences.push(`The month broke off: ${inspect(error)}`)
} finally {
  await server.stop(values.keep)
  ksef.stop()
}
/**
 * Put together after the server has stopped, so faults logged up to then count too.
 */
const problems = [...books.differences, ...server.faults.map((fault) => `The server logged: ${fault}`)]
for (const problem of problems) console.error(problem)
const seconds = Math.round((performance.now() - began) / 1000)
// month.test.ts reads this line from the start of stdout, from the number of days to the 0
// differences. Its wording is therefore fixed, and the problems above go to stderr.
console.log(
  `${days} days with seed ${seed}: ${books.receipts.length} bills, ${books.comparisons} comparisons, ${problems.length} differences, ${seconds} s`,
)
// An exit code of 1 also makes execFile reject in that test.
process.exit(problems.length > 0 ? 1 : 0)
