/*
 * Checks against a real database that the rights stored in user_permissions are the ones that
 * decide what a person can read and write. The setup seeds three rows a table, and `deeds` lists
 * for each module the statements and the rights that allow them. For each deed `grant` stores
 * rights, `reach` runs the statement as that person, counts the rows and undoes it, and the count
 * is compared with what the scope should give. A second group of tests covers the limit on how far
 * back records are shown. The tests share one world, so they rely on the undoing.
 */
import { afterAll, beforeAll, expect, it } from 'vitest'
import { DatabaseError, service } from '#backend/database/database'
import { twoOrganisations } from '#backend/testing/twoOrganisations'
import type { TableName } from '@/core/client/selection'
import type { ModuleName } from '@/core/permissions'
import { settingsTabs } from './record/rightLists'
import type { PERMISSION_MODULES, Rights } from './record/rights'
import { getModuleScopeOptions } from './record/scopes'

/**
 * Each table holds three rows: mine, one of a colleague in another of my branches, and one of a branch where I do not work.
 * The column says whose a row is.
 */
const seeded = {
  cash_registers: null,
  cash_transactions: 'created_by',
  contract_reminders: 'created_by',
  contractors: null,
  contracts: 'created_by',
  daily_report_attachments: null,
  daily_reports: 'created_by',
  employee_contracts: 'user_id',
  employee_documents: 'user_id',
  employee_zus_info: 'user_id',
  employee_vehicles: 'user_id',
  equipment: null,
  equipment_assignments: 'user_id',
  expenses: 'created_by',
  franchise_memberships: null,
  franchise_networks: null,
  google_reviews: null,
  google_reviews_credentials: null,
  haccp_waste_records: 'recorded_by',
  inventory_counts: null,
  inventory_price_history: null,
  inventory_products: null,
  invoices: 'created_by',
  ksef_invoices: null,
  pos_cashier_shifts: 'user_id',
  pos_monthly_sales_cache: null,
  pos_order_payments: null,
  pos_orders: null,
  pos_products: null,
  pos_table_reservations: null,
  pos_tables: null,
  product_mappings: null,
  schedules: 'user_id',
  shopping_list_categories: null,
  shopping_list_items: null,
  tasks: 'assigned_to',
  timesheets: 'user_id',
  trainings: 'created_by',
  vehicles: null,
} satisfies { [Name in TableName]?: string | null }

/**
 * Ties look, change and remove to tables that have seeded rows. `add` also takes other tables,
 * because an insert needs no row to be there.
 */
type Seeded = keyof typeof seeded

/** A flag or "column:value"; of several joined by "+" all are needed. */
type Right = string
/**
 * 'of my branches' means that a scope narrower than my two branches makes no difference: "own"
 * still gives 2, while "all" gives 3.
 */
type Reached = number | 'of my branches'
/**
 * What somebody does, and the rights of which any one allows it. It reaches the rows that the scope says, unless a number
 * says otherwise, or "own" means nothing to it.
 */
type Deed = [right: Right | Right[], sql: string, reached?: Reached | undefined]

/**
 * The select list is empty because only the number of rows counts. The bare form without a
 * condition matters too: the check recognises it and then keeps the other modules closed.
 */
const look = (table: Seeded, right: Right | Right[] = 'can_view', reached?: Reached): Deed => [
  right,
  `select from ${table}`,
  reached,
]
/**
 * The values are pieces of SQL, so a text needs quotes of its own, as in `'work'`, while the $
 * names stay bare until `reach` puts in quoted ids.
 */
const add = (table: TableName, right: Right | Right[] = 'can_create', rest: Record<string, string> = {}): Deed => {
  const row = { organization_id: '$organization', branch_id: '$branch', ...rest }
  const sql = `insert into ${table} (${Object.keys(row).join(', ')}) values (${Object.values(row).join(', ')})`
  // A row that names no person cannot be told to be mine, so "own" does not narrow it and it is
  // expected in both my branches. With user_id: '$person' the scope counts as it is.
  return [right, sql, sql.includes('$person') ? undefined : 'of my branches']
}
/**
 * Because it names $row, the statement runs once for each of the three places, and the sum says
 * how many of the seeded rows could be changed.
 */
const change = (table: Seeded, values = `notes = '1'`, right: Right | Right[] = 'can_edit'): Deed => [
  right,
  `update ${table} set ${values} where id = $row`,
]
const remove = (table: Seeded, right: Right | Right[] = 'can_delete', reached?: Reached): Deed => [
  right,
  `delete from ${table} where id = $row`,
  reached,
]
/**
 * The default assignment writes the column notes, so a table that lacks it has to be given
 * another.
 */
const general = (table: Seeded, values?: string): Deed[] => [
  look(table),
  add(table),
  change(table, values),
  remove(table),
]
/** What a record is made of is also its author's, and goes with it. */
const part = (table: Seeded, record: string): Deed[] => {
  // $row can stand for the record here because a place uses one id in every seeded table: its
  // contract and its contract reminder carry the same one.
  const sql = `insert into ${table} (${record}) values ($row)`
  return [
    ['can_edit', sql],
    ['can_create', sql, 1],
    remove(table, ['can_edit', 'can_delete']),
    remove(table, 'can_create', 1),
  ]
}
/** A list of the dashboard: how many rows it takes to show the own entries, those of the own branches, and all. */
const alerts = (kind: string, table: Seeded, reached: number[]): Deed[] =>
  ['own', 'assigned', 'all'].map((scope, index) =>
    look(table, `dashboard_${kind}_scope:${scope}+dashboard_show_${kind}`, reached[index]),
  )

/**
 * Both flags are granted together. When the right is withheld only the last of them goes, so
 * can_create without can_delete has to be too little.
 */
const manages = 'can_create+can_delete'
// its author does so while he is still entering it
const payExpense = `select from set_expense_payment(('[{"id": "' || $row || '"}]')::jsonb, 'tak_przelew')`
const sells = ['pos_can_access_sales', 'pos_can_access_cashier_shifts']

/**
 * The Record type makes the compiler ask for an entry for each module. An empty list of rights, as
 * for deleting branches directly, means that nothing allows the deed: it is only tried with no
 * rights and with everything the module can grant, and both must come to the same. The keys also
 * tell `grant` which other modules to open.
 */
const deeds: Record<(typeof PERMISSION_MODULES)[number], Deed[]> = {
  dashboard: [
    look('cash_registers', 'dashboard_show_cash', 2),
    look('equipment', 'dashboard_show_equipment', 2),
    look('schedules', ['dashboard_show_schedule', 'dashboard_show_missing_timesheets'], 3),
    ...alerts('vehicle_alerts', 'vehicles', [1, 2, 3]),
    ...alerts('contract_reminders', 'contract_reminders', [0, 2, 3]),
    ...alerts('employee_reminders', 'employee_zus_info', [1, 1, 3]),
    ...alerts('inventory_alerts', 'inventory_products', [0, 2, 3]),
    ...alerts('missing_timesheets', 'timesheets', [1, 2, 3]),
  ],
  employees: [
    look('employee_contracts'),
    // what they were lent
    look('equipment'),
    look('vehicles'),
    change('employee_documents', `file_name = '1'`),
    [
      'can_delete',
      `select from cleanup_employee_references($person, $organization) done where done ->> 'success' = 'true'`,
    ],
  ],
  branches: [
    ['can_create', `insert into branches (organization_id, name) values ($organization, 'New')`, 1],
    ['can_edit', `update branches set phone = '1' where id is not null`],
    add('branch_work_hours', 'can_edit', { day_of_week: '1' }),
    ['can_delete', 'select from delete_branch($branch)'],
    // in pieces by the procedure alone: all that belongs to a branch at once would stop the tills
    [[], 'delete from branches where id is not null'],
    remove('product_mappings', 'can_edit'),
  ],
  schedules: [
    // who plans a shift sees where else people work
    look('schedules', 'can_view', 3),
    add('schedules', 'can_create', { schedule_type: `'work'` }),
    change('schedules'),
    remove('schedules'),
  ],
  tasks: general('tasks', `title = '1'`),
  work_hours: [
    look('timesheets'),
    add('timesheets', 'can_create', { user_id: '$person' }),
    change('timesheets'),
    remove('timesheets'),
    // absences
    add('schedules', 'can_create', { schedule_type: `'vacation'`, user_id: '$person' }),
  ],
  contractors: [
    look('contractors'),
    ['can_create', 'insert into contractors (organization_id) values ($organization)', 1],
    change('contractors', `email = '1'`),
    remove('contractors'),
  ],
  expenses: [...general('expenses'), ['can_edit', payExpense], ['can_create', payExpense, 1]],
  invoices: general('invoices'),
  invoices_ksef: [look('ksef_invoices', 'has_access')],
  cash_registers: [
    look('cash_registers', 'can_view', 'of my branches'),
    look('cash_transactions'),
    add('cash_transactions', 'can_create', { cash_register_id: '$row' }),
    change('cash_transactions'),
    remove('cash_transactions'),
    change('cash_transactions', `is_verified = '1'`, ['can_view', 'can_edit']),
    add('cash_registers', ['cash_registers_can_manage', 'can_create']),
    ['cash_registers_can_manage', `update cash_registers set name = 'New' where id = $row`, 'of my branches'],
  ],
  daily_reports: [
    look('daily_reports'),
    [
      'can_create',
      `select from save_daily_report(gen_random_uuid(),
         jsonb_build_object('branch_id', $branch, 'report_date', '2026-01-02'))`,
      'of my branches',
    ],
    ['can_edit', `select from save_daily_report($row, '{"report_date": "2026-01-02"}')`],
    ['can_delete', 'select from delete_daily_report($row)'],
    ...part('daily_report_attachments', 'daily_report_id'),
  ],
  vehicles: general('vehicles'),
  equipment: general('equipment'),
  contracts: [...general('contracts'), ...part('contract_reminders', 'contract_id')],
  haccp: general('haccp_waste_records'),
  trainings: [
    // to take one takes an assignment
    look('trainings', ['can_create', 'can_edit', 'can_delete']),
    ['can_create', 'insert into trainings (organization_id) values ($organization)', 1],
    change('trainings', `title = '1'`),
    remove('trainings'),
  ],
  shopping_lists: [
    look('shopping_list_items'),
    change('shopping_list_items', `quantity = '1'`, ['can_edit', manages]),
    change('shopping_list_items', `name = '1'`, manages),
    remove('shopping_list_items', manages),
  ],
  inventory: [
    look('inventory_counts', ['can_view', 'inventory_can_do_inventory_count']),
    [['inventory_can_do_inventory_count', 'can_edit'], 'select from start_inventory_count($branch)', 'of my branches'],
    look('inventory_price_history', 'inventory_can_see_purchase_prices'),
    [
      'inventory_b2b_can_order',
      `select from save_inter_org_order(gen_random_uuid(), 'purchase_order', $organization, $organization, '[]', $branch)`,
    ],
    [
      'inventory_b2b_can_sell',
      `select from save_inter_org_order(gen_random_uuid(), 'delivery_note', $organization, $organization, '[]', p_source_branch_id => $branch)`,
    ],
  ],
  pos: [
    change('pos_products', `is_active = '1'`, ['pos_can_access_sales', 'pos_can_access_config']),
    change('pos_products', `name = '1'`, 'pos_can_access_config'),
    add('hubrise_delivery_promotions', 'pos_can_access_kitchen'),
    change('pos_tables', `status = 'dirty'`, [
      'pos_can_access_tables',
      'pos_can_manage_tables',
      'pos_can_access_sales',
    ]),
    change('pos_tables', `name = '1'`, 'pos_can_manage_tables'),
    look('pos_table_reservations', [
      'pos_can_access_reservations',
      'pos_can_manage_reservations',
      'pos_can_access_tables',
      'pos_can_manage_tables',
    ]),
    change('pos_table_reservations', `customer_name = '1'`, 'pos_can_manage_reservations'),
    ['pos_can_access_sales', 'select from invoice_buyers', 3],
    // the kitchen has its tickets by a procedure
    look('pos_orders', [
      ...sells,
      'pos_can_access_tables',
      'pos_can_manage_tables',
      'pos_can_access_reports',
      'pos_can_access_cashier_reports',
      'pos_can_reprint',
      'pos_can_approve_reprint',
    ]),
    look('pos_order_payments', [
      ...sells,
      'pos_can_access_tables',
      'pos_can_access_reports',
      'pos_can_access_cashier_reports',
    ]),
    look('pos_cashier_shifts', 'pos_cash_scope:all'),
    [
      sells,
      `insert into pos_shift_cash_operations (organization_id, shift_id, operation_type, amount)
       values ($organization, $row, 'cash_out', 5)`,
      1,
    ],
    // a shift begins with the true balance of its register, which does not take others' movements of cash
    look('cash_registers', [...sells, 'pos_can_access_cashier_reports', 'pos_can_access_config', 'pos_cash_scope:all']),
    look('cash_transactions', 'pos_cash_scope:all'),
    look('cash_transactions', 'has_access', 1),
  ],
  franchise: [
    look('franchise_networks'),
    ['can_create', `select from create_franchise_network($organization, 'Sieć')`, 1],
    ['can_edit', 'select from respond_to_franchise_invitation($row, true)'],
    ['can_delete', 'select from delete_franchise_network($row)'],
  ],
  reports: [
    look('pos_monthly_sales_cache', 'reports_can_access_trends'),
    // the other pages show sums alone
    look('pos_orders', ['reports_can_access_cashiers', 'reports_can_access_discounts', 'reports_can_access_upselling']),
  ],
  google_reviews: [
    look('google_reviews'),
    add('review_collection_forms', 'google_reviews_can_access_settings'),
    change('google_reviews_credentials', `menu_url = '1'`, 'google_reviews_can_access_business_profile'),
    add('keyword_rank_trackers', 'google_reviews_can_access_reports'),
  ],
  loyalty: [['can_view', 'insert into loyalty_programs (organization_id) values ($organization)', 1]],
  settings: [
    ['settings_tabs:ksef', 'insert into ksef_credentials (organization_id) values ($organization)', 1],
    ['settings_tabs:salaries', 'insert into employee_field_config (organization_id) values ($organization)', 1],
  ],
  // a server function answers, and asks for the right itself
  ai_assistant: [],
}

let world: Awaited<ReturnType<typeof twoOrganisations>>
let me: { uid: string; sid: string }
/**
 * The boolean columns of user_permissions, read from the database's catalogue, so that a new flag
 * takes part in the checks without being named here.
 */
let flags: string[]
/**
 * The order is fixed: mine, the colleague's, the stranger's. Statements that name no place use the
 * first, and the "selected" scope of the reports picks the third.
 */
let places: { $branch: string; $person: string; $row: string }[]

beforeAll(async () => {
  world = await twoOrganisations()
  const { organization, branch, employee } = world.north
  // The ids are made up front because the employees and the rows refer to these two branches
  // before the seed at the end enters them.
  const [second, elsewhere] = [crypto.randomUUID(), crypto.randomUUID()]
  me = await employee({})
  const [colleague, stranger] = [await employee({}, second), await employee({}, elsewhere)]
  // One $row for each place serves as the id of its row in all the seeded tables, which is what
  // links a record to its parts.
  places = [
    [branch, me.uid],
    [second, colleague.uid],
    [elsewhere, stranger.uid],
  ].map(([$branch, $person]) => ({ $branch: $branch!, $person: $person!, $row: crypto.randomUUID() }))
  const [known] = await world.backend.database.run<{ flags: string[] }>(
    service,
    `select array_agg(attname::text) as flags from pg_attribute
     where attrelid = 'user_permissions'::regclass and atttypid = 'boolean'::regtype and not attisdropped`,
  )
  flags = known!.flags
  // The columns that each seeded table really has; the rows below are cut down to them.
  const columns = await world.backend.database.run<{ table: string; names: string[] }>(
    service,
    `select relname as table, array_agg(attname::text) as names from pg_attribute join pg_class on pg_class.oid = attrelid
     where relname = any ($1) and relnamespace = 'public'::regnamespace and attnum > 0 and not attisdropped group by relname`,
    [Object.keys(seeded)],
  )
  const rows = columns.flatMap(({ table, names }) =>
    places.map(({ $branch, $person, $row }) => {
      // What was lent has to point at the asset: in employee_vehicles it is vehicle_id that gets
      // $row, so each person holds the vehicle of the same place. For other tables this is the id
      // itself and changes nothing.
      const link = { employee_vehicles: 'vehicle_id', equipment_assignments: 'equipment_id' }[table] ?? 'id'
      // Holds more than a single table needs. One object can serve all of them because names that
      // a table does not have are filtered out before the insert is written.
      const row: Record<string, string> = {
        id: $row,
        organization_id: organization,
        owner_org_id: organization,
        branch_id: $branch,
        product_id: $row,
        expense_id: $row,
        contract_id: $row,
        daily_report_id: $row,
        target_org_id: organization,
        target_branch_id: $branch,
        assigned_date: '2026-01-02',
        [seeded[table as keyof typeof seeded] ?? 'id']: $person,
      }
      // Has to come after the object. For a table without a person column the computed key falls
      // back to 'id' and puts the person's id there, which this line replaces by $row.
      row.id = row[link] = $row
      const given = Object.keys(row).filter((name) => names.includes(name))
      return `insert into ${table} (${given.join()}) values (${given.map((name) => `'${row[name]}'`).join()})`
    }),
  )
  // The branches are entered ahead of the rows that name them. The entry in employee_branches
  // makes the second branch one of mine as well; "elsewhere" gets none, so its row is reached only
  // by a scope wider than my branches.
  await world.seed(`
    insert into branches (id, organization_id, name) values ('${second}', '${organization}', 'Second'),
      ('${elsewhere}', '${organization}', 'Elsewhere');
    insert into employee_branches (user_id, organization_id, branch_id) values ('${me.uid}', '${organization}', '${second}');
    ${rows.join(';')};
    update daily_reports set filed_at = now()`)
})
// When the setup fails before `world` is set, there is nothing to close, and the optional call
// avoids a second error on top of the first.
afterAll(() => world?.close())

/** What I may do in a module. The others may show me everything. */
async function grant(module: ModuleName, rights: Rights, others: 'open' | 'closed' = 'closed') {
  const { organization } = world.north
  // The identifying columns follow the spread, so no entry in `rights` can replace them.
  const row = { ...rights, organization_id: organization, user_id: me.uid, module_name: module }
  // Only the columns that are given are inserted, so the others take the table's defaults.
  // Inserting the whole populated record would write null into them instead.
  const names = Object.keys(row).join()
  const run = (sql: string, values: (string | string[])[]) => world.backend.database.run(service, sql, values)
  // Each grant starts from nothing. Records of an earlier one would otherwise add to what is being
  // measured.
  await run('delete from user_permissions where user_id = $1', [me.uid])
  await run(
    `insert into user_permissions (${names}) select ${names} from json_populate_record(null::user_permissions, $1)`,
    [JSON.stringify(row)],
  )
  // In Postgres an update or delete with a condition, like a `returning`, also needs the row to be
  // visible. With the other modules showing everything, a low count is due to the right to change
  // and not to a row that could not be seen.
  if (others === 'open')
    await run(
      `insert into user_permissions (organization_id, user_id, module_name, has_access, scope_all_branches,
         employee_visibility_scope, pos_branch_scope, pos_cash_scope, dashboard_show_vehicle_alerts,
         dashboard_vehicle_alerts_scope, dashboard_show_contract_reminders, dashboard_contract_reminders_scope)
       select $1, $2, name, true, true, 'all', 'all', 'all', true, 'all', true, 'all' from unnest($3::text[]) name`,
      [organization, me.uid, Object.keys(deeds).filter((name) => name !== module)],
    )
}

/**
 * $organization is left out because it is the same for all three places and gives no reason to run
 * a statement more than once.
 */
const namesPlace = (sql: string) => /\$(branch|person|row)/.test(sql)

/** How many rows I reach: place by place where the statement names one. */
async function reach(sql: string): Promise<number | string> {
  // Kept outside the transaction, so the count survives when the transaction is undone.
  let sum = 0
  // Thrown after each statement that succeeds, to roll it back, so the next one finds the seeded
  // rows as they were. It is compared by identity, which tells it from a real failure.
  const undone = new Error('undone')
  // `select from schedules` names no place, runs once and can give all 3 rows. `delete from
  // schedules where id = $row` runs three times and adds 1 or 0 each time.
  for (const place of namesPlace(sql) ? places : places.slice(0, 1)) {
    const statement = Object.entries({ ...place, $organization: world.north.organization }).reduce(
      (text, [name, id]) => text.replaceAll(name, `'${id}'`),
      sql,
    )
    try {
      await world.backend.database.transaction({ role: 'authenticated', ...me }, async (run) => {
        // Changes get `returning 1`, so that they too answer with one row for each row touched.
        // Procedures are called as `select from …` and count by the rows they return.
        sum += (await run(sql.startsWith('select') ? statement : `${statement} returning 1`)).length
        throw undone
      })
    } catch (error) {
      if (error === undone) continue
      // An error that is not the database's ends the test. Of the database's own, those of classes
      // 23 and 55 count as reached and 42501, the refusal, adds nothing; others come back as text,
      // so that the check can print them.
      if (!(error instanceof DatabaseError)) throw error
      // let through by the rights and stopped by a rule of the data
      if (/^(23|55)/.test(error.code)) sum += 1
      else if (error.code !== '42501') return `${error.code} ${error.message}`
    }
  }
  return sum
}

/** What a module can be limited to. */
const scopesOf = (module: ModuleName): { value: string; rights: Rights }[] => {
  const options = getModuleScopeOptions(module)
  // Modules with scope options of their own are tried with each of them. Three others have a
  // branch scope column instead, and the remaining ones get a single round as "all", with no scope
  // column set.
  if (options.length) return options
  const scopes = ['pos', 'reports', 'google_reviews'].includes(module)
    ? ['assigned', 'all'].map((value) => ({ value, rights: { [`${module}_branch_scope`]: value } }))
    : [{ value: 'all', rights: {} }]
  const selected: Rights = { reports_branch_scope: 'selected', reports_selected_branches: [places[2]!.$branch] }
  return module === 'reports' ? [...scopes, { value: 'selected', rights: selected }] : scopes
}
/**
 * How many of the three seeded rows a scope covers: one is mine, two are in my branches. A scope
 * that is not listed, such as "all", is taken as 3 by the check.
 */
const rowsWithin: Record<string, number> = { own: 1, assigned: 2, assigned_public: 1, branch: 2, selected: 1 }

/** "column:value" and the like as they are stored. */
const granted = (right: Right): Rights =>
  Object.fromEntries(
    right.split('+').map((part) => {
      // A bare flag becomes true, and "pos_cash_scope:all" becomes { pos_cash_scope: 'all' }.
      // "settings_tabs:ksef" becomes { settings_tabs: ['ksef'] }, since that column holds a list.
      const [column, value = true] = part.split(':')
      return [column, column === 'settings_tabs' ? [value] : value]
    }),
  )

/** Everything that a module can grant, but for these. */
function allBut(rights: Right[]): Rights {
  // Of rights joined by "+" only the last is withheld, so the one that must stop the deed by its
  // absence has to stand last: for a dashboard alert that is the flag that shows it, not its
  // scope.
  const [missing, scopes] = [rights.map((right) => right.split('+').at(-1)!), { pos_cash_scope: 'all' }]
  // The order counts: the flags are spread first, and scope_own_records is set to false after
  // them, so that the narrowing flag is not switched on along with the rest.
  return {
    ...Object.fromEntries(flags.map((flag) => [flag, !missing.includes(flag)])),
    ...Object.fromEntries(Object.entries(scopes).filter(([column, value]) => !missing.includes(`${column}:${value}`))),
    settings_tabs: settingsTabs.map(([tab]) => tab).filter((tab) => !missing.includes(`settings_tabs:${tab}`)),
    employee_visibility_scope: 'all',
    scope_own_records: false,
  }
}

// Each deed is tried from two sides. With any one of its rights it must reach exactly the rows of
// each scope, and with all that the module can grant except its rights it must reach the same as
// with no rights at all.
it.each(Object.entries(deeds) as [ModuleName, Deed[]][])('%s', async (module, its) => {
  const wrong: string[] = []
  const check = async (rights: Rights, sql: string, expected: number, what: string) => {
    // what another module shows is not this one's to change
    await grant(module, rights, /^select from \w+$/.test(sql) ? 'closed' : 'open')
    const reached = await reach(sql)
    if (reached !== expected) wrong.push(`${what}: ${sql} → ${reached} instead of ${expected}`)
  }
  for (const [right, sql, reached] of its) {
    // A single right and a list are treated alike; an empty list gives no round with a right
    // granted.
    const allowing = [right].flat()
    // The same statement can stand in several deeds, as payExpense does under can_edit and
    // can_create. All their rights have to be withheld together, or the one left would still let
    // the statement through.
    const allAllowing = its.flatMap((deed) => (deed[1] === sql ? deed[0] : []))
    for (const each of allowing)
      for (const { value, rights } of scopesOf(module)) {
        const within = rowsWithin[value] ?? 3
        // A number holds for all scopes. Under "own" a deed marked 'of my branches' gives max(1,
        // 2) = 2, under "all" max(3, 2) = 3, and an unmarked one simply gives 1 or 3.
        const expected = typeof reached === 'number' ? reached : reached ? Math.max(within, 2) : within
        await check({ has_access: true, ...rights, ...granted(each) }, sql, expected, `${each}, ${value}`)
      }
    // what is left without any of them is what everybody may do
    await grant(module, {})
    const open = (await reach(sql)) as number
    await check(allBut(allAllowing), sql, open, `without ${allAllowing.join()}`)
  }
  // Mismatches are gathered and compared once at the end, so one run shows all those of a module
  // and not just the first.
  expect(wrong).toEqual([])
})

it.each<[ModuleName, TableName, string]>([
  ['expenses', 'expenses', 'expense_date'],
  ['invoices', 'invoices', 'invoice_date'],
  ['cash_registers', 'cash_transactions', 'transaction_date'],
  ['daily_reports', 'daily_reports', 'report_date'],
])('%s are shown as far back as the limit says, and what was just entered in any case', async (module, table, day) => {
  const { $branch, $person } = places[0]!
  // `days` says how long ago the record is dated, `created` how long ago it was entered. The date
  // is counted from the current day in Warsaw, whatever time zone the database session has.
  const entered = (days: number, person: string, created: number) => `
    insert into ${table} (organization_id, branch_id, created_by, ${day}, created_at)
    values ('${world.north.organization}', '${$branch}', '${person}',
      (now() at time zone 'Europe/Warsaw')::date - ${days}, now() - interval '${created} days')`
  // These rows are not undone as those of `reach` are. The module checks count on three rows a
  // table, so they have to run before this.
  await world.seed(
    [
      entered(2, $person, 2),
      entered(20, places[1]!.$person, 0),
      entered(21, $person, 0),
      entered(22, $person, 22),
    ].join(';'),
  )
  const seen = []
  for (const date_range_limit of [null, 30, 7, 0]) {
    await grant(module, { has_access: true, date_range_limit })
    // The condition on the day leaves out the rows of the common setup, which were given no date.
    seen.push(await reach(`select from ${table} where ${day} is not null`))
  }
  // Without a limit and with 30 days all four show. With 7 there are two: the one dated 2 days
  // back, and mine dated 21 days back but entered today. With 0 only the latter is left. The
  // colleague's, also entered today but dated 20 days back, drops out at 7, so the exception holds
  // for one's own entries.
  expect(seen).toEqual([4, 4, 2, 1])
})
