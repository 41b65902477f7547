import { afterAll, beforeAll, expect, it, vi } from 'vitest'
import { createApplication } from '#backend/application'
import { openRestaurant, type Restaurant } from '@/pos/sale/backend/restaurant.fixture'
import type { PaymentProvider, PaymentStart } from '../../serverFunctions'
import { signToken } from './montonio'

let restaurant: Restaurant
let send: (path: string, body: string | Record<string, string>, headers?: Record<string, string>) => Promise<Response>
const token = 'the token of a guest'
/**
 * Read anew at each request, so a test can move the guest to another machine by changing it.
 */
let caller = '127.0.0.1'

beforeAll(async () => {
  restaurant = await openRestaurant()
  const application = createApplication(restaurant.backend)
  // Text is sent as it stands, and a record is encoded as a form.
  send = async (path, body, headers = {}) =>
    application.request(
      `/functions/v1/${path}`,
      { method: 'POST', headers, body: typeof body === 'string' ? body : new URLSearchParams(body).toString() },
      { incoming: { socket: { remoteAddress: caller } } },
    )
  // the stand-in tells the server over the network
  vi.stubGlobal('fetch', (at: string, init: RequestInit) => application.request(new URL(at).pathname, init))
  // One branch has keys at both providers; the order decides which of them is used.
  await restaurant.add('qr_menu_configs', [
    {
      ...restaurant.place,
      is_active: true,
      payment_online_enabled: true,
      autopay_service_id: '7',
      autopay_shared_key: 'shared',
      montonio_access_key: 'access',
      montonio_secret_key: 'a secret of this test',
    },
  ])
  // The table holds only the SHA-256 of the token, while requests carry the token itself.
  await restaurant.ask(
    `insert into qr_menu_sessions (branch_id, token_hash) values ($1, sha256(convert_to($2, 'UTF8')))`,
    [restaurant.house.branch, token],
  )
})
afterAll(() => {
  vi.unstubAllGlobals()
  return restaurant?.close()
})

/**
 * Has no where clause, so it changes every menu configuration, and nothing sets it back.
 */
const configure = (change: string) => restaurant.ask(`update qr_menu_configs set ${change}`)

/**
 * Counts on over all tests, so that no two orders of the branch share a number.
 */
let made = 0
/** What a guest has sent from the phone: one dish, to be paid online. */
async function order(payment_provider: PaymentProvider): Promise<string> {
  const bill = { ...restaurant.place, order_number: ++made, source: 'qr_menu', status: 'pending' }
  const [id] = await restaurant.add('pos_orders', [
    { ...bill, subtotal: 34, total_amount: 34, table_id: restaurant.tables[0] },
  ])
  await restaurant.add('pos_order_items', [{ order_id: id, product_name: 'Pizza', unit_price: 34, total_price: 34 }])
  // The select yields a row for each session, so this fits only while there is a single one.
  await restaurant.ask(
    `insert into qr_menu_orders (order_id, payment_provider, session_id) select $1, $2, id from qr_menu_sessions`,
    [id!, payment_provider],
  )
  // The configuration decides what comes of the order now: it stays pending while payment must
  // come before the kitchen, and is open when it need not and nothing is sent there by itself.
  await restaurant.ask('select access.pass_on_qr_order($1)', [id!])
  return id!
}

/**
 * The last two parameters let a test come as another guest or from another origin.
 */
async function begin(provider: PaymentProvider, order_id: string, session_token = token, headers = {}) {
  const body = { order_id, session_token, branch_id: restaurant.house.branch }
  const answer = await send(`${provider}-create-payment`, JSON.stringify(body), headers)
  return (await answer.json()) as PaymentStart['result']
}

/** At the payment page; the address there and the form say everything. */
async function wish(what: string, { payment_url, form_data }: PaymentStart['result']) {
  // Autopay's page comes with a form to post, Montonio's has its values in the query of the
  // address.
  const fields = form_data ?? Object.fromEntries(new URL(payment_url!).searchParams)
  return send('payment-stand-in', { ...fields, wish: what })
}

/**
 * Gives status, kitchen, payment, taken and odd in the order of the select, which the expected
 * arrays rely on. Taken is the sum of the payments recorded on the bill; odd tells whether any
 * deviation is noted on it.
 */
const find = async (id: string) => {
  const [found] = await restaurant.ask(
    `select status, kitchen_status as kitchen, payment_status as payment,
       (select coalesce(sum(amount), 0)::float from pos_order_payments where order_id = $1) as taken,
       jsonb_array_length(coalesce(deviations, '[]')) > 0 as odd
     from pos_orders join qr_menu_orders on order_id = id where id = $1`,
    [id],
  )
  return Object.values(found!)
}

it.each(['montonio', 'autopay'] as const)(
  'counts a payment at %s once, and only when the provider says so',
  async (provider) => {
    await configure('require_payment_before_kitchen = true, auto_send_to_kitchen = true')
    const id = await order(provider)
    expect(await find(id)).toEqual(['pending', null, 'pending', 0, false])

    // The order exists, but not in a session of this token, so the query in createPayment finds
    // nothing.
    expect(await begin(provider, id, 'of another guest')).toMatchObject({ success: false })
    const page = await begin(provider, id)
    expect(page).toMatchObject({ success: true })
    expect((await wish('refuse', page)).status).toBe(303)
    // A refused payment leaves the order itself pending, and the same page can still be paid
    // below.
    expect(await find(id)).toEqual(['pending', null, 'failed', 0, false])

    const { status, headers } = await wish('twice', page)
    // the provider adds words of its own
    const back = `http://localhost:4700/menu/${restaurant.house.branch}/payment-return?order_id=${id}&`
    expect([status, headers.get('location')]).toEqual([303, expect.stringContaining(back)])
    // A refusal that comes after the payment must not undo it: the order stays paid, with 34 taken
    // and not 68.
    await wish('refuse', page)
    expect(await find(id)).toEqual(['completed', 'pending', 'paid', 34, false])
    expect(await begin(provider, id)).toMatchObject({ success: false })
  },
)

it('believes no notice, form or token that somebody has changed', async () => {
  const id = await order('autopay')
  const { form_data } = await begin('autopay', id)
  // The amount is one of the signed values, so the hash of the form no longer fits.
  expect((await send('payment-stand-in', { ...form_data, Amount: '0.01', wish: 'pay' })).status).toBe(404)
  // Service and currency are right and the hash has the 64 characters of a SHA-256 in hex, so
  // neither those checks nor the length turns it down, but the comparison itself.
  const xml = `<transactionList><serviceID>7</serviceID><orderID>${id.replaceAll('-', '')}</orderID><amount>34.00</amount>
    <currency>PLN</currency><paymentStatus>SUCCESS</paymentStatus><hash>${'0'.repeat(64)}</hash></transactionList>`
  expect((await send('autopay-notice', { transactions: Buffer.from(xml).toString('base64') })).status).toBe(401)
  const content = { accessKey: 'access', merchantReference: id, paymentStatus: 'PAID', grandTotal: 34 }
  // Header, content and an empty signature, joined by dots as in a JWT. readToken accepts HS256
  // alone, whatever the header says.
  const unsigned = ['{"alg":"none"}', JSON.stringify(content), ''].map((part) =>
    Buffer.from(part).toString('base64url'),
  )
  expect((await send('montonio-notice', JSON.stringify({ orderToken: unsigned.join('.') }))).status).toBe(401)
  expect((await find(id))[2]).toBe('pending')
})

it('writes down what the restaurant returned at the provider, once that has signed it', async () => {
  const id = await order('montonio')
  await wish('pay', await begin('montonio', id))
  // The provider's number of the payment was stored with the order when it was paid; the refund
  // refers to it.
  const [guest] = await restaurant.ask('select payment_reference as number from qr_menu_orders where order_id = $1', [
    id,
  ])
  const refund = { orderUuid: guest!.number, refundUuid: 'back', refundAmount: 34 }
  const tell = async (refundStatus: string, secret = 'a secret of this test') => {
    const refundToken = await signToken({ id: 'access', secret, isTest: true }, { ...refund, refundStatus })
    return (await send('montonio-notice', JSON.stringify({ refundToken }))).status
  }
  const notes = async () => (await restaurant.ask('select notes from pos_orders where id = $1', [id]))[0]!.notes
  // The entries are awaited from left to right, so the notes are read after both messages. A
  // foreign signature is turned down; a refund still under way is accepted but writes nothing.
  expect([await tell('SUCCESSFUL', 'another'), await tell('PENDING'), await notes()]).toEqual([401, 200, null])
  // The same refund told twice is accepted twice, since a provider may repeat itself, but leaves a
  // single note.
  expect([await tell('SUCCESSFUL'), await tell('SUCCESSFUL'), await notes()]).toEqual([
    200,
    200,
    'Zwrot online: 34,00 zł (Montonio back)',
  ])
})

it('signs no form that can be sent back as a notice of success', async () => {
  const id = await order('autopay')
  // The origin holds the sign that joins the values before they are hashed.
  const { form_data } = await begin('autopay', id, token, { origin: 'http://localhost:4700/|SUCCESS|' })
  const { Hash, ...fields } = form_data!
  const names = ['serviceID', 'orderID', 'amount', 'title', 'currency', 'address', 'paymentStatus', 'rest']
  // The hash covers the values and their order, not their names. So the form's values can be sent
  // under the names of a notice, together with the form's own hash.
  const values = Object.values(fields).join('|').split('|')
  const xml = [...values.map((value, at) => `<${names[at]}>${value}</${names[at]}>`), `<hash>${Hash}</hash>`].join('')
  await send('autopay-notice', { transactions: Buffer.from(xml).toString('base64') })
  expect((await find(id))[2]).toBe('pending')
})

it('loses no money that comes when the till has gone on', async () => {
  await configure('require_payment_before_kitchen = false, auto_send_to_kitchen = false')
  const till = await restaurant.connect(restaurant.cashier)
  const change = (id: string, values: object) => till.from('pos_orders').update(values).eq('id', id)
  const [taken, calledOff, charged] = [await order('autopay'), await order('autopay'), await order('autopay')]
  expect(await find(taken)).toEqual(['open', null, 'pending', 0, false])
  // All three begin before the till changes anything, because createPayment finds only open and
  // pending orders.
  const pages = [await begin('autopay', taken), await begin('autopay', calledOff), await begin('autopay', charged)]
  await change(calledOff, { status: 'cancelled' })
  // Puts the bill in the state of one that is already closed and in the kitchen.
  await restaurant.ask(`update pos_orders set status = 'completed', kitchen_status = 'pending' where id = $1`, [
    charged,
  ])
  for (const page of pages) await wish('pay', page)

  // A closed bill gets no further payment recorded, so taken stays 0; the order is still marked as
  // paid, and the deviation shows it to the staff.
  expect(await find(charged)).toEqual(['completed', 'pending', 'paid', 0, true])
  const sold = async () =>
    Object.values(
      (
        await restaurant.ask('select order_count, total_amount::float, total_amount_net::float from pos_daily_sales')
      )[0]!,
    )
  for (const id of [taken, calledOff]) {
    const before = await sold()
    // The payment has opened the cancelled order again, so both orders look the same from here on.
    expect(await find(id)).toEqual(['open', null, 'paid', 34, false])
    expect((await change(id, { status: 'cancelled' })).error?.message).toMatch(/zapłacił już online/)
    // Sending a paid order to the kitchen closes its bill.
    await change(id, { kitchen_status: 'pending' })
    expect(await find(id)).toEqual(['completed', 'pending', 'paid', 34, false])
    // the day's reports hear of it then
    const after = await sold()
    // One order more, 34 gross and 27.64 net; the differences are rounded to clear what floating
    // point leaves over.
    expect(after.map((sum, at) => Number((Number(sum) - Number(before[at])).toFixed(2)))).toEqual([1, 34, 27.64])
  }
})

it('leaves nothing to pay of a bill with a discount that a guest has paid', async () => {
  await configure('require_payment_before_kitchen = false, auto_send_to_kitchen = true')
  const id = await order('autopay')
  // The dish still costs 34, but 34 less 3.4 leaves 30.6, which is what the guest is charged and
  // what must be recorded.
  await restaurant.ask('update pos_orders set total_amount = 30.6, discount_amount = 3.4 where id = $1', [id])
  await wish('pay', await begin('autopay', id))
  expect(await find(id)).toEqual(['completed', 'pending', 'paid', 30.6, false])
})

it('tells the staff of each further payment that a guest made for one order', async () => {
  await configure('require_payment_before_kitchen = true, auto_send_to_kitchen = false')
  const id = await order('montonio')
  // Both pages must exist before the first is paid, since a paid order is refused a new one.
  const pages = [await begin('montonio', id), await begin('montonio', id)]
  await wish('pay', pages[0]!)
  expect(await find(id)).toEqual(['open', null, 'paid', 34, false])
  // The second payment is told twice. It adds nothing to the 34 taken, and the note asking to give
  // the money back appears once.
  await wish('twice', pages[1]!)
  expect(await find(id)).toEqual(['open', null, 'paid', 34, true])
  const [{ notes } = {}] = await restaurant.ask('select notes from pos_orders where id = $1', [id])
  expect(String(notes).match(/Oddaj mu 34,00 zł/g)).toHaveLength(1)

  // a waiter took the money, too, on a till that had not heard of it
  const till = await restaurant.connect(restaurant.cashier)
  // The sale names the dish already on the bill by its id.
  const [item] = await restaurant.ask<{ id: string }>('select id from pos_order_items where order_id = $1', [id])
  const sale = {
    p_branch_id: restaurant.house.branch,
    p_existing_order_id: id,
    p_items: [{ existing_item_id: item!.id, product_name: 'Pizza', custom_price: 34 }] as never[],
    p_payment_method: 'cash',
    p_total_amount: 34,
    p_payments: [{ method: 'cash', amount: 34 }],
  }
  // A sale made now is refused, because the till can still be told of the online payment. One that
  // states when it was made has already happened, so it is accepted.
  expect((await till.call('create_pos_order', sale)).error?.message).toContain('Gość zapłacił już online')
  expect((await till.call('create_pos_order', { ...sale, p_sold_at: new Date().toISOString() })).error).toBeNull()
  // One notice is for the second online payment, the other for the cash.
  const { data: owed } = await till.from('pos_order_notices').select(['kind', 'amount']).eq('order_id', id)
  expect(owed).toEqual(Array(2).fill({ kind: 'paid_twice', amount: 34 }))
})

// Only the restaurant's own domain over https is used for the way back; the same domain over http
// and a foreign one both give way to the server's own address.
it.each([
  ['https://karta.piec.example', 'https://karta.piec.example'],
  ['http://karta.piec.example', 'http://localhost:4700'],
  ['https://elsewhere.example', 'http://localhost:4700'],
])('sends a guest who ordered at %s back to %s', async (origin, back) => {
  // Each case adds the same app again, so that of the case before has to go.
  await restaurant.ask('delete from white_label_apps')
  await restaurant.add('white_label_apps', [
    {
      organization_id: restaurant.place.organization_id,
      app_name: 'Piec',
      slug: 'piec',
      custom_domain: 'karta.piec.example',
      is_active: true,
    },
  ])
  const { form_data } = await begin('autopay', await order('autopay'), token, { origin })
  expect(new URL(form_data!.ReturnURL!).origin).toBe(back)
})

it('lets who sells set up the menu, but not the account that guests pay into', async () => {
  const till = await restaurant.connect(restaurant.cashier)
  const change = async (values: object) =>
    (await till.from('qr_menu_configs').update(values).eq('branch_id', restaurant.house.branch)).error?.code
  // No error code means that the change went through.
  expect(await change({ restaurant_name: 'Piec', payment_at_table_enabled: true })).toBeUndefined()
  const others = [{ autopay_service_id: '8' }, { autopay_shared_key: 'mine' }, { montonio_test_mode: false }]
  // 42501 is the code of Postgres for a missing privilege. The values are tried one at a time, so
  // each column has to be refused by itself.
  for (const values of others) expect(await change(values)).toBe('42501')

  // nor where the branch has no menu yet
  const [branch_id] = await restaurant.add('branches', [
    { organization_id: restaurant.house.organization, name: 'Port' },
  ])
  // The cashier works at the new branch too, so a refusal below comes from the columns and not
  // from the branch.
  await restaurant.add('employee_branches', [
    { organization_id: restaurant.house.organization, branch_id, user_id: restaurant.cashier.uid },
  ])
  const add = async (values: object) =>
    (await till.from('qr_menu_configs').insert({ ...restaurant.place, branch_id: branch_id!, ...values })).error?.code
  for (const values of others) expect(await add(values)).toBe('42501')
  // Comes last: the refused inserts have left no row, so the branch can still get its menu.
  expect(await add({ restaurant_name: 'Piec' })).toBeUndefined()
})

it('plays a provider for nobody on another machine', async () => {
  const page = await begin('autopay', await order('autopay'))
  caller = '192.168.1.20'
  expect((await wish('pay', page)).status).toBe(404)
  // Put back, because the tests after this one share the variable.
  caller = '127.0.0.1'
})

it('calls off what nobody has paid after two hours', async () => {
  await configure('require_payment_before_kitchen = true')
  const [late, fresh] = [await order('montonio'), await order('montonio')]
  // Only this order is moved past the limit of two hours; the other keeps the time at which it was
  // just made.
  await restaurant.ask(`update qr_menu_orders set created_at = now() - interval '3 hours' where order_id = $1`, [late])
  // The same call that the job makes every ten minutes.
  await restaurant.ask('select access.drop_unpaid_qr_orders()')
  expect([(await find(late))[0], (await find(fresh))[0]]).toEqual(['cancelled', 'pending'])
})
