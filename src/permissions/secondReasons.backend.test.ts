/*
 * Tests which columns, attachments and files different people can read of the same few things. One
 * organization is seeded once with a row for each thing, and with notes, sums and papers attached
 * to it. Each test then takes a person with certain modules and reads everything through one
 * helper, which sorts the result into known values, a count of papers and a count of files.
 * Comparing all three at once shows both what a person finds and that nothing else slips through.
 * The tests only add rows, so the seeded things stay the same for all of them.
 */
import { afterAll, beforeAll, expect, it } from 'vitest'
import { twoOrganisations } from '#backend/testing/twoOrganisations'
import { createData } from '@/core/client/data'

/** Who needs a name or a date of something sees its row, but neither its notes, its sums nor its papers. */
let house: Awaited<ReturnType<typeof twoOrganisations>>
/**
 * The ids are made up front, so that a single seed can use them both for the things and for the
 * rows that refer to them.
 */
const ids = Object.fromEntries(
  ['safe', 'van', 'rent', 'oven', 'fuel', 'feast'].map((name) => [name, crypto.randomUUID()]),
) as Record<'safe' | 'van' | 'rent' | 'oven' | 'fuel' | 'feast', string>

beforeAll(async () => {
  house = await twoOrganisations()
  const { organization, branch } = house.north
  // Fills the organization_id and branch_id columns, which stand next to each other in the inserts
  // below.
  const place = `'${organization}', '${branch}'`
  const { safe, van, rent, oven, fuel, feast } = ids
  // One stored file for each bucket, with the bucket's name serving as its path too. The subject
  // is the id of the thing that the file belongs to.
  const file = (bucket: string, subject: string) =>
    `('${bucket}', '${bucket}', gen_random_uuid(), 1, 'image/png', 1, '${organization}', '${subject}')`
  // Things come before the rows that carry their ids. The expense names the van and the event
  // names the invoice; these links matter later, when somebody reads the van's expense or an
  // invoice number without having the module of expenses or invoices. The notes differ from one
  // another, so a leaked one can be recognized in a failed comparison.
  await house.seed(`
    insert into cash_registers (id, organization_id, branch_id, name, is_safe, current_balance, initial_balance)
      values ('${safe}', ${place}, 'Sejf', true, 9000, 10);
    insert into vehicles (id, organization_id, branch_id, brand, model, purchase_price, notes)
      values ('${van}', ${place}, 'Fiat', 'Ducato', 9000, 'Rata spóźniona');
    insert into vehicle_attachments (vehicle_id, organization_id) values ('${van}', '${organization}');
    insert into contracts (id, organization_id, branch_id, provider, monthly_cost, notes)
      values ('${rent}', ${place}, 'Kamienica', 9000, 'Kaucja');
    insert into contract_attachments (contract_id, service_contract_id, organization_id)
      values ('${rent}', '${rent}', '${organization}');
    insert into equipment (id, organization_id, branch_id, unique_code, notes) values ('${oven}', ${place}, 'P1', 'Z drugiej ręki');
    insert into equipment_repairs (equipment_id, organization_id, status, cost) values ('${oven}', '${organization}', 'naprawiony', 900);
    insert into equipment_attachments (equipment_id, organization_id) values ('${oven}', '${organization}');
    insert into expenses (id, organization_id, branch_id, vehicle_id, expense_date, amount_gross, notes)
      values ('${fuel}', ${place}, '${van}', '2026-12-01', 300, 'Karta prezesa');
    insert into expense_attachments (expense_id, organization_id) values ('${fuel}', '${organization}');
    insert into invoices (id, organization_id, branch_id, invoice_number, invoice_date, notes)
      values ('${feast}', ${place}, 'FV/7', '2026-12-01', 'Płaci po terminie');
    insert into invoice_payments (invoice_id, organization_id, amount) values ('${feast}', '${organization}', 900);
    insert into events (organization_id, branch_id, event_name, invoice_id) values (${place}, 'Wesele', '${feast}');
    insert into files.objects (bucket, path, content, size, type, cache_seconds, organization_id, subject) values
      ${file('vehicle-documents', van)}, ${file('contract-documents', rent)}, ${file('equipment-documents', oven)},
      ${file('expense-documents', fuel)}`)
})
afterAll(() => house?.close())

/** Names that somebody finds, then what else he reads of these things. */
async function readBy(person: Awaited<ReturnType<(typeof house)['north']['employee']>>) {
  const { from, call } = createData(await house.connection(person))
  // The order of the tables and of their columns fixes the order of the known values, which the
  // tests compare as a list. Adding a column here changes the expected lists.
  const all = await Promise.all([
    from('cash_registers').select(['name', 'current_balance', 'initial_balance']),
    from('vehicles').select(['brand', 'purchase_price', 'notes']),
    from('contracts').select(['provider', 'monthly_cost', 'notes']),
    from('equipment').select(['unique_code', 'notes']),
    from('equipment_repairs').select(['status', 'cost']),
    from('expenses').select(['amount_gross', 'notes']),
    from('invoices').select(['invoice_number', 'notes']),
  ])
  // Not only attachments count: the payments of invoices and the dashboard's cash registers are
  // added to the same number, so a leak in either breaks the expected zero.
  const papers = await Promise.all([
    from('vehicle_attachments').select(['id']),
    from('contract_attachments').select(['id']),
    from('equipment_attachments').select(['id']),
    from('expense_attachments').select(['id']),
    from('invoice_payments').select(['id']),
    call('get_cash_registers_for_dashboard', { p_organization_id: house.north.organization }),
  ])
  // The files are asked for in the database directly, under the role of a signed-in user with this
  // person's claims. The union keeps duplicates, so each readable file counts.
  const files = await house.backend.database.run<{ bucket: string }>(
    { role: 'authenticated', ...person },
    `select bucket from files."vehicle-documents" union all select bucket from files."contract-documents"
      union all select bucket from files."equipment-documents" union all select bucket from files."expense-documents"`,
  )
  // A withheld column arrives as null inside a visible row, and nulls are dropped afterwards. A
  // query that brings no data at all throws here instead of passing for an empty result.
  const values = all.flatMap(({ data }) => data!.flatMap((row) => Object.values(row)))
  return {
    known: values.filter((value) => value !== null),
    papers: papers.flatMap(({ data }) => data!).length,
    files: files.length,
  }
}

// Each case has the modules with their rights, then columns to overwrite, then all the values that
// may be read. In the third case the repair shows its status naprawiony but not its cost of 900,
// and the contract its provider but not the 9000 a month.
it.each<[string, Record<string, string[]>, Record<string, string>, (string | number)[]]>([
  ['who enters his hours knows what the safe is called', { work_hours: [] }, {}, ['Sejf']],
  ['who only enters expenses chooses a vehicle', { expenses: ['can_create'] }, { can_view: 'false' }, ['Sejf', 'Fiat']],
  [
    'the home page tells what ends and what is broken',
    { dashboard: ['dashboard_show_equipment', 'dashboard_show_vehicle_alerts', 'dashboard_show_contract_reminders'] },
    { dashboard_vehicle_alerts_scope: 'all', dashboard_contract_reminders_scope: 'all' },
    ['Fiat', 'Kamienica', 'P1', 'naprawiony'],
  ],
  ['who prepares a catering event finds its invoice', { tasks: ['can_view'] }, {}, ['FV/7']],
])('%s', async (_, modules, scopes, known) => {
  const person = await house.north.employee(modules)
  // The person's records must exist before they can be changed. The update covers all his modules,
  // and the quoted value is converted to the type of the column, so 'false' also works for a flag.
  for (const [scope, value] of Object.entries(scopes))
    await house.seed(`update user_permissions set ${scope} = '${value}' where user_id = '${person.uid}'`)
  expect(await readBy(person)).toEqual({ known, papers: 0, files: 0 })
})

it('shows who once drove a vehicle its name, and who looks after vehicles what they cost, without the invoices', async () => {
  const { employee, organization } = house.north
  // No module at all: what he finds can only come from the assignment below, which ended in 2022.
  const driver = await employee({})
  await house.seed(`
    insert into employee_vehicles (vehicle_id, user_id, organization_id, assigned_date, return_date)
    values ('${ids.van}', '${driver.uid}', '${organization}', '2022-01-01', '2022-02-01')`)
  expect(await readBy(driver)).toEqual({ known: ['Fiat'], papers: 0, files: 0 })
  // The 300 is the amount of the expense booked on the van. Its notes stay hidden and its
  // attachment is not counted, so the one paper and the one file are the vehicle's own.
  expect(await readBy(await employee({ vehicles: ['can_view'] }))).toEqual({
    known: ['Fiat', 9000, 'Rata spóźniona', 300],
    papers: 1,
    files: 1,
  })
})

it('adds up sales for the day’s report without telling who ordered', async () => {
  const { employee, organization, branch } = house.north
  await house.seed(`
    insert into pos_orders (organization_id, branch_id, total_amount, customer_name, customer_phone, delivery_address)
    values ('${organization}', '${branch}', 40, 'Ola', '600100200', 'Polna 3')`)
  // Nulls are kept here, unlike in readBy, because the test has to show that the order is found
  // while the customer's columns are empty.
  const readOrders = async (modules: Record<string, string[]>) => {
    const { from } = createData(await house.connection(await employee(modules)))
    const columns = ['total_amount', 'customer_name', 'customer_phone', 'delivery_address'] as const
    return (await from('pos_orders').select([...columns])).data!.map((order) => Object.values(order))
  }
  expect(await readOrders({ daily_reports: [] })).toEqual([[40, null, null, null]])
  expect(await readOrders({ pos: ['pos_can_access_sales'] })).toEqual([[40, 'Ola', '600100200', 'Polna 3']])
})

it('hides nothing from an administrator', async () => {
  // The counterpart to the tests above: all 17 seeded values are readable, so what others miss is
  // withheld and not absent. The six papers are four attachments, one payment and one cash
  // register; the four files are one for each bucket.
  expect(await readBy(house.north.admin)).toEqual({
    known: [
      'Sejf',
      9000,
      10,
      'Fiat',
      9000,
      'Rata spóźniona',
      'Kamienica',
      9000,
      'Kaucja',
      'P1',
      'Z drugiej ręki',
      'naprawiony',
      900,
      300,
      'Karta prezesa',
      'FV/7',
      'Płaci po terminie',
    ],
    papers: 6,
    files: 4,
  })
})
