/*
 * Checks against a real database that B2B orders move stock rightly between seller and buyer. The
 * long test lives through hundreds of random orders, keeps its own account of what each stock
 * should be, and compares it with the database after each batch. Two shorter tests follow fixed
 * stories: a delivery changed on the road before its seller is erased, and a correction that
 * arrives after the buyer has set his stock by hand. All three start from the same seeded
 * companies, and calls made for a person run under the `authenticated` role, so the database's own
 * rights apply.
 */
import { randomUUID } from 'node:crypto'
import { describe, expect, it } from 'vitest'
import { type Run, service } from '#backend/database/database'
import { type TestDatabase, testDatabase } from '#backend/testing/database'
import { dice } from '#backend/testing/dice'
import { findPostgres, testDatabaseOnServer } from '#backend/testing/postgresServer'
import { type Person, type Place, twoOrganisations } from '#backend/testing/twoOrganisations'
import { eraseOrganization } from '@/organisation/backend/eraseOrganization'

interface Company extends Place {
  /**
   * Ids of its three products. The position matters: product n of one company is mapped to product
   * n of the others.
   */
  products: string[]
}

/**
 * High enough that the few units an order takes don't bring a stock near zero.
 */
const START = 1000
/**
 * Gives 1.25, 2.5 and 3.75 for products 0, 1 and 2. Such values are exact in binary, so the prices
 * read back as float8 can be compared without rounding.
 */
const price = (product: number) => (product + 1) * 1.25

/** Three companies that sell to each other; the second takes deliveries in by itself. */
async function threeTraders(open: () => Promise<TestDatabase>) {
  const world = await twoOrganisations(open)
  const companies: Company[] = [world.north, world.south, await world.place('East')].map((place) => ({
    ...place,
    products: Array.from({ length: 3 }, () => randomUUID()),
  }))
  // One row for each product, nine in all, every one starting at START in its company's own
  // branch.
  const stock = companies.flatMap(({ organization, branch, products }) =>
    products.map((id, n) => `('${id}', '${organization}', '${branch}', 'Towar ${n}', 'kg', ${START})`),
  )
  // Every ordered pair of different companies, six in all, since each company sells to both
  // others.
  const pairs = companies.flatMap((seller) =>
    companies.filter((buyer) => buyer !== seller).map((buyer) => ({ seller, buyer })),
  )
  // A partnership holds for both directions, so comparing the ids keeps one of every two mirrored
  // pairs: three rows. Price lists and mappings do depend on the direction and get a row for each
  // of the six pairs and three products, 18 each.
  await world.seed(`
    update branches set b2b_auto_receipt = true where id = '${world.south.branch}';
    insert into inventory_products (id, organization_id, branch_id, name, unit, current_quantity) values ${stock.join()};
    insert into organization_partnerships (requester_org_id, target_org_id, status) values ${pairs
      .filter(({ seller, buyer }) => seller.organization < buyer.organization)
      .map(({ seller, buyer }) => `('${seller.organization}', '${buyer.organization}', 'accepted')`)
      .join()};
    insert into partner_price_lists (organization_id, partner_org_id, product_id, unit_price) values ${pairs
      .flatMap(({ seller, buyer }) =>
        seller.products.map((id, n) => `('${seller.organization}', '${buyer.organization}', '${id}', ${price(n)})`),
      )
      .join()};
    insert into product_mappings (source_org_id, source_product_id, target_org_id, target_branch_id, target_product_id) values ${pairs
      .flatMap(({ seller, buyer }) =>
        seller.products.map(
          (id, n) =>
            `('${seller.organization}', '${id}', '${buyer.organization}', '${buyer.branch}', '${buyer.products[n]}')`,
        ),
      )
      .join()}`)
  return { world, companies }
}

/** One order with all that may happen to it, and by how much each stock should have changed for it. */
async function live(order: number, { world, companies }: Awaited<ReturnType<typeof threeTraders>>) {
  // The order's number picks the seed, so each order gets its own run of choices. Adding, removing
  // or reordering a roll below changes what the later rolls decide.
  const roll = dice(order + 1)
  for (let n = 0; n < 3; n++) roll(1)
  const chance = (percent: number) => roll(100) < percent
  // Runs the SQL with the rights of a signed-in person, not those of the service.
  const as = <Row>(person: Person, sql: string) =>
    world.backend.database.run<Row>({ role: 'authenticated', ...person }, sql)
  // pressed twice, or sent again because no answer came; what the calls said that got through
  const press = async (person: Person, sql: string) => {
    // Both calls start before either is awaited, so in 40 of 100 cases they really race each
    // other.
    const calls = [as<{ said: string }>(person, sql), ...(chance(40) ? [as<{ said: string }>(person, sql)] : [])]
    // Waits for both calls to end, so that no late one can still change stock while the next step
    // runs.
    const ends = await Promise.allSettled(calls)
    // One refused call is fine as long as the other got through. When none did, this throws and
    // the test fails.
    await Promise.any(calls)
    return ends.flatMap((end) => (end.status === 'fulfilled' ? end.value.map(({ said }) => said) : []))
  }

  const seller = companies[roll(3)]!
  // The seller is filtered out first, which leaves two companies for roll(2) and rules out an
  // order with oneself.
  const buyer = companies.filter((company) => company !== seller)[roll(2)]!
  const id = randomUUID()
  // Read anew on each call and with the service role, because changes to the order alter the
  // quantities between steps.
  const linesNow = () =>
    world.backend.database.run<{ id: string; product: string; quantity: number }>(
      service,
      `select id, seller_product_id as product, ordered_quantity::float8 as quantity from inter_org_order_items where order_id = '${id}'`,
    )
  const change = async () => {
    // About half of the lines get a new quantity, from 0 to 3.625 in steps of an eighth. Eighths
    // add up exactly in floating point, which the strict comparison of stocks relies on. The list
    // may also be empty, and 0 means that nothing of the line is left.
    const changed = (await linesNow())
      .filter(() => chance(50))
      .map((line) => ({ item_id: line.id, quantity: roll(30) / 8 }))
    const said = await press(
      seller.admin,
      `select change_inter_org_order('${id}', '${JSON.stringify(changed)}') as said`,
    )
    // `said` tells whether the change took hold at once, and the map lets the caller carry the new
    // quantities into its own account.
    return { said, quantities: new Map(changed.map(({ item_id, quantity }) => [item_id, quantity])) }
  }

  const note = chance(30)
  // Leaves out the first 0, 1 or 2 products, so an order has at least one line. Quantities run
  // from 1 to 5.875.
  const wanted = seller.products
    .slice(roll(3))
    .map((product) => ({ seller_product_id: product, ordered_quantity: 1 + roll(40) / 8 }))
  // A delivery note is written by the seller and a purchase order by the buyer, so the person who
  // presses changes with the type. The id is made here beforehand, so a repeated press saves the
  // same order and not a second one.
  await press(
    note ? seller.admin : buyer.admin,
    `select save_inter_org_order('${id}', '${note ? 'delivery_note' : 'purchase_order'}', '${seller.organization}',
      '${buyer.organization}', '${JSON.stringify(wanted)}', '${buyer.branch}', p_send => true)`,
  )
  if (chance(20)) await change()
  if (!note) await press(seller.admin, `select set_inter_org_order_status('${id}', 'confirmed')`)
  // The second company has automatic receipt switched on, so shipping to it already brings the
  // goods into its stock, and the steps where a buyer receives by hand are left out for it.
  const byItself = buyer.organization === world.south.organization
  // Some confirmed purchase orders are never shipped by the seller; the buyer then takes them in
  // by himself further down.
  const unshipped = !note && chance(20)
  if (!unshipped) {
    await press(seller.admin, `select process_inter_org_shipment('${id}', p_source_branch_id => '${seller.branch}')`)
    // A change on the road needs goods that are still under way, which automatic receipt rules
    // out. The lines are read after this, so they already carry the changed quantities.
    if (!byItself && chance(40)) await change()
  }

  // what each line should have taken from the seller and brought the buyer
  const lines = (await linesNow()).map((line) => ({
    ...line,
    sold: line.quantity,
    bought: line.quantity,
    isKnown: true,
  }))
  const own = (product: string) => buyer.products[seller.products.indexOf(product)]!
  // Answers a pending correction, if there is one, and carries an accepted one into the account. A
  // rejected one leaves the account as it was.
  const decide = async (quantities: ReadonlyMap<string, number>) => {
    const [correction] = await as<{ id: string }>(
      buyer.admin,
      `select id from inter_org_order_corrections where order_id = '${id}' and status = 'pending'`,
    )
    // Nothing is pending when, for example, the change took hold at once.
    if (!correction) return
    const isAccepted = chance(60)
    await press(buyer.admin, `select buyer_${isAccepted ? 'accept' : 'reject'}_correction('${correction.id}')`)
    if (isAccepted)
      for (const line of lines) {
        // `??` and not `||`, because a corrected quantity of 0 is a real value that has to replace
        // the old one.
        line.sold = quantities.get(line.id) ?? line.sold
        // An accepted correction also replaces what the buyer counted: shipped 4, counted 2.5,
        // corrected to 3 gives 3 for both sides. A line without a product of the buyer's stays at
        // 0.
        if (line.isKnown) line.bought = quantities.get(line.id) ?? line.bought
      }
  }

  // Receiving by oneself takes the lines as they stand, so `sold` and `bought` keep the ordered
  // quantity. This holds for unshipped orders too: the seller's stock is expected to drop although
  // he never shipped.
  if (unshipped || (!byItself && chance(30)))
    await press(buyer.admin, `select buyer_self_receive_order('${id}', current_date)`)
  else if (!byItself) {
    for (const line of lines) {
      // One line in ten is received without naming a product of the buyer's, so no stock of his
      // may rise for it.
      line.isKnown = !chance(10)
      // One known line in five is counted differently from what was sent, less or more. The
      // seller's side still loses `sold`.
      line.bought = line.isKnown ? (chance(20) ? roll(30) / 8 : line.sold) : 0
    }
    const items = lines.map((line) => ({
      item_id: line.id,
      received_quantity: line.isKnown ? line.bought : line.sold,
      buyer_product_id: line.isKnown ? own(line.product) : null,
    }))
    const receive = () => press(buyer.admin, `select process_inter_org_receipt('${id}', '${JSON.stringify(items)}')`)
    // In half of these races the receipt first waits for a query, so that the change gets a chance
    // to win.
    if (chance(30)) {
      // the seller changes the order while the buyer takes it in: whoever comes first
      const [{ said, quantities }] = await Promise.all([change(), chance(50) ? linesNow().then(receive) : receive()])
      // The change came before the receipt and altered the order itself. The buyer's own count
      // stays valid, except where nothing was sent any more. If the receipt came first, the change
      // waits as a correction and `decide` settles it.
      if (said.includes('changed'))
        for (const line of lines) {
          line.sold = quantities.get(line.id) ?? line.sold
          if (line.sold === 0) line.bought = 0
        }
      await decide(quantities)
    } else await receive()
  }
  // Later changes come as corrections, each decided before the next is made, so the quantities at
  // hand belong to the one that is pending.
  while (chance(40)) await decide((await change()).quantities)
  // A line of 4 received in full gives -4 for the seller's product and +4 for the buyer's.
  return lines.flatMap(({ product, sold, bought }): [string, number][] => [
    [product, -sold],
    [own(product), bought],
  ])
}

/**
 * Without Postgres programs on the machine only the embedded database is tested, one order at a
 * time. With them the same test also runs on a server with eight orders at once.
 */
const programs = findPostgres()
describe.each([
  { engine: 'embedded', atOnce: 1, open: () => testDatabase() },
  ...(programs ? [{ engine: 'server', atOnce: 8, open: () => testDatabaseOnServer(programs) }] : []),
])('on the $engine database', ({ atOnce, open }) => {
  it('keeps the sum of all stocks through orders that change on the road, double presses and lost answers', async () => {
    const traders = await threeTraders(open)
    // The test's own account: product id to expected stock, moved on only by what `live` returns.
    const expected = new Map(traders.companies.flatMap(({ products }) => products.map((id) => [id, START])))
    // Eight at a time the last batch starts at 496, so the server run lives through 504 orders and
    // the embedded one through 500.
    for (let order = 0; order < 500; order += atOnce) {
      const changes = await Promise.all(Array.from({ length: atOnce }, (_, n) => live(order + n, traders)))
      // Added one by one, because a product may turn up in several orders of the same batch.
      for (const [product, change] of changes.flat()) expected.set(product, expected.get(product)! + change)
      const stocks = await traders.world.backend.database.run<{ id: string; stock: number }>(
        service,
        'select id, current_quantity::float8 as stock from inventory_products',
      )
      // Compared as objects by id, since the query promises no order of rows. The message names
      // the first order of the batch, so the failing one is that or one of those that ran beside
      // it.
      expect(Object.fromEntries(stocks.map(({ id, stock }) => [id, stock])), `order ${order}`).toEqual(
        Object.fromEntries(expected),
      )
    }
    // every movement stands for a change of stock, and what came in cost what the seller asked
    const [books] = await traders.world.backend.database.run(
      service,
      `select (select count(*)::int from inventory_products product where current_quantity <> ${START} + (
          select coalesce(sum(case movement_type when 'issue' then -quantity else quantity end), 0)
          from inventory_movements where product_id = product.id)) as wrong,
        (select count(*)::int from inventory_products product where (
          select coalesce(sum(quantity), 0) from inventory_price_history where product_id = product.id) <> (
          select coalesce(sum(case movement_type when 'issue' then -quantity else quantity end), 0)
          from inventory_movements where product_id = product.id and reason = 'inter_org_receipt')) as misbought,
        array(select distinct unit_price::float8 from inventory_price_history order by 1) as paid`,
    )
    // `wrong` counts products whose stock isn't START plus their movements, and `misbought` those
    // whose price history doesn't add up to the quantity received. `paid` has to hold exactly the
    // three seeded prices, in rising order.
    expect(books).toEqual({ wrong: 0, misbought: 0, paid: [0, 1, 2].map(price) })
    await traders.world.close()
  })
})

it('takes in what the buyer has seen, and leaves his orders to him when the seller is erased', async () => {
  const { world, companies } = await threeTraders(() => testDatabase())
  // Skips the second company, whose automatic receipt would take the delivery in before the buyer
  // could.
  const [seller, , buyer] = companies as [Company, Company, Company]
  const as = <Row>({ admin }: Company, sql: string) =>
    world.backend.database.run<Row>({ role: 'authenticated', ...admin }, sql)
  // One order that gets delivered, one that stays open, and one in which the seller trades with
  // itself.
  const [delivery, open, between] = [randomUUID(), randomUUID(), randomUUID()]
  const [product, own] = [seller.products[0]!, buyer.products[0]!]
  for (const id of [delivery, open])
    await as(
      seller,
      `select save_inter_org_order('${id}', 'delivery_note', '${seller.organization}', '${buyer.organization}',
        '[{"seller_product_id": "${product}", "ordered_quantity": 5}]', '${buyer.branch}', p_send => true)`,
    )
  await as(seller, `select process_inter_org_shipment('${delivery}', p_source_branch_id => '${seller.branch}')`)
  const [line] = await as<{ id: string }>(buyer, `select id from inter_org_order_items where order_id = '${delivery}'`)
  // Sends along the shipped quantity the buyer has seen, so the database can refuse a receipt
  // based on an outdated one.
  const receive = (quantity: number) =>
    as(
      buyer,
      `select process_inter_org_receipt('${delivery}', '[{"item_id": "${line!.id}", "received_quantity": ${quantity},
        "shipped_quantity": ${quantity}, "buyer_product_id": "${own}"}]')`,
    )
  // Changes the delivery from 5 to 3 while it is on the road, so the 5 the buyer still has in mind
  // no longer holds.
  await as(seller, `select change_inter_org_order('${delivery}', '[{"item_id": "${line!.id}", "quantity": 3}]')`)
  await expect(receive(5)).rejects.toThrow('Sprzedawca zmienił tę dostawę')
  await receive(3)
  // 1003 also proves that the refused receipt of 5 left nothing behind.
  expect(await as(buyer, `select current_quantity::int as stock from inventory_products where id = '${own}'`)).toEqual([
    { stock: START + 3 },
  ])

  await as(
    buyer,
    `insert into inter_org_order_messages (order_id, sender_org_id, message) values ('${delivery}', '${buyer.organization}', 'x')`,
  )
  // Seller and buyer are the same company here, so nobody is left to keep this order once that
  // company is erased.
  await world.seed(`insert into inter_org_orders (id, order_number, order_type, seller_org_id, buyer_org_id, status, sent_at)
    values ('${between}', '1', 'purchase_order', '${seller.organization}', '${seller.organization}', 'completed', now())`)
  const run: Run = (sql, values) => world.backend.database.run(service, sql, values)
  await eraseOrganization(run, seller.organization)
  // The open order is cancelled and the delivered one stays completed. Both keep their line, and
  // the buyer's message survives.
  expect(
    await as(
      buyer,
      `select status, (select count(*)::int from inter_org_order_items where order_id = ordered.id) as lines,
         (select count(*)::int from inter_org_order_messages where order_id = ordered.id) as messages
       from inter_org_orders ordered order by status`,
    ),
  ).toEqual([
    { status: 'cancelled', lines: 1, messages: 0 },
    { status: 'completed', lines: 1, messages: 1 },
  ])
  // The buyer can still read the seller's name although the company itself is gone.
  expect(await as(buyer, `select get_b2b_order_companies('${delivery}') -> 'seller' ->> 'name' as seller`)).toEqual([
    { seller: 'North' },
  ])
  const left = () => run(`select id from inter_org_orders`)
  // Two of the three orders are left: the one between the seller's own branches went with the
  // seller.
  expect(await left()).toHaveLength(2)
  // Once the second party is erased too, no company is left that the orders belong to, and they go
  // as well.
  await eraseOrganization(run, buyer.organization)
  expect(await left()).toEqual([])
  await world.close()
})

it('leaves a stock that was set after the delivery as it is, and corrects only what the buyer has read', async () => {
  const { world, companies } = await threeTraders(() => testDatabase())
  // The buyer is the company with automatic receipt, so shipping alone changes both stocks.
  const [seller, buyer] = companies as [Company, Company]
  const id = randomUUID()
  const [product, own] = [seller.products[0]!, buyer.products[0]!]
  const as = <Row>({ admin }: Company, sql: string) =>
    world.backend.database.run<Row>({ role: 'authenticated', ...admin }, sql)
  // Seller's stock first, then the buyer's, each read with that company's own rights.
  const stocks = async () =>
    [
      ...(await as<{ stock: number }>(
        seller,
        `select current_quantity::float8 as stock from inventory_products where id = '${product}'`,
      )),
      ...(await as<{ stock: number }>(
        buyer,
        `select current_quantity::float8 as stock from inventory_products where id = '${own}'`,
      )),
    ].map(({ stock }) => stock)
  // The subquery has no condition and works because this test's database holds a single order
  // line.
  const change = (quantity: number) =>
    as(
      seller,
      `select change_inter_org_order('${id}', jsonb_build_array(jsonb_build_object(
      'item_id', (select id from inter_org_order_items), 'quantity', ${quantity})))`,
    )
  const proposed = async () =>
    (await as<{ id: string }>(buyer, `select id from inter_org_order_corrections where status = 'pending'`)).map(
      (row) => row.id,
    )

  await as(
    seller,
    `select save_inter_org_order('${id}', 'delivery_note', '${seller.organization}', '${buyer.organization}',
    '[{"seller_product_id": "${product}", "ordered_quantity": 10}]', '${buyer.branch}', p_send => true)`,
  )
  await as(seller, `select process_inter_org_shipment('${id}', p_source_branch_id => '${seller.branch}')`)
  expect(await stocks()).toEqual([990, 1010])
  // Stands for a count by hand after the delivery. From here on a correction must not touch this
  // stock.
  await as(buyer, `update inventory_products set current_quantity = 700 where id = '${own}'`)

  await change(8)
  const [outdated] = await proposed()
  // A second change replaces the proposal the buyer has already read, so accepting the first must
  // fail.
  await change(7)
  await expect(as(buyer, `select buyer_accept_correction('${outdated}')`)).rejects.toThrow(
    'Sprzedawca zmienił tę korektę',
  )
  const [latest] = await proposed()
  await as(buyer, `select buyer_accept_correction('${latest}')`)
  // The seller's stock goes from 990 to 993, as 7 and not 10 were sent. The buyer's stays at the
  // counted 700.
  expect(await stocks()).toEqual([993, 700])
  await world.close()
})
