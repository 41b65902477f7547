/*
 * Tests the database side of invoices between two organisations, where north sells and south buys.
 * The helpers deliver and invoice make orders and invoices through the same SQL functions that
 * users call, each under the role of a given person. The first test follows deliveries from
 * waiting to invoiced, paid in part and waiting again; the second follows corrections of one
 * invoice. Both share one database, so the second looks at its own order alone, and the steps
 * within each test build on the ones before.
 */
import { randomUUID } from 'node:crypto'
import { afterAll, beforeAll, expect, it } from 'vitest'
import { service } from '#backend/database/database'
import { type Person, twoOrganisations } from '#backend/testing/twoOrganisations'

let world: Awaited<ReturnType<typeof twoOrganisations>>
let seller: Person
let buyer: Person
/**
 * Ids are made up front so that the seed below can use them in several tables.
 */
const [flour, salt, cafe, outlet] = [randomUUID(), randomUUID(), randomUUID(), randomUUID()]
const pattern = randomUUID()

beforeAll(async () => {
  world = await twoOrganisations()
  const { north, south } = world
  seller = await north.employee({
    inventory: ['inventory_can_access_b2b', 'inventory_b2b_can_sell', 'inventory_b2b_sell_sees_partner_orders'],
  })
  buyer = await south.employee({ inventory: ['inventory_can_access_b2b', 'inventory_b2b_can_order'] })
  // Two partners times two products makes four price rows, all at 0.05. North is also listed as
  // its own partner, which covers deliveries between its branches.
  const offered = [north.organization, south.organization].flatMap((partner) =>
    [flour, salt].map((product) => `('${north.organization}', '${partner}', '${product}', 0.05)`),
  )
  // The seed sets up the differences that the tests lean on. Tax numbers come with and without
  // hyphens, the café has a number of its own while the outlet has none, salt has no VAT rate, and
  // the invoice pattern stands at 6, so the next number is 7.
  await world.seed(`
    update organizations set nip = '111-111-11-11', company_name = 'North sp. z o.o.' where id = '${north.organization}';
    update branches set company_bank_account = '12 3456' where id = '${north.branch}';
    update organizations set nip = '2222222222', company_name = 'South sp. z o.o.' where id = '${south.organization}';
    insert into branches (id, name, organization_id, company_nip, company_legal_name, company_city)
    values ('${cafe}', 'Kawiarnia', '${south.organization}', '333-333-33-33', 'Kawiarnia s.c.', 'Lublin'),
      ('${outlet}', 'Filia', '${north.organization}', null, null, null);
    insert into invoice_patterns (id, organization_id, branch_id, invoice_type, pattern, current_number)
    values ('${pattern}', '${north.organization}', '${north.branch}', 'VAT', 'FV/{NR}', 6);
    insert into inventory_products (id, organization_id, branch_id, name, unit, current_quantity, vat_rate)
    values ('${flour}', '${north.organization}', '${north.branch}', 'Mąka', 'kg', 40, 5),
      ('${salt}', '${north.organization}', '${north.branch}', 'Sól', 'kg', 40, null);
    insert into organization_partnerships (requester_org_id, target_org_id, status)
    values ('${north.organization}', '${south.organization}', 'accepted');
    insert into partner_price_lists (organization_id, partner_org_id, product_id, unit_price) values ${offered.join()}`)
})
afterAll(() => world?.close())

/**
 * Runs SQL as a signed-in person, so the permissions of the database apply to it as they do to a
 * user.
 */
const as = async <Row = Record<string, unknown>>(person: Person, sql: string) =>
  world.backend.database.run<Row>({ role: 'authenticated', ...person }, sql)
/**
 * Turns a rejected call into its message, and a call that went through into 'done', so that a
 * missing refusal fails the comparison with a readable value.
 */
const refusal = (answer: Promise<unknown>) =>
  answer.then(
    () => 'done',
    ({ message }: Error) => message,
  )

/**
 * Sends an order straight away as a delivery note from north's admin and then ships it from
 * north's branch. Only a shipped order can show up among those waiting for an invoice.
 */
async function deliver(to: { organization: string; branch: string }, quantities: [string, number][]) {
  const id = randomUUID()
  const { north } = world
  const items = quantities.map(([product, quantity]) => ({ seller_product_id: product, ordered_quantity: quantity }))
  await as(
    north.admin,
    `select save_inter_org_order('${id}', 'delivery_note', '${north.organization}', '${to.organization}',
      '${JSON.stringify(items)}', '${to.branch}', p_send => true)`,
  )
  await as(north.admin, `select process_inter_org_shipment('${id}', p_source_branch_id => '${north.branch}')`)
  return id
}

/**
 * Finds or creates the contractor first, since the invoice takes its id. The default tax number is
 * south's written with hyphens, although the seed stores it without, so passing calls also show
 * that the hyphens do not matter.
 */
async function invoice(orders: string[], nip = '222-222-22-22', person = seller) {
  const { north, south } = world
  const list = `'{${orders.join()}}'`
  const [contractor] = await as<{ id: string }>(
    person,
    `select find_or_create_b2b_contractor('${north.organization}', '${south.organization}', 'Nabywca', '${nip}') as id`,
  )
  const [made] = await as<{ made: { invoice_id: string; invoice_number: string } }>(
    person,
    `select create_b2b_sales_invoice(${list}, '${contractor!.id}', '${north.branch}', '${pattern}') as made`,
  )
  return made!.made
}
/**
 * Read as the seller, oldest first, so the results can be compared with the order in which the
 * deliveries were made.
 */
const waiting = async () =>
  (
    await as<{ id: string }>(
      seller,
      'select id from inter_org_orders where sales_invoice_id is null and between_companies order by created_at',
    )
  ).map(({ id }) => id)

it('makes one invoice of several deliveries, once, and shows the buyer what is to pay', async () => {
  const { south, north } = world
  const first = await deliver(south, [[flour, 10], [salt, 10]]) // prettier-ignore
  const second = await deliver(south, [[flour, 20]])
  const elsewhere = await deliver({ ...south, branch: cafe }, [[flour, 1]])
  // This one goes to a branch of north itself that has no company data, so it is not between
  // companies and must be missing from the waiting list.
  await deliver({ ...north, branch: outlet }, [[flour, 1]])
  expect(await waiting()).toEqual([first, second, elsewhere])

  // Three order lines become two: flour 10 + 20 = 30 at 0.05 is 1.50 net, and 5% of it, 0.075,
  // rounds to 0.08. Salt has no rate in the seed and is expected at 23%: 0.50 net gives 0.115,
  // rounded to 0.12.
  const [preview] = await as(seller, `select preview_b2b_sales_invoice('{${first},${second}}') as said`)
  expect(preview).toMatchObject({
    said: {
      buyer: { name: 'South sp. z o.o.', nip: '2222222222' },
      line_count: 3,
      lines: [
        { name: 'Mąka', quantity: 30, amount_net: 1.5, amount_vat: 0.08 },
        { name: 'Sól', quantity: 10, vat_rate: 23, amount_net: 0.5, amount_vat: 0.12 },
      ],
    },
  })
  // a branch that is a company of its own pays for itself
  expect(await refusal(invoice([first, elsewhere]))).toContain('różnych nabywców')
  // The café's tax number does not belong to the buyer of the first delivery, which went to
  // south's own branch.
  expect(await refusal(invoice([first], '333-333-33-33'))).toContain('the contractor is not the buyer')
  // The undefined argument keeps the default tax number, so the person is the only thing that
  // differs from a call that works.
  expect(await refusal(invoice([first], undefined, buyer))).toContain('permission denied')

  // Asking for the next number must not use it up: the invoice made right after gets the same
  // FV/7.
  expect(
    await as(seller, `select next_number from invoice_numbering('${north.branch}') where id = '${pattern}'`),
  ).toEqual([{ next_number: 'FV/7' }])
  const made = await invoice([first, second])
  expect(made.invoice_number).toBe('FV/7')
  // A delivery can be invoiced once. The refusal names the invoice that already holds it.
  expect(await refusal(invoice([second]))).toContain('ma już fakturę FV/7')
  expect(await waiting()).toEqual([elsewhere])
  const toPay =
    'select invoice_number, issuer_name, gross_amount::float8, remaining_amount::float8, payment_status, bank_account from b2b_invoices'
  // Gross is the net 1.50 + 0.50 plus the VAT 0.08 + 0.12, which makes 2.20. The buyer also sees
  // the bank account of the branch that issued the invoice.
  const open = { invoice_number: 'FV/7', issuer_name: 'North sp. z o.o.', gross_amount: 2.2, bank_account: '12 3456' }
  expect(await as(buyer, toPay)).toEqual([{ ...open, remaining_amount: 2.2, payment_status: 'not_paid' }])
  // Paying 2 of 2.20 leaves 0.20, and the buyer sees it as partially paid.
  await as(north.admin, `select add_invoice_payment('${made.invoice_id}', 2)`)
  expect(await as(buyer, toPay)).toMatchObject([{ remaining_amount: 0.2, payment_status: 'partially_paid' }])

  // The name comes from the contractor, but the city can only come from the café's branch, since
  // the helper passes no city.
  await invoice([elsewhere], '3333333333')
  expect(
    await world.backend.database.run(
      service,
      'select buyer_name, buyer_nip, buyer_city from invoices order by invoice_number desc limit 1',
    ),
  ).toEqual([{ buyer_name: 'Nabywca', buyer_nip: '3333333333', buyer_city: 'Lublin' }])
  // without its invoice a delivery waits again
  await as(north.admin, `delete from invoices where id = '${made.invoice_id}'`)
  // The café's delivery has its own invoice by now, so just the two from the deleted invoice come
  // back.
  expect(await waiting()).toEqual([first, second])
  // Here north would deliver from its branch to that same branch, which is refused.
  expect(await refusal(deliver(north, [[flour, 1]]))).toContain('z tego samego lokalu')
})

it('asks the buyer for what corrections leave and add, and tells the seller of an invoice that no longer fits', async () => {
  const { south, north } = world
  // 400 × 0.05 is 20 net, and with 5% VAT 21 gross. The later amounts are all fractions or
  // multiples of this.
  const order = await deliver(south, [[flour, 400]])
  const { invoice_id: original } = await invoice([order])
  // Lists the invoices of this order that are not paid, as the given person sees them. An empty
  // list can therefore mean that all are paid or that the person may not see them.
  const seen = (person: Person) =>
    as(
      person,
      `select gross_amount::float8 as gross, left_to_pay::float8 as left, fits_orders as fits
       from b2b_invoices where order_id = '${order}' and payment_status <> 'paid' order by created_at`,
    )
  // Issues a correction that states the new full quantity, not the difference. The gross price of
  // a unit is 0.05 + 0.0025 = 0.0525.
  const correct = (quantity: number) =>
    as(
      north.admin,
      `select create_invoice_atomic(null, jsonb_build_object('organization_id', organization_id, 'branch_id', branch_id,
         'invoice_type', 'KOR', 'invoice_number', 'KOR/${quantity}', 'corrected_invoice_id', id, 'contractor_id', contractor_id, 'correction_reason', 'Zwrot'),
         '[{"name": "Mąka", "quantity": ${quantity}, "unit": "kg", "price_net": 0.05, "vat_rate": "5",
           "amount_net": ${quantity * 0.05}, "amount_vat": ${quantity * 0.0025}, "amount_gross": ${quantity * 0.0525}}]',
         '${north.admin.uid}')
       from invoices where id = '${original}'`,
    )
  expect(await seen(buyer)).toEqual([{ gross: 21, left: 21, fits: true }])

  // Builds the item list in SQL because the item ids are made by the database. The change further
  // down reuses the text with another key and 200 in place of 400.
  const items = `(select jsonb_agg(jsonb_build_object('item_id', id, 'received_quantity', 400)) from inter_org_order_items where order_id = '${order}')`
  await as(south.admin, `select process_inter_org_receipt('${order}', ${items})`)
  await as(
    north.admin,
    `select change_inter_org_order('${order}', ${items.replace("'received_quantity', 400", "'quantity', 200")})`,
  )
  // A change that the buyer has not accepted yet leaves the invoice fitting. Once it is accepted,
  // the order says 200 while the invoice still says 400.
  expect(await seen(seller)).toMatchObject([{ fits: true }])
  await as(south.admin, `select buyer_accept_correction(id) from inter_org_order_corrections where status = 'pending'`)
  expect(await seen(seller)).toMatchObject([{ fits: false }])
  // 200 × 0.0525 is 10.50 left to pay. The gross of the original stays at 21, and the invoice fits
  // its order again.
  await correct(200)
  expect(await seen(seller)).toEqual([{ gross: 21, left: 10.5, fits: true }])

  await correct(600)
  // A correction up to 600 brings the first row to 600 × 0.0525 = 31.50. The second row holds the
  // rise from 10.50 to 31.50, which is 21.
  const owed = [{ gross: 21, left: 31.5 }, { gross: 21, left: 21 }] // prettier-ignore
  expect(await seen(buyer)).toMatchObject(owed)
  // This employee may sell but loses the right to see partner orders, and with it the sight of
  // their invoices.
  const inside = await north.employee({ inventory: ['inventory_can_access_b2b', 'inventory_b2b_can_sell'] })
  await world.seed(
    `update user_permissions set inventory_b2b_sell_sees_partner_orders = false where user_id = '${inside.uid}'`,
  )
  expect(await seen(inside)).toEqual([])
  // Marking the original as paid settles the correction too: no unpaid row is left for the order.
  await as(seller, `select mark_b2b_invoice_paid('${original}')`)
  expect(await seen(buyer)).toEqual([])
})
