/*
 * Puts a day's staff work on the agenda: clocking in and out, weekly wages, a holiday and a
 * dismissal. planWork only queues callbacks, and the backend is called when they run. Hours and
 * wages go into the shared books after the backend has answered, and wages are found there among
 * the finished hours, so clocking out has to come before payday.
 */
import { randomUUID } from 'node:crypto'
import { type Agenda, timeAt } from '../agenda'
import { today } from '../clock'
import type { Branch } from '../company/branches'
import { given, type Person } from '../person'
import { closing, dismissal, holiday, rotaOf } from '../rota'
import type { World } from '../world'

/** Somebody holds his phone to the tag at the door when he comes and when he goes. */
async function holds({ books }: World, branch: Branch, person: Person): Promise<void> {
  const { client } = await person.comesIn()
  // An entry of his without an end makes this a departure, otherwise it is an arrival. So the
  // calls for one person have to alternate: leaving one out would turn the later ones round.
  const open = books.hours.find(({ user, until }) => user === person.id && until === null)
  const entry = open ?? {
    id: randomUUID(),
    branch: branch.id,
    user: person.id,
    day: today(),
    from: Date.now(),
    until: null,
  }
  await given(
    client.call('register_work_time', {
      p_branch_id: branch.id,
      p_tag_id: branch.tag.replaceAll(':', ''),
      p_action: open ? 'out' : 'in',
      p_entry_id: entry.id,
      p_latitude: null,
      p_longitude: null,
      p_device_id: null,
      p_device_info: null,
    }),
  )
  if (open) open.until = Date.now()
  else books.hours.push(entry)
}

/** On Saturdays whoever wants it gets the week's wages in cash, out of the safe. */
async function payWages({ people, books }: World, branch: Branch, person: Person): Promise<void> {
  const { client } = await people.manager!.comesIn()
  // Takes finished, unpaid entries of any day and branch; one still open waits for a later payday.
  // These are the very objects in the books, so setting paid below keeps them out of the next
  // round.
  const owed = books.hours.filter(({ user, until, paid }) => user === person.id && until !== null && !paid)
  for (const entry of owed) {
    const cash = { payment_method: 'cash', cash_register_id: branch.safe } as const
    await given(client.from('timesheets').update(cash).eq('id', entry.id).select(['id']).single())
    entry.paid = 'cash'
    // Booked entry by entry: if a later call throws, the earlier ones stay paid and their cash has
    // left the safe.
    books.moveCash(branch.safe, -books.wageOf(entry))
  }
}

async function goesOnHoliday({ company }: World, branch: Branch, person: Person, from: string, to: string) {
  const { client } = await company.owner.comesIn()
  const taken = await given(
    client.call('save_absence', {
      p_id: null,
      p_attempt: randomUUID(),
      p_organization_id: company.organization,
      p_branch_id: branch.id,
      p_user_id: person.id,
      p_type: 'vacation',
      p_date_from: from,
      p_date_to: to,
      p_notes: null,
    }),
  )
  if (taken.length > 0) throw new Error(`${person.name} has something else on ${JSON.stringify(taken)}`)
}

/** His contract ends today, and nothing opens to him from now on. What he has done and earned stays. */
async function dismiss({ company, books }: World, person: Person): Promise<void> {
  const { client } = await company.owner.comesIn()
  const here = { p_employee_id: person.id, p_organization_id: company.organization }
  const ended = { end_date: today() }
  books.salaries.find(({ user }) => user === person.id)!.until = today()
  await given(client.from('employee_contracts').update(ended).eq('user_id', person.id).select(['id']).single())
  await given(client.call('cleanup_employee_references', here))
  const membership = client.from('organization_members').delete().eq('user_id', person.id)
  // The deleted rows come back through select, so their count shows whether exactly one membership
  // went.
  const removed = await given(membership.eq('organization_id', company.organization).select(['id']))
  books.compare(`${person.name} is dismissed`, 1, removed.length)
  // Asks through his own client, not the owner's; an answer without data counts as no branches.
  const { data } = await person.client.from('branches').select(['id'])
  books.compare(`branches that ${person.name} sees after that`, 0, data?.length ?? 0)
}

export function planWork(world: World, agenda: Agenda): void {
  const { people } = world
  const { market, station } = world.tills
  const rota = rotaOf(world, agenda.number)
  const works = (branch: Branch, person: Person, from: number, until: number) => {
    for (const moment of [from, until]) agenda.at(timeAt(moment), () => holds(world, branch, person))
  }
  // Times are minutes after midnight: 5 * 60 + 50 is 350, ten to six.
  works(market.branch, rota.morning, 5 * 60 + 50, 13 * 60 + 58)
  works(market.branch, rota.evening, 13 * 60 + 59, 20 * 60 + 10)
  if (agenda.number < closing) {
    works(station.branch, rota.station, 6 * 60 + 15, 18 * 60 + 7)
    works(station.branch, rota.kitchen, 4 * 60 + 45, 12 * 60 + 20)
  }
  // who began last night goes home before he comes again
  if (agenda.number > 1 && rotaOf(world, agenda.number - 1).night)
    agenda.at('06:00', () => holds(world, market.branch, people.zofia!))
  // Opens the entry that the next day's 06:00 call closes. With a holiday from 10 to 12 she comes
  // on day 9, goes home on day 10, and is next here at 22:00 on day 13.
  if (rota.night) agenda.at('22:00', () => holds(world, market.branch, people.zofia!))

  if (agenda.number % 7 === 6) agenda.at('16:00', () => payWages(world, station.branch, people.piotr!))
  // Three days ahead: with holiday.from at 10 this runs on day 7.
  if (agenda.number === holiday.from - 3) {
    const day = (number: number) => agenda.dayNumber(number)
    agenda.at('09:00', () => goesOnHoliday(world, market.branch, people.zofia!, day(holiday.from), day(holiday.to)))
  }
  if (agenda.number === dismissal) agenda.at('10:00', () => dismiss(world, people.adam!))
}
