/*
 * Checks which purchase prices, selling prices and order values reach a person, depending on the
 * modules and flags they hold. One set of rows is seeded once, and each case then reads it through
 * the data client as a new employee. The answers are flattened into five short lists, so one
 * comparison covers products, movements, sales revenue and orders.
 */
import { afterAll, beforeAll, expect, it } from 'vitest'
import { twoOrganisations } from '#backend/testing/twoOrganisations'
import { createData } from '@/core/client/data'

let house: Awaited<ReturnType<typeof twoOrganisations>>

beforeAll(async () => {
  house = await twoOrganisations()
  const { organization, branch } = house.north
  // One id serves the product, the order and the sale's reference, which is possible because they
  // live in different tables.
  const id = crypto.randomUUID()
  const place = `'${organization}', '${branch}'`
  await house.seed(`
    insert into inventory_products (id, organization_id, branch_id, name, last_purchase_price, average_purchase_price,
      purchase_price_gross, sell_price_net, sell_price_gross) values ('${id}', ${place}, 'Mąka', 2, 2, 2, 5, 5);
    insert into inventory_movements (organization_id, branch_id, product_id, movement_type, reference_type, reference_id,
      unit_price, total_value, revenue)
      values (${place}, '${id}', 'issue', 'pos_order', '${id}', 2, 4, 7), (${place}, '${id}', 'receipt', null, null, 2, 4, null);
    insert into organization_partnerships (requester_org_id, target_org_id, status)
      values ('${organization}', '${house.south.organization}', 'accepted');
    insert into inter_org_orders (id, buyer_org_id, seller_org_id, total_value)
      values ('${id}', '${organization}', '${house.south.organization}', 9);
    insert into inter_org_order_items (order_id, product_name, unit_price, total_value) values ('${id}', 'Mąka', 3, 9);
    insert into inter_org_order_changes (order_id, field_name, new_value)
      values ('${id}', 'unitPrice:Mąka', '3'), ('${id}', 'quantity:Mąka', '3')`)
})
afterAll(() => house?.close())

const none = { inventory_can_see_purchase_prices: false, inventory_can_see_sell_prices: false }
/**
 * The least that a case may show. A null stands for a row that is seen with its value held back,
 * while an empty list means that no row came back at all.
 */
const nothing = { bought: [null, null, null], sold: [5, 5], moved: [], taken: [], ordered: [] }
// Each case gives a title, the rights by module, the flags to overwrite and the lists expected.
it.each<[string, Record<string, string[]>, Record<string, boolean>, object]>([
  ['a waiter knows what guests pay', { pos: [] }, {}, nothing],
  [
    'a storekeeper counts',
    { inventory: [] },
    none,
    { ...nothing, sold: [null, null], moved: [null, null, null, null], taken: [null, null] },
  ],
  [
    'a storekeeper who also reads the day’s report learns what the sold goods cost',
    { inventory: [], reports: [] },
    none,
    { ...nothing, sold: [null, null], moved: [null, 4, null, null], taken: [null, null] },
  ],
  [
    'a buyer knows what the company pays',
    { inventory: ['inventory_can_access_b2b', 'inventory_b2b_can_order'] },
    {},
    { bought: [2, 2, 2], sold: [5, 5], moved: [2, 4, 2, 4], taken: [7, 7], ordered: [9, 3, 9, '3', '3'] },
  ],
  [
    'whoever takes deliveries in knows what was ordered',
    { inventory: ['inventory_can_access_b2b', 'inventory_b2b_can_receive'] },
    none,
    {
      ...nothing,
      sold: [null, null],
      moved: [null, null, null, null],
      taken: [null, null],
      ordered: [null, null, null, null, '3'],
    },
  ],
])('%s', async (_, modules, withheld, known) => {
  const person = await house.north.employee(modules)
  // The flags are written after the employee exists and before the connection is opened. An empty
  // object leaves the employee's flags as they were created.
  for (const [flag, value] of Object.entries(withheld))
    await house.seed(`update user_permissions set ${flag} = ${value} where user_id = '${person.uid}'`)
  const { from, call } = createData(await house.connection(person))

  const product = (await from('inventory_products').select().single()).data!
  // Sorted by type, the issue comes before the receipt, so the list reads issue price, issue
  // value, receipt price, receipt value. The reader of the day's report therefore gets [null, 4,
  // null, null]: the cost of what was sold and nothing else.
  const moves = await from('inventory_movements')
    .select(['unit_price', 'total_value', 'revenue'])
    .order('movement_type')
  const listed = await call('get_stock_product_movements', { p_product_id: product.id })
  // Changes run downwards by field name, unitPrice before quantity. For whoever takes deliveries
  // in, the last two entries are therefore null for the changed price and '3' for the changed
  // quantity.
  const orders = await from('inter_org_orders')
    .select([
      'total_value',
      { inter_org_order_items: ['unit_price', 'total_value'], inter_org_order_changes: ['new_value'] },
    ])
    .nested('inter_org_order_changes', (change) => change.order('field_name', 'desc'))
  // Revenue is read twice, from the table's first row, which is the issue, and from the listing's
  // sales. Both ways must agree: the buyer gets [7, 7], the storekeeper [null, null], and the
  // waiter, who sees no movements, an empty list.
  expect({
    bought: [product.last_purchase_price, product.average_purchase_price, product.purchase_price_gross],
    sold: [product.sell_price_net, product.sell_price_gross],
    moved: moves.data!.flatMap((move) => [move.unit_price, move.total_value]),
    taken: [...moves.data!.slice(0, 1), ...listed.data!.filter(({ sales }) => sales)].map(({ revenue }) => revenue),
    ordered: orders.data!.flatMap((order) => [
      order.total_value,
      ...order.inter_org_order_items.flatMap((line) => [line.unit_price, line.total_value]),
      ...order.inter_org_order_changes.map((change) => change.new_value),
    ]),
  }).toEqual(known)
})
