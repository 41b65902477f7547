import { randomUUID } from 'node:crypto'
import { groszy, type Method } from '../books'
import { today } from '../clock'
import type { Branch, Discount } from '../company/branches'
import { given } from '../person'
import { addUp, type Bill, itemsOf, type Owed, takenOff } from './bill'
import type { Till } from './Till'

/** A bill that is open at a table; its lines stand in the order in which they were asked for. */
export interface OpenBill {
  order: string
  table: string
  dishes: Bill['dishes']
  /** in milliseconds */
  opened?: number
  /** ordered by a guest's phone, which charges neither cups nor deposits */
  isGuests?: boolean
  /** of a voucher everybody gets his share */
  discount?: Discount
  /** the discount was given with the first round, on terms that the branch has changed since */
  isPromised?: true
}

/** Dishes as the till names them to the kitchen. */
export const roundOf = (branch: Branch, dishes: Bill['dishes']) =>
  itemsOf(branch, dishes).map(
    ({ existing_item_id: _id, sort_order: _place, sup_items: _cups, deposit_items: _bottles, ...item }) => item,
  )

/** Sends a round of dishes to the kitchen, on the bill that the table has or on a new one, which may begin with a discount. */
export async function sendRound(
  till: Till,
  table: string,
  dishes: Bill['dishes'],
  bill?: OpenBill,
  discount?: Discount,
): Promise<OpenBill> {
  const { branch } = till
  const { order_id } = await given(
    branch.till.client.call('save_pos_order_to_kitchen', {
      p_branch_id: branch.id,
      p_table_id: table,
      p_items: roundOf(branch, dishes),
      p_existing_order_id: bill?.order ?? null,
      p_terminal_id: branch.station,
      p_discount_id: discount ? branch.discounts[discount] : null,
      p_idempotency_key: randomUUID(),
      p_shift_id: till.shiftId,
      p_details: {},
    }),
  )
  return {
    opened: Date.now(),
    discount,
    ...bill,
    order: order_id,
    table,
    dishes: [...(bill?.dishes ?? []), ...dishes],
  }
}

interface Part {
  dishes: Bill['dishes']
  /** the ids of their lines */
  named: string[]
  method: Method
  owed: Owed
  /** the rest of the bill is paid by others */
  isPartial: boolean
  key: string
  cards: string[]
}

/** What the till sends when lines of a bill are paid. */
export const paymentOf = (till: Till, bill: OpenBill, part: Part) => ({
  p_branch_id: till.branch.id,
  p_items: itemsOf(till.branch, part.dishes).map((item, index) => ({
    ...item,
    ...(bill.isGuests && { sup_items: [], deposit_items: [] }),
    existing_item_id: part.named[index]!,
  })),
  p_payment_method: part.method,
  p_discount_id: bill.discount && !bill.isPromised ? till.branch.discounts[bill.discount] : null,
  p_table_id: bill.table,
  p_terminal_id: till.branch.station,
  p_status: part.isPartial ? 'open' : 'completed',
  p_existing_order_id: bill.order,
  p_is_partial_payment: part.isPartial,
  p_idempotency_key: part.key,
  p_shift_id: till.shiftId,
  p_total_amount: part.owed.amount / 100,
  p_details: {
    ...(part.cards.length > 0 && { transaction_keys: part.cards }),
    ...(bill.isPromised && { keeps_discount: true as const }),
    printing: { till: till.name },
  },
})

/** The table plan says what the guests owe, a discount that they were promised taken off. */
async function comparePlan({ branch, books }: Till, bill: OpenBill): Promise<void> {
  const { full, deposits } = addUp({ dishes: bill.dishes, methods: [] }, bill.isGuests)
  const sums = branch.till.client.from('pos_orders').select(['total_amount', 'deposit_total'])
  const shown = await given(sums.eq('id', bill.order).single())
  books.compare(
    `what a table in ${branch.name} owes on ${today()}`,
    [bill.isPromised ? full - takenOff(full, bill.discount) : full, deposits],
    [groszy(shown.total_amount), groszy(shown.deposit_total)],
  )
}

/** The guests pay: everybody his own lines, each by his own way, or one for all. */
export async function settle(
  till: Till,
  bill: OpenBill,
  payments: { lines: number[]; method: Method }[],
): Promise<void> {
  const { branch, books } = till
  const { client } = branch.till
  const stored = await given(client.from('pos_order_items').select(['id']).eq('order_id', bill.order).order('id'))
  await comparePlan(till, bill)
  const whole = { full: 0, amount: 0, net: 0, packaging: 0, deposits: 0 }
  let voucher = bill.discount === 'voucher' ? takenOff(Infinity, 'voucher') : 0
  let unpaid = addUp({ dishes: bill.dishes, methods: [] }, bill.isGuests).full
  const paid: [Method, number][] = []
  for (const [place, { lines, method }] of payments.entries()) {
    const dishes = lines.map((line) => bill.dishes[line]!)
    const { full, ...sums } = addUp({ dishes, methods: [method] }, bill.isGuests)
    const off = bill.discount === 'voucher' ? Math.round((voucher * full) / unpaid) : takenOff(full, bill.discount)
    voucher -= off
    unpaid -= full
    const amount = full - off
    const owed: Owed = {
      ...sums,
      full,
      amount,
      net: (sums.net * amount) / full,
      paid: [[method, amount + sums.deposits]],
    }
    const isPartial = place < payments.length - 1
    const key: string = randomUUID()
    const cards = await till.charges(owed.paid, key, bill.order)
    const named = lines.map((line) => stored[line]!.id)
    const order = await given(
      client.call('create_pos_order', paymentOf(till, bill, { dishes, named, method, owed, isPartial, key, cards })),
    )
    books.compare(`part of the bill ${order.order_number}`, owed.amount, groszy(order.amount))
    await till.prints(order)
    for (const sum of ['full', 'amount', 'net', 'packaging', 'deposits'] as const) whole[sum] += owed[sum]
    paid.push(...owed.paid)
  }
  till.enters({ ...whole, order: bill.order, paid, dishes: bill.dishes, opened: bill.opened })

  // the waiter brings the rest and wipes the table
  await given(client.call('serve_pos_order', { p_order_id: bill.order, p_sections: null }))
  await given(client.from('pos_tables').update({ status: 'free' }).eq('id', bill.table).select(['id']))
}
