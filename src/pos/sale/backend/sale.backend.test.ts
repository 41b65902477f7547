import { randomUUID } from 'node:crypto'
import { afterAll, beforeAll, expect, it } from 'vitest'
import { makeHouse } from '#backend/testing/people'
import { toKitchenItem } from '../records/orderPayload'
import { openRestaurant, type Restaurant } from './restaurant.fixture'

let restaurant: Restaurant
beforeAll(async () => void (restaurant = await openRestaurant()))
afterAll(() => restaurant?.close())

const till = () => restaurant.connect(restaurant.cashier)
const orderOf = async (id: string) => (await restaurant.ask('select * from pos_orders where id = $1', [id]))[0]!
const countOrders = async () => (await restaurant.ask<{ count: number }>('select count(*) from pos_orders'))[0]!.count
const inStock = async (id: string) =>
  (
    await restaurant.ask<{ left: number }>('select current_quantity as left from inventory_products where id = $1', [
      id,
    ])
  )[0]!.left

it('makes one order of one key, however often and at once it comes', async () => {
  const { line, payment, stock } = restaurant
  const { call } = await till()
  const [before, dough] = [await countOrders(), await inStock(stock.dough)]
  const sale = payment([line('pizza', { quantity: 2 }), line('beer')])
  const answers = await Promise.all(Array.from({ length: 5 }, () => call('create_pos_order', sale)))
  const again = await call('create_pos_order', { ...sale, p_sold_at: new Date().toISOString() })
  const first = answers.find(({ data }) => !data?.duplicate)!.data!
  expect([...answers, again].map(({ data }) => ({ ...data, duplicate: false }))).toEqual(
    Array.from({ length: 6 }, () => first),
  )
  expect(first.items.map(({ product_name, quantity }) => [product_name, quantity])).toEqual([
    ['Pizza', 2],
    ['Piwo', 1],
  ])
  expect([await countOrders(), await inStock(stock.dough)]).toEqual([before + 1, dough - 2])

  const other = await call('create_pos_order', {
    ...payment([line('water')]),
    p_idempotency_key: sale.p_idempotency_key,
  })
  expect(other.error?.message).toBe(
    `Ta sprzedaż jest już zapisana: zamówienie #${first.order_number} na 85,20 zł. Wyczyść koszyk, zanim zaczniesz następną.`,
  )
})

it('keeps a table on one bill: rounds of two waiters, a part paid, a round that crosses the payment', async () => {
  const { line, payment, house, tables, discount } = restaurant
  const { call, from } = await till()
  const round = (dishes: Parameters<typeof line>[0][], key: string = randomUUID()) =>
    call('save_pos_order_to_kitchen', {
      p_branch_id: house.branch,
      p_table_id: tables[0],
      p_items: dishes.map((dish) => toKitchenItem(line(dish))),
      p_idempotency_key: key,
    })
  const key = randomUUID()
  const rounds = await Promise.all([round(['pizza', 'beer'], key), round(['water']), round(['pizza', 'beer'], key)])
  const bill = rounds[0].data!.order_id
  expect(rounds.map(({ data }) => [data?.order_id, data?.items_created])).toEqual([
    [bill, 2],
    [bill, 1],
    [bill, 2],
  ])
  const { data: items } = await from('pos_order_items').select().eq('order_id', bill).order('id')
  const cart = () =>
    items!.map((item) => ({
      ...line(({ Pizza: 'pizza', Piwo: 'beer', Woda: 'water' } as const)[item.product_name as 'Pizza']),
      orderItemId: item.id,
      isPaid: false,
    }))
  expect(await orderOf(bill)).toMatchObject({ status: 'open', total_amount: 57.84, kitchen_status: 'pending' })

  const now = cart()
  const chosen = now.findIndex(({ product_name }) => product_name === 'Woda')
  const terms = { discount: discount('fixed') }
  const part = { ...payment(now, { ...terms, selected: new Set([chosen]) }), p_existing_order_id: bill }
  expect((await call('create_pos_order', part)).data).toMatchObject({ status: 'open', amount: 4.57 })
  now[chosen]!.isPaid = true

  const late = await round(['bread'])
  const rest = { ...payment(now, terms), p_existing_order_id: bill }
  const refused = await call('create_pos_order', rest)
  expect(refused.error?.message).toMatch(/^Na kasie jest do zapłaty 33,27 zł, a zamówienie wynosi 35,86 zł/)
  const { data } = await call('create_pos_order', { ...rest, p_discount_id: null, p_total_amount: 50.85 })
  expect(data).toMatchObject({
    status: 'open',
    inventory_warnings: [`Do zamówienia #${data!.order_number} doszły pozycje, które trzeba jeszcze opłacić: Chleb`],
  })
  expect(late.data!.order_id).toBe(bill)

  const [bread] = (await from('pos_order_items').select(['id']).eq('order_id', bill).eq('product_name', 'Chleb')).data!
  await from('pos_orders').update({ kitchen_status: 'delivered' }).eq('id', bill)
  const last = payment([{ ...line('bread'), orderItemId: bread!.id }])
  const paid = await call('create_pos_order', { ...last, p_existing_order_id: bill, p_payment_method: 'card' })
  expect(paid.data).toMatchObject({ order_id: bill, status: 'completed' })
  expect(await orderOf(bill)).toMatchObject({
    total_amount: 65.41,
    payment_method: 'mixed',
    payments: [
      { method: 'cash', amount: 4.57 },
      { method: 'cash', amount: 51.35 },
      { method: 'card', amount: 9.99 },
    ],
  })
  expect(
    (await restaurant.ask('select status, current_order_id from pos_tables where id = $1', [tables[0]]))[0],
  ).toEqual({
    status: 'dirty',
    current_order_id: null,
  })
  const twice = await call('create_pos_order', { ...last, p_existing_order_id: bill, p_idempotency_key: randomUUID() })
  expect(twice.error?.message).toMatch(/^Zamówienie #\d+ jest już opłacone/)
})

it('refuses what does not fit, in words for the cashier; what was sold offline is stored all the same', async () => {
  const { line, addon, payment, discount, ask, house } = restaurant
  const { call, from } = await till()
  const [gone] = await restaurant.add('pos_discounts', [
    { ...restaurant.place, name: 'Stary', discount_type: 'percentage', value: 50, is_active: false },
  ])
  await restaurant.database.exec(
    `set session_replication_role = replica; update pos_discounts set updated_at = now() - interval '2 days';
     set session_replication_role = origin`,
  )
  const sale = payment([line('beer')])
  const cheap = payment([line('beer', { custom_price: 1 })])
  const gift = payment([line('pizza', { addons: [{ ...addon(3), total_price: 1 }] })])
  const yesterday = new Date(Date.now() - 24 * 3600_000).toISOString()
  const cases = [
    [cheap, /^Piwo kosztuje w menu 16,50 zł, a na rachunku jest 1,00 zł/, 'price'],
    [gift, /^Oliwki kosztuje w menu 8,00 zł, a na rachunku jest 1,00 zł/, 'price'],
    [{ ...sale, p_total_amount: 12 }, /^Na kasie jest do zapłaty 12,00 zł, a zamówienie wynosi 16,50 zł/, 'total'],
    [{ ...sale, p_discount_id: gone!, p_total_amount: 8.25 }, /^Tego rabatu już nie ma/, 'discount'],
    [{ ...sale, p_payments: [{ method: 'card', amount: 10 }] }, /^Suma płatności nie zgadza się/, 'payments'],
    [{ ...sale, p_terminal_id: randomUUID() }, /pos_orders_terminal_id_fkey/, 'terminal'],
    [{ ...sale, p_payment_method: '' }, /^Wybierz metodę płatności/, 'method'],
  ] as const
  for (const [change, words, what] of cases) {
    const wrong = { ...change, p_idempotency_key: randomUUID() }
    const before = await countOrders()
    expect((await call('create_pos_order', wrong)).error?.message).toMatch(words)
    expect(await countOrders()).toBe(before)
    const { data } = await call('create_pos_order', { ...wrong, p_sold_at: yesterday })
    const order = await orderOf(data!.order_id)
    expect(order).toMatchObject({
      deviations: [{ what }],
      total_amount: wrong.p_total_amount,
      kitchen_status: 'delivered',
    })
    expect(new Date(order.created_at as string).toISOString()).toBe(yesterday)
  }

  // in this branch cashiers set prices; there the menu has just changed
  await ask('update pos_branch_settings set allow_price_editing = true where branch_id = $1', [house.branch])
  expect((await call('create_pos_order', payment([line('beer', { custom_price: 2 })]))).error).toBeNull()
  await ask('update pos_branch_settings set allow_price_editing = false where branch_id = $1', [house.branch])
  await ask(`update pos_products set sell_price_gross = 7.5 where name = 'Woda'`)
  const { data } = await call('create_pos_order', payment([line('water')], { discount: discount('percentage') }))
  expect(await orderOf(data!.order_id)).toMatchObject({
    total_amount: 5.94,
    deviations: [{ what: 'price', name: 'Woda', expected: '7,50 zł', stored: '6,99 zł' }],
  })
  await ask(`update pos_products set sell_price_gross = 6.99 where name = 'Woda'`)

  const bad = payment([line('water')])
  for (const [quantity, words] of [
    [0, /ilość/],
    [-1, /ilość/],
    [10_000, /ilość/],
  ] as const)
    expect(
      (await call('create_pos_order', { ...bad, p_items: [{ ...bad.p_items[0]!, quantity }] })).error?.message,
    ).toMatch(words)
  expect((await call('create_pos_order', { ...bad, p_items: [] })).error?.message).toBe('Koszyk jest pusty.')
  const paidBack = { addon_id: null, addon_name: 'Rabat', quantity: 1, unit_price: -5, vat_rate: 8 }
  expect(
    (await call('create_pos_order', { ...bad, p_items: [{ ...bad.p_items[0]!, addons: [paidBack] }] })).error?.message,
  ).toMatch(/cena/)

  // a receipt may differ from its order by what was rounded, and by no more
  const { order_id } = (await call('create_pos_order', payment([line('beer')]))).data!
  const correct = (total_amount: number) => from('pos_orders').update({ total_amount }).eq('id', order_id)
  expect((await correct(16.48)).error).toBeNull()
  expect((await correct(1.5)).error?.message).toBe('Kwoty zamówienia nie można zmienić.')
})

it('lets only people sell who may, and writes the sale down to whoever stands at the till', async () => {
  const { database, person, connect, payment, line, cashier, house, place, add, ask } = restaurant
  const sale = () => payment([line('water')])
  const stranger = await person('admin', await makeHouse(database, 'Elsewhere'))
  for (const nobody of [stranger, await person({ pos: ['pos_can_access_kitchen'] }), await person({ reports: [] })]) {
    const { call } = await connect(nobody)
    const { error } = await call('create_pos_order', sale())
    expect([error?.code, error?.message]).toEqual(['42501', 'Brak dostępu do sprzedaży w tym lokalu'])
    const closed = await Promise.all([
      call('get_pos_sale_init', { p_branch_id: house.branch }),
      call('get_delivery_dashboard', { p_branch_id: house.branch }),
    ])
    if (nobody === stranger) for (const answer of closed) expect(answer.error?.code).toBe('42501')
  }

  const shared = await person({ pos: ['pos_can_access_sales'] })
  await ask('update profiles set is_pos_terminal = true where id = $1', [shared.uid])
  const { call } = await connect(shared)
  expect((await call('create_pos_order', sale())).error?.message).toMatch(/^Na tej kasie nikt nie jest zalogowany/)
  const [register] = await add('cash_registers', [{ ...place, name: 'Kasa' }])
  const [shift] = await add('pos_cashier_shifts', [{ ...place, user_id: cashier.uid, cash_register_id: register }])
  const offline = { ...sale(), p_shift_id: shift!, p_sold_at: new Date().toISOString() }
  await ask('insert into pos_active_cashiers (terminal_user_id, cashier_id, branch_id) values ($1, $2, $3)', [
    shared.uid,
    stranger.uid,
    house.branch,
  ])
  const made = [await call('create_pos_order', offline), await call('create_pos_order', sale())]
  const sellers = await Promise.all(made.map(async ({ data }) => (await orderOf(data!.order_id)).created_by))
  expect(sellers).toEqual([cashier.uid, stranger.uid])
})

it('gives stock back when a sale is undone, and takes it again when it is restored', async () => {
  const { line, payment, stock, ask } = restaurant
  const { call, from } = await till()
  const before = [await inStock(stock.dough), await inStock(stock.keg)]
  const cart = [line('pizza', { quantity: 2 }), line('beer', { quantity: 3 }), line('ham'), line('lunch')]
  const { data } = await call('create_pos_order', payment(cart))
  const left = [before[0]! - 3.333, before[1]! - 1.5]
  expect([await inStock(stock.dough), await inStock(stock.keg)]).toEqual(left)
  const moved = () =>
    ask<{ revenue: number }>('select revenue from inventory_movements where reference_id = $1', [data!.order_id])
  const revenue = (await moved()).reduce((sum, row) => sum + row.revenue, 0)
  expect(revenue).toBeCloseTo(data!.amount, 1)

  await ask('update pos_orders set is_voided = true where id = $1', [data!.order_id])
  expect([await inStock(stock.dough), await inStock(stock.keg), (await moved()).length]).toEqual([...before, 0])
  expect((await from('pos_orders').update({ is_voided: false }).eq('id', data!.order_id)).error).toBeNull()
  expect([await inStock(stock.dough), await inStock(stock.keg)]).toEqual(left)
})
