/*
 * Tests the database functions that issue, change, pay, correct and settle invoices, by calling
 * them as users would and reading the stored rows back. One house, one admin and one contractor
 * serve all tests, so what one test renames stays renamed for those after it. issue writes as the
 * admin unless another caller is given, change and pay as the admin, while money and column read
 * as the service. Sums are compared as text, with tax at 23 %, so 100 net shows as 123.00.
 */
import { randomUUID } from 'node:crypto'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { type Claims, type Database, service } from '#backend/database/database'
import { testDatabase } from '#backend/testing/database'
import { type House, makeHouse, makePerson } from '#backend/testing/people'

let database: Database
let house: House
let office: Claims & { uid: string }
let contractor: string

beforeAll(async () => {
  database = await testDatabase()
  house = await makeHouse(database)
  office = await makePerson(database, house, 'admin')
  // The seller's details that invoices of this branch take over; a test below expects them word
  // for word.
  await database.run(
    service,
    `update branches set company_legal_name = 'Piec sp. z o.o.', company_nip = '5213214327' where id = $1`,
    [house.branch],
  )
  contractor = await add('contractors', { company_name: 'Dąb SA', nip: '7010001454', city: 'Łódź' })
})
afterAll(() => database.close())

async function add(table: string, row: Record<string, unknown>): Promise<string> {
  // Only the organisation is filled in. Rows that belong to a branch, such as events and orders,
  // get their branch_id from the caller.
  const filled = { organization_id: house.organization, ...row }
  const columns = Object.keys(filled)
  const [made] = await database.run<{ id: string }>(
    service,
    `insert into ${table} (${columns.join(', ')}) values (${columns.map((_, at) => `$${at + 1}`).join(', ')}) returning id`,
    Object.values(filled) as string[],
  )
  return made!.id
}

/** A line of this net amount at 23 %. */
const line = (net: number, name = 'Bankiet') => ({
  name,
  quantity: 1,
  price_net: net,
  vat_rate: '23',
  amount_net: net,
  amount_vat: net * 0.23,
  amount_gross: net * 1.23,
})

/**
 * Names no pattern, so the number comes from the numbering of the branch. data is spread last and
 * can replace the branch, the buyer or the date.
 */
const issue = async (data: Record<string, unknown>, items: unknown[], caller = office) => {
  const [answer] = await database.run<{ made: { invoice_id: string; invoice_number: string } }>(
    caller,
    'select create_invoice_atomic(null, $1::jsonb, $2::jsonb, $3) as made',
    [
      JSON.stringify({
        organization_id: house.organization,
        branch_id: house.branch,
        contractor_id: contractor,
        invoice_date: '2026-06-12',
        ...data,
      }),
      JSON.stringify(items),
      caller.uid,
    ],
  )
  return answer!.made.invoice_id
}
/**
 * Without items it sends null and the stored lines stay; given items replace them all.
 */
const change = (id: string, changes: Record<string, unknown>, items: unknown[] | null = null) =>
  database.run(office, 'select from replace_invoice_items($1, $2::jsonb, $3::jsonb)', [
    id,
    items && JSON.stringify(items),
    JSON.stringify(changes),
  ])
/**
 * Each call is a new payment unless the test names one, which lets it send the same payment twice.
 */
const pay = (id: string, amount: number, payment = randomUUID()) =>
  database.run(office, 'select from add_invoice_payment($1, $2, p_payment_id => $3)', [id, amount, payment])

/** Gross, paid, left to pay, status. */
const money = async (id: string) => {
  // concat_ws skips nulls, so a missing sum would show as a shorter text and fail the comparison.
  const [row] = await database.run<{ sums: string }>(
    service,
    `select concat_ws(' ', amount_gross, amount_paid, amount_remaining, payment_status) as sums from invoices where id = $1`,
    [id],
  )
  return row!.sums
}
/**
 * The expression becomes part of the statement, so it may be a column or a combination of several.
 */
const column = async (id: string, expression: string) => {
  const [row] = await database.run<{ value: unknown }>(
    service,
    `select ${expression} as value from invoices where id = $1`,
    [id],
  )
  return row!.value
}

test('an invoice asked for again after a lost answer is the same one, as it was last written', async () => {
  // Chosen by the caller before the first attempt; by this id the second attempt is recognised.
  const id = randomUUID()
  await issue({ id, payment_status: 'partial', amount_paid: 23 }, [line(100)])
  const number = await column(id, 'invoice_number')
  const again = { id, invoice_number: null, payment_status: 'partial', amount_paid: 23 }
  // The lines of the second call hold: 200 net is 246 gross, and the 23 paid, counted once, leave
  // 223. The null sent as the number does not wipe out the one that was given.
  expect(await issue(again, [line(200)])).toBe(id)
  expect(await money(id)).toBe('246.00 23.00 223.00 partial')
  expect(await column(id, 'invoice_number')).toBe(number)
  // Ends in 001 only as the first such invoice of the house, so this test must stay ahead of the
  // others that issue one.
  expect(number).toMatch(/^FV\/\d{4}\/\d\d\/001$/)
})

test('an invoice names seller and buyer as they were, until the buyer is chosen anew', async () => {
  const id = await issue({}, [line(100)])
  await database.run(service, `update contractors set company_name = 'Dąb i Syn SA' where id = $1`, [contractor])
  await database.run(service, `update branches set company_legal_name = 'Żar sp. z o.o.' where id = $1`, [house.branch])
  const parties = `concat_ws(', ', seller_name, seller_nip, buyer_name, buyer_nip, buyer_city)`
  // Names neither the contractor nor the branch, so both parties stay as they were copied when the
  // invoice was issued.
  await change(id, { notes: 'VIP' })
  expect(await column(id, parties)).toBe('Piec sp. z o.o., 5213214327, Dąb SA, 7010001454, Łódź')
  // The id is the same as before, but naming it takes over the buyer's present name. The seller
  // keeps the old one, as branch_id is not named.
  await change(id, { contractor_id: contractor })
  expect(await column(id, parties)).toBe('Piec sp. z o.o., 5213214327, Dąb i Syn SA, 7010001454, Łódź')
})

test('deposits are owed with the lines, and what was paid stays when a line is added', async () => {
  const id = await issue({ deposit_items: [{ description: 'Skrzynki', amount: 10 }], payment_status: 'paid' }, [
    line(100),
  ])
  // The gross sum leaves out the deposit of 10, yet the invoice is paid only with it: 123 and 10
  // make 133.
  expect(await money(id)).toBe('123.00 133.00 0.00 paid')
  // 150 net is 184.50, and with the deposit 194.50 is owed. The 133 paid before stay, so 61.50 are
  // left and the status falls back to partial.
  await change(id, {}, [line(100), line(50)])
  expect(await money(id)).toBe('184.50 133.00 61.50 partial')
  const payment = randomUUID()
  // Sent twice under one id, the payment counts once; counted twice, the paid sum would be 256.00.
  for (let sent = 0; sent < 2; sent++) await pay(id, 61.5, payment)
  expect(await money(id)).toBe('184.50 194.50 0.00 paid')
  await database.run(office, 'select from delete_invoice_payment($1)', [payment])
  expect(await money(id)).toBe('184.50 133.00 61.50 partial')
})

test('a correction is the difference to how the invoice stood, and one below zero asks nobody for money', async () => {
  const id = await issue({}, [line(100), line(100)])
  const correct = (items: unknown[], rest = {}) =>
    issue({ invoice_type: 'KOR', corrected_invoice_id: id, correction_reason: 'Zwrot', ...rest }, items)
  // The items tell how the invoice shall stand, and the sums are the difference: 160 net is
  // 196.80, less 246 makes -49.20. The correction itself asks for nothing, while the invoice now
  // asks for 196.80 only.
  const first = await correct([line(100), line(60)], { state_id: id })
  expect([await money(first), await money(id)]).toEqual(['-49.20 0.00 0.00 paid', '246.00 0.00 196.80 unpaid'])
  // The state named is still that of the first issue, though a correction has been stored since,
  // so this one rests on an outdated state and is refused.
  await expect(correct([line(100)], { state_id: id })).rejects.toThrow('Ktoś już skorygował')

  // Compared with the state after the first correction: 170 net is 209.10, less 196.80 makes
  // 12.30. It names that correction but is tied to the invoice at the root, as the column below
  // shows.
  const second = await correct([line(100), line(60), line(10)], { corrected_invoice_id: first })
  expect([await money(second), await money(id)]).toEqual(['12.30 0.00 12.30 unpaid', '246.00 0.00 196.80 unpaid'])
  expect(await column(second, 'corrected_invoice_id')).toBe(id)
  // taken back, it asks for nothing, and the invoice for no less than before
  const third = await correct([line(100), line(60)])
  // The third is -12.30 and cancels the 12.30 that the second asked for. It does not reach
  // further, so the invoice still asks for 196.80.
  expect([await money(second), await money(id)]).toEqual(['12.30 0.00 0.00 paid', '246.00 0.00 196.80 unpaid'])
  await database.run(office, 'delete from invoices where id = $1', [third])
  expect(await money(second)).toBe('12.30 0.00 12.30 unpaid')
  // changed once more, it still begins where the first one ended
  await change(second, {}, [line(100), line(60)])
  // Its lines now equal the state after the first correction, so the difference is zero. Measured
  // against the invoice itself it would be -49.20.
  expect(await money(second)).toBe('0.00 0.00 0.00 paid')

  // An invoice that has been corrected can be neither changed nor deleted, and a correction cannot
  // be deleted while a later one builds on it. They therefore go newest first, after which the
  // invoice asks for its full 246 again.
  await expect(change(id, {}, [line(1)])).rejects.toThrow('więc nie można jej zmienić')
  const remove = (invoice: string) => database.run(office, 'delete from invoices where id = $1', [invoice])
  await expect(remove(id)).rejects.toThrow('Usuń najpierw tamtą')
  await expect(remove(first)).rejects.toThrow('Usuń najpierw tamtą')
  await remove(second)
  await remove(first)
  expect(await money(id)).toBe('246.00 0.00 246.00 unpaid')
})

test('a final invoice takes off its advances as they were corrected, each once', async () => {
  const advances = [
    await issue({ invoice_type: 'ZAL' }, [line(100)]),
    await issue({ invoice_type: 'ZAL' }, [line(200)]),
  ]
  // Brings the second advance down from 246 to 184.50, before the final invoice is issued.
  await issue({ invoice_type: 'KOR_ZAL', corrected_invoice_id: advances[1], correction_reason: 'Mniej osób' }, [
    line(150),
  ])
  const final = { invoice_type: 'ROZ', advances }
  const id = await issue(final, [line(1000)])
  // 1230 less 123 and less the corrected 184.50 leaves 922.50; the uncorrected 246 would leave
  // 861.
  expect(await money(id)).toBe('922.50 0.00 922.50 unpaid')
  await expect(issue(final, [line(1000)])).rejects.toThrow('Tej zaliczki nie można już rozliczyć')
  // Only the second advance is still named, so the first is no longer taken off: 1230 less 184.50
  // is 1045.50.
  await change(id, { advances: advances.slice(1) })
  expect(await money(id)).toBe('1045.50 0.00 1045.50 unpaid')
})

test('an advance is corrected before its final invoice is issued or once KSeF has that, which then follows by a correction', async () => {
  const advance = await issue({ invoice_type: 'ZAL' }, [line(1000)])
  const correct = (id: string, items: unknown[], invoice_type = 'KOR_ZAL') =>
    issue({ invoice_type, corrected_invoice_id: id, correction_reason: 'Mniej osób' }, items)
  // The advance falls from 1230 to 1107, and the final invoice takes off that sum: 2460 less 1107
  // is 1353.
  const counted = await correct(advance, [line(900)])
  const final = await issue({ invoice_type: 'ROZ', advances: [advance] }, [line(2000)])
  expect(await money(final)).toBe('1353.00 0.00 1353.00 unpaid')

  // the final invoice has counted on it
  await expect(change(counted, {}, [line(1)])).rejects.toThrow('więc nie można jej zmienić')
  await expect(database.run(office, 'delete from invoices where id = $1', [counted])).rejects.toThrow('Usuń najpierw')
  // The final invoice is not in KSeF yet and has taken off 1107, so a new sum for the advance is
  // refused; the message tells the user to delete that invoice and issue it again.
  await expect(correct(advance, [line(500)])).rejects.toThrow(
    'Usuń tę fakturę, skoryguj zaliczkę i wystaw fakturę jeszcze raz',
  )
  // Changes the name of the line but not the sum, so what the final invoice took off stays right
  // and the correction is accepted.
  await correct(advance, [{ ...line(900), name: 'Wesele' }])

  // Gives 't' and the missing sum when this final invoice needs a correction, and undefined when
  // no row comes back. It can be asked with the id of the final invoice or of a correction to its
  // advance.
  const off = async (id: string) =>
    (
      await database.run<{ said: string }>(
        office,
        `select concat_ws(' ', id = $2, missing::float8) as said from final_invoice_to_correct($1)`,
        [id, final],
      )
    )[0]?.said
  expect(await off(advance)).toBeUndefined()
  // Set directly, in place of a sending to KSeF. From here on the advance may be corrected again.
  await database.run(service, `update invoices set ksef_status = 'confirmed' where id = $1`, [final])
  // From 900 to 100 net the advance loses 800 net, 984 gross, by which the final invoice has now
  // taken off too much.
  const late = await correct(advance, [line(100)])
  expect([await off(late), await off(final)]).toEqual(['t 984', 't 984'])
  // The lines are the same as before, so the whole difference comes from the advance: 2460 less
  // 123 is 2337, and less the earlier 1353 that makes 984.
  const followed = await correct(final, [line(2000)], 'KOR_ROZ')
  expect(await money(followed)).toBe('984.00 0.00 984.00 unpaid')
  expect(await off(late)).toBeUndefined()
  await expect(change(late, {}, [line(1)])).rejects.toThrow('więc nie można jej zmienić')
  // written once more, it takes off the same
  await change(followed, { notes: 'Po rozmowie' }, [line(2100)])
  // 2100 net is 2583, less the advance of 123 and the earlier 1353 makes 1107. The advance is thus
  // taken off once, also after a rewrite.
  expect(await money(followed)).toBe('1107.00 0.00 1107.00 unpaid')
})

test('who may issue invoices finds all free advances that the buyer has paid to the same company', async () => {
  const clerk = await makePerson(database, house, { invoices: ['can_view', 'can_create'] })
  // Has a NIP of its own and so counts as another company, though it is in the same organisation;
  // the advance paid there must not be offered.
  const other = await add('branches', { name: 'Inna firma', company_nip: '7010001454' })
  const buyer = await add('contractors', { company_name: 'Lipa', nip: '5252248481' })
  const paid = await issue({ invoice_type: 'ZAL', contractor_id: buyer }, [line(100)])
  await issue({ invoice_type: 'ZAL', contractor_id: buyer, branch_id: other }, [line(50)])
  const found = (caller: Claims) =>
    database.run(caller, 'select id, amount_gross::float8 from advances_to_settle($1, $2)', [house.branch, buyer])
  expect(await found(clerk)).toEqual([{ id: paid, amount_gross: 123 }])
  // Without the right to create invoices the list is empty, with no error.
  expect(await found(await makePerson(database, house, { invoices: ['can_view'] }))).toEqual([])
})

test('an event knows all its advances and has one final invoice, also after that was deleted', async () => {
  const event = await add('events', { branch_id: house.branch, event_name: 'Wesele', event_date: '2026-06-20' })
  const linked = async () =>
    (await database.run<{ id: string }>(service, 'select invoice_id as id from events where id = $1', [event]))[0]!.id
  const advances = [
    await issue({ invoice_type: 'ZAL', event_id: event }, [line(100)]),
    await issue({ invoice_type: 'ZAL', event_id: event }, [line(200)]),
  ]
  const proForma = await issue({ invoice_type: 'PRO', event_id: event }, [line(1000)])
  expect(await linked()).toBe(proForma)
  // Narrowed down to the event, because the lookup goes by buyer and the tests above leave
  // advances of the same contractor.
  const free = () =>
    database.run(office, 'select id from advances_to_settle($1, $2) where event_id = $3', [
      house.branch,
      contractor,
      event,
    ])
  expect(await free()).toEqual(advances.map((id) => ({ id })))
  // Names the pro forma and not the event, yet the event now points to this invoice, and its two
  // advances are no longer free.
  const final = await issue({ invoice_type: 'ROZ', pro_forma_id: proForma, advances }, [line(1000)])
  expect([await linked(), await free()]).toEqual([final, []])
  await expect(issue({ event_id: event }, [line(100)])).rejects.toThrow('To wydarzenie ma już fakturę')
  // Undoes both: the event points to the pro forma again and the advances can be settled anew.
  await database.run(office, 'delete from invoices where id = $1', [final])
  expect([await linked(), await free()]).toEqual([proForma, advances.map((id) => ({ id }))])
})

test('a correction goes on naming the invoice that it corrects, and an order has one invoice', async () => {
  const order = await add('pos_orders', { branch_id: house.branch, order_number: 9 })
  const id = await issue({ pos_order_id: order }, [line(100)])
  await expect(issue({ pos_order_id: order }, [line(100)])).rejects.toThrow('To zamówienie ma już fakturę FV/')
  const correction = await issue(
    { invoice_type: 'KOR', corrected_invoice_id: id, correction_reason: 'Zwrot', corrected_invoice_number: 'FV/X' },
    [],
  )
  // Neither a number nor a date given by the caller holds: the correction goes on showing those of
  // the invoice it corrects.
  const changes = { corrected_invoice_number: 'FV/X', corrected_invoice_date: '2020-01-01' }
  await change(correction, changes)
  expect(await column(correction, 'corrected_invoice_number')).toBe(await column(id, 'invoice_number'))
  // Written past the function, even by an admin, the column is refused for want of privilege.
  await expect(
    database.run(office, `update invoices set corrected_invoice_date = '2020-01-01' where id = $1`, [correction]),
  ).rejects.toMatchObject({ code: '42501' })
})

test('what KSeF has is neither changed nor deleted; who may only issue changes nothing', async () => {
  const id = await issue({}, [line(100)])
  const clerk = await makePerson(database, house, { invoices: ['can_view', 'can_create'] })
  // Succeeds, so the two refusals below concern changing and paying and not a clerk without any
  // rights.
  await issue({}, [line(100)], clerk)
  await expect(database.run(clerk, `select from replace_invoice_items($1, '[]')`, [id])).rejects.toMatchObject({
    code: '42501',
  })
  await expect(database.run(clerk, 'select from add_invoice_payment($1, 5)', [id])).rejects.toMatchObject({
    code: '42501',
  })
  // The invoice is locked as soon as it is being sent, before KSeF has confirmed it.
  await database.run(service, `update invoices set ksef_status = 'sending' where id = $1`, [id])
  await expect(change(id, {}, [line(1)])).rejects.toThrow('jest w KSeF')
  await expect(database.run(office, 'delete from invoices where id = $1', [id])).rejects.toThrow('jest w KSeF')
  // Payments are still taken, as they leave the lines and parties of the invoice alone.
  await pay(id, 123)
  expect(await money(id)).toBe('123.00 123.00 0.00 paid')
})

test('a branch sees what its next invoices would be called', async () => {
  const numbering = await database.run<{ invoice_type: string; next_number: string }>(
    office,
    'select invoice_type, next_number from invoice_numbering($1)',
    [house.branch],
  )
  expect(numbering).toHaveLength(7)
  const next = numbering.find(({ invoice_type }) => invoice_type === 'PRO')!.next_number
  // Looking up the next number uses none up: the pro forma issued right after gets the very number
  // that was shown.
  expect(await column(await issue({ invoice_type: 'PRO' }, [line(1)]), 'invoice_number')).toBe(next)
})

test('an invoice to a receipt names it once the printer has given its number', async () => {
  const order = await add('pos_orders', { branch_id: house.branch, order_number: 1 })
  // Stored without a number, as the printer has not given one when the invoice is issued.
  const receipt = await add('pos_order_receipts', { order_id: order, item_ids: '{}', amount: 10, payments: '[]' })
  const id = await issue({ pos_order_id: order, fp: true }, [line(10)])
  // Written twice with the same number, which must leave one note on the invoice and not two.
  for (const number of ['5998', '5998'])
    await database.run(service, 'update pos_order_receipts set receipt_number = $1 where id = $2', [number, receipt])
  expect(await column(id, 'ksef_notes')).toEqual([{ key: 'NumerParagonu', value: '5998' }])
})
