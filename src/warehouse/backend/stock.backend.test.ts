/*
 * Checks the stock functions of the database by calling them in SQL and comparing stocks, prices
 * and lists with numbers worked out by hand. The tests share one database, one house and its
 * manager, made once before them, and each adds products of its own, so that their stocks don't
 * mix. `rows` prepares and reads data as the service, while `asked` calls functions as a person,
 * so that rights count too. The small helpers wrap single steps such as a receipt, a sale or a
 * count, and the longest test plays hundreds of them at random against a model kept in memory.
 */
import { randomUUID } from 'node:crypto'
import { afterAll, beforeAll, expect, it } from 'vitest'
import { service } from '#backend/database/database'
import { type TestDatabase, testDatabase } from '#backend/testing/database'
import { dice } from '#backend/testing/dice'
import { type House, makeHouse, makePerson } from '#backend/testing/people'

let database: TestDatabase
let house: House
let manager: Awaited<ReturnType<typeof makePerson>>
// The order matters: the house is made in the database, and the manager in the house.
beforeAll(async () => {
  database = await testDatabase()
  house = await makeHouse(database)
  manager = await makePerson(database, house, 'admin')
})
// If the set-up fails before `database` is assigned, there is nothing to close, and the `?.` keeps
// a second error from hiding the first.
afterAll(() => database?.close())

/**
 * Runs as the service, for preparing data and looking at tables directly. The cast changes only
 * the type, not the values; where a number is a parameter, the callers send it as a string and
 * turn it back in SQL with `::text::numeric`.
 */
const rows = <Row>(sql: string, values: unknown[] = []) => database.run<Row>(service, sql, values as string[])
/**
 * Runs as a person, the manager unless another is given, so the answer depends on what that person
 * may do.
 */
const asked = <Row>(sql: string, values: unknown[] = [], person = manager) =>
  database.run<Row>(person, sql, values as string[])

/**
 * Writes the opening stock straight into the product, without a receipt, so a product starts with
 * no purchase price from here.
 */
async function addProduct(name: string, stock: number): Promise<string> {
  const [product] = await rows<{ id: string }>(
    `insert into inventory_products (organization_id, branch_id, name, unit, current_quantity)
     values ($1, $2, $3, 'kg', $4::text::numeric) returning id`,
    [house.organization, house.branch, name, String(stock)],
  )
  return product!.id
}

/**
 * The cast to `float8` is there to get a JavaScript number that `toBe` can compare. An unknown id
 * fails here, as there is no first row.
 */
const stockOf = async (product: string) =>
  (
    await rows<{ stock: number }>('select current_quantity::float8 as stock from inventory_products where id = $1', [
      product,
    ])
  )[0]!.stock

/**
 * The caller chooses the id of each line. Sending the same ids again is how the tests repeat a
 * delivery, and the id later names the movement to correct or delete.
 */
const receive = (lines: object[], person = manager) =>
  asked(`select receive_stock($1, $2::text::jsonb, '2027-01-02')`, [house.organization, JSON.stringify(lines)], person)

/**
 * The quantity is positive although the stock goes down; the type 'issue' gives the direction.
 */
const issue = (product: string, quantity: number) =>
  asked(`select record_warehouse_movement($1, $2, $3, 'issue', $4::text::numeric)`, [
    product,
    house.organization,
    house.branch,
    String(quantity),
  ])

/**
 * The time stays text as Postgres writes it, with its microseconds. A JavaScript `Date` would cut
 * it to milliseconds, and steps made right after each other could seem simultaneous.
 */
interface Moment {
  at: string
}

/** What a till sold: now, or some seconds ago without a network. */
async function sell(product: string, quantity: number, secondsAgo = 0) {
  // A fresh order id for each sale, by which its movement is found below and can be taken back
  // later.
  const order = randomUUID()
  // A sale is a negative move, so selling 2 sends -2. With `secondsAgo` at 0 the `case` has no
  // branch that fits and gives null, which leaves the moment to the database; otherwise the sale
  // is dated back by that many seconds.
  await rows(
    `select from access.move_stock(array[row($1::text::uuid, $2::text::numeric, null, null)::access.stock_move],
       $3::text::uuid, jsonb_build_object('reference_type', 'pos_order', 'reference_id', $4::text,
       'happened_at', case when $5::text::numeric > 0 then clock_timestamp() - $5::text::numeric * interval '1 second' end))`,
    [product, String(-quantity), house.branch, order, String(secondsAgo)],
  )
  // Reads the moment back rather than computing it, since the database's clock decides. The order
  // has one movement, so the first row is the right one.
  const [sold] = await rows<Moment>('select happened_at::text as at from inventory_movements where reference_id = $1', [
    order,
  ])
  return { order, at: sold!.at }
}

const start = async () => (await asked<{ id: string }>('select start_inventory_count($1) as id', [house.branch]))[0]!.id

/**
 * Enters what was counted of one product, `secondsAgo` telling how long ago it was typed. An entry
 * that comes too late isn't an error: the `outcome` says 'saved', 'overtaken' or 'too late', and
 * the tests compare that.
 */
async function count(counting: string, product: string, quantity: number, secondsAgo = 0) {
  const [entry] = await asked<Moment & { outcome: string; difference: number }>(
    `select outcome, difference::float8 as difference, counted_at::text as at from save_counted_quantity(
       (select id from inventory_count_items where count_id = $1::text::uuid and product_id = $2::text::uuid),
       $3::text::numeric, $4::text::numeric)`,
    [counting, product, String(quantity), String(secondsAgo)],
  )
  return entry!
}

const finish = (counting: string) =>
  asked<{ done: { movements_created: number } }>('select finish_inventory_count($1) as done', [counting])

// Flour goes from 10 to 15 and tomatoes from 0 to 8, though the same delivery is sent twice.
it('takes a delivery in once, whole or not at all', async () => {
  const [flour, tomatoes] = [await addProduct('Mąka', 10), await addProduct('Pomidory', 0)]
  const lines = [
    { id: randomUUID(), product_id: flour, quantity: 5, unit_price: 2 },
    { id: randomUUID(), product_id: tomatoes, quantity: 8, unit_price: null },
  ]
  // The bad line comes last, after two good ones for the same call. Flour still at 10 afterwards
  // shows that the good lines weren't kept either.
  await expect(receive([...lines, { id: randomUUID(), product_id: flour, quantity: -1 }])).rejects.toThrow(
    'INVALID_LINE',
  )
  expect(await stockOf(flour)).toBe(10)
  await receive(lines)
  // The same line ids again, as after a lost answer; without the check on them flour would be at
  // 20.
  await receive(lines)
  expect([await stockOf(flour), await stockOf(tomatoes)]).toEqual([15, 8])

  // The limit is exact: 8.001 of 8 is refused, while all 8 may go and leave 0.
  await expect(issue(tomatoes, 8.001)).rejects.toThrow('INSUFFICIENT_STOCK')
  await issue(tomatoes, 8)
  expect(await stockOf(tomatoes)).toBe(0)

  // An admin, but of another house. 42501 is the Postgres code for insufficient privilege.
  const elsewhere = await makePerson(database, await makeHouse(database, 'Bistro'), 'admin')
  await expect(receive([{ id: randomUUID(), product_id: flour, quantity: 1 }], elsewhere)).rejects.toMatchObject({
    code: '42501',
  })
})

// The count finds 10 where 4 were known, a surplus of 6. Two deliveries of 5 written down
// afterwards were already on the shelf when it was counted, so they explain that surplus instead
// of adding to the stock: 6 - 5 - 5 = -4, and the count's own movement turns into an issue of 4.
it('leaves a counted stock as it is when goods that were there are written down later', async () => {
  const gouda = await addProduct('Gouda', 4)
  const counting = await start()
  await count(counting, gouda, 10)
  await finish(counting)
  // `day` is an SQL expression such as `current_date - 3`, so it goes into the text of the query
  // and can't be a parameter. The id is made in SQL, which makes each call a new delivery.
  const deliver = (wasCounted: boolean, day: string) =>
    asked(
      `select receive_stock($1, jsonb_build_array(jsonb_build_object('id', gen_random_uuid(), 'product_id', $2::text,
         'quantity', 5)), ${day}, p_was_counted => ${wasCounted})`,
      [house.organization, gouda],
    )
  const since = (day: string) =>
    asked(`select name from get_products_counted_since($1, array[$2::text::uuid], ${day})`, [house.organization, gouda])
  // The count was made today, so it is found when asking from three days ago, but not from the day
  // after tomorrow.
  expect([await since('current_date - 3'), await since('current_date + 2')]).toEqual([[{ name: 'Gouda' }], []])
  await deliver(true, 'current_date - 3')
  await deliver(true, 'current_date')
  expect(await stockOf(gouda)).toBe(10)
  // what the count missed is less by what had come
  expect(
    await rows(
      `select movement_type as type, quantity::float8 as quantity from inventory_movements where reference_id = $1`,
      [counting],
    ),
  ).toEqual([{ type: 'issue', quantity: 4 }])
  // The same old date, but these goods weren't there at the count, so now the 5 are added: 10
  // becomes 15.
  await deliver(false, 'current_date - 3')
  expect(await stockOf(gouda)).toBe(15)
})

// A batch sent again replaces what it said before: lines with known ids are changed, new ones
// added, and those left out taken back.
it('takes a delivery in as it was sent last, and once', async () => {
  const [ham, cheese, cream] = await Promise.all(['Bresaola', 'Taleggio', 'Ricotta'].map((name) => addProduct(name, 0)))
  const [batch, first, second, third] = Array.from({ length: 4 }, randomUUID)
  // Has just the right to receive, which is enough to send a delivery and correct it.
  const storekeeper = await makePerson(database, house, { inventory: ['inventory_b2b_can_receive'] })
  const send = (lines: object[], person = storekeeper) =>
    asked(
      `select receive_stock($1, $2::text::jsonb, '2027-01-02', p_batch_id => $3)`,
      [house.organization, JSON.stringify(lines), batch],
      person,
    )
  const stocks = () => Promise.all([ham, cheese, cream].map((id) => stockOf(id!)))
  const typo = { id: first, product_id: ham, quantity: 50, unit_price: 80 }
  const right = { ...typo, quantity: 5 }
  const wrongProduct = { id: second, product_id: cheese, quantity: 3, unit_price: null }

  // the answer got lost, and a press more was made
  await Promise.all([send([typo, wrongProduct]), send([typo, wrongProduct])])
  // Both calls ran at the same time and counted once; otherwise this would be 100 and 6.
  expect(await stocks()).toEqual([50, 3, 0])
  // Three changes in one call: ham drops from 50 to 5, the second line moves its 3 from cheese to
  // cream, and a new third line brings 3 of cheese.
  await send([right, { ...wrongProduct, product_id: cream }, { ...wrongProduct, id: third }])
  expect(await stocks()).toEqual([5, 3, 3])
  // The third line is missing now, so its 3 of cheese leave the stock again.
  await send([right, { ...wrongProduct, product_id: cream }])
  expect(await stocks()).toEqual([5, 0, 3])
  const [delivery] = await asked(
    'select item_count, total_value::float8 as value from get_stock_deliveries($1) where batch_id = $2',
    [house.organization, batch],
  )
  // 5 of ham at 80 make 400. The cream has no price and adds nothing to the value, but counts as
  // an item.
  expect(delivery).toEqual({ item_count: 2, value: 400 })

  // The same right isn't enough to change a batch that someone else sent.
  const colleague = await makePerson(database, house, { inventory: ['inventory_b2b_can_receive'] })
  await expect(send([typo], colleague)).rejects.toMatchObject({ code: '42501' })
  // Makes the batch two days old, after which even its sender is refused. The stocks below show
  // that neither refused call left a trace.
  await rows(`update inventory_movements set created_at = now() - interval '2 days' where batch_id = $1`, [batch])
  await expect(send([typo])).rejects.toMatchObject({ code: '42501' })
  expect(await stocks()).toEqual([5, 0, 3])
})

// The average is weighted by quantity: 10 at 20 and 10 at 300 give 160, and with the second price
// corrected to 30 it is 25.
it('lets prices follow a corrected receipt', async () => {
  const butter = await addProduct('Masło', 0)
  const [first, typo] = [randomUUID(), randomUUID()]
  await receive([{ id: first, product_id: butter, quantity: 10, unit_price: 20 }])
  await receive([{ id: typo, product_id: butter, quantity: 10, unit_price: 300 }])
  const prices = async () =>
    (
      await rows(
        'select last_purchase_price::float8 as last, average_purchase_price::float8 as average from inventory_products where id = $1',
        [butter],
      )
    )[0]
  expect(await prices()).toEqual({ last: 300, average: 160 })
  await asked('select update_warehouse_movement($1, 10, 30)', [typo])
  expect(await prices()).toEqual({ last: 30, average: 25 })
  // Leaves 10 of the 20, just enough for the mistyped receipt to be deleted, which brings the
  // stock to 0. Deleting the first one too would need 10 more, hence the refusal at the end.
  await issue(butter, 10)
  await asked('select delete_warehouse_movement($1)', [typo])
  expect(await prices()).toEqual({ last: 20, average: 20 })
  await expect(asked('select delete_warehouse_movement($1)', [first])).rejects.toThrow('INSUFFICIENT_STOCK')
})

// Two products live through the same deliveries and sales, one of them with three mistakes in
// between: a price of 60 instead of 6, a receipt that never was, and a sale taken back later. Once
// these are put right, nothing in their histories may differ.
it('values what was sold since a mistyped receipt, and the history of the stock, as if it had been right at once', async () => {
  const [right, wrong] = [await addProduct('Burrata', 0), await addProduct('Burrata z pomyłką', 0)]
  const deliver = async (product: string, quantity: number, unit_price: number) => {
    const id = randomUUID()
    await receive([{ id, product_id: product, quantity, unit_price }])
    return id
  }
  // The order of the steps is the point: sales follow each mistake, so their values were first
  // worked out from wrong prices and have to be worked out again.
  const sellAndReceive = async (product: string, isWrong: boolean) => {
    await deliver(product, 10, 4)
    await sell(product, 2)
    const typo = await deliver(product, 10, isWrong ? 60 : 6)
    await sell(product, 5)
    const extra = isWrong ? await deliver(product, 4, 900) : ''
    await sell(product, 1)
    await deliver(product, 8, 5)
    await sell(product, 3)
    const { order } = isWrong ? await sell(product, 2) : { order: '' }
    await sell(product, 1)
    return { typo, extra, order }
  }
  await sellAndReceive(right, false)
  const { typo, extra, order } = await sellAndReceive(wrong, true)
  await asked('select update_warehouse_movement($1, 10, 6)', [typo])
  await asked('select delete_warehouse_movement($1)', [extra])
  await rows(`select access.take_back_stock('pos_order', $1::text::uuid)`, [order])

  // Gathers the sales with their values, the list of movements and the list of sales. It leaves
  // out ids and times, which would differ between the two products anyway.
  const known = async (product: string) => ({
    sold: await rows(
      `select quantity::float8, unit_price::float8, total_value::float8 from inventory_movements
       where product_id = $1 and reference_type = 'pos_order' order by created_at`,
      [product],
    ),
    listed: await asked(
      `select quantity::float8, quantity_after::float8 as after, total_value::float8
       from get_stock_product_movements($1)`,
      [product],
    ),
    saleBySale: await asked(
      `select quantity::float8, quantity_after::float8 as after
       from get_stock_product_sales($1, now() - interval '1 day', now() + interval '1 day')`,
      [product],
    ),
  })
  const expected = await known(right)
  // 10 - 2 + 10 - 5 - 1 + 8 - 3 - 1 = 16. This fixed number keeps the comparison below from
  // passing on two histories that are equal but wrong.
  expect(expected.listed[0]).toMatchObject({ after: 16 })
  expect(await known(wrong)).toEqual(expected)
})

// Read from the end of the result: 10 less 1 is 9, then the stock is set to 50 and a sale leaves
// 49. The late sale of 2 happened before the setting, so it takes nothing from the 50 and shows 49
// as well; the last 3 leave 46.
it('shows after each sale what was there, also when one from before the stock was set comes late', async () => {
  const salami = await addProduct('Salami', 10)
  await sell(salami, 1)
  await asked('update inventory_products set current_quantity = 50 where id = $1', [salami])
  await sell(salami, 1)
  await sell(salami, 2, 60)
  await sell(salami, 3)
  const sales = await asked<{ after: number }>(
    `select quantity_after::float8 as after
     from get_stock_product_sales($1, now() - interval '1 day', now() + interval '1 day')`,
    [salami],
  )
  expect(sales.map(({ after }) => after)).toEqual([46, 49, 49, 9])
})

// The count starts at 10, but 2 are sold before the ham is counted, so 8 is no difference. A sale
// after that doesn't matter to the count either: the stock ends at 7 and finishing creates no
// movement.
it('compares a counted product with the stock of the moment when it was counted', async () => {
  const ham = await addProduct('Szynka', 10)
  const counting = await start()
  await sell(ham, 2)
  expect(await count(counting, ham, 8)).toMatchObject({ outcome: 'saved', difference: 0 })
  await sell(ham, 1)
  // a phone without a network typed this before its colleague did
  expect(await count(counting, ham, 3, 60)).toMatchObject({ outcome: 'overtaken' })
  expect(await finish(counting)).toEqual([{ done: { movements_created: 0 } }])
  expect(await stockOf(ham)).toBe(7)
  // The count is finished, so the entry is turned down by its outcome and not by an error.
  expect(await count(counting, ham, 5)).toMatchObject({ outcome: 'too late' })
})

// Plays 900 random steps on three products and keeps its own model beside the database. The rule
// it checks: the stock equals the latest anchor, meaning a stock that was set or counted, plus all
// changes that happened after it.
it('holds what was set or counted last, and all that moved since, whatever comes late or is taken back', async () => {
  interface Event extends Moment {
    change: number
    order?: string
    movement?: string
  }
  const products = await Promise.all(['Oliwa', 'Cukier', 'Ryż'].map((name) => addProduct(name, 100)))
  // For each product, `anchors` are the moments when its stock was fixed, beginning with the
  // opening 100, and `events` the sales and receipts that still stand. Anchors by a count carry
  // its id, so that they can go when it is deleted.
  const known = new Map(
    products.map((id) => [id, { anchors: [{ at: '', stock: 100, count: '' }], events: [] as Event[] }]),
  )
  const random = dice(7)
  const started = Date.now()
  // Seconds back from now, but not to before `started`, so late sales land among the earlier steps
  // and after the products were made.
  const elapsed = () => (random(100) / 100) * ((Date.now() - started) / 1000)
  // One count is open at a time, with the last saved entry for each product.
  let counting: { id: string; entries: Map<string, { at: string; stock: number }> } | null = null
  const counts: string[] = []

  for (let step = 0; step < 900; step++) {
    const product = products[random(products.length)]!
    const { anchors, events } = known.get(product)!
    const amount = 1 + random(5)
    // Weighted by ranges: a sale in 5 cases of 20, a late sale, a receipt, taking something back
    // and a counted entry in 3 each, the other three in 1. When there is nothing to take back yet,
    // 11 to 13 fall through to a counted entry.
    const action = random(20)
    if (action < 5) events.push({ change: -amount, ...(await sell(product, amount)) })
    else if (action < 8) events.push({ change: -amount, ...(await sell(product, amount, elapsed())) })
    else if (action < 11) {
      // The line's id becomes the movement's id, which finds its moment here and lets it be
      // deleted later.
      const movement = randomUUID()
      await receive([{ id: movement, product_id: product, quantity: amount, unit_price: 1 }])
      const [{ at }] = (await rows<Moment>('select happened_at::text as at from inventory_movements where id = $1', [
        movement,
      ])) as [Moment]
      events.push({ change: amount, at, movement })
    } else if (action < 14 && events.length > 0) {
      const place = random(events.length)
      const event = events[place]!
      // A sale is taken back by its order, a receipt by deleting its movement. That deletion may
      // be refused, for instance when the goods are already gone; then the event stays in the
      // model and the step ends.
      if (event.order) await rows(`select access.take_back_stock('pos_order', $1::text::uuid)`, [event.order])
      else if (await asked('select delete_warehouse_movement($1)', [event.movement]).catch(() => null)) {
        // taken back as well
      } else continue
      events.splice(place, 1)
    } else if (action === 14) {
      // Sets the moment together with the stock and reads it back, so that the model's anchor has
      // exactly the database's time.
      const [set] = await rows<Moment>(
        `update inventory_products set current_quantity = 50, stock_set_at = access.instant() where id = $1
         returning stock_set_at::text as at`,
        [product],
      )
      anchors.push({ at: set!.at, stock: 50, count: '' })
    } else if (action < 18) {
      // The first entry opens a count and later ones join it until a finish closes it.
      counting ??= { id: await start(), entries: new Map() }
      const stock = random(80)
      // Some entries are typed late, so they can be overtaken by one already saved. Then the model
      // keeps the earlier entry.
      const entry = await count(counting.id, product, stock, random(2) ? elapsed() / 4 : 0)
      if (entry.outcome === 'saved') counting.entries.set(product, { at: entry.at, stock })
    } else if (action === 18 && counting) {
      await finish(counting.id)
      // Entries become anchors when the count is finished, but with the time they were counted at.
      // What moved between the counting and the finish therefore still adds to the stock.
      for (const [id, entry] of counting.entries) known.get(id)!.anchors.push({ ...entry, count: counting.id })
      counts.push(counting.id)
      counting = null
    } else if (action === 19 && counts.length > 0 && random(3) === 0) {
      const [gone] = counts.splice(random(counts.length), 1)
      await asked('select delete_inventory_count_with_reversal($1)', [gone])
      // Without the deleted count's anchors, the stock goes back to the anchor before it, plus all
      // that moved since then.
      for (const each of known.values()) each.anchors = each.anchors.filter((anchor) => anchor.count !== gone)
    }
    // The model takes over counted entries at the finish, so comparing waits until no count is
    // open.
    if (counting) continue
    for (const [id, { anchors: set, events: moved }] of known) {
      // Times are compared as text, which works because Postgres writes them from year to
      // microsecond in one format. On a tie the anchor added later wins.
      const last = set.reduce((latest, anchor) => (anchor.at >= latest.at ? anchor : latest))
      // With an anchor of 50, a sale of 3 before it and then a sale of 2 and a receipt of 4 after
      // it, this gives 52. An event at the very moment of the anchor is part of it and isn't
      // added.
      const expected = moved.filter(({ at }) => at > last.at).reduce((sum, { change }) => sum + change, last.stock)
      expect(await stockOf(id), `step ${step}, action ${action}`).toBe(expected)
    }
  }
})

// A stock equal to its minimum, here 2 and 2, already counts as to buy, so the 'ok' view is empty.
// The search finds the name without its Polish letters.
it('lists what runs low, and prices only for those who may see them', async () => {
  const yeast = await addProduct('Drożdże świeże', 2)
  await rows('update inventory_products set min_quantity = 2, last_purchase_price = 3 where id = $1', [yeast])
  const cook = await makePerson(database, house, { inventory: ['can_view'] })
  // Takes away just the sight of prices; the cook still finds the product, with null in place of
  // the price.
  await rows(`update user_permissions set inventory_can_see_purchase_prices = false where user_id = $1`, [cook.uid])
  const list = (person: typeof manager, view: string) =>
    asked(
      `select name, last_purchase_price::float8 as price, to_buy_count, ok_count
       from get_organization_inventory_products_paginated($1, p_search_query => 'drozdze', p_view_mode => $2)`,
      [house.organization, view],
      person,
    )
  expect(await list(manager, 'to-buy')).toEqual([{ name: 'Drożdże świeże', price: 3, to_buy_count: 1, ok_count: 0 }])
  expect(await list(cook, 'all')).toMatchObject([{ price: null }])
  expect(await list(cook, 'ok')).toEqual([])
})

// Poland is two hours ahead of UTC in June, so 21:59Z is still 30 June there and 22:01Z is already
// 1 July. The sales of 1 and 2 share a line with 3 in all, and the 4 has its own.
it('tells what a product moved, the sales of a Polish day in one line', async () => {
  const feta = await addProduct('Feta', 100)
  // Moves a sale to another moment, found by its order, and gives it a revenue of 5, so that a
  // line of two sales shows 10.
  const at = async (moment: string, order: string) =>
    rows('update inventory_movements set created_at = $1::text::timestamptz, revenue = 5 where reference_id = $2', [
      moment,
      order,
    ])
  for (const [quantity, moment] of [
    [1, '2026-06-30T12:00Z'],
    [2, '2026-06-30T21:59Z'],
    [4, '2026-06-30T22:01Z'],
  ] as const)
    await at(moment, (await sell(feta, quantity)).order)
  await receive([{ id: randomUUID(), product_id: feta, quantity: 8, unit_price: 3 }])
  const cook = await makePerson(database, house, { inventory: ['can_view'] })
  await rows(`update user_permissions set inventory_can_see_purchase_prices = false where user_id = $1`, [cook.uid])
  const list = (person: typeof manager, from = '2026-01-01') =>
    asked(
      `select sales, quantity::float8 as quantity, revenue::float8 as revenue, total_value::float8 as value, total_count as lines
       from get_stock_product_movements($1, $2)`,
      [feta, from],
      person,
    )
  // 8 at 3 make a value of 24. `lines` is the number of lines after the grouping, 3 for four
  // movements.
  const receipt = { sales: 0, quantity: 8, revenue: null, value: 24, lines: 3 }
  expect(await list(manager)).toEqual([
    receipt,
    { sales: 1, quantity: 4, revenue: 5, value: null, lines: 3 },
    { sales: 2, quantity: 3, revenue: 10, value: null, lines: 3 },
  ])
  // The start cuts through the day: the sale at 12:00Z drops out of the line, and the one of 2
  // remains.
  expect((await list(cook, '2026-06-30T20:00Z'))[2]).toMatchObject({ sales: 1, quantity: 2 })
  expect((await list(cook))[0]).toEqual({ ...receipt, value: null })
  // Another house's admin gets an empty list here, not an error.
  const stranger = await makePerson(database, await makeHouse(database, 'Bar'), 'admin')
  expect(await list(stranger)).toEqual([])
})

// The second copy finds the product already there, makes no double and reports its name as
// skipped.
it('copies products into another branch once, with their categories', async () => {
  const [target] = await rows<{ id: string }>(
    `insert into branches (organization_id, name) values ($1, 'Rynek') returning id`,
    [house.organization],
  )
  const basil = await addProduct('Bazylia', 4)
  const copy = () =>
    asked<{ done: object }>('select copy_inventory_products_between_branches($1, $2, $3::text::jsonb) as done', [
      house.branch,
      target!.id,
      JSON.stringify([{ product_id: basil, create_category_name: 'Zioła' }]),
    ])
  expect(await copy()).toEqual([{ done: { copied: 1, skipped: 0, skipped_names: [] } }])
  expect(await copy()).toEqual([{ done: { copied: 0, skipped: 1, skipped_names: ['Bazylia'] } }])
  const made = await rows(
    `select product.name, category.name as category, current_quantity::float8 as stock from inventory_products product
     join inventory_categories category on category.id = category_id where product.branch_id = $1`,
    [target!.id],
  )
  // The copy starts at 0 although the original has 4: the goods themselves stay where they are.
  // One row also shows that the second call added nothing.
  expect(made).toEqual([{ name: 'Bazylia', category: 'Zioła', stock: 0 }])
})
