/*
 * Checks the SQL functions behind the expense lists, run as people with different rights. One
 * house with two branches, an admin, two contractors and three categories is made once and shared,
 * and the tests add their papers to it. Papers from one test stay for the next, so the later ones
 * use a contractor of their own or delete what they added. Setup queries run as the service, while
 * the functions under test are mostly called with a person's claims.
 */
import { afterAll, beforeAll, expect, it } from 'vitest'
import { type Claims, service } from '#backend/database/database'
import { type TestDatabase, testDatabase } from '#backend/testing/database'
import { type House, makeHouse, makePerson } from '#backend/testing/people'

let database: TestDatabase
let house: House
let owner: Claims
let second: string
/**
 * Empty strings give both the type string; the ids come in beforeAll.
 */
let [mill, dairy] = ['', '']
const categories: Record<string, string> = {}
beforeAll(async () => {
  database = await testDatabase()
  house = await makeHouse(database)
  owner = await makePerson(database, house, 'admin')
  // The helper one is declared further down, which works because this callback runs after the
  // whole module has been read.
  second = await one(`insert into branches (organization_id, name) values ($1, 'Second') returning id`, [
    house.organization,
  ])
  const contractor = (name: string) =>
    one(`insert into contractors (organization_id, company_name) values ($1, $2) returning id`, [
      house.organization,
      name,
    ])
  mill = await contractor('Młyn Stary')
  dairy = await contractor('Latteria')
  // The keys food and food2 stand for two categories of the same name in different branches, since
  // the 2 is dropped on insert. The filter by category below depends on such namesakes.
  for (const [name, branch] of [
    ['food', house.branch],
    ['food2', second],
    ['rent', house.branch],
  ])
    categories[name!] = await one(
      'insert into expense_categories (organization_id, branch_id, name) values ($1, $2, $3) returning id',
      [house.organization, branch, name!.replace('2', '')],
    )
})
afterAll(() => database?.close())

/**
 * Without a person the query runs as the service; pass claims to see what that person's rights let
 * through.
 */
const rows = <Row>(sql: string, values: unknown[] = [], person = service) =>
  database.run<Row>(person, sql, values as string[])
/**
 * Needs a query that returns a row, otherwise reading the id throws.
 */
const one = async (sql: string, values: unknown[]) => (await rows<{ id: string }>(sql, values))[0]!.id

interface Paper {
  number: string
  from?: string
  branch?: string
  category?: string
  status?: string
  due?: string
  day?: string
  by?: Claims & { uid?: string }
  /**
   * The time of entry is separate from the day on the paper, so an old paper can be typed in
   * today.
   */
  entered?: string
}
/**
 * Every paper costs 10 + 2.30 = 12.30 gross, so a sum shows how many papers it covers: four give
 * 49.2. Anything left out falls back to an unpaid paper of the first branch, dated 2020-01-01.
 */
const add = ({ number, from, branch, category, status, due, day, by, entered }: Paper) =>
  one(
    `insert into expenses (organization_id, branch_id, contractor_id, invoice_number, category_id, payment_status, payment_due_date,
       expense_date, created_by, created_at, amount_net, amount_vat, amount_gross)
     values ($1, $2, $3, $4, $5, $6, $7, $8, $9, $10, 10, 2.30, 12.30) returning id`,
    [
      house.organization,
      branch ?? house.branch,
      from ?? null,
      number,
      category ? categories[category] : null,
      status ?? 'nie_oplacone',
      due ?? null,
      day ?? '2020-01-01',
      by?.uid ?? null,
      entered ?? '2020-01-01',
    ],
  )

it('lists what fits the filters and the reader’s rights, with the sums of all of it', async () => {
  // May see only what he entered himself.
  const colleague = await makePerson(database, house, { expenses: ['can_view', 'scope_own_records'] })
  const recent = await makePerson(database, house, { expenses: ['can_view', 'scope_all_branches'] })
  // Sees all branches, but only the last 7 days.
  await rows('update user_permissions set date_range_limit = 7 where user_id = $1', [recent.uid])
  // Has neither scope and so sees just his own branch.
  const here = await makePerson(database, house, { expenses: ['can_view'] })
  // Belongs to the house without any right to expenses; the stranger below has full rights, but in
  // another house.
  const blind = await makePerson(database, house, { pos: ['can_view'] })
  const stranger = await makePerson(database, await makeHouse(database), 'admin')

  // Unpaid and past its due date, so it counts as overdue. The next paper has the same due date
  // but was paid by transfer.
  await add({ number: 'FV/12/2024', from: mill, category: 'food', due: '2020-01-15' })
  await add({
    number: 'FV 13',
    from: dairy,
    branch: second,
    category: 'food2',
    status: 'tak_przelew',
    due: '2020-01-15',
  })
  // The later expense date puts it at the head of the list.
  await add({ number: 'FV 14', from: dairy, category: 'rent', status: 'nie_wiem', by: colleague, day: '2020-01-02' })
  // an old paper that he has typed today
  await add({ number: 'P 15', status: 'tak_gotowka', by: recent, entered: new Date().toISOString() })

  // Asks for a page of two from the start and returns the numbers, the count and the gross sum as
  // one string. The last two must cover everything found, not just the page.
  const find = async (filters: string, person = owner) => {
    const found = await rows<{ invoice_number: string; total_count: number; gross: number }>(
      `select invoice_number, total_count, total_amount_gross::float8 as gross
       from get_organization_expenses_paginated($1, 2, 0${filters && `, ${filters}`})`,
      [house.organization],
      person,
    )
    return found.length === 0
      ? 'none'
      : `${found.map((row) => row.invoice_number).join()} ${found[0]!.total_count} ${found[0]!.gross}`
  }
  // Two papers on the page, but 4 and 49.2 for the whole. P 15 comes second: its expense date
  // equals that of the others, but it was entered later.
  const latest = expect.stringMatching(/^FV 14,P 15 4 49.2$/)
  // The category alone finds two papers with the same dates, whose order is not fixed, so that
  // pattern checks just the count and the sum. Comparing the filter along with the result names
  // the failing case.
  for (const [filters, expected] of [
    ['', latest],
    [`p_search_query => 'fv/12/2024'`, 'FV/12/2024 1 12.3'],
    // words of the name and of the number together
    [`p_search_query => 'latteria 13'`, 'FV 13 1 12.3'],
    [`p_search_query => 'mlyn 13'`, 'none'],
    // without a branch a category stands for its namesakes
    [`p_category_id => '${categories.food}'`, expect.stringMatching(/ 2 24.6$/)],
    [`p_category_id => '${categories.food}', p_branch_id => '${second}'`, 'none'],
    ['p_show_overdue_only => true', 'FV/12/2024 1 12.3'],
    [`p_branch_ids => '{${second}}'`, 'FV 13 1 12.3'],
  ] as const)
    expect([filters, await find(filters)]).toEqual([filters, expected])

  expect(await find('', colleague)).toBe('FV 14 1 12.3')
  // The 7 days run from the entry: the paper itself is dated 2020.
  expect(await find('', recent)).toBe('P 15 1 12.3')
  // Three of the four papers, 36.9 together; the one in the second branch is missing.
  expect(await find('', here)).toBe('FV 14,P 15 3 36.9')
  for (const person of [blind, stranger]) expect(await find('', person)).toBe('none')

  const unpaid = (person: Claims) =>
    rows<{ invoice_number: string }>(
      'select invoice_number from get_unpaid_expenses_payment_data($1)',
      [house.organization],
      person,
    )
  // The status nie_wiem counts as unpaid, while the papers paid by transfer or in cash stay out.
  expect((await unpaid(owner)).map((row) => row.invoice_number)).toEqual(['FV/12/2024', 'FV 14'])
  expect(await unpaid(blind)).toEqual([])
})

it('tells that an invoice was entered where the caller sees nothing, and no stranger', async () => {
  await add({ number: 'FV 77', from: mill, branch: second })
  // Returns only yes or no, so the caller learns that the number is taken and nothing else about
  // the paper.
  const known = async (number: string, person: Claims) =>
    (
      await rows<{ said: boolean }>(
        'select is_invoice_entered($1, gen_random_uuid(), $2, $3) as said',
        [house.organization, mill, number],
        person,
      )
    )[0]!.said
  // He has no right to the second branch, where the paper lies, and still has to be told of it.
  const clerk = await makePerson(database, house, { expenses: ['can_view', 'can_create'] })
  expect([await known('FV 77', clerk), await known('FV 78', clerk)]).toEqual([true, false])
  const waiter = await makePerson(database, house, { pos: ['can_view'] })
  // 42501 is PostgreSQL's code for insufficient privilege: without rights to expenses the question
  // is refused, not answered with no.
  await expect(known('FV 77', waiter)).rejects.toMatchObject({ code: '42501' })
  await rows(`delete from expenses where invoice_number = 'FV 77'`)
})

it('gives a contractor’s costs the category of their branch, and counts before it does', async () => {
  const supplier = await one(
    `insert into contractors (organization_id, company_name) values ($1, 'Gazela') returning id`,
    [house.organization],
  )
  await add({ number: '1', from: supplier, category: 'rent' })
  // Has no category and is split below between both branches, 6.15 + 6.15 = 12.30.
  const shared = await add({ number: '2', from: supplier })
  await rows(
    `insert into expense_branch_splits (expense_id, branch_id, amount_gross)
     select $1, branch, 6.15 from unnest($2::text::uuid[]) branch`,
    [shared, `{${house.branch},${second}}`],
  )
  // Proposes a category for the first branch alone. With overwrite, categories already set are
  // replaced too; dry only counts.
  const apply = async (overwrite: boolean, dry: boolean, person = owner, category = categories.food) =>
    (
      await rows<{ said: { expenses_updated: number; splits_updated: number } }>(
        'select contractor_apply_expense_categories($1, $2, $3::text::jsonb, $4, $5) as said',
        [
          house.organization,
          supplier,
          JSON.stringify([{ branch_id: house.branch, category_id: category }]),
          overwrite,
          dry,
        ],
        person,
      )
    )[0]!.said
  // One line per branch: expenses without a category out of all, then the same for splits.
  const open = async () =>
    (
      await rows<{ said: string }>(
        `select expenses_no_category || '/' || expenses_total || ' ' || splits_no_category || '/' || splits_total as said
         from get_contractor_expense_category_stats($1, $2)`,
        [house.organization, supplier],
        owner,
      )
    ).map(({ said }) => said)

  expect(await apply(false, true)).toMatchObject({ expenses_updated: 1, splits_updated: 1 })
  // The dry run counted one expense and one split, yet both are still open.
  expect(await open()).toEqual(['1/2 1/1', '0/0 1/1'])
  expect(await apply(false, false)).toMatchObject({ expenses_updated: 1, splits_updated: 1 })
  // The second branch keeps its open split, because the request named no category for it.
  expect(await open()).toEqual(['0/2 0/1', '0/0 1/1'])
  await rows(
    `update expenses set is_temporary_vehicle = true, expense_vehicle_type = 'paliwo' where contractor_id = $1`,
    [supplier],
  )
  // Only paper 1 changes, from rent to food. Paper 2 and its split already have that category and
  // are not counted.
  expect(await apply(true, false)).toMatchObject({ expenses_updated: 1, splits_updated: 0 })
  // The changed paper loses its vehicle marks, while the untouched one keeps them.
  expect(
    await rows(
      `select invoice_number as number, is_temporary_vehicle as car, expense_vehicle_type as kind from expenses
       where contractor_id = $1 order by 1`,
      [supplier],
    ),
  ).toEqual([
    { number: '1', car: false, kind: null },
    { number: '2', car: true, kind: 'paliwo' },
  ])

  const reader = await makePerson(database, house, { expenses: ['can_view'] })
  // The right to view is not enough, not even for a dry run.
  await expect(apply(true, true, reader)).rejects.toMatchObject({ code: '42501' })
  // The category belongs to the second branch, so even the owner cannot give it to the first.
  await expect(apply(true, true, owner, categories.food2)).rejects.toMatchObject({ code: '42501' })
})
