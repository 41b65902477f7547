/*
 * Runs schema updates against real PostgreSQL engines and checks that the schema arrives in its
 * wanted form and that the rows survive. The smaller tests share one engine in memory, emptied
 * before each test; they build an older schema there, hand the wanted statements to updateSchema
 * and compare the parts that readParts finds, then the data. The last test works on a folder of
 * its own: it opens a new database, takes it back with the statements in earlier, fills it, and
 * closes and opens it again, so that the opening has to do the update. Comparing comes down to
 * sets of strings, one for each part.
 */
import { rmSync } from 'node:fs'
import { PGlite } from '@electric-sql/pglite'
import { afterAll, beforeEach, expect, it } from 'vitest'
import { openEmbedded } from '../../database/embedded'
import type { Ask } from '../../database/version'
import { databaseFolder } from '../../testing/database'
import { flat } from './flat'
import { readParts } from './parts'
import { readStep } from './steps'
import { updateSchema } from './update'

/**
 * One engine for the whole run, so whatever a test leaves behind is there for the next one until
 * beforeEach clears it.
 */
const db = new PGlite()
/**
 * query takes a single statement and gives its rows; texts with several statements go through
 * db.exec instead.
 */
const ask: Ask = async <Row>(sql: string) => (await db.query<Row>(sql)).rows

/** All that a database is made of, whatever the order of the columns. */
async function partsOf(ask: Ask): Promise<Set<string>> {
  // readParts sets search_path and app.schemas for the current transaction only. Without this
  // begin each of its queries would be a transaction of its own, and the settings would be gone
  // before the parts are read.
  await ask('begin')
  // The list serves both databases. The small tests have public and at times access, and the other
  // names simply find nothing there; the last test needs them all.
  const { all } = await readParts(ask, ['public', 'access', 'auth', 'files', 'jobs', 'realtime', 'staff'])
  await ask('rollback')
  // Leaves out remove and rename, which tell how to change a part and not what it is. A label of
  // null joins as an empty word, so a part without a label still differs from one that has it.
  // Being a set, it ignores the order in which parts were made.
  return new Set(all.map(({ kind, name, label, make }) => [kind, name, label, make].join(' ')))
}

// readParts sends the names and statements of columns, constraints, indexes, triggers and policies
// through flat, so two spellings of one condition must end up the same. Parentheses go where an
// operator sits directly within the same one: (a OR b) OR c becomes a OR b OR c. They stay between
// OR and AND, after NOT and around the arguments of a function. The last case has parentheses
// inside a quoted text, which must not be counted as nesting.
it.each([
  ['(((a OR b) OR c) AND (d OR e))', '((a OR b OR c) AND (d OR e))'],
  ['(a AND (b AND c))', '(a AND b AND c)'],
  ['(NOT (a AND b) AND f(a AND b) AND c)', '(NOT (a AND b) AND f(a AND b) AND c)'],
  [`((a = ') OR (') OR b)`, `((a = ') OR (') OR b)`],
])('reads %s as %s', (written, read) => {
  expect(flat(written)).toBe(read)
})

// The first drop says "if exists" because not every test makes the schema access. With cascade it
// also takes what rests on it in public, such as policies and generated columns that call its
// functions. The new public is empty, so the tests can reuse names like crew.
beforeEach(() => db.exec('drop schema if exists access cascade; drop schema public cascade; create schema public'))
afterAll(() => db.close())

/**
 * Each piece stands in the way of some change. The policy rests on cooks(), whose return type
 * changes, which PostgreSQL does not allow by replacing the function. The view and the atomic body
 * of cost() hold on to columns of crew. The trigger refuses any change of name, job or pay, so the
 * step's update of a name works only once it is out of the way. badge is computed here and a plain
 * column later, so its values must be kept. flags has a key that the text gives, settings one that
 * chance gives.
 */
const older = `
  create schema access;
  create function access.badge(id integer) returns text language sql immutable return 'No. ' || id;
  create table crew (id integer primary key, name varchar(20), job text, boss integer references crew, pay numeric(4),
    yearly numeric generated always as (pay * 12) stored, badge text generated always as (access.badge(id)) stored);
  create unique index crew_name on crew (name);
  create function access.cooks() returns integer language sql as 'select count(*)::integer from crew';
  create policy see on crew using (job = 'cook' and access.cooks() > 0);
  create function access.refuse() returns trigger language plpgsql as 'begin raise exception ''nobody moves''; end';
  create trigger refuse before update on crew for each row
    when ((old.name, old.job, old.pay) is distinct from (new.name, new.job, new.pay)) execute function access.refuse();
  create view cooks as select id, name from crew where job = 'cook';
  create function access.cost() returns numeric language sql begin atomic select sum(pay) from crew; end;
  create table flags (name text primary key, is_on boolean not null);
  create table settings (id uuid primary key default gen_random_uuid(), title text);
  insert into crew (id, name, job, boss, pay) values (1, 'Ada', 'cook', null, 30), (2, 'Jan', null, 1, null);
  insert into flags values ('tips', true);
  insert into settings (title) values ('Ours')`
// the crew are people now, and their jobs a table of their own
const present = [
  'create schema access',
  `create table people (id bigint primary key, name text not null, boss bigint references people on delete set null,
    pay numeric(6, 2) default 30 check (pay > 0), yearly numeric generated always as (pay * 12) stored, badge text, initial text generated always as (left(name, 1)) stored,
    stays boolean not null default true)`,
  'create unique index people_name on people (name)',
  'create index on people (boss)',
  'create table jobs (person_id bigint primary key references people, title text not null)',
  `create function access.cooks() returns bigint language sql as 'select count(*) from public.jobs'`,
  // PostgreSQL reads these at once
  'create function access.remains(person people) returns boolean language sql immutable return person.stays',
  'create index on people (access.remains(people))',
  'create function access.cost() returns numeric language sql return (select sum(pay) from people where stays)',
  'create function access.staying() returns bigint language sql begin atomic select count(*) from people where stays; end',
  'alter table people enable row level security',
  'create policy see on people for select using (access.cooks() > 0)',
  'create view crew as select people.*, title as job from people join jobs on person_id = id',
  `comment on view crew is 'who has a job'`,
  'create function access.at_work() returns bigint language sql return (select count(*) from crew)',
  `create function access.greet(person crew) returns text language sql as 'select ''Hello ''||person.name'`,
  'revoke execute on function access.greet from public',
  `create function access.stamp() returns trigger language plpgsql as 'begin return new; end'`,
  `create trigger stamp before update on people for each row
    when ((old.name, old.pay, old.boss) is distinct from (new.name, new.pay, new.boss)) execute function access.stamp()`,
  'create table flags (name text primary key, is_on boolean not null, set_for bigint default access.staying())',
  `insert into flags values ('tips', false), ('tables', true)`,
  'create table settings (id uuid primary key default gen_random_uuid(), title text)',
  `insert into settings (title) values ('Kelmora')`,
]
/**
 * readStep sorts these by their form: the first statement is a rename, the other three are moves.
 * It strips the leading "-- from" line before it looks at the form, or the rename would not be
 * recognised. The moves need their order too: the jobs are copied while people still has the
 * column job, and only then is it dropped.
 */
const step = readStep(
  '2027-01-02-jobs-of-their-own',
  `-- from crew.job
   alter table crew rename to people;
   insert into jobs select id, job from people where job is not null;
   update people set name = 'Jan Nowak' where name = 'Jan';
   alter table people drop column job;`,
)

it('takes rows along to the schema that the text makes', async () => {
  // The wanted schema is made and read first, in a transaction that is then rolled back. It shares
  // names such as crew and flags with the older one, so the two cannot stand in the same schemas
  // together. The open transaction also carries the settings that readParts makes.
  await db.exec(`begin; ${present.join(';')}`)
  const { all } = await readParts(ask, ['public', 'access'])
  await db.exec('rollback')
  // Works only after the rollback, since "create schema access" would fail if the wanted one were
  // still there.
  await db.exec(older)

  // The two flags checked below end with different values of set_for, whose default counts the
  // people who stay. The row 'tips' was there before and gets the new column's default, when there
  // are two people: 2. The row 'tables' comes from the text, read in a schema where people is
  // still empty, and brings its 0 along.
  await updateSchema(ask, present, [step])
  const left = await partsOf(ask)
  // The same joined form as in partsOf. The wanted parts were read from two schemas and the others
  // from seven, so equality also means that nothing was left in the other five.
  expect(left).toEqual(new Set(all.map(({ kind, name, label, make }) => [kind, name, label, make].join(' '))))
  // yearly and pay come twice in this select, and in a row object the later one wins, hence a
  // number and a text. The first pay of 30 reads '30.00' now that it has two decimals, and 30 * 12
  // gives 360. The second person's pay stays null: the new default of 30 is for new rows, not for
  // an old empty value. That person had no job either, so the step made no row in jobs and the
  // left join gives a null title.
  expect(
    await ask(
      'select people.*, yearly::integer, pay::text, title from people left join jobs on person_id = id order by id',
    ),
  ).toEqual([
    {
      id: 1,
      name: 'Ada',
      boss: null,
      initial: 'A',
      pay: '30.00',
      yearly: 360,
      badge: 'No. 1',
      stays: true,
      title: 'cook',
    },
    {
      id: 2,
      name: 'Jan Nowak',
      boss: 1,
      initial: 'J',
      pay: null,
      yearly: null,
      badge: 'No. 2',
      stays: true,
      title: null,
    },
  ])
  // what people have set stays, what the text adds is added once
  expect(await ask('select * from flags order by name')).toEqual([
    { name: 'tables', is_on: true, set_for: 0 },
    { name: 'tips', is_on: true, set_for: 2 },
  ])
  // The key of settings has a default, so a row of the text cannot be matched with one that is
  // there. addRows then inserts only into an empty table, and the title that was set before
  // remains the only one.
  expect(await ask('select title from settings')).toEqual([{ title: 'Ours' }])
})

// Each case gives what would be lost, the wanted statements besides the table shifts, and a piece
// of the error message; toThrow is content if the message contains it. Some reasons are the
// update's own words, while "already exists" and crew_id_key come from PostgreSQL, the latter
// being the name it gives to a unique constraint on crew.id.
it.each([
  ['a table with rows', [], 'the table crew has rows and is gone'],
  ['a column with values', ['create table crew (id integer)'], 'the column crew.hours has values and is gone'],
  [
    'digits',
    ['create table crew (id integer, hours integer, left_at timestamp, mood text)'],
    'the column crew.hours has values that do not fit integer',
  ],
  [
    'the zone of a time',
    ['create table crew (id integer, hours numeric, left_at timestamptz, mood text)'],
    'the column crew.left_at has values that do not fit timestamp with time zone',
  ],
  [
    'rows without a value',
    ['create table crew (id integer, hours numeric not null, left_at timestamp, mood text)'],
    'the column crew.hours must have a value and has none in some rows',
  ],
  [
    'a value that its type has no more',
    [
      `create type mood as enum ('calm')`,
      'create table crew (id integer, hours numeric, left_at timestamp, mood mood)',
    ],
    'type "mood" already exists',
  ],
  [
    'rows that are twice there',
    ['create table crew (id integer unique, hours numeric, left_at timestamp, mood text)'],
    'crew_id_key',
  ],
])('refuses to lose %s, and leaves everything as it was', async (_, text, reason) => {
  // The two rows serve all the cases: 7.5 does not fit an integer, the second row has no hours,
  // left_at has a time without a zone, and id 1 is there twice. The type mood has a value more
  // than the one in the case about it.
  await db.exec(`
    create type mood as enum ('calm', 'busy');
    create table crew (id integer, hours numeric, left_at timestamp, mood mood);
    create function hours() returns numeric language sql as 'select sum(hours) from crew';
    insert into crew values (1, 7.5, '2027-01-01 12:00', null), (1, null, null, null)`)
  const before = await partsOf(ask)
  // The table shifts comes first in every text and could be made without trouble. If a refusal did
  // not undo what went before it, shifts would show up in the comparison below.
  await expect(updateSchema(ask, ['create table shifts (id integer)', ...text], [])).rejects.toThrow(reason)
  expect(await partsOf(ask)).toEqual(before)
  // The parts say nothing about rows, so these are looked at separately. The cast to text keeps
  // 7.5 exact, whatever the driver makes of a numeric.
  expect(await ask('select id, hours::text from crew')).toEqual([
    { id: 1, hours: '7.5' },
    { id: 1, hours: null },
  ])
})

it('leaves a database alone in which a later version has moved data', async () => {
  // The recorded name sorts after that of the only step handed over, which begins with 2027-01-02,
  // and no step of that name is handed over.
  await db.exec(
    `create schema access; create table access.steps (name text); insert into access.steps values ('2027-01-03')`,
  )
  await expect(updateSchema(ask, present, [step])).rejects.toThrow('a later version has changed it')
})

/** What takes the whole schema back to an earlier one. Whoever writes a step adds what undoes it. */
const earlier = [
  'drop table access.steps',
  'alter table access.made_by drop constraint made_by_pkey',
  `update access.made_by set version = 'earlier'`,
  'drop function access.orgs cascade',
  'drop table allergens cascade',
  'drop table files.haccp_documents',
  `delete from files.buckets where name = 'haccp_documents'`,
  `update files.buckets set place = '{organization}' where name = 'product-media'`,
  // with all rules, keys and indexes that rest on it
  'alter table pos_orders drop column branch_id cascade',
  'alter table pos_orders add column branch_id uuid',
  // one word and one file about each person instead of every employer's own
  'drop view if exists profiles',
  'drop function access.begin_file cascade',
  `do $$ declare word record; begin
    for word in
      select attname as name, format('%I %s default %s', attname, format_type(atttypid, atttypmod),
        coalesce(pg_get_expr(adbin, adrelid), 'null')) as made
      from pg_attribute left join pg_attrdef on adrelid = attrelid and adnum = attnum
      where attrelid = 'staff.employments'::regclass and attnum > 0 and attgenerated = ''
        and attname not in ('user_id', 'organization_id')
    loop
      execute 'alter table staff.people add column if not exists ' || word.made;
      execute format('alter table staff.employments drop column %I cascade', word.name);
    end loop;
  end $$`,
  'alter table staff.employments rename to organization_people',
  'alter table staff.organization_people set schema public',
  'alter table staff.people rename to profiles',
  'alter table staff.profiles set schema public',
  'drop schema staff',
  'drop function access.add_usual_categories cascade',
  'drop table pos_shift_takings cascade',
  'drop function access.count_takings, access.recount_takings, access.payment_kind cascade',
  'drop table cash_register_days',
  'alter table cash_transactions add column balance_after numeric(12, 2)',
  'alter table timesheets drop column worked_minutes cascade',
  'alter table timesheets drop column hourly_rate cascade',
  'drop index haccp_cooling_devices_blebox_device_id_organization_id_idx',
  'drop table pos_order_receipts cascade',
  'alter table pos_active_cashiers drop column session_id cascade',
  'alter table pos_active_cashiers add primary key (terminal_user_id)',
  'alter table invoices drop column seller_name cascade',
  'alter table recurring_invoices alter column payment_days drop not null',
  'alter table expense_items drop constraint expense_items_check',
  'alter table partner_price_lists alter column unit_price type numeric(16, 6)',
  'alter table inventory_movements drop column happened_at cascade',
  'drop index idx_inventory_counts_active_per_branch',
  'drop table pos_daily_sales',
  'alter table vehicles drop column status cascade',
  `alter table vehicles add column status text not null default 'aktywny'`,
  'alter table equipment_assignments drop column returned_on cascade',
  'alter table equipment_assignments drop column created_at cascade',
  'drop view if exists b2b_invoices',
  `create table b2b_invoices (order_id uuid, issuer_org_id uuid, recipient_org_id uuid, invoice_number text,
    invoice_date date, due_date date, net_amount numeric, vat_amount numeric, gross_amount numeric, payment_status text,
    paid_amount numeric, paid_at timestamptz, created_at timestamptz default now())`,
  'alter table inter_org_orders add column invoice_status text',
  'drop table loyalty_sales cascade',
  'alter table google_reviews drop column google_review_id cascade',
  'alter table google_reviews add column google_review_name text',
  'alter table haccp_sensor_signals alter heard_at set not null',
  'drop function access.watch_haccp_sensor cascade',
  'drop function access.add_usual_areas cascade',
  'drop function access.hide_gateway_password cascade',
  'alter table invoices drop column event_id cascade',
  'alter table ksef_outgoing_invoices drop column ksef_environment',
  'alter table ksef_credentials drop column connected_at',
  'alter table payment_transactions drop column refunded_payment_id cascade',
]

// Nothing here calls updateSchema directly. The test makes the current schema, undoes it, adds
// rows in the earlier form and expects the next opening to bring both along. The rows are chosen
// for the decisions that the update has to take: duplicates, missing values, and facts that must
// be worked out from others. The time limit is long because a whole schema is made and updated.
it('takes a whole restaurant along', async () => {
  const folder = await databaseFolder()
  const open = () => openEmbedded({ folder, statementSeconds: 30, syncs: false }, () => {})
  let database = await open()
  try {
    // Read straight after the opening of an empty folder, before anything is undone, this is the
    // form to which the database must return.
    const fresh = await database.alone(partsOf)
    // One by one and in the given order, since later statements rest on earlier ones. The loop,
    // for instance, copies the columns of staff.employments before that table is renamed, and
    // "drop schema staff" has no cascade, so it needs the schema to be empty.
    for (const sql of earlier) await database.ask(sql)
    // A "with" query sees the tables as they were when it began, so the new ids pass from one
    // insert to the next through "returning". The final "select *" depends on person returning the
    // user first and the organization second.
    await database.ask(`
      with place as (insert into organizations (name) values ('Trattoria') returning id),
        account as (insert into auth.users (email) values ('ada@example.com') returning id),
        person as (
          insert into profiles (id, full_name, position, pesel, organization_id)
          select account.id, 'Ada', 'cook', '90010112345', place.id
          from account, place returning id, organization_id)
      insert into organization_people (user_id, organization_id) select * from person`)
    // Two branches that differ in what they have: 'own' has a category already and 'old' has none.
    // The checks of categories and of customer screens rely on this difference.
    await database.ask(`
      with opened as (
        insert into branches (organization_id, name) select id, unnest('{old,own}'::text[]) from organizations
        returning organization_id, id, name)
      insert into expense_categories (organization_id, branch_id, name)
        select organization_id, id, 'Wine' from opened where name = 'own'`)
    await database.ask(`
      insert into customer_display_config (organization_id, branch_id, greeting_text)
        select organization_id, id, 'Ciao' from branches where name = 'own'`)
    // No later check reads this row. It is here so that the table is not empty when its primary
    // key, terminal_user_id in the earlier form, has to change.
    await database.ask(`
      insert into pos_active_cashiers (terminal_user_id, cashier_id, branch_id)
      select profiles.id, profiles.id, branches.id from branches, profiles where name = 'own'`)
    // For this session, ordinary triggers and the checks of foreign keys are off until the role is
    // origin again. This lets the rows below point to orders and expenses that do not exist, and
    // keeps triggers from filling in what the update must work out. Rules on null, unique and
    // check constraints still hold.
    await database.ask('set session_replication_role = replica')
    // The payment of 12 names a shift but an order that does not exist. The shift has a declared
    // transfer of 0 and a difference of -9, which the update is expected to turn into no
    // declaration and no difference.
    await database.ask(`
      with shift as (
        insert into pos_cashier_shifts (organization_id, branch_id, user_id, declared_transfer_amount, transfer_difference)
        select branches.organization_id, branches.id, profiles.id, 0, -9 from branches, profiles where name = 'own'
        returning id, organization_id, branch_id)
      insert into pos_order_payments (organization_id, branch_id, order_id, shift_id, payment_method, amount)
        select organization_id, branch_id, gen_random_uuid(), id, 'cash', 12 from shift`)
    // The receipt of 7 falls on the same day as the wage of 240 paid below, so that day's total
    // has to take both into account.
    await database.ask(`
      with register as (
        insert into cash_registers (organization_id, branch_id, name, current_balance)
        select organization_id, id, 'Kasa', 7 from branches where name = 'own' returning organization_id, branch_id, id)
      insert into cash_transactions (organization_id, branch_id, cash_register_id, transaction_type, amount,
          transaction_date, balance_after)
        select register.*, 'receipt', 7, '2026-12-24', 7 from register`)
    // The first shift runs through the night in which summer time ends in Warsaw: from 22:00:40 to
    // 06:20:10 the clock shows 8 h 19 min 30 s, but an hour passes twice. Only the first row of
    // the values is cast; the second takes its types from it.
    await database.ask(`
      with contract as (
        insert into employee_contracts (organization_id, user_id, contract_type, start_date)
        select branches.organization_id, profiles.id, 'umowa_zlecenie', '2026-01-01' from branches, profiles
        where name = 'own' returning *),
      rate as (
        insert into contract_hourly_rates (contract_id, organization_id, user_id, rate_name, hourly_rate)
        select id, organization_id, user_id, 'Kuchnia', 31.4 from contract returning *)
      insert into timesheets (organization_id, branch_id, user_id, clock_in, clock_out, hourly_rate_id)
        select branches.organization_id, branches.id, user_id, came, went, rate.id
        from branches, rate, (values
          ('2026-10-24 22:00:40'::timestamp, '2026-10-25 06:20:10'::timestamp),
          ('2026-11-02 08:00', '2026-11-02 16:00')) days (came, went)
        where name = 'own'`)
    // paid in cash when an hour was worth 30
    await database.ask(`
      insert into cash_transactions (organization_id, branch_id, cash_register_id, transaction_type, amount,
          transaction_date, timesheet_id)
        select timesheets.organization_id, timesheets.branch_id, cash_registers.id, 'payment', 240, '2026-12-24',
          timesheets.id
        from timesheets, cash_registers where clock_in > '2026-11-01'`)
    // Both fridges claim the same device. The ordinality puts their created_at a day apart, so
    // there is a clear first one, which is expected to keep the device.
    await database.ask(`
      insert into haccp_cooling_devices (organization_id, branch_id, name, location, min_temp, max_temp,
          blebox_device_id, created_at)
        select organization_id, id, fridge, '', 2, 6, '4a1f9c07d2b8', now() + count * interval '1 day'
        from branches, unnest('{first,second}'::text[]) with ordinality fridges (fridge, count) where branches.name = 'own'`)
    // The deposit of 2 is not part of the gross amount of 123, yet the invoice counts as paid. The
    // check below expects a payment of 125.
    await database.ask(`
      insert into invoices (organization_id, branch_id, invoice_number, invoice_date, amount_gross, deposit_items,
          payment_status, amount_paid)
        select organization_id, id, 'FV/1', '2026-12-24', 123, '[{"amount": 2}]', 'paid', 123 from branches
        where name = 'own'`)
    // issued for real, then the integration was switched to try something
    await database.ask(`
      with integration as (
        insert into ksef_credentials (organization_id, nip, name, ksef_environment, created_at)
          select id, '5252248481', 'Piec', 'test', '2026-02-01' from organizations returning *),
      invoice as (
        update invoices set ksef_verification_url = 'https://qr.ksef.mf.gov.pl/invoice/1' where invoice_number = 'FV/1'
          returning *)
      insert into ksef_outgoing_invoices (organization_id, ksef_credential_id, invoice_id, status)
        select invoice.organization_id, integration.id, invoice.id, 'confirmed' from integration, invoice`)
    // brought over from KSeF, the correction first
    await database.ask(`
      insert into invoices (organization_id, branch_id, invoice_number, invoice_type, invoice_date, amount_gross, created_at,
          ksef_reference_number, ksef_invoice_reference, corrected_ksef_number)
        select organization_id, id, number, type, '2026-11-02', sum, '2027-01-02', ksef, ksef, corrected
        from branches, (values ('KOR/2', 'KOR', -30, 'K2', 'K1'), ('FV/2', 'VAT', 100, 'K1', null))
          brought (number, type, sum, ksef, corrected) where name = 'own'`)
    // a part of an open bill is paid, and its receipt printed
    await database.ask(`
      with bill as (
        insert into pos_orders (organization_id, branch_id, order_number, status, receipt_number)
          select organization_id, id, 7, 'open', '4711' from branches where name = 'own' returning *),
      lines as (
        insert into pos_order_items (organization_id, branch_id, order_id, product_name, unit_price, total_price,
            deposit_total, paid_at, vat_rate)
          select organization_id, branch_id, id, name, 9, 9, deposit, paid_at, rate
          from bill, (values ('Woda', 1, now(), 23), ('Woda', 0, null, 23), ('Bon', 0, null, -2))
            sold (name, deposit, paid_at, rate))
      insert into pos_order_payments (organization_id, branch_id, order_id, payment_method, amount)
        select organization_id, branch_id, id, 'cash', 10 from bill`)
    // sold after midnight in Warsaw
    await database.ask(`
      insert into pos_orders (organization_id, branch_id, order_number, status, total_amount, created_at)
        select organization_id, id, 8, 'completed', 30, '2026-12-31 23:30Z' from branches where name = 'own'`)
    // PostgreSQL runs every data-changing part of a "with", even one that the final insert never
    // mentions, such as counts or prices. Several rows fit only the earlier form or test its
    // limits: payment_days is null, a price has three decimals, and 10 + 0.5 misses 10.51 by a
    // cent. The two counts are both completed, with a movement between them.
    await database.ask(`
      with flour as (
        insert into inventory_products (organization_id, branch_id, name, unit)
          select organization_id, id, 'Mąka', 'kg' from branches where name = 'own' returning *),
      counts as (
        insert into inventory_counts (organization_id, branch_id, name, status, created_at)
          select organization_id, branch_id, day, 'completed', day::date
          from flour, unnest('{2026-12-01,2026-12-08}'::text[]) day),
      prices as (
        insert into partner_price_lists (organization_id, partner_org_id, product_id, unit_price)
          select organization_id, organization_id, id, 1.239 from flour),
      lines as (
        insert into expense_items (organization_id, expense_id, amount_net, amount_vat, amount_gross)
          select organization_id, gen_random_uuid(), 10, 0.5, 10.51 from flour),
      schedules as (
        insert into recurring_invoices (organization_id, branch_id, name, frequency, day_of_month,
            next_generation_date, template_data, payment_days)
          select organization_id, branch_id, '', 'monthly', 1, '2027-02-01', '{}', null from flour)
      insert into inventory_movements (organization_id, branch_id, product_id, movement_type, quantity,
          quantity_before, quantity_after, created_at)
        select organization_id, branch_id, id, 'receipt', 1, 0, 1, '2026-12-04' from flour`)
    // The same oven is handed out twice without ever being returned, so the end of the first
    // assignment can only come from the start of the second.
    await database.ask(`
      with oven as (
        insert into equipment (organization_id, unique_code, equipment_type, brand, model)
          select id, 'PIEC', '', '', '' from organizations returning *)
      insert into equipment_assignments (organization_id, equipment_id, user_id, assigned_date)
        select oven.organization_id, oven.id, profiles.id, day::date
        from oven, profiles, unnest('{2026-12-01,2026-12-08}'::text[]) day`)
    // status is left to the default that the earlier form gives it.
    await database.ask(
      `insert into vehicles (organization_id, brand, model) select id, 'Karo', 'Van' from organizations`,
    )
    // In the earlier form such an invoice lies in b2b_invoices, a table of its own; 10 and 2.3
    // make its 12.3, none of it paid.
    await database.ask(`
      with delivery as (
        insert into inter_org_orders (order_number, order_type, seller_org_id, buyer_org_id, status, invoice_status)
          select 'B2B/1', 'purchase_order', id, id, 'shipped', 'invoiced' from organizations returning *)
      insert into b2b_invoices (order_id, issuer_org_id, recipient_org_id, invoice_number, invoice_date, net_amount,
          vat_amount, gross_amount, payment_status, paid_amount)
        select id, seller_org_id, buyer_org_id, 'FV-B2B/1', '2026-12-24', 10, 2.3, 12.3, 'not_paid', 0 from delivery`)
    // The review has the translation before the original, the reply has it after, so both orders
    // are covered. The doubled backslash leaves \n in the SQL, which the E'' string reads as a
    // line break.
    await database.ask(`
      with connection as (
        insert into google_reviews_credentials (organization_id, branch_id)
          select organization_id, id from branches where name = 'own' returning *)
      insert into google_reviews (organization_id, branch_id, credentials_id, google_review_name, star_rating,
          review_created_at, review_text, reply_text)
        select organization_id, branch_id, id, 'accounts/1/locations/2/reviews/AbF', 5, now(),
          E'(Translated by Google) Good\\n\\n(Original)\\nDobre', E'Dzięki\\n\\n(Translated by Google)\\nThanks'
        from connection`)
    // The stamp names order 8 directly; the earlier form has no loyalty_sales, so its row must be
    // made from this.
    await database.ask(`
      with program as (
        insert into loyalty_programs (organization_id, name, slug) select id, '', 'karta' from organizations returning *),
      guest as (insert into loyalty_customers (full_name) values ('Ewa') returning id),
      member as (
        insert into loyalty_memberships (organization_id, program_id, customer_id)
          select organization_id, program.id, guest.id from program, guest returning *)
      insert into loyalty_stamps (organization_id, membership_id, pos_order_id)
        select member.organization_id, member.id, pos_orders.id from member, pos_orders where order_number = 8`)
    // Both settings have the same value, so only the key can decide which of them gets hidden.
    await database.ask(`
      insert into app_settings (organization_id, key, value)
        select id, unnest('{wa_api_password,wa_send_mode}'::text[]), 'auto' from organizations`)
    // two cards paid the same, and the money of both went back
    await database.ask(`
      insert into payment_transactions (organization_id, branch_id, idempotency_key, pos_order_id, transaction_type,
          status, result, amount)
        select organization_id, branch_id, key, id, type, 'confirmed', 'ACCEPTED', 15
        from pos_orders, (values ('a', 'CARD'), ('b', 'CARD'), ('c', 'REFUND'), ('d', 'REVERSAL')) moved (key, type)
        where order_number = 8`)
    // scans of a contract, and of one that was deleted
    await database.ask(`
      insert into files.objects (bucket, path, content, size, type, cache_seconds, organization_id, subject)
        select 'contract-attachments', scan, gen_random_uuid(), 1, '', 0, organization_id,
          case scan when 'kept' then id else gen_random_uuid() end
        from employee_contracts, unnest('{kept,left}'::text[]) scan
      union all
      select 'product-media', format('%s/%s/image.png', id, id), gen_random_uuid(), 1, '', 0, id, null from organizations`)
    await database.ask('set session_replication_role = origin')
    // Read before closing, to show below that the update keeps the existing key and does not make
    // a new one.
    const [key] = await database.ask('select key from auth.branch_key')
    await database.close()
    // The same folder, opened a second time: this is where the update happens. The variable is
    // reused so that the finally block closes the database that is open now.
    database = await open()
    expect(await database.alone(partsOf)).toEqual(fresh)
    expect(await database.ask('select name from organizations')).toEqual([{ name: 'Trattoria' }])
    // In the earlier form, position and pesel lie in the table profiles; by the statements above
    // they belong to staff.employments now. Reading profiles must still give them.
    expect(await database.ask('select full_name, position, pesel from profiles')).toEqual([
      { full_name: 'Ada', position: 'cook', pesel: '90010112345' },
    ])
    expect(await database.ask('select key from auth.branch_key')).toEqual([key])
    // The table was dropped and no row was added by hand, so all 14 come from the text.
    expect(await database.ask('select count(*)::integer as count from allergens')).toEqual([{ count: 14 }])
    const categories = `select branch.name, count(*)::integer as count, bool_or(category.name = 'Samochód') as cars
      from branches branch join expense_categories category on branch_id = branch.id group by 1 order by 1`
    // The branch without categories gets the usual set of 11. The other one keeps its 'Wine' and
    // gains only 'Samochód', which makes 2.
    expect(await database.ask(categories)).toEqual([
      { name: 'old', count: 11, cars: true },
      { name: 'own', count: 2, cars: true },
    ])
    const areas = `select branch.name, count(*)::integer as count
      from branches branch join haccp_cleanliness_areas area on branch_id = branch.id group by 1 order by 1`
    expect(await database.ask(areas)).toEqual([
      { name: 'old', count: 4 },
      { name: 'own', count: 4 },
    ])
    const screens = 'select greeting_text, is_enabled from customer_display_config order by greeting_text'
    expect(await database.ask(screens)).toEqual([
      { greeting_text: 'Ciao', is_enabled: true },
      { greeting_text: 'Witamy!', is_enabled: true },
    ])
    const takings = 'select kind, amount::integer, orders_count from pos_shift_takings order by kind'
    // The payment of 12 counts once under its own kind and once under 'all'. The 10 paid for order
    // 7 names no shift and is left out.
    expect(await database.ask(takings)).toEqual([
      { kind: 'all', amount: 12, orders_count: 1 },
      { kind: 'cash', amount: 12, orders_count: 1 },
    ])
    const transfers =
      'select declared_transfer_amount as declared, transfer_difference::integer as missing from pos_cashier_shifts'
    expect(await database.ask(transfers)).toEqual([{ declared: null, missing: 0 }])
    const days = 'select day::text, moved::integer from cash_register_days'
    // 7 came in and 240 went out as wages: 7 - 240 = -233.
    expect(await database.ask(days)).toEqual([{ day: '2026-12-24', moved: -233 }])
    // The night shift lasted 559.5 minutes with the repeated hour, expected as 560, at the
    // contract's 31.4. The other one is 8 hours, 480 minutes; the 240 paid for it in cash make 30
    // an hour, which wins over the rate of the contract.
    expect(await database.ask('select worked_minutes, hourly_rate::float from timesheets order by clock_in')).toEqual([
      { worked_minutes: 560, hourly_rate: 31.4 },
      { worked_minutes: 480, hourly_rate: 30 },
    ])
    expect(await database.ask('select name from haccp_cooling_devices where blebox_device_id is not null')).toEqual([
      { name: 'first' },
    ])
    // The test adds no signal itself. The update makes one for the device, with no time, as
    // nothing has been heard from it yet; the earlier form did not allow that null.
    expect(await database.ask('select heard_at from haccp_sensor_signals')).toEqual([{ heard_at: null }])
    // Three files went in. The contract scan named 'left' points to a contract that does not exist
    // and must be gone, while the image, which had no subject, must have one now.
    expect(await database.ask('select bucket, subject is null as lost from files.objects order by 1')).toEqual([
      { bucket: 'contract-attachments', lost: false },
      { bucket: 'product-media', lost: false },
    ])
    // files.buckets is among the tables that addRows sets to what the text says, so the place that
    // was altered above does not survive, unlike a flag that people have set.
    expect(await database.ask(`select place from files.buckets where name = 'product-media'`)).toEqual([
      { place: ['organization', 'pos_products'] },
    ])
    const refunded = `select count(distinct refunded_payment_id)::integer as payments from payment_transactions`
    // All four amounts are 15, so the amount alone cannot tell the payments apart. Two distinct
    // ids mean that the refund and the reversal were not both tied to the same card payment; the
    // nulls of the card rows do not count.
    expect(await database.ask(refunded)).toEqual([{ payments: 2 }])
    const paid = `select seller_name, amount::integer, amount_remaining::integer as rest
      from invoices join invoice_payments on invoice_id = invoices.id`
    // 123 and the deposit of 2 make 125, and nothing is left to pay. The seller's name is that of
    // the branch.
    expect(await database.ask(paid)).toEqual([{ seller_name: 'own', amount: 125, rest: 0 }])
    const systems = `select ksef_outgoing_invoices.ksef_environment as sent_to, connected_at = known.created_at as is_known
      from ksef_outgoing_invoices, ksef_credentials known where known.id = ksef_credential_id`
    // The credential says 'test' by now, but the link on the invoice is that of the real system,
    // so 'prod' has to come from the invoice.
    expect(await database.ask(systems)).toEqual([{ sent_to: 'prod', is_known: true }])
    const corrected = `select original.invoice_number, original.amount_remaining::integer as rest
      from invoices original join invoices correction on correction.corrected_invoice_id = original.id`
    // 100 less the 30 of the correction leaves 70. The two are tied by the reference K1, and the
    // correction was stored first, so the order of the rows must not matter.
    expect(await database.ask(corrected)).toEqual([{ invoice_number: 'FV/2', rest: 70 }])
    const deliveries = `select order_number, amount_remaining::float as rest
      from inter_org_orders join invoices on invoices.id = sales_invoice_id`
    expect(await database.ask(deliveries)).toEqual([{ order_number: 'B2B/1', rest: 12.3 }])
    const receipts =
      'select receipt_number, amount::integer, array_length(item_ids, 1) as lines from pos_order_receipts'
    // Only the paid line is on the receipt, hence one item. Its amount is 9 although 10 was paid:
    // the deposit of 1 is not part of it.
    expect(await database.ask(receipts)).toEqual([{ receipt_number: '4711', amount: 9, lines: 1 }])
    const unprinted = 'select product_name from pos_order_items where exclude_from_fiscal'
    // Of the three lines only the one with a vat_rate of -2 is marked.
    expect(await database.ask(unprinted)).toEqual([{ product_name: 'Bon' }])
    const months = 'select month::text, total_amount::integer as sold from pos_monthly_sales_cache'
    // 23:30 UTC on 31 December is 00:30 on 1 January in Warsaw, so the sale belongs to the new
    // year. Order 7 is still open and does not add to the sum.
    expect(await database.ask(months)).toEqual([{ month: '2027-01-01', sold: 30 }])
    const moved = 'select happened_at = created_at as is_known from inventory_movements'
    expect(await database.ask(moved)).toEqual([{ is_known: true }])
    // Both counts were completed, but only the later one may stay so.
    expect(await database.ask('select name, status from inventory_counts order by name')).toEqual([
      { name: '2026-12-01', status: 'cancelled' },
      { name: '2026-12-08', status: 'completed' },
    ])
    expect(await database.ask('select status from vehicles')).toEqual([{ status: 'aktywny' }])
    const held = 'select assigned_date::text as since, return_date::text as until from equipment_assignments order by 1'
    expect(await database.ask(held)).toEqual([
      { since: '2026-12-01', until: '2026-12-08' },
      { since: '2026-12-08', until: null },
    ])
    const collected = `select order_number, is_counted from loyalty_sales join pos_orders on pos_orders.id = order_id
      join loyalty_memberships on loyalty_memberships.id = membership_id`
    expect(await database.ask(collected)).toEqual([{ order_number: 8, is_counted: true }])
    expect(await database.ask('select google_review_id, review_text, reply_text from google_reviews')).toEqual([
      { google_review_id: 'AbF', review_text: 'Dobre', reply_text: 'Dzięki' },
    ])
    const passwords = `select value like 'secret:%' as hidden, access.secret(value) as kept from app_settings order by key`
    // Sorted by key, the password comes first: it is stored with the prefix and access.secret
    // gives 'auto' back. The other stays as it was, and access.secret gives null for a value that
    // is not hidden.
    expect(await database.ask(passwords)).toEqual([
      { hidden: true, kept: 'auto' },
      { hidden: false, kept: null },
    ])
    // One row remains here for the file whose contract is gone.
    expect(await database.ask('select count(*)::integer as count from files.leftovers')).toEqual([{ count: 1 }])
  } finally {
    // Closed before the folder is removed, since the engine keeps its files there; this also runs
    // when a check above has failed.
    await database.close()
    rmSync(folder, { recursive: true })
  }
}, 180_000)
