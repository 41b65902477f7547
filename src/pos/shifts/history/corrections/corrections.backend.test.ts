/*
 * Runs against a backend with two organisations and checks rules that it enforces itself: who may
 * book a sale under another payment method, which methods are accepted, and what the list of
 * platform payments of a shift contains. The setup seeds a product, payment methods and an open
 * shift for the northern house. Both tests sell into that same shift through `create_pos_order`.
 */
import { afterAll, beforeAll, expect, it } from 'vitest'
import { type Person, twoOrganisations } from '#backend/testing/twoOrganisations'
import { createData } from '@/core/client/data'

let house: Awaited<ReturnType<typeof twoOrganisations>>
let cashier: Person
const shift = crypto.randomUUID()

beforeAll(async () => {
  house = await twoOrganisations()
  const { organization, branch, employee } = house.north
  cashier = await employee({ pos: ['pos_can_access_sales'] })
  // One method is inactive, to be refused as a target, and one belongs to a delivery platform, to
  // set its money apart from the rest.
  await house.seed(`
    insert into pos_products (organization_id, branch_id, name, sell_price_gross)
    values ('${organization}', '${branch}', 'Zupa', 12);
    insert into pos_payment_methods (organization_id, branch_id, code, name, is_delivery_platform, is_active) values
      ('${organization}', '${branch}', 'cash', 'Gotówka', false, true),
      ('${organization}', '${branch}', 'card', 'Karta', false, true),
      ('${organization}', '${branch}', 'old', 'Dawna', false, false),
      ('${organization}', '${branch}', 'platform', 'Dostawcy', true, true);
    insert into pos_cashier_shifts (id, organization_id, branch_id, user_id, status)
    values ('${shift}', '${organization}', '${branch}', '${cashier.uid}', 'open')`)
})
// The optional call keeps the teardown from throwing as well if the setup failed before `house`
// was set.
afterAll(() => house?.close())

/**
 * Gives a data client on this person's own connection, so the same request can be tried by
 * different people.
 */
async function as(person: Person) {
  return createData(await house.connection(person))
}

/** A soup for 12 zł, paid with these parts. */
async function sell(parts: Record<string, number>) {
  const { call, from } = await as(cashier)
  const { data: soup } = await from('pos_products').select(['id']).single()
  const { data, error } = await call('create_pos_order', {
    p_branch_id: house.north.branch,
    p_shift_id: shift,
    p_items: [{ product_id: soup!.id, quantity: 1 }] as never,
    p_payments: Object.entries(parts).map(([method, amount]) => ({ method, amount })) as never,
  })
  expect(error).toBeNull()
  return data!.order_id
}

it('books a sale under another payment method together with its money', async () => {
  const { employee } = house.north
  const { from } = await as(cashier)
  const [sold, shared] = [await sell({ cash: 12 }), await sell({ cash: 2, card: 10 })]
  const change = async (person: Person, id: string, payment_method: string) =>
    (await (await as(person)).from('pos_orders').update({ payment_method }).eq('id', id)).error
  // Reads the payments and not the order, to prove that the money moved along with the label.
  const paidBy = async (id: string) =>
    (await from('pos_order_payments').select(['payment_method']).eq('order_id', id).order('id')).data!.map(
      ({ payment_method }) => payment_method,
    )

  // 42501 is PostgreSQL's code for insufficient privilege: a right to the reports is not enough to
  // rebook a sale.
  expect(await change(await employee({ pos: ['pos_can_access_reports'] }), sold, 'card')).toMatchObject({
    code: '42501',
  })
  // The result is not checked, since an update that row level security filters out matches no row
  // and raises no error. The payment still being cash further down is the proof.
  await change(house.south.admin, sold, 'card')
  for (const method of ['old', 'gold', 'mixed', '']) expect(await change(cashier, sold, method)).not.toBeNull()
  expect(await paidBy(sold)).toEqual(['cash'])
  expect(await change(cashier, sold, 'card')).toBeNull()
  expect(await paidBy(sold)).toEqual(['card'])
  const noted = async () =>
    (await from('pos_orders').select(['rebooked_at', 'rebooked_by', 'rebooked_from']).eq('id', sold).single()).data
  expect(await noted()).toMatchObject({
    rebooked_at: expect.any(String) as string,
    rebooked_by: cashier.uid,
    rebooked_from: 'cash',
  })

  // A sale paid 2 in cash and 10 by card cannot go under one method, and both payments stay as
  // they were.
  expect(await change(cashier, shared, 'card')).not.toBeNull()
  expect(await paidBy(shared)).toEqual(['cash', 'card'])
})

// The orders of the test before were paid by cash and card only, so they do not show up here
// although they share the shift.
it('lists what delivery platforms pay of a shift', async () => {
  const { call, from } = await as(cashier)
  const listed = async () => {
    const { data } = await call('get_shift_delivery_orders', { p_shift_id: shift })
    return data!.map(({ order_id, delivery_amount, source }) => [order_id, delivery_amount, source])
  }
  await sell({ cash: 12 })
  // Of these the first counts with 12 and the second with its platform part of 10, not its total
  // of 12. The third is voided below and drops out.
  const [whole, part, voided] = [
    await sell({ platform: 12 }),
    await sell({ cash: 2, platform: 10 }),
    await sell({ platform: 12 }),
  ]
  await house.seed(`update pos_orders set is_voided = true where id = '${voided}'`)
  expect((await from('pos_orders').update({ source: 'wolt' }).eq('id', part)).error).toBeNull()
  expect(await listed()).toEqual([
    [whole, 12, null],
    [part, 10, 'wolt'],
  ])
  // The admin of the other organisation gets an empty list instead of the orders.
  expect((await (await as(house.south.admin)).call('get_shift_delivery_orders', { p_shift_id: shift })).data).toEqual(
    [],
  )
})
