/*
 * Sets colleagues, managers and the owner against each other over shifts, absences, work time,
 * dismissals and rights. Helpers prepare the rows and return calls that have not started yet, so
 * that the contest can start both sides together. Afterwards the tables are read through a session
 * that did not have to win, and the number of rows is compared with the outcome. Counters at
 * module level keep rounds apart and limit how many people are hired, and some contests clean up
 * so that the next round starts as this one did.
 */
import { randomUUID } from 'node:crypto'
import type { Answer } from '@/core/client/connection'
import { dayOf, today } from '../clock'
import { hire } from '../company/people'
import { given, type Person } from '../person'
import { roundOf } from '../till/tables'
import type { World } from '../world'
import type { Contest, Deed } from './Contest'

/**
 * Goes up with every call and is not reset, so no two contests share a date. On a shared date,
 * rows left by one would be counted by the other.
 */
let days = 0
/** Each round plans a day of its own. */
export const anotherDay = () => dayOf(today(), (days += 1))

/** Sent again because no answer came, it is there already, as every form knows. */
async function added(answer: PromiseLike<Answer<unknown>>): Promise<void> {
  // 23505 is PostgreSQL's code for a broken unique constraint: the row is there already, which
  // counts as success here. Other errors are thrown with the answer's error as their cause, which
  // the runner prints.
  const { error } = await answer
  if (error && error.code !== '23505') throw new Error(error.message, { cause: error })
}

/** The manager asks who takes over a shift of somebody. */
export async function askForReplacement(world: World, owner: Person, date: string, from: string, until: string) {
  const { id: branch_id, organization: organization_id } = world.tills.market.branch
  const { client, id: created_by } = await world.people.manager!.comesIn()
  const place = { organization_id, branch_id }
  const hours = { start_time: from, end_time: until }
  // Both ids are chosen before anything is sent. An insert that is repeated then meets its own
  // row, and the request can name its shift without reading it back.
  const [schedule_id, id] = [randomUUID(), randomUUID()]
  const shift = { ...place, ...hours, id: schedule_id, user_id: owner.id, date, notes: null, created_by }
  // The shift goes in first, because the request below refers to it by id.
  await added(client.from('schedules').insert(shift))
  const asked = { ...place, ...hours, id, schedule_id, requester_id: owner.id, shift_date: date, reason: null }
  await added(client.from('shift_replacements').insert({ ...asked, status: 'pending' }))
  return { schedule: schedule_id, request: id }
}

export const answer =
  ({ client }: Person, request: string) =>
  () =>
    client.call('answer_replacement_request', { p_request_id: request, p_accepts: true })

/**
 * Counts absences as well as shifts, since both are rows of the same table; the contest about
 * absences relies on that. It asks as the manager, not as the person concerned.
 */
const shiftsOf = async ({ world }: Contest, person: Person, date: string) => {
  const { client } = await world.people.manager!.comesIn()
  return given(client.from('schedules').select(['id', 'schedule_type']).eq('user_id', person.id).eq('date', date))
}

async function takeOverOneShift(contest: Contest): Promise<void> {
  const { iga, ola, kuba } = contest.world.people
  const date = anotherDay()
  const { request } = await askForReplacement(contest.world, iga!, date, '08:00', '16:00')
  const what = 'two colleagues take over one shift'
  // Both sessions are opened while the arguments are evaluated, so signing in takes no part in the
  // race.
  const isOla = await contest.win(what, answer(await ola!.comesIn(), request), answer(await kuba!.comesIn(), request))
  // The winner must have exactly one row on that day and the loser none, in the order Ola, Kuba. A
  // shift given to both would show as [1, 1].
  const counts = [await shiftsOf(contest, ola!, date), await shiftsOf(contest, kuba!, date)].map(({ length }) => length)
  contest.books.compare(what, isOla ? [1, 0] : [0, 1], counts)
}

/** Nobody can work in two places at once. */
async function takeOverTwoShifts(contest: Contest): Promise<void> {
  const { iga, zofia, kuba } = contest.world.people
  const date = anotherDay()
  const one = await askForReplacement(contest.world, iga!, date, '08:00', '16:00')
  // The hours overlap from 12:00 to 16:00, so one person can take either shift but not both. The
  // shifts belong to two people, so the clash arises only for the one who accepts.
  const other = await askForReplacement(contest.world, zofia!, date, '12:00', '20:00')
  const person = await kuba!.comesIn()
  const what = 'somebody takes over two shifts of the same hours on two phones'
  await contest.win(what, answer(person, one.request), answer(person, other.request))
  contest.books.compare(what, 1, (await shiftsOf(contest, kuba!, date)).length)
}

async function enterAbsenceTwice(contest: Contest): Promise<void> {
  const { world, books } = contest
  const { zofia, manager } = world.people
  const date = anotherDay()
  // The two entries differ in kind and in attempt id, so the second cannot be taken for a repeat
  // of the first.
  const by =
    ({ client }: Person, p_type: 'vacation' | 'sick_leave') =>
    () =>
      client.call('save_absence', {
        p_id: null,
        p_attempt: randomUUID(),
        p_organization_id: world.company.organization,
        p_branch_id: world.tills.market.branch.id,
        p_user_id: zofia!.id,
        p_type,
        p_date_from: date,
        p_date_to: date,
        p_notes: null,
      })
  const what = 'two managers enter different absences of the same day'
  const owner = await world.company.owner.comesIn()
  const entered = await contest.meet(what, by(await manager!.comesIn(), 'vacation'), by(owner, 'sick_leave'))
  // who is too late is shown the days that are taken
  books.compare(what, 1, entered.filter(({ data }) => data?.length).length)
  // The answers alone do not show what was stored, so the rows of that day are counted too: one
  // absence, whichever kind it is.
  books.compare(`${what}: entries`, 1, (await shiftsOf(contest, zofia!, date)).length)
}

/** Somebody holds his phone to the tag at the door. */
export const scan =
  ({ tills }: World, { client }: Person, p_action: 'in' | 'out', p_entry_id: string) =>
  () =>
    client.call('register_work_time', {
      p_branch_id: tills.market.branch.id,
      p_tag_id: tills.market.branch.tag.replaceAll(':', ''),
      p_action,
      p_entry_id,
    })

async function comeInOnTwoPhones(contest: Contest): Promise<void> {
  const { world } = contest
  const person = await world.people.adam!.comesIn()
  // Each phone brings an entry id of its own. Both are kept, because leaving has to name the entry
  // that was accepted.
  const [one, other] = [randomUUID(), randomUUID()]
  const isFirst = await contest.win(
    'somebody comes to work with two phones',
    scan(world, person, 'in', one),
    scan(world, person, 'in', other),
  )
  // Goes out with the entry that won, so that nobody is left at work and the next round can come
  // in again.
  await given(scan(world, person, 'out', isFirst ? one : other)())
}

/**
 * Shared by both contests about dismissal, which check the limit themselves before they call the
 * helper below. With both of them running, it is reached after four rounds.
 */
let hired = 0
/** A few are enough: each has to sign in first. */
const mostHired = 8

/** Somebody new is dismissed while he does something. Says whether he still could. */
async function dismissWhile(contest: Contest, what: string, deed: (newcomer: Person) => Promise<Deed<unknown>>) {
  const { server, company, tills } = contest.world
  const name = `Nowy Numer${(hired += 1)}`
  const newcomer = await hire(server, company, name, 'cashier', [tills.market.branch.id])
  // The deed is prepared in full before the race, including rows it may need, so that only its
  // last call meets the dismissal.
  const done = await deed(newcomer)
  const { client } = await company.owner.comesIn()
  const here = { p_employee_id: newcomer.id, p_organization_id: company.organization }
  // The dismissal is two steps in one contestant: references are cleaned up first, then the
  // membership is deleted. A failed cleanup throws, and the membership stays.
  const [first, gone] = await contest.meet(what, done, async () => {
    await given(client.call('cleanup_employee_references', here))
    const membership = client.from('organization_members').delete().eq('user_id', newcomer.id)
    return membership.eq('organization_id', company.organization).select(['id'])
  })
  // The deletion returns the rows it removed, so one row proves that the dismissal went through;
  // it is expected whichever side was faster.
  contest.books.compare(what, 1, gone.data?.length)
  return { newcomer, isDone: first.done }
}

/** Whoever is gone has no shift that nobody will come to. */
async function dismissWhoTakesOver(contest: Contest): Promise<void> {
  if (hired >= mostHired) return
  const { world, books } = contest
  const date = anotherDay()
  const what = 'somebody is dismissed while he takes over a shift'
  const { newcomer } = await dismissWhile(contest, what, async (person) => {
    const { request } = await askForReplacement(world, world.people.iga!, date, '08:00', '16:00')
    return answer(person, request)
  })
  // Zero is right in both orders: a shift taken before the dismissal must not stay with the
  // newcomer, and one taken after it must have been refused.
  books.compare(what, 0, (await shiftsOf(contest, newcomer, date)).length)
}

/** Whoever could still come in has his entry, for which he is paid. */
async function dismissWhoComesIn(contest: Contest): Promise<void> {
  if (hired >= mostHired) return
  const { world, books } = contest
  const what = 'somebody is dismissed while he comes to work'
  const { newcomer, isDone } = await dismissWhile(contest, what, (person) =>
    Promise.resolve(scan(world, person, 'in', randomUUID())),
  )
  const { client } = await world.company.owner.comesIn()
  const entries = await given(client.from('timesheets').select(['id']).eq('user_id', newcomer.id))
  // One entry if the scan was accepted, none if it was refused. An entry after a refusal, or a
  // missing one after a yes, is a difference.
  books.compare(what, Number(isDone), entries.length)
}

/** What somebody still could do was done whole; what he could no longer do was not done at all. */
async function loseRight(contest: Contest): Promise<void> {
  const { world, books, till } = contest
  const { client } = await world.company.owner.comesIn()
  const waiter = await world.people.iga!.comesIn()
  const { id: branch, organization, tables } = till.branch
  const p_table_id = tables[2]!
  // Touches the row of one person, one organization and the module 'pos', and returns its id, so
  // the comparison below can see that exactly one row changed.
  const right = (pos_can_access_sales: boolean) =>
    client
      .from('user_permissions')
      .update({ pos_can_access_sales })
      .eq('user_id', waiter.id)
      .eq('organization_id', organization)
      .eq('module_name', 'pos')
      .select(['id'])
  const what = 'somebody loses a right while using it'
  const [sent, taken] = await contest.meet(
    what,
    () =>
      waiter.client.call('save_pos_order_to_kitchen', {
        p_branch_id: branch,
        p_table_id,
        p_items: roundOf(till.branch, [['bread', 1]]),
        p_idempotency_key: randomUUID(),
      }),
    () => right(false),
  )
  // Looked up by the owner, because the waiter may have lost the right by now.
  const open = await given(
    client.from('pos_orders').select(['id']).eq('table_id', p_table_id).eq('status', 'open').eq('branch_id', branch),
  )
  // The change of the right must hit one row in any case. The table has an open order exactly when
  // the waiter's call succeeded.
  books.compare(what, [1, Number(sent.done)], [taken.data?.length, open.length])
  // The right comes back and open orders on the table are cancelled; otherwise the next round
  // would start without the right or count an old order.
  await given(right(true))
  for (const { id } of open) await given(client.call('cancel_table_order', { p_table_id, p_order_id: id }))
}

export const people = [
  takeOverOneShift,
  takeOverTwoShifts,
  enterAbsenceTwice,
  comeInOnTwoPhones,
  dismissWhoTakesOver,
  dismissWhoComesIn,
  loseRight,
]
