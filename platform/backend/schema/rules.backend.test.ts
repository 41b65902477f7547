/*
 * Creates the whole schema in an in-memory database, adds small tables with rules, and checks what
 * these let five people do. `reach` runs a statement as one of them and rolls it back, so the
 * cases share the rows of `beforeAll` without changing them. The other tests use the connection's
 * own role to feed misspelt rules to `access.rule` and to store a secret.
 */
import { PGlite } from '@electric-sql/pglite'
import { beforeAll, expect, it } from 'vitest'
import { createSchema } from './schema'

const db = new PGlite()
const organization = '0a000000-0000-4000-8000-000000000000'
/**
 * `edits` and `own` fill can_edit and scope_own_records of the person's permission row. The last
 * digit of an id becomes the id of that person's payslip, so these digits must differ.
 */
const people = {
  viewer: { id: '00000000-0000-4000-8000-000000000001', module: 'expenses', edits: false, own: false },
  editor: { id: '00000000-0000-4000-8000-000000000002', module: 'expenses', edits: true, own: false },
  author: { id: '00000000-0000-4000-8000-000000000003', module: 'expenses', edits: true, own: true },
  cook: { id: '00000000-0000-4000-8000-000000000004', module: 'haccp', edits: true, own: false },
  manager: { id: '00000000-0000-4000-8000-000000000005', module: 'employees', edits: true, own: false },
}

/** Runs one statement as one of the people, says how many rows it reached or which code refused it, and undoes it. */
async function reach(person: keyof typeof people, sql: string): Promise<number | string> {
  const { id } = people[person]
  // The connection's own role is a superuser, whom neither row security nor missing grants hold
  // back. `set local` ties the role and the settings to the transaction, so the rollback takes
  // them away too.
  await db.exec(`begin; set local role authenticated; set local app.uid = '${id}'; set local app.sid = '${id}'`)
  try {
    const { rows, affectedRows } = await db.query(sql)
    // `select from papers` gives rows without columns, which still count; a change without
    // `returning` gives none and is counted by affectedRows. Reaching no row gives 0, not an
    // error.
    return rows.length || affectedRows || 0
  } catch (error) {
    return (error as { code: string }).code
  } finally {
    await db.exec('rollback')
  }
}

// The expected counts rest on these rows: paper 1 is by the author, paper 2 by nobody, paper 9
// belongs to a random organization, and pages 1 and 2 hang on the papers of the same number. So
// the cook sees two papers, and the author, limited to own records, sees one.
beforeAll(async () => {
  await createSchema((sql) => db.exec(sql))
  // every session passes and nothing refers anywhere: this is about the words of the rules alone
  await db.exec(`
    set session_replication_role = replica;
    create or replace function access.me() returns uuid language sql stable as 'select access.uid()';
    create table papers (id int primary key, organization_id uuid, owner_org uuid, created_by uuid, title text, seen boolean);
    select access.rules('papers', see => 'view expenses,haccp by created_by', change => 'edit expenses',
      mark => 'view expenses', marks => '{seen}', add => 'member as owner_org', fixed => '{owner_org}');
    create table pages (id int primary key, paper_id int references papers, organization_id uuid);
    select access.rules('pages', see => 'with paper_id', add => 'edit expenses', remove => 'edit expenses with paper_id',
      change => 'view expenses with own paper_id');
    create table accounts (id int primary key, organization_id uuid, key text);
    select access.keep_secret('accounts', 'key');
    select access.rules('accounts', see => 'member', write => 'edit expenses');
    create table payslips (id int primary key, organization_id uuid, employee uuid, pay int);
    select access.rules('payslips', see => 'view employees of employee', hidden => '{pay}');
    insert into payslips select right(id, 1)::int, '${organization}', id::uuid, 100
      from unnest('{${Object.values(people)
        .map((person) => person.id)
        .join()}}'::text[]) id;
    insert into organizations (id, name, status) values ('${organization}', 'Trattoria', 'active');
    insert into papers select n, '${organization}', null, '${people.author.id}', 'Paper', false from generate_series(1, 2) n;
    update papers set created_by = null where id = 2;
    insert into papers values (9, gen_random_uuid());
    insert into pages select n, n, '${organization}' from generate_series(1, 2) n`)
  // The replica role was set for the session, not for a transaction, so foreign keys are still
  // unchecked while these rows go in. The last `exec` switches back to origin before the tests
  // run.
  for (const { id, module, edits, own } of Object.values(people)) {
    await db.exec(`
      insert into organization_members (user_id, organization_id) values ('${id}', '${organization}');
      insert into user_permissions (user_id, organization_id, module_name, has_access, can_view, can_edit, scope_own_records)
        values ('${id}', '${organization}', '${module}', true, true, ${edits}, ${own})`)
  }
  // the manager sees whom a module shows: by default himself, here the people of his branch
  await db.exec(`
    insert into employee_branches (user_id, branch_id, organization_id)
      select id, '${organization}', '${organization}' from unnest('{${people.manager.id},${people.cook.id}}'::uuid[]) id;
    update user_permissions set employee_visibility_scope = 'branch' where module_name = 'employees';
    set session_replication_role = origin`)
})

// A number counts the rows that were reached; 42501 is PostgreSQL's code for insufficient
// privilege. The viewer may update `seen` in both papers, as it is listed in `marks`, but adding
// `title` to the same statement has it refused. The editor changes no page, since that rule asks
// for an own paper, and the manager's 2 payslips are his and the cook's.
it.each([
  ['cook', 'select from papers', 2],
  ['author', 'select from papers', 1],
  ['author', 'select from pages', 1],
  ['author', 'delete from pages', 1],
  ['cook', 'delete from pages', 0],
  ['author', 'update pages set id = id + 10', 1],
  ['editor', 'update pages set id = id + 10', 0],
  ['viewer', 'update papers set seen = true', 2],
  ['viewer', `update papers set seen = true, title = 'Mine'`, '42501'],
  ['editor', `update papers set seen = true, title = 'Mine'`, 2],
  ['cook', 'update papers set seen = true', 0],
  ['editor', `update papers set owner_org = organization_id`, '42501'],
  ['editor', `insert into papers (id, owner_org) values (3, '${organization}')`, 1],
  ['editor', 'insert into papers (id, organization_id) values (3, null)', '42501'],
  ['editor', `insert into pages values (3, 1, '${organization}')`, 1],
  ['editor', `insert into pages values (3, 9, '${organization}')`, '42501'],
  ['manager', 'select employee from payslips', 2],
  ['manager', 'select pay from payslips', '42501'],
  ['cook', 'select employee from payslips', 0],
] as const)('%s: %s → %s', async (person, sql, reached) => {
  expect(await reach(person, sql)).toBe(reached)
})

// Two kinds of mistake are told apart: words that have no place in a rule "mean nothing", while an
// unknown action or module is "no right". In a list each module counts by itself, so
// `expenses,hacpp` is refused for `hacpp` alone.
it.each([
  ['view haccp in brnch', '"in brnch" means nothing'],
  ['view haccp in branch by', '"by" means nothing'],
  ['view haccp created_by', '"created_by" means nothing'],
  ['view haccp holding own_papers', '"holding own_papers" means nothing'],
  ['view expenses with own paper_id in brnch', '"in brnch" means nothing'],
  ['member in branch', '"in branch" means nothing'],
  ['own created_by in branch', '"in branch" means nothing'],
  ['view hacpp', 'no right "view hacpp"'],
  ['view expenses,hacpp', 'no right "view hacpp"'],
  ['veiw haccp', 'no right "veiw haccp"'],
  ['reports_can_access_today haccp', 'no right "reports_can_access_today haccp"'],
  ['pos_cash_scope:everybody pos', 'no right "pos_cash_scope:everybody pos"'],
  ['membr', 'no right "membr"'],
])('makes no table with the rule "%s"', async (rule, reason) => {
  await expect(db.query(`select access.rule('pages', $1)`, [rule])).rejects.toThrow(reason)
})

// The steps build on each other, as `write` is not rolled back: the first call inserts account 1
// and the later ones update it. A count that stays 1 shows that a new secret replaces the old one
// and leaves no row behind.
it('gives back a mark for a secret, and keeps the secret when the mark is written', async () => {
  const write = (key: string) =>
    db.exec(`
    insert into accounts values (1, '${organization}', '${key}') on conflict (id) do update set key = excluded.key`)
  const stored = async () =>
    (
      await db.query<{ mark: string; value: string; count: number }>(`
      select key as mark, access.secret(key) as value, (select count(*)::int from access.secrets) as count from accounts`)
    ).rows[0]!
  await write('s3cret')
  const { mark } = await stored()
  expect(mark).not.toContain('s3cret')
  await write(mark)
  expect(await stored()).toEqual({ mark, value: 's3cret', count: 1 })
  await write('other')
  expect(await stored()).toMatchObject({ value: 'other', count: 1 })
  expect(await reach('editor', `select access.secret('${mark}')`)).toBe('42501')
})
