/*
 * Plays the voiding of orders against a real backend with two organisations, from the sale to the
 * manager's PIN. One long test carries its state forward, so the order of steps matters: each PIN
 * set, approval spent or guess made decides what the next call answers. People act through their
 * own connections, while house.seed changes the database directly where no user's call is wanted.
 */
import { afterAll, beforeAll, expect, it } from 'vitest'
import { type Person, twoOrganisations } from '#backend/testing/twoOrganisations'
import { createData } from '@/core/client/data'
import { createInvoke } from '@/core/client/functions'

let house: Awaited<ReturnType<typeof twoOrganisations>>
beforeAll(async () => void (house = await twoOrganisations()))
// If the setup failed, house is still unset, and the question mark keeps that first error from
// being buried under a second.
afterAll(() => house?.close())

async function as(person: Person) {
  const connection = await house.connection(person)
  const invoke = createInvoke(connection)
  // Folds both ways of failing into one value: the code of a failed call, or the words in a
  // successful answer. Null means that the order was voided.
  const voidOrder = async (order_id: string) => {
    const { data, error } = await invoke('void-order', { body: { order_id } })
    return error ? error.code : (data.error ?? null)
  }
  return { ...createData(connection), voidOrder }
}

it('a paid order is voided by whoever sells in its branch, where it asks for that with a manager', async () => {
  const { organization, branch, employee, admin } = house.north
  const [cashier, cook] = [
    await employee({ pos: ['pos_can_access_sales'] }),
    await employee({ pos: ['pos_can_access_kitchen'] }),
  ]
  const soup = crypto.randomUUID()
  await house.seed(`
    insert into pos_products (id, organization_id, branch_id, name, sell_price_gross)
    values ('${soup}', '${organization}', '${branch}', 'Zupa', 12)`)
  const till = await as(cashier)
  const sell = async () => {
    const { data, error } = await till.call('create_pos_order', {
      p_branch_id: branch,
      p_items: [{ product_id: soup, quantity: 1 }] as never,
      p_payment_method: 'cash',
    })
    expect(error).toBeNull()
    return data!.order_id
  }
  const isVoided = async (id: string) =>
    (await till.from('pos_orders').select(['is_voided']).eq('id', id).single()).data?.is_voided

  const first = await sell()
  // The cook lacks the right to sell and the other admin belongs to another organisation. 42501 is
  // PostgreSQL's code for insufficient privilege.
  for (const stranger of [cook, house.south.admin]) expect(await (await as(stranger)).voidOrder(first)).toBe('42501')
  expect(await isVoided(first)).toBe(false)
  expect(await till.voidOrder(first)).toBeNull()
  // Repeating one's own void is no error, so a till may ask again when it missed the answer.
  expect(await till.voidOrder(first)).toBeNull()
  expect(await isVoided(first)).toBe(true)
  // the guest has his money already
  expect(await (await as(admin)).voidOrder(first)).toMatch('ktoś inny')

  const setPin = async (person: Person, p_pin: string | null) =>
    p_pin
      ? (await as(person)).call('set_cashier_pin', { p_organization_id: organization, p_pin })
      : house.seed(`delete from cashier_pins where user_id = '${person.uid}'`)
  const office = await as(admin)
  const demandPin = async () =>
    (await office.from('pos_branch_settings').update({ require_manager_pin_for_void: true }).eq('branch_id', branch))
      .error?.message
  // The row has to exist first: an update that matches nothing reports no error, and demandPin
  // would seem to succeed.
  await house.seed(`
    insert into pos_branch_settings (organization_id, branch_id) values ('${organization}', '${branch}')
    on conflict (branch_id) do nothing`)
  // A cashier's PIN does not count as a manager's, so the demand below is still turned down.
  await setPin(cashier, '1234')
  expect(await demandPin()).toMatch('Żaden menedżer')
  await setPin(admin, '7531')
  expect(await demandPin()).toBeUndefined()
  const asked = async () => (await till.call('asks_manager_pin', { p_branch_id: branch })).data
  // the only manager with a PIN has left
  await setPin(admin, null)
  // The setting is still on, yet without a manager's PIN nobody could meet it, so the void goes
  // through unasked.
  expect(await asked()).toBe(false)
  expect(await till.voidOrder(await sell())).toBeNull()
  await setPin(admin, '7531')
  expect(await asked()).toBe(true)
  // Both are sold before the approval, so the third shows that it was spent on the second and not
  // merely that it came too early.
  const [second, third] = [await sell(), await sell()]
  const approve = async (p_pin: string) => (await till.call('verify_manager_pin', { p_branch_id: branch, p_pin })).data
  expect(await till.voidOrder(second)).toMatch('PIN')
  expect(await approve('1234')).toEqual({ ok: false })
  expect(await till.voidOrder(second)).toMatch('PIN')
  expect(await approve('7531')).toEqual({ ok: true })
  expect(await till.voidOrder(second)).toBeNull()
  // a PIN is good for one order
  expect(await till.voidOrder(third)).toMatch('PIN')
  // Five wrong guesses, 0000 to 0004, after which even the right PIN is refused.
  for (let guess = 0; guess < 5; guess++) await approve(`000${guess}`)
  const refused = (words: string) => ({ ok: false, error: expect.stringContaining(words) as string })
  expect(await approve('7531')).toEqual(refused('kilka minut'))

  // tomorrow is far, and a new PIN of somebody who manages no till says nothing of the others
  await house.seed(`update auth.tries set count = case when key like '%in a day%' then 50 else 0 end`)
  // The cashier's new PIN leaves the block in place; the manager's own, set next, lifts it.
  await setPin(cashier, '4321')
  expect(await approve('7531')).toEqual(refused('nowy PIN menedżera'))
  await setPin(admin, '8642')
  expect(await approve('8642')).toEqual({ ok: true })
})
