/*
 * Sets up the world that the month is played in. Two companies sign up, the bakery opens two
 * branches with cash, access to KSeF, staff and contracts, and the café then becomes its customer.
 * The steps run in this order because later ones need the ids that earlier ones return. Cash and
 * pay are entered twice, in the database in złoty and in books in groszy, so a change to one has
 * to be made to the other.
 */
import { today } from '../clock'
import type { Site } from '../letters'
import { given, type Person } from '../person'
import { Till } from '../till/Till'
import type { World } from '../world'
import { type Branch, openBranch } from './branches'
import { type Pay, signContract } from './contracts'
import { connectToKsef } from './ksefAccess'
import { openCafe } from './cafe'
import { hire } from './people'
import { signUp } from './signUp'

/** What stays in a drawer over night, in groszy. */
export const change = 200_00

/** The owner puts the first change into a drawer. */
async function bringChange({ company, books }: Pick<World, 'company' | 'books'>, branch: Branch): Promise<void> {
  // The call takes złoty, so 200_00 goes out as 200.
  await given(
    company.owner.client.call('transfer_cash_between_registers', {
      p_source_register_id: branch.safe,
      p_destination_register_id: branch.drawer,
      p_amount: change / 100,
      p_transaction_date: today(),
    }),
  )
  // Booked once the transfer is through. At Rynek the safe goes from 9000_00 to 8800_00 and the
  // drawer gets 200_00, so the sum of the branch stays the same.
  books.moveCash(branch.safe, -change)
  books.moveCash(branch.drawer, change)
}

/** A bakery signs up and gets ready to sell: two branches and the people who work there. */
export async function openBakery<Place extends Site>({
  server,
  ksef,
  books,
  throws,
}: Pick<World<Place>, 'server' | 'ksef' | 'books' | 'throws'>): Promise<World<Place>> {
  const [company, partner] = await Promise.all([
    signUp(server, { name: 'Piekarnia Zakwas', nip: '5252248481', city: 'Kraków' }, 'Hanna Młynarz'),
    signUp(server, { name: 'Kawiarnia Pod Lipą', nip: '7010001453', city: 'Kraków' }, 'Róża Lipska'),
  ])
  // In groszy, as books keep them; openBranch wants złoty and gets 9000 and 6000.
  const [marketCash, stationCash] = [9000_00, 6000_00]
  // Opened without like, so it takes over the branch that the company began with. It has to come
  // first, as the next one copies its goods and menu.
  const market = await openBranch(server, company, 'Rynek', { tables: 4, cash: marketCash / 100 })
  books.moveCash(market.safe, marketCash)
  const station = await openBranch(server, company, 'Dworzec', { like: market, cash: stationCash / 100 })
  books.moveCash(station.safe, stationCash)
  await connectToKsef(company, [market.id, station.id], { auto_send_enabled: true })
  for (const branch of [market, station]) await bringChange({ company, books }, branch)

  const [here, there] = [[market.id], [station.id]]
  // at the same time, as passwords take theirs
  const [manager, ola, kuba, iga, ewa, marek, adam, zofia, piotr, jan, lena] = await Promise.all([
    hire(server, company, 'Teresa Wilk', 'manager', [market.id, station.id]),
    hire(server, company, 'Ola Kos', 'cashier', here, '1111'),
    hire(server, company, 'Kuba Lis', 'cashier', here, '2222'),
    hire(server, company, 'Iga Sowa', 'cashier', here, '3333'),
    hire(server, company, 'Ewa Bąk', 'cashier', there, '4444'),
    hire(server, company, 'Marek Żuk', 'cashier', there, '5555'),
    hire(server, company, 'Adam Kania', 'cook', here),
    hire(server, company, 'Zofia Mucha', 'cook', here),
    hire(server, company, 'Piotr Szpak', 'cook', there),
    hire(server, company, 'Jan Karaś', 'storekeeper', [market.id, station.id]),
    hire(server, company, 'Lena Sum', 'storekeeper', there),
  ])
  const people = { manager, ola, kuba, iga, ewa, marek, adam, zofia, piotr, jan, lena }
  // Whoever is not listed here gets neither a contract nor an entry in books.
  const pays: [Person, Pay][] = [
    [people.manager, { month: 7200_00 }],
    [people.adam, { month: 5100_00 }],
    ...[people.ola, people.kuba, people.iga, people.ewa].map((person): [Person, Pay] => [person, { hour: 31_40 }]),
    [people.marek, { hour: 33_00 }],
    [people.zofia, { hour: 38_50 }],
    [people.piotr, { hour: 36_70 }],
  ]
  for (const [person, pay] of pays) {
    await signContract(company, person, pay)
    // An hourly rate is looked up by person, so a second one would replace the first; a salary is
    // a row with a period, open at the end while until is null.
    if ('hour' in pay) books.rates.set(person.id, pay.hour)
    else
      books.salaries.push({
        user: person.id,
        month: pay.month,
        from: today(),
        until: null,
      })
  }
  const cafe = await openCafe(partner, company, market)
  // Both tills write to the same books.
  const tills = { market: new Till(market, books), station: new Till(station, books) }
  return { server, ksef, books, throws, company, cafe, people, tills }
}
