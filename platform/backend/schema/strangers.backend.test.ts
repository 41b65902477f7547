/*
 * Gives the tables of the public schema a row of the northern organisation, then tries as other
 * callers to read, change, delete or link to such rows or to call procedures with their ids, and
 * compares what gets through with written lists. What to try comes from PostgreSQL's catalogue, so
 * a new table or procedure is tried without being named here. The attempts are undone by an error
 * thrown inside their transaction, because the tests share one world. What seed writes stays, so
 * the order of the tests matters.
 */
import { randomUUID } from 'node:crypto'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { eraseOrganization } from '@/organisation/backend/eraseOrganization'
import { type Claims, nobody, type Run, service } from '../database/database'
import { type Person, twoOrganisations } from '../testing/twoOrganisations'
import { effectOf, type Ids, type Procedure, proceduresFor } from './strangersCalls'

type World = Awaited<ReturnType<typeof twoOrganisations>>

/**
 * refersTo is the table that a foreign key of the column leads to; options holds the checks on
 * this column alone, as SQL text.
 */
interface Column {
  table: string
  name: string
  type: string
  refersTo: string | null
  options: string | null
}

// what everybody may read: guests' apps, switches of the product, lists that are nobody's
const open = ['feature_flags', 'files."customer-display-media"', 'white_label_apps']
const openToUsers = [...open, 'allergens', 'midnight_fiscal_signals']
// what the sign-in pages ask for before the last step is done
const openWhileSigningIn = [
  'employee_branches',
  'organization_members',
  'organizations',
  // the partners' pages ask for no code
  'partner_commissions',
  'partner_payouts',
  'partner_referrals',
  'partners',
  'user_permissions',
  'user_roles',
  ...open,
]
const readings = (tables: string[]) => tables.map((table) => `reads ${table}`).sort()

let world: World
const columns = new Map<string, Column[]>()
/** Where the files of each bucket are told. */
const buckets = new Map<string, Pick<Column, 'name' | 'refersTo'>[]>()

/** What every northern row is called. */
const itsId = randomUUID()

/** One row in every table, all of them the northern organisation's and tied to each other. */
function valueOf(column: Column): string {
  const { north } = world
  // The first match decides. A link to the row's own table stays null; links to organisations,
  // branches and people get ids that the world already has. Any other uuid link gets itsId,
  // because the row it leads to is stored under that same id.
  if (column.refersTo === column.table) return 'null'
  if (column.refersTo === 'organizations') return `'${north.organization}'`
  if (column.refersTo === 'branches') return `'${north.branch}'`
  if (column.refersTo === 'people' || column.refersTo === 'users') return `'${north.admin.uid}'`
  if (column.refersTo) return column.type === 'uuid' ? `'${itsId}'` : '1'
  if (column.name === 'id' && column.type === 'uuid') return `'${itsId}'`
  // A column that allows only some words gets the first of them: from check (status = ANY
  // (ARRAY['draft'::text, 'sent'::text])) it takes draft.
  const option = column.options?.match(/'([^']*)'::text/)?.[1]
  const values: Record<string, string> = {
    uuid: `'${itsId}'`,
    boolean: 'true',
    text: `'${option ?? 'x'}'`,
    jsonb: `'{}'`,
    json: `'{}'`,
    bytea: `'x'`,
    date: 'current_date',
    'time without time zone': `'12:00'`,
    'timestamp with time zone': 'now()',
    'timestamp without time zone': 'now()',
  }
  return column.type.endsWith('[]') ? `'{}'` : (values[column.type] ?? '1')
}

beforeAll(async () => {
  world = await twoOrganisations()
  const service: Claims = { role: 'service', uid: null, sid: null }
  // Of several foreign keys on a column the one with the fewest columns counts, so a key on the
  // column alone goes first. Generated columns are left out because PostgreSQL takes no value for
  // them. This must run before the checks are dropped below, or options would be null everywhere.
  const found = await world.backend.database.run<Column>(
    service,
    // an order outlives either of its companies and refers to none
    `select relname as table, attname as name, format_type(atttypid, null) as type,
       coalesce((select target.relname from pg_constraint join pg_class target on target.oid = confrelid
        where contype = 'f' and conrelid = attrelid and attnum = any (conkey) order by cardinality(conkey) limit 1),
         case when attname like '%\\_org\\_id' then 'organizations' end) as "refersTo",
       (select string_agg(pg_get_constraintdef(oid), ' ') from pg_constraint
        where contype = 'c' and conrelid = attrelid and conkey = array[attnum]) as options
     from pg_attribute join pg_class on pg_class.oid = attrelid
     where relnamespace = 'public'::regnamespace and relkind = 'r' and attnum > 0 and not attisdropped
       and attgenerated = '' order by relname, attnum`,
  )
  for (const column of found) columns.set(column.table, [...(columns.get(column.table) ?? []), column])
  // Made-up values such as 'x' and 1 would break checks on ranges or on several columns together,
  // so the checks go, for all tests.
  await world.seed(`do $$ declare item record; begin
    for item in select conrelid::regclass as target, conname from pg_constraint
      where contype = 'c' and connamespace = 'public'::regnamespace
    loop execute format('alter table %s drop constraint %I', item.target, item.conname); end loop; end $$`)
  for (const [table, its] of columns) {
    const names = its.map(({ name }) => `"${name}"`).join(', ')
    await world.seed(`insert into ${table} (${names}) values (${its.map(valueOf).join(', ')}) on conflict do nothing`)
  }
  const stored = await world.backend.database.run<{ name: string }>(
    service,
    `select format('files.%I', name) as name from files.buckets order by name`,
  )
  // Buckets get two columns in the shape of a table's: the first finds the organisation's files,
  // the last is the one that reached tries to update.
  for (const { name } of stored)
    buckets.set(name, [
      { name: 'organization_id', refersTo: 'organizations' },
      { name: 'type', refersTo: null },
    ])
  const { organization, branch, admin } = world.north
  await world.seed(`
    insert into files.objects
      (bucket, path, content, size, type, cache_seconds, organization_id, branch_id, user_id, subject, created_by)
    select name, '${organization}/${itsId}/x', '${itsId}', 1, 'x', 1, '${organization}', '${branch}', '${admin.uid}',
      '${itsId}', '${admin.uid}' from files.buckets`)
})

afterAll(() => world.close())

/** What the caller reaches of the northern rows. */
async function reached(claims: Claims): Promise<string[]> {
  const found: string[] = []
  for (const [table, its] of [...columns, ...buckets]) {
    // A table is searched by its first column that leads to organisations, and organizations by
    // its id. Without such a column any row counts, whoever it belongs to.
    const ours = its.find(({ refersTo }) => refersTo === 'organizations')
    const where =
      table === 'organizations'
        ? `id = '${world.north.organization}'`
        : ours
          ? `${ours.name} = '${world.north.organization}'`
          : 'true'
    // The update sets the last column to its own value, so it needs the right to write but fits
    // whatever type the column has.
    const attempts = {
      reads: `select 1 from ${table} where ${where}`,
      changes: `update ${table} set "${its.at(-1)!.name}" = "${its.at(-1)!.name}" where ${where} returning 1`,
      deletes: `delete from ${table} where ${where} returning 1`,
    }
    for (const [deed, sql] of Object.entries(attempts)) {
      const rows = await world.backend.database
        .transaction(claims, async (run) => {
          const seen = await run(sql)
          // A change or deletion must not last, so the rows it returned leave the transaction on
          // an error, which undoes it, and are taken from that error below.
          if (deed !== 'reads') throw Object.assign(new Error('undo'), { seen })
          return seen
        })
        .catch((error: { seen?: unknown[]; code?: string }) => {
          if (error.seen) return error.seen
          // 42501 is PostgreSQL's refusal for want of rights and means that nothing was reached.
          // The classes 23, 22 and P0 count as reached; any other error, such as an unknown
          // column, fails the test.
          if (error.code === '42501') return []
          // let through by the rights and stopped by a rule of the data
          if (/^(23|22|P0)/.test(error.code ?? '')) return ['stopped']
          throw error
        })
      if (rows.length > 0) found.push(`${deed} ${table}`)
    }
  }
  // those that ask the rules of their tables are as closed as these
  const views = await world.backend.database.run<{ name: string }>(
    { ...nobody, role: 'service' },
    `select relname as name from pg_class where relnamespace = 'public'::regnamespace and relkind = 'v'
     and coalesce(reloptions::text, '') !~ 'security_invoker' and has_any_column_privilege('${claims.role}', oid, 'select')`,
  )
  for (const { name } of views) {
    // The whole row of the view is compared as text, so a northern id is found in whichever column
    // it stands.
    const rows = await world.backend.database.run(
      claims,
      `select 1 from ${name} seen where seen::text ~ '${itsId}|${world.north.organization}' limit 1`,
    )
    if (rows.length > 0) found.push(`reads ${name}`)
  }
  return found.sort()
}

const as = ({ uid, sid }: Person): Claims => ({ role: 'authenticated', uid, sid })

async function emptyTables(): Promise<string[]> {
  const empty: string[] = []
  for (const table of columns.keys()) {
    const rows = await world.backend.database.run({ ...nobody, role: 'service' }, `select 1 from ${table} limit 1`)
    if (rows.length === 0) empty.push(table)
  }
  return empty
}

test('the rows are in place, and their owner sees them', async () => {
  expect(await emptyTables()).toEqual([])
  expect((await reached(as(world.north.admin))).length).toBeGreaterThan(200)
  // The attempts include deletions. Tables still filled after them show that these were undone;
  // otherwise the later tests would find nothing to reach and pass without proving anything.
  expect(await emptyTables()).toEqual([])
})

test('nobody who is not signed in reaches a row of an organisation', async () => {
  expect(await reached(nobody)).toEqual(readings(open))
})

test('an administrator of another organisation reaches none either', async () => {
  expect(await reached(as(world.south.admin))).toEqual(readings(openToUsers))
})

test('who still owes a step of the sign-in reads what the sign-in pages need, and changes nothing of the organisation', async () => {
  const { uid, sid } = world.north.admin
  // This row stays, so a later test that needs the administrator's full rights gives him a new
  // sid.
  await world.seed(`insert into auth.ended_here values ('${sid}')`)
  expect(await reached({ role: 'authenticated', uid, sid })).toEqual(readings(openWhileSigningIn))
})

/** What a caller may add to his own organisation with a link to a row of the northern one. */
async function pointed(person: Person, { organization, branch }: { organization: string; branch: string }) {
  const own = (column: Column) => {
    if (column.refersTo === 'organizations') return `'${organization}'`
    if (column.refersTo === 'branches') return `'${branch}'`
    if (column.refersTo === 'people' || column.refersTo === 'users') return `'${person.uid}'`
    if (column.refersTo) return 'null'
    return column.name === 'id' && column.type === 'uuid' ? 'gen_random_uuid()' : valueOf(column)
  }
  const found: string[] = []
  for (const [table, its] of columns) {
    // Columns that signed-in users may not insert are left out; naming one would have the whole
    // insert refused and hide what the link alone does.
    const writable = await world.backend.database.run<{ name: string }>(
      { ...nobody, role: 'service' },
      `select attname as name from pg_attribute where attrelid = 'public.${table}'::regclass and attnum > 0
       and not attisdropped and has_column_privilege('authenticated', attrelid, attnum, 'insert')`,
    )
    const told = its.filter(({ name }) => writable.some((column) => column.name === name))
    for (const link of told.filter(({ refersTo }) => refersTo && refersTo !== 'organizations')) {
      // valueOf gives null for a link within the same table, so the northern id is put in by hand.
      const theirs = link.refersTo === table ? `'${itsId}'` : valueOf(link)
      // Only the thrown 'undo' shows that the insert went through, and it takes the row away
      // again. An error of the database counts as a refusal.
      const accepted = await world.backend.database
        .transaction(as(person), async (run) => {
          await run(`insert into ${table} (${told.map(({ name }) => `"${name}"`).join()})
            values (${told.map((column) => (column === link ? theirs : own(column))).join()})`)
          throw new Error('undo')
        })
        .catch((error: Error) => error.message === 'undo')
      if (accepted) found.push(`${table}.${link.name}`)
    }
  }
  return found.sort()
}

test('nobody adds a row to his own organisation that leads to another one’s', async () => {
  expect(await pointed(world.south.admin, world.south)).toEqual([
    // a new reading has no answer yet, whatever it says of one
    'haccp_temperature_readings.alert_acknowledged_by',
    // what somebody has read says nothing to others
    'inter_org_order_message_reads.order_id',
    'product_mappings.created_by',
  ])
})

/** Procedures that do or tell something with northern ids that they would not with ids of nobody, beside those given. */
async function telling(
  claims: Claims,
  own: Partial<Ids> = {},
  isMeant: (procedure: Procedure) => boolean = () => true,
): Promise<string[]> {
  const { organization, branch, admin } = world.north
  // own replaces the same ids in both sets, so the two calls differ only in the ids that are left.
  // With organisation, branch and person given, only the row is northern.
  const theirs: Ids = { organization, branch, person: admin.uid, row: itsId, ...own }
  const nobodys: Ids = {
    organization: randomUUID(),
    branch: randomUUID(),
    person: randomUUID(),
    row: randomUUID(),
    ...own,
  }
  const found = new Set<string>()
  for (const procedure of (await proceduresFor(world.backend.database, claims)).filter(isMeant))
    for (const all of [true, false]) {
      // Optional parameters are given in one round and left to their defaults in the other. An
      // answer matters only if ids that nobody has get a different one: the same "not found" for
      // both tells nothing. effectOf writes one word for all ids, so the ids themselves make no
      // difference.
      const effect = await effectOf(world.backend.database, claims, procedure, theirs, all)
      if (effect && effect !== (await effectOf(world.backend.database, claims, procedure, nobodys, all)))
        found.add(procedure.name)
    }
  return [...found]
}

const guests = ['qr_menu_create_session', 'qr_menu_get_menu', 'qr_menu_submit_order', 'submit_review_response']

test('no procedure does or tells anything with ids of another organisation, but for what guests are shown', async () => {
  // those of the organisation itself get as far as that
  expect((await telling(as({ ...world.north.admin, sid: randomUUID() }))).length).toBeGreaterThan(280)
  expect(await telling(as(world.south.admin))).toEqual(guests)
  expect(await telling(nobody)).toEqual(guests)
  // who names his own organisation, and a row of another one
  const { organization, branch, admin } = world.south
  expect(await telling(as(admin), { organization, branch, person: admin.uid })).toEqual(['submit_review_response'])
})

/** What the whole company does together. */
const common = ['franchise', 'google_reviews', 'loyalty', 'trainings']

test('rights in one branch reach another one only in what belongs to the whole company', async () => {
  const { organization, employee } = world.north
  const second = randomUUID()
  await world.seed(`insert into branches (id, name, organization_id) values ('${second}', 'x', '${organization}')`)
  // The names come from the check on module_name, which columns has kept since before the checks
  // were dropped: 'trainings'::text gives trainings, which is then left out as common. A module
  // added to that check is tried as well.
  const modules = columns
    .get('user_permissions')!
    .find(({ name }) => name === 'module_name')!
    .options!.match(/\w+(?='::text)/g)!
    .filter((module) => !common.includes(module))
  const rights = ['can_view', 'can_create', 'can_edit', 'can_delete']
  const colleague = await employee(Object.fromEntries(modules.map((module) => [module, rights])), second)
  // What somebody without rights in the second branch reaches is taken off below, so that only
  // what the rights open remains.
  const open = await reached(as(await employee({}, second)))
  const isOfBranch = (table: string) => columns.get(table)?.some(({ name }) => name === 'branch_id')
  expect(
    (await reached(as(colleague))).filter((deed) => !open.includes(deed) && isOfBranch(deed.split(' ')[1]!)),
  ).toEqual([
    'changes task_calendars',
    'deletes haccp_alerts',
    'deletes haccp_corrective_actions',
    'deletes task_calendars',
    'reads b2b_price_list_branch_assignments',
    'reads haccp_corrective_actions',
    'reads schedules',
    'reads task_calendars',
  ])
  // the others see what the rules of tables show
  const isDefiner = (procedure: Procedure) => procedure.isDefiner
  // Branch and row are northern here, the person is the colleague. The names that begin with qr_
  // stand between loyalty and resolve because procedures come sorted by name.
  expect(await telling(as(colleague), { organization, person: colleague.uid }, isDefiner)).toEqual([
    'get_branch_employees_secure',
    'get_pos_upselling_dashboard_stats',
    'loyalty_branch_has_program',
    ...guests.slice(0, 3),
    'resolve_price_list_group',
    'set_employee_positions',
    'submit_review_response',
  ])
})

test('organisations that are deleted for good leave nothing of theirs behind, nor of people whom nobody else employs', async () => {
  // People get accounts first, with their id as the email, so that an empty auth.users at the end
  // proves that accounts were deleted.
  await world.seed(`truncate partners cascade;
    insert into auth.users (id, email) select id, id from staff.people on conflict do nothing`)
  const run: Run = (sql, values) => world.backend.database.run(service, sql, values)
  for (const { id } of await run<{ id: string }>('select id from organizations')) await eraseOrganization(run, id)
  // The tables that still hold a row must be exactly those listed. The organisations are gone
  // after this, so the test has to stay the last.
  const gone = new Set(await emptyTables())
  expect([...columns.keys()].filter((table) => !gone.has(table))).toEqual([
    'allergens',
    'delivery_keys',
    'feature_flags',
    'ksef_answers',
    'midnight_fiscal_signals',
    'operator_deeds',
    'operator_payments',
    'partner_admins',
    'pos_price_changes',
    'saas_invoice_settings',
    'saas_invoices',
    // the website's visitors belong to no company
    'sales_conversations',
    'sales_messages',
    'service_days',
    'visit_measuring',
  ])
  expect(await run('select id from auth.users')).toEqual([])
})
