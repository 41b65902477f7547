/*
 * Follows one shared till through a single long test: who is listed, who can sign in, what the
 * till may do while somebody is signed in, and how wrong guesses lock a PIN. The steps build on
 * each other, since the active cashier, the counted tries and the PINs carry over from one to the
 * next. All calls of the till use one connection, whose rights change with the cashier. The seed
 * statements set up states directly in the database.
 */
import { afterAll, beforeAll, expect, it } from 'vitest'
import { type Person, twoOrganisations } from '#backend/testing/twoOrganisations'
import { createData } from '@/core/client/data'

let house: Awaited<ReturnType<typeof twoOrganisations>>
beforeAll(async () => void (house = await twoOrganisations()))
afterAll(() => house?.close())

async function as(person: Person) {
  return createData(await house.connection(person))
}

it('a shared till belongs to whoever types a right PIN of the branch, and to nobody who guesses', async () => {
  const { organization, branch, employee, admin } = house.north
  const [till, ola, cook] = [
    await employee({ pos: ['pos_can_access_sales', 'pos_can_manage_reservations'] }),
    await employee({ pos: ['pos_can_access_sales'] }),
    await employee({ pos: ['pos_can_access_kitchen'] }),
  ]
  // The mark on the employment is what makes this account a shared till. It is set before the
  // account first connects.
  await house.seed(`update staff.employments set is_pos_terminal = true where user_id = '${till.uid}'`)
  for (const [person, pin] of [
    [ola, '2580'],
    [cook, '1111'],
    [admin, '654321'],
  ] as const) {
    const { call } = await as(person)
    // A letter makes the PIN invalid. The valid one is set right after, so the refusal must not
    // stand in its way.
    expect((await call('set_cashier_pin', { p_organization_id: organization, p_pin: '12a4' })).error).not.toBeNull()
    expect((await call('set_cashier_pin', { p_organization_id: organization, p_pin: pin })).error).toBeNull()
  }

  const { call, from } = await as(till)
  const { data: cashiers } = await call('list_pos_cashiers', { p_branch_id: branch })
  // The cook has a PIN but no right to sell, and so is not listed. Compared as sets, because the
  // order does not matter here.
  expect(new Set(cashiers?.map(({ user_id }) => user_id))).toEqual(new Set([admin.uid, ola.uid]))

  // A refused PIN is no error of the call: the reason comes as text in data, and null there means
  // signed in.
  const signIn = async (p_cashier_id: string, p_pin: string) => {
    const { data, error } = await call('set_active_cashier', { p_branch_id: branch, p_cashier_id, p_pin })
    expect(error).toBeNull()
    return data
  }
  // Even the cook's right PIN is refused, with the same text as a wrong one.
  expect(await signIn(cook.uid, '1111')).toMatch('Nieprawidlowy')
  // Four wrong tries do not lock yet, as the right PIN is accepted afterwards. The last guess is
  // the cook's PIN, which must not open somebody else's turn.
  for (const guess of ['0000', '1234', '2581', '1111']) expect(await signIn(ola.uid, guess)).toMatch('Nieprawidlowy')
  const guestsMenu = { organization_id: organization, branch_id: branch, is_active: true }
  // Serves as a probe of what the till may do at the moment. Being an upsert on the branch, it can
  // be repeated without a conflict.
  const setUpMenu = async () =>
    (await from('qr_menu_configs').upsert(guestsMenu, { onConflict: ['branch_id'] })).error?.code
  expect(await setUpMenu()).toBe('42501')
  expect(await signIn(ola.uid, '2580')).toBeNull()
  expect(await setUpMenu()).toBeUndefined()
  expect((await call('get_active_cashier')).data?.cashier_id).toBe(ola.uid)

  const evening = { customer_name: 'Maj', party_size: 2, reservation_date: '2027-02-12', reservation_time: '18:00' }
  const booked = await from('pos_table_reservations')
    .insert({ organization_id: organization, branch_id: branch, ...evening })
    .select(['created_by'])
    .single()
  // The till's account sent the row, but it is booked under the cashier who is signed in.
  expect(booked.data).toEqual({ created_by: ola.uid })

  await house.seed(`insert into pos_orders (organization_id, branch_id, order_number, status, customer_name, customer_phone)
    values ('${organization}', '${branch}', 1, 'paid', 'Maj', '600100200')`)
  // Reads guests in three ways, because each has its own answer once nobody is signed in: bookings
  // vanish, orders lose the phone number, and the search by phone finds nothing.
  const guests = async () => {
    const [bookings, orders, found] = await Promise.all([
      from('pos_table_reservations').select(['customer_name']),
      from('pos_orders').select(['customer_name', 'customer_phone']),
      call('find_pos_orders', {
        p_branch_id: branch,
        p_from: '2020-01-01',
        p_before: '2100-01-01',
        p_text: '600100200',
      }),
    ])
    return [bookings.data, orders.data, found.data?.[0]?.order_ids?.length]
  }
  expect(await guests()).toEqual([
    [{ customer_name: 'Maj' }],
    [{ customer_name: 'Maj', customer_phone: '600100200' }],
    1,
  ])
  await call('clear_active_cashier')
  expect(await setUpMenu()).toBe('42501')
  // the kitchen, which types no PIN, calls out names
  expect(await guests()).toEqual([[], [{ customer_name: 'Maj', customer_phone: null }], undefined])

  for (const guess of ['0000', '1234', '2581', '1111', '9999']) await signIn(admin.uid, guess)
  // After five wrong guesses the right PIN is refused too, with a text that asks to wait some
  // minutes.
  expect(await signIn(admin.uid, '654321')).toMatch('kilka minut')
  // Clears the short-term counters and fills those for a day, so that the next refusal comes from
  // the daily limit without waiting for either.
  await house.seed(`update auth.tries set count = case when key like '%in a day%' then 50 else 0 end`)
  const { call: asAdmin } = await as(admin)
  const setPin = (p_pin: string) => asAdmin('set_cashier_pin', { p_organization_id: organization, p_pin })
  // Setting the same PIN again does not lift the daily lock; a different one does.
  await setPin('654321')
  expect(await signIn(admin.uid, '654321')).toMatch('nowy PIN')
  await setPin('1357')
  expect(await signIn(admin.uid, '1357')).toBeNull()
  // The counters were filled for everybody with tries, so this cashier needs a new PIN as well.
  // The admin's turn goes on until she signs in with it.
  expect(await signIn(ola.uid, '2580')).toMatch('nowy PIN')
  await (await as(ola)).call('set_cashier_pin', { p_organization_id: organization, p_pin: '2581' })
  expect(await signIn(ola.uid, '2581')).toBeNull()
  expect((await call('get_active_cashier')).data?.cashier_id).toBe(ola.uid)

  await house.seed(`update staff.employments set employment_status = 'inactive' where user_id = '${ola.uid}'`)
  // The turn ends with the employment, without anybody signing out, and the PIN stops working too.
  expect((await call('get_active_cashier')).data).toBeNull()
  expect(await signIn(ola.uid, '2581')).toMatch('Nieprawidlowy')

  // An administrator's rights end at the own organisation: the branch of north is refused.
  const elsewhere = await (await as(house.south.admin)).call('list_pos_cashiers', { p_branch_id: branch })
  expect(elsewhere.error?.code).toBe('42501')
})
