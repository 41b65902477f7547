/*
 * Stages races over a table's bill, a receipt and a shift, and checks that the money counts once
 * whoever comes first. At a table, a round is sent, the payments are prepared beforehand, and the
 * Contest lets both sides act at nearly the same moment. What the server has stored or answered
 * then decides what is entered in the books. The scenarios share one till, its first two tables,
 * its shift and its books, so they have to run one after another.
 */
import { randomUUID } from 'node:crypto'
import { groszy } from '../books'
import { given, type Person } from '../person'
import { addUp, type Bill, itemsOf, type Owed } from '../till/bill'
import { type OpenBill, paymentOf, sendRound } from '../till/tables'
import type { Till } from '../till/Till'
import { type Contest, refusing } from './Contest'

const dishes: Bill['dishes'] = [
  ['sandwich', 2],
  ['water', 1],
]
const owedFor = (chosen: Bill['dishes']) => addUp({ dishes: chosen, methods: ['cash'] })

/**
 * Adds two payments of one order into the sum that the books take. The lists of payments are
 * joined, not summed: cash for the sandwiches and cash for the water stay two entries.
 */
const together = (one: Owed, other: Owed): Owed => ({
  full: one.full + other.full,
  net: one.net + other.net,
  amount: one.amount + other.amount,
  packaging: one.packaging + other.packaging,
  deposits: one.deposits + other.deposits,
  paid: [...one.paid, ...other.paid],
})

/** Cash for some lines of a bill, as a till asks for it that has read the bill just now. */
async function cashFor(till: Till, bill: OpenBill, lines: number[], isPartial = false) {
  const { client } = till.branch.till
  // Line numbers pick from bill.dishes and from these rows alike, so sorting by id has to give the
  // rows in the order of the dishes. Otherwise a till would name one dish and ask the price of
  // another.
  const stored = await given(client.from('pos_order_items').select(['id']).eq('order_id', bill.order).order('id'))
  const chosen = lines.map((line) => bill.dishes[line]!)
  const named = lines.map((line) => stored[line]!.id)
  const part = { dishes: chosen, named, method: 'cash' as const, owed: owedFor(chosen), isPartial }
  // The key is new with each call, so two payments prepared for one bill are two requests, not one
  // request repeated.
  const asked = paymentOf(till, bill, { ...part, key: randomUUID(), cards: [] })
  // Changes the request in place, so paymentOf has to have put an object at p_details.
  if (isPartial) Object.assign(asked.p_details, { is_rest_stored: true })
  return {
    owed: part.owed,
    // The first call chooses who pays, the second sends. So the request is ready before the
    // contest begins and leaves when the contest says so.
    by: (person: Person) => () => person.client.call('create_pos_order', asked),
  }
}

/** What a guest takes along and pays in cash. */
export const atCounter = ({ branch, shiftId }: Till, chosen: Bill['dishes'], amount: number) => ({
  p_branch_id: branch.id,
  p_items: itemsOf(branch, chosen),
  p_payment_method: 'cash',
  p_terminal_id: branch.station,
  p_idempotency_key: randomUUID(),
  p_shift_id: shiftId,
  p_total_amount: amount / 100,
})

/**
 * Several contests sit down at the same table, so it is given back by hand once a bill is settled.
 */
const free = ({ branch }: Till, table: string) =>
  given(branch.till.client.from('pos_tables').update({ status: 'free' }).eq('id', table).select(['id']))

async function stateOf({ world }: Contest, order: string) {
  const { client } = await world.company.owner.comesIn()
  return given(client.from('pos_orders').select(['status', 'kitchen_status']).eq('id', order).single())
}

/**
 * Both tills read the bill while it is unpaid, so each believes that all of it is owed. They ask
 * for the same lines, so one.owed is right for the books whoever wins.
 */
async function payTwice(contest: Contest): Promise<void> {
  const { till, second } = contest
  const table = till.branch.tables[0]!
  const bill = await sendRound(till, table, dishes)
  const [one, other] = [await cashFor(till, bill, [0, 1]), await cashFor(till, bill, [0, 1])]
  await contest.win('two tills take money for one bill', one.by(till.branch.till), other.by(second))
  till.enters({ ...one.owed, order: bill.order, dishes })
  await free(till, table)
}

/**
 * Two endings are right. If the part comes first, the demand for everything is refused and the
 * second till takes the rest afterwards. If everything comes first, the part is refused and
 * nothing is left to ask for.
 */
async function payPartAndAll(contest: Contest): Promise<void> {
  const { till, second } = contest
  const table = till.branch.tables[0]!
  const bill = await sendRound(till, table, dishes)
  const part = await cashFor(till, bill, [0], true)
  const all = await cashFor(till, bill, [0, 1])
  let { owed } = all
  if (await contest.win('a guest pays his part, another one everything', part.by(till.branch.till), all.by(second))) {
    const rest = await cashFor(till, bill, [1])
    await given(rest.by(second)())
    owed = together(part.owed, rest.owed)
  }
  till.enters({ ...owed, order: bill.order, dishes })
  await free(till, table)
}

/** Each till believes that the other part is still to be paid. */
async function payParts(contest: Contest): Promise<void> {
  const { till, second, books } = contest
  const table = till.branch.tables[0]!
  const bill = await sendRound(till, table, dishes)
  const [one, other] = [await cashFor(till, bill, [0], true), await cashFor(till, bill, [1], true)]
  const what = 'two guests pay a part each'
  const paid = await contest.meet(what, one.by(till.branch.till), other.by(second))
  const { status } = await stateOf(contest, bill.order)
  books.compare(what, [true, true, 'completed'], [...paid.map(({ done }) => done), status])
  till.enters({ ...together(one.owed, other.owed), order: bill.order, dishes })
  await free(till, table)
}

async function payAndCancel(contest: Contest): Promise<void> {
  const { till, world, books } = contest
  const table = till.branch.tables[1]!
  const bill = await sendRound(till, table, dishes)
  const { owed, by } = await cashFor(till, bill, [0, 1])
  const waiter = await world.people.iga!.comesIn()
  const what = 'guests pay, a waiter cancels'
  const isPaid = await contest.win(what, by(till.branch.till), () =>
    waiter.client.call('cancel_table_order', { p_table_id: table, p_order_id: bill.order }),
  )
  // A cancelled bill brought no money, so the books hear of it only when the payment won.
  if (isPaid) till.enters({ ...owed, order: bill.order, dishes })
  books.compare(what, isPaid ? 'completed' : 'cancelled', (await stateOf(contest, bill.order)).status)
  await free(till, table)
}

/** Nobody may be sent to the guests with dishes that nobody wants. */
async function cookAndCancel(contest: Contest): Promise<void> {
  const { till, world, books } = contest
  const table = till.branch.tables[1]!
  const { order } = await sendRound(till, table, dishes)
  const [cook, waiter] = [await world.people.zofia!.comesIn(), await world.people.iga!.comesIn()]
  const what = 'the kitchen calls, a waiter cancels'
  // The cook's outcome is left out, as he may be early or late. The cancellation has to succeed
  // either way, and no kitchen status may remain after it.
  const [, cancelled] = await contest.meet(
    what,
    () =>
      cook.client.call('mark_kitchen_order_ready', { p_order_id: order, p_organization_id: till.branch.organization }),
    () => waiter.client.call('cancel_table_order', { p_table_id: table, p_order_id: order }),
  )
  const { status, kitchen_status } = await stateOf(contest, order)
  books.compare(what, [true, 'cancelled', null], [cancelled.done, status, kitchen_status])
}

/** Whatever was ordered is paid once, on one bill or on two. */
async function payAndOrderMore(contest: Contest): Promise<void> {
  const { till, books } = contest
  const table = till.branch.tables[0]!
  const bill = await sendRound(till, table, dishes)
  const { owed, by } = await cashFor(till, bill, [0, 1])
  const more: Bill['dishes'] = [['bun', 1]]
  const what = 'guests pay, a waiter brings another round'
  // What sendRound gives is wrapped as an answer without an error. So this side counts as done
  // once it returns, and if it throws, meet throws too.
  const [paid, added] = await contest.meet(what, by(till.branch.till), async () => ({
    data: await sendRound(till, table, more, bill),
    error: null,
  }))
  const { order } = added.data!
  const isOne = order === bill.order
  const rest: OpenBill = { order, table, dishes: isOne ? [...dishes, ...more] : more }
  const last = await cashFor(till, rest, [isOne ? 2 : 0])
  const { status } = await given(last.by(till.branch.till)())
  books.compare(what, [true, 'completed'], [paid.done, status])
  if (isOne) till.enters({ ...together(owed, last.owed), order, dishes: rest.dishes })
  else {
    till.enters({ ...owed, order: bill.order, dishes })
    till.enters({ ...last.owed, order, dishes: more })
  }
  await free(till, table)
}

/** The guest gets his money once. */
async function voidTwice(contest: Contest): Promise<void> {
  const { till, second } = contest
  const receipt = await till.sells({ dishes, methods: ['cash'] })
  const asked = { order_id: receipt.order, void_reason: 'Pomyłka', till: till.name, void_photo_url: null }
  // This function can refuse inside an answer that carries no error. Without refusing, both people
  // would count as having had their way.
  const by = ({ client }: Person) => refusing(() => client.invoke('void-order', { body: asked }))
  await contest.win('two people take the same bill back', by(till.branch.till), by(second))
  till.givesBack(receipt)
}

/** The cashier settles the shift on a phone while the till still sells, with a network or without one. */
async function sellAndClose(contest: Contest): Promise<void> {
  const { till, books, world } = contest
  // The shift's id is taken before the contest, so that the query further down asks for the shift
  // that was settled and not for the next one.
  const { cashier, shiftId, branch } = till
  const phone = await cashier.comesIn()
  // Read before the sale, in grosze, and declared in zloty below: 50000 becomes 500.
  const counted = books.cash.get(branch.drawer)!
  // Changes with the number of receipts so far: after 14 the sale is made without a network, after
  // 15 with one. The offline sale brings its own receipt number, time and cashier.
  const isOffline = books.receipts.length % 2 === 0
  const owed = owedFor(dishes)
  const what = `a till sells${isOffline ? ' without a network' : ''}, its shift is settled`
  const [sold, closed] = await contest.meet(
    what,
    () =>
      branch.till.client.call('create_pos_order', {
        ...atCounter(till, dishes, owed.amount),
        p_details: { printing: { till: till.name, ...(isOffline && { receipt_number: '1' }) } },
        ...(isOffline && { p_sold_at: new Date().toISOString(), p_cashier_id: cashier.id }),
      }),
    () =>
      phone.client.call('close_cashier_shift', {
        p_shift_id: shiftId,
        p_closing_cash: counted / 100,
        p_terminal_card_amount: 0,
        p_declared_delivery_amount: 0,
        p_declared_transfer_amount: 0,
        p_delivery_sales: [],
        p_notes_close: null,
        p_denominations: null,
      }),
  )
  books.compare(what, [true, true], [sold.done, closed.done])
  till.enters({ ...owed, order: sold.data!.order_id, dishes })
  const { client } = await world.company.owner.comesIn()
  const shift = await given(
    client
      .from('pos_cashier_shifts')
      .select(['expected_cash', 'closing_cash', 'cash_difference'])
      .eq('id', shiftId)
      .single(),
  )
  const [expected, found, difference] = [shift.expected_cash, shift.closing_cash, shift.cash_difference].map(groszy)
  // a sale that began after the end belongs to nobody's shift, and is found when the drawer is counted next
  const ofShift = books.cash.get(branch.drawer)! - ('is_shift_closed' in sold.data! ? owed.amount + owed.deposits : 0)
  // Say 500.00 lay in the drawer and the sale brought 30.00. If the sale was in time, 530.00
  // should be there, 500.00 was counted and the difference is -30.00. If it was late, the shift
  // expects 500.00 and nothing is missing.
  books.compare(`${what}: cash that should be there`, ofShift, expected)
  books.compare(`${what}: cash that is missing`, found! - expected!, difference)
  // the next turn begins with counting what is there
  await till.opens(cashier)
}

export const bills = [
  payTwice,
  payPartAndAll,
  payParts,
  payAndCancel,
  cookAndCancel,
  payAndOrderMore,
  voidTwice,
  sellAndClose,
]
