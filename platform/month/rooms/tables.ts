/*
 * Plays the tables of the market branch through a day: one bill that staff open and extend, one
 * phone order paid at the till, and one phone order paid online. The planner's closures hand an
 * `OpenBill` from step to step through the variables `bill`, `ordered` and `paid`, so a step that
 * sends an order has to finish before the one that settles or takes it. Each of the three uses a
 * table of its own, which keeps the bills apart. Results from the server are checked against
 * figures worked out from the dishes.
 */
import { randomUUID } from 'node:crypto'
import { createClient } from '@/core/client/client'
import type { Agenda } from '../agenda'
import { groszy, type Receipt, sum } from '../books'
import { type DishName, dishOf } from '../company/menu'
import { given } from '../person'
import { addUp, type Bill } from '../till/bill'
import { type OpenBill, sendRound, settle } from '../till/tables'
import type { World } from '../world'

/** The owner lets guests order by the code on their table. */
export async function openGuestMenu({ company, tills }: World): Promise<void> {
  const { client } = await company.owner.comesIn()
  const { id, organization } = tills.market.branch
  const menu = { branch_id: id, organization_id: organization, is_active: true, orders_enabled: true }
  const account = { payment_online_enabled: true, autopay_service_id: '7', autopay_shared_key: 'the key of the bakery' }
  // The conflict key is the branch, so running this again overwrites its one configuration instead
  // of adding a second.
  await given(
    client
      .from('qr_menu_configs')
      .upsert({ ...menu, ...account, payment_at_table_enabled: true }, { onConflict: ['branch_id'] })
      .select(['id']),
  )
}

/** A guest without any account reads the menu on his phone and orders; he pays at the till, or on the way there. */
export async function orderByPhone({ server, tills }: World, table: string, isPaid = false): Promise<OpenBill> {
  const guest = createClient({ url: server.url, key: 'public-key' })
  const { branch } = tills.market
  const place = { p_branch_id: branch.id, p_table_id: table }
  const menu = await given(guest.call('qr_menu_get_menu', place))
  const session = await given(guest.call('qr_menu_create_session', place))
  if ('error' in menu || 'error' in session) throw new Error('The menu does not open')
  const dishes: [DishName, number][] = [
    ['sandwich', 2],
    ['largeCoffee', 1],
  ]
  const order = await given(
    guest.call('qr_menu_submit_order', {
      ...place,
      p_session_token: session.session_token,
      p_items: dishes.map(([dish, quantity]) => {
        const { product, variant } = branch.menu[dish]
        const offered = menu.products.find(({ id }) => id === product)!
        const chosen = offered.variants.find(({ id }) => id === variant)
        // A dish with a variant costs what the variant costs, otherwise what the product costs.
        // These prices come from the menu the guest was shown, in złoty, while `p_total_amount`
        // below is added up in groszy from `dishOf` and divided by 100, so the two figures have
        // separate sources.
        const price = (chosen ?? offered).sell_price_gross!
        return {
          product_id: product,
          product_name: offered.name,
          variant_id: variant,
          variant_name: chosen?.name ?? null,
          variant_path_names: chosen?.name ?? null,
          quantity,
          unit_price: price,
          total_price: price * quantity,
          notes: null,
          addons: [],
        }
      }),
      p_customer_name: 'Gość',
      p_notes: null,
      p_payment_method: isPaid ? 'autopay' : null,
      p_idempotency_key: randomUUID(),
      p_total_amount: sum(dishes.map(([dish, quantity]) => dishOf(dish).price * quantity)) / 100,
    }),
  )
  if ('error' in order) throw new Error(`The guest cannot order: ${order.error}`)
  // Ordering and paying are separate calls: the order must exist first, since the payment is
  // created for its id. The fields the server hands back are then posted as a form to the payment
  // page, and `redirect: 'manual'` keeps `fetch` from following the page's redirect.
  if (isPaid) {
    const owed = { order_id: order.order_id, session_token: session.session_token, branch_id: branch.id }
    const page = await given(guest.invoke('autopay-create-payment', { body: owed }))
    if (!page.success) throw new Error(`The guest cannot pay: ${page.error}`)
    const body = new URLSearchParams({ ...page.form_data, wish: 'twice' })
    await fetch(page.payment_url!, { method: 'POST', body, redirect: 'manual' })
  }
  return { order: order.order_id, table, dishes, isGuests: true }
}

/** The staff take an order that was paid online: it goes to the kitchen, and the till prints what the guest is owed. */
async function takePaid({ tills, books }: World, { order, dishes, table }: OpenBill): Promise<Receipt> {
  const till = tills.market
  const { client } = till.branch.till
  const accepted = { kitchen_status: 'pending' as const, sent_to_kitchen_at: new Date().toISOString() }
  // The filter on an empty `kitchen_status` means an order that has already gone to the kitchen
  // matches no row, so it cannot be sent there a second time by this step. The payment has already
  // completed the order, which is why `completed` is expected although the food is not made yet.
  const { status } = await given(
    client.from('pos_orders').update(accepted).eq('id', order).is('kitchen_status', null).select(['status']).single(),
  )
  books.compare('an order that was paid online, once it is taken', 'completed', status)
  const taken = await given(client.call('take_receipt', { p_order_id: order, p_till: till.name }))
  if (taken.state !== 'taken') throw new Error(`The receipt of an order that was paid online is ${taken.state}`)
  // The amount is worked out again from the dishes and compared with the receipt, so a wrong sum
  // on the server's side shows up before the till prints.
  const owed = addUp({ dishes, methods: ['online'] }, true)
  books.compare('the receipt of what was paid online', owed.amount, groszy(taken.receipt.amount))
  await till.prints({ order_id: order, receipt_id: taken.receipt.id })
  const sold = till.hears({ ...owed, order, dishes })
  await given(client.call('serve_pos_order', { p_order_id: order, p_sections: null }))
  await given(client.from('pos_tables').update({ status: 'free' }).eq('id', table).select(['id']))
  return sold
}

/** Who comes early has a fifth off. Later guests have less, and those who are at table what they were promised. */
async function setEarlyDiscount({ company, tills }: World, value: number): Promise<void> {
  const { client } = await company.owner.comesIn()
  const { discounts } = tills.market.branch
  await given(client.from('pos_discounts').update({ value }).eq('id', discounts.early).select(['id']).single())
}

export function planTables(world: World, agenda: Agenda): void {
  const { market } = world.tills
  const { tables } = market.branch
  const first: Bill['dishes'] = [
    ['sandwich', 2],
    ['water', 1],
  ]
  // Filled at 12:30, replaced at 12:50 by the bill with the coffees, and read at 13:20; the
  // closures share this one variable.
  let bill: OpenBill
  const isEarly = agenda.number % 3 === 1
  agenda.at(
    '12:30',
    async () => void (bill = await sendRound(market, tables[0]!, first, undefined, isEarly ? 'early' : undefined)),
  )
  // The discount is raised to 20 before the first round and lowered to 10 between the rounds, so
  // the bill opened at 12:30 spans the change. `isPromised` at settling marks that case.
  if (isEarly) {
    agenda.at('05:20', () => setEarlyDiscount(world, 20))
    agenda.at('12:40', () => setEarlyDiscount(world, 10))
  }
  agenda.at('12:50', async () => void (bill = await sendRound(market, tables[0]!, [['smallCoffee', 2]], bill)))
  // Positions 0, 1 and 2 are sandwiches, water and the later coffees. Odd days pay everything by
  // card; even days pay the water in cash and the rest by blik. Day 6, for instance, settles with
  // a voucher in two payments, while day 1 has the early discount and one card payment. Days that
  // leave 2 when divided by 3 get no discount, as spreading `false` adds nothing.
  agenda.at('13:20', () =>
    settle(
      market,
      { ...bill, ...(isEarly ? { isPromised: true } : agenda.number % 3 === 0 && { discount: 'voucher' }) },
      agenda.number % 2
        ? [{ lines: [0, 1, 2], method: 'card' }]
        : [
            { lines: [1], method: 'cash' },
            { lines: [0, 2], method: 'blik' },
          ],
    ),
  )

  if (agenda.number === 1) agenda.at('05:15', () => openGuestMenu(world))
  let ordered: OpenBill
  agenda.at('15:10', async () => void (ordered = await orderByPhone(world, tables[1]!)))
  agenda.at('15:40', () => settle(market, ordered, [{ lines: [0, 1], method: 'cash' }]))

  let paid: OpenBill
  agenda.at('18:10', async () => void (paid = await orderByPhone(world, tables[2]!, true)))
  agenda.at('18:12', async () => {
    const sold = await takePaid(world, paid)
    // the kitchen has run out of it, and the money goes back where it came from
    if (agenda.number % 5 === 2) await market.voids(sold, 'Brak składnika')
  })
}
