/*
 * Builds a restaurant with a menu, stock, tables and a cashier in a fresh database, and hands out
 * the tools with which tests sell there. Rows are inserted directly with the service's claims,
 * whereas tills talk to the application through a client, as connect sets it up. The menu is read
 * back through such a client, because line needs its charge links to work out packaging and
 * deposits. A test makes lines, passes them to payment and sends the result with call. Whoever
 * opens a restaurant must close it, which ends the database and removes its folder.
 */
import { randomUUID } from 'node:crypto'
import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { createApplication } from '#backend/application'
import { signAccessToken } from '#backend/auth/tokens'
import { Connection } from '#backend/database/connection'
import { type Claims, service, type Value } from '#backend/database/database'
import { openPostgres } from '#backend/database/postgres'
import { splitStatements } from '#backend/schema/statements'
import { readSettings } from '#backend/settings'
import { testDatabase, type TestDatabase } from '#backend/testing/database'
import { makeHouse, makePerson } from '#backend/testing/people'
import { findPostgres, startPostgres } from '#backend/testing/postgresServer'
import { createData } from '@/core/client/data'
import { createInvoke } from '@/core/client/functions'
import type { CartLine, CartLineAddon } from '../records/cartLine'
import { lineTotal } from '../records/cartLine'
import { chargeLinksOf, computeDeposits, computePackagingFees } from '../records/charges'
import { toOrderItems } from '../records/orderPayload'
import { saleAmounts, type SaleToPay } from '../records/saleAmounts'

/** On a server requests really cross; the embedded database takes them in turn. */
async function serverDatabase(programs: string): Promise<TestDatabase> {
  // Without fsync writes are faster and would not survive a crash of the machine, which is fine
  // for data that is thrown away.
  const server = await startPostgres(programs, ['fsync=off'])
  // Sixteen connections let requests overlap inside the database, and a statement may take 30
  // seconds.
  const database = await openPostgres({ url: server.url, connections: 16, statementSeconds: 30 }, () => {})
  // A session of its own, beside the pool. Statements passed to exec run here one after another,
  // so a setting made by one, such as the replication role further down, still holds for the next.
  const owner = await Connection.open(server.url, {})
  return {
    run: (...statement) => database.run(...statement),
    transaction: (claims, work) => database.transaction(claims, work),
    listen: (channel, heard) => database.listen(channel, heard),
    async exec(sql) {
      for (const statement of splitStatements(sql)) await owner.session.run('', statement, [])
    },
    async close() {
      // Connections go first, so that the server stops with nobody attached.
      await Promise.all([database.close(), owner.close()])
      await server.stop()
    },
  }
}

/** A pizzeria with something of everything that a till can sell, its people, and tills that sell as the sale screen does. */
export async function openRestaurant({ onServer = false } = {}) {
  const folder = mkdtempSync(join(tmpdir(), 'kelmora-'))
  // Without installed PostgreSQL programs even a test that asks for a server gets the embedded
  // database.
  const programs = onServer && findPostgres()
  const database = programs ? await serverDatabase(programs) : await testDatabase()
  // Settings get a folder and a random secret of their own, so restaurants opened side by side
  // share neither.
  const backend = { database, settings: readSettings({ DATA_FOLDER: folder, SECRET: randomUUID() }), log: () => {} }
  const application = createApplication(backend)
  const house = await makeHouse(database)
  const place = { organization_id: house.organization, branch_id: house.branch }
  // Runs with the service's claims and not with those of a cashier, so tests can look at and
  // change rows whatever a till may do.
  const ask = <Row = Record<string, unknown>>(sql: string, values: Value[] = []) =>
    database.run<Row>(service, sql, values)

  // The columns come from the first row alone, so the rows of one call need the same keys: an
  // extra key in a later row is ignored, and a missing one becomes null. Columns that are not
  // named keep their defaults. Callers match the ids to their rows by position. An empty list
  // fails on its first row.
  async function add(table: string, rows: Record<string, unknown>[]): Promise<string[]> {
    const columns = Object.keys(rows[0]!).join(', ')
    const made = await ask<{ id: string }>(
      `insert into ${table} (${columns}) select ${columns} from json_populate_recordset(null::${table}, $1::json) returning id`,
      [JSON.stringify(rows)],
    )
    return made.map(({ id }) => id)
  }

  const cashier = await makePerson(database, house, { pos: ['pos_can_access_sales'] })
  const { organization_id } = place
  const product = { ...place, sell_price_gross: 0, vat_rate: 8, product_type: 'normal', pricing_mode: 'fixed' }
  // The ids are taken apart in the order of the rows, so a new product needs its name at the same
  // place. Pizza has no price here, since its size brings one.
  const [pizza, beer, water, bread, ham, bottle, tip] = (await add('pos_products', [
    { ...product, name: 'Pizza', sell_price_gross: null, price_per_kg: null },
    { ...product, name: 'Piwo', sell_price_gross: 16.5, vat_rate: 23, price_per_kg: null },
    { ...product, name: 'Woda', sell_price_gross: 6.99, vat_rate: 23, price_per_kg: null },
    { ...product, name: 'Chleb', sell_price_gross: 9.99, vat_rate: 5, price_per_kg: null },
    {
      ...product,
      name: 'Szynka',
      sell_price_gross: null,
      vat_rate: 5,
      pricing_mode: 'weight_based',
      price_per_kg: 19.99,
    },
    { ...product, name: 'Butelka', sell_price_gross: 1, vat_rate: 0, product_type: 'deposit', price_per_kg: null },
    { ...product, name: 'Kwota', sell_price_gross: null, product_type: 'manual_price', price_per_kg: null },
  ])) as [string, string, string, string, string, string, string]
  const [size] = await add('pos_product_variants', [
    {
      organization_id,
      pos_product_id: pizza,
      name: '32 cm',
      sell_price_gross: 34,
      vat_rate: 8,
      price_type: 'replacement',
    },
  ])
  // The second half adds to the first: 46 + 3.50 = 49.50, which is the price of the halves dish
  // below.
  const half = { organization_id, pos_product_id: pizza, vat_rate: 8 }
  const [diavola] = await add('pos_product_variants', [
    { ...half, name: '½ Diavola', sell_price_gross: 46, price_type: 'replacement' },
  ])
  const [parma] = await add('pos_product_variants', [
    { ...half, name: '½ Parma', sell_price_gross: 3.5, price_type: 'additive', parent_variant_id: diavola },
  ])
  // One portion is free, so three cost 2 × 4 = 8.
  const [olives] = await add('pos_variant_addons', [
    { organization_id, variant_id: size, name: 'Oliwki', sell_price_gross: 4, vat_rate: 23, free_quantity: 1 },
  ])
  const [lunch] = await add('pos_product_sets', [{ ...place, name: 'Lunch', sell_price_gross: 39, vat_rate: 8 }])
  const [step] = await add('pos_set_steps', [{ set_id: lunch, name: 'Danie' }])
  // Large enough that a long run of sales does not use it up; tests read consumption as the
  // distance from 10,000.
  const [dough, keg] = await add('inventory_products', [
    { ...place, name: 'Ciasto', unit: 'szt', current_quantity: 10_000, last_purchase_price: 2 },
    { ...place, name: 'Beczka', unit: 'l', current_quantity: 10_000, last_purchase_price: 6 },
  ])
  // Dough hangs on the pizza's size, not on the product, so a pizza in another variant takes none
  // through this link.
  await add('pos_variant_inventory_links', [
    { organization_id, variant_id: size, inventory_product_id: dough, deduction_qty: 1 },
  ])
  await add('pos_product_inventory_links', [
    { organization_id, product_id: beer, inventory_product_id: keg, deduction_qty: 0.5 },
    { organization_id, product_id: ham, inventory_product_id: dough, deduction_qty: 1 },
  ])
  // The box makes a pizza of 34 cost 34.35. The can's 0.50 is kept apart from the price of the
  // beer.
  const [box] = await add('pos_sup_packaging_types', [{ organization_id, name: 'Karton', sell_price_gross: 0.35 }])
  const [can] = await add('pos_deposit_types', [{ organization_id, name: 'Puszka', amount: 0.5 }])
  await add('pos_variant_sup_links', [{ organization_id, variant_id: size, sup_packaging_id: box, quantity: 1 }])
  await add('pos_product_deposit_links', [{ organization_id, product_id: beer, deposit_type_id: can }])
  // The order of these keys matters: the ids below are stored in it, and payment finds an id by
  // the position of its type.
  const discounts = { percentage: 15, fixed: 20, final_price: 50 }
  const discountIds = await add(
    'pos_discounts',
    Object.entries(discounts).map(([discount_type, value]) => ({
      ...place,
      name: discount_type,
      discount_type,
      value,
    })),
  )
  const [plan] = await add('pos_floor_plans', [{ ...place, name: 'Sala' }])
  const tables = await add(
    'pos_tables',
    ['1', '2', '3'].map((table_number) => ({ ...place, floor_plan_id: plan, table_number })),
  )
  // the menu has stood for long, so no till can have read an older one
  await database.exec(`
    set session_replication_role = replica;
    update pos_products set updated_at = now() - interval '1 year';
    update pos_product_variants set updated_at = now() - interval '1 year';
    update pos_product_sets set updated_at = now() - interval '1 year';
    update branches set created_at = now() - interval '1 year';
    set session_replication_role = origin`)

  /** The client of somebody, over a network of one's own making. */
  async function connect(person: Claims, through = (reach: typeof fetch): typeof fetch => reach) {
    // Valid for an hour and bound to the person's session, so it serves a whole test run.
    const token = await signAccessToken(backend, person.uid!, person.sid!, 3600)
    // Hands the request straight to the application, without a socket. What through returns stands
    // between the client and this function, which is where a test can lose or repeat requests.
    const reach: typeof fetch = async (at, init) => application.request(at as string, init)
    const connection = {
      url: 'http://backend',
      key: 'public-key',
      fetch: through(reach),
      accessToken: () => Promise.resolve(token),
    }
    return { ...createData(connection), invoke: createInvoke(connection) }
  }
  // Has to come after the menu is complete, since the links are read once and later additions
  // would not show up in a line's charges.
  const { call } = await connect(cashier)
  const { data: menu } = await call('get_pos_sale_init', { p_branch_id: house.branch })
  const links = chargeLinksOf(menu!)

  // Every line starts from this, so a dish names only what differs. Beer and water, for example,
  // take their 23 percent VAT from here.
  const blank: CartLine = {
    product_id: null,
    product_name: '',
    variant_id: null,
    variant_name: null,
    variant_price: 0,
    quantity: 1,
    total_price: 0,
    vat_rate: 23,
    inventory_product_id: null,
    inventory_deduction_qty: null,
    addons: [],
  }
  // Follows the olives stored above: the free portion is taken off first, and max keeps the price
  // at 0 for a quantity of zero.
  const addon = (quantity: number): CartLineAddon => ({
    addon_id: olives!,
    name: 'Oliwki',
    quantity,
    unit_price: 4,
    total_price: 4 * Math.max(0, quantity - 1),
    free_quantity: 1,
    vat_rate: 23,
    inventory_product_id: null,
    inventory_deduction_qty: null,
  })
  // Prices repeat those of the stored products and have to change together with them. Ham is
  // weighed: 0.333 kg at 19.99 gives 6.66.
  const dishes = {
    pizza: {
      product_id: pizza,
      product_name: 'Pizza',
      variant_id: size!,
      variant_name: '32 cm',
      variant_price: 34,
      vat_rate: 8,
    },
    halves: {
      product_id: pizza,
      product_name: 'Pół na pół',
      variant_id: parma!,
      variant_path: [diavola!, parma!],
      variant_price: 49.5,
      vat_rate: 8,
    },
    beer: { product_id: beer, product_name: 'Piwo', variant_price: 16.5 },
    water: { product_id: water, product_name: 'Woda', variant_price: 6.99 },
    bread: { product_id: bread, product_name: 'Chleb', variant_price: 9.99, vat_rate: 5 },
    ham: {
      product_id: ham,
      product_name: 'Szynka',
      variant_name: '0.333 kg',
      variant_price: 6.66,
      weight: 0.333,
      vat_rate: 5,
    },
    bottle: { product_id: bottle, product_name: 'Butelka', variant_price: 1, vat_rate: 0, exclude_from_fiscal: true },
    anything: { product_id: tip, product_name: 'Kwota', variant_price: 12.5, vat_rate: -1 },
    lunch: {
      product_id: lunch!,
      product_name: 'Lunch',
      is_set: true,
      set_selections: [{ step_id: step!, product_id: pizza, variant_id: size! }],
      variant_price: 39,
      vat_rate: 8,
    },
  } satisfies Record<string, Partial<CartLine>>

  /** A line as it stands in a till's cart. */
  function line(dish: keyof typeof dishes, change: Partial<CartLine> = {}): CartLine {
    // Changes win over the dish, and the dish over the blank line. Charges are worked out
    // afterwards, from the final quantity and variant, so a change of sup_items or deposit_total
    // has no effect.
    const made = { ...blank, ...dishes[dish], ...change }
    const asked = [links, made.product_id, made.variant_id, made.quantity] as const
    const fees = computePackagingFees(...asked, made.declined_sup, made.vat_rate)
    const deposits = computeDeposits(...asked)
    const charged = {
      ...made,
      sup_items: fees.items,
      sup_total: fees.total,
      deposit_items: deposits.items,
      deposit_total: deposits.total,
    }
    // Comes last, because the total is worked out from the line with its charges.
    return { ...charged, total_price: lineTotal(charged) }
  }

  /** What the sale screen sends when these lines are paid. */
  function payment(cart: CartLine[], terms: Omit<SaleToPay, 'cart'> = {}) {
    const { discount, selected } = terms
    const { payNow, isPartial, sharedWith } = saleAmounts({ cart, ...terms })
    return {
      p_branch_id: house.branch,
      p_items: toOrderItems(cart.filter((entry, index) => !entry.isPaid && (!selected || selected.has(index)))),
      p_payment_method: 'cash',
      p_discount_id: discount ? discountIds[Object.keys(discounts).indexOf(discount.discount_type)]! : null,
      p_status: isPartial ? 'open' : 'completed',
      p_is_partial_payment: isPartial,
      p_idempotency_key: randomUUID() as string,
      p_total_amount: payNow.amount,
      p_details: sharedWith && { whole_bill: sharedWith },
    }
  }

  return {
    backend,
    database,
    house,
    place,
    cashier,
    ask,
    add,
    connect,
    line,
    addon,
    payment,
    tables: tables as [string, string, string],
    stock: { dough: dough!, keg: keg! },
    // The value comes from the list above and not from the database, so a till can hold an older
    // discount than its branch.
    discount: (discount_type: keyof typeof discounts) => ({ discount_type, value: discounts[discount_type] }),
    person: (rights: Parameters<typeof makePerson>[2], where = house) => makePerson(database, where, rights),
    async close() {
      // The database is closed before the folder goes, and force lets the removal pass if the
      // folder is already gone.
      await database.close()
      rmSync(folder, { recursive: true, force: true })
    },
  }
}

export type Restaurant = Awaited<ReturnType<typeof openRestaurant>>
