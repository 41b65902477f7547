/*
 * Checks against a real database that rows which point to a parent in their own table can never
 * form a circle. The same cases run for categories and for product variants, with prepare making
 * the house, the manager and the product they need. The first group tries circles within single
 * statements. The second needs a Postgres server with several connections, because there two moves
 * that are harmless alone make a circle together, and it is skipped where no Postgres is found.
 */
import { afterAll, beforeAll, describe, expect, it } from 'vitest'
import { type Database, type Run, service } from '#backend/database/database'
import { openPostgres } from '#backend/database/postgres'
import { testDatabase } from '#backend/testing/database'
import { makeHouse, makePerson } from '#backend/testing/people'
import { findPostgres, startPostgres } from '#backend/testing/postgresServer'

/** A category, or a variant of the one product; both stand in trees. */
const trees = [
  ['pos_product_categories', 'parent_category_id'],
  ['pos_product_variants', 'parent_variant_id'],
] as const

async function prepare(database: Database) {
  const house = await makeHouse(database)
  const manager = await makePerson(database, house, 'admin')
  const [product] = await database.run<{ id: string }>(
    service,
    `insert into pos_products (organization_id, branch_id, name) values ($1, $2, 'Kawa') returning id`,
    [house.organization, house.branch],
  )
  // The columns a row must have besides its name and parent: categories belong to a branch,
  // variants to the one product.
  const place = (table: string) =>
    table === 'pos_product_categories'
      ? { organization_id: house.organization, branch_id: house.branch }
      : { organization_id: house.organization, pos_product_id: product!.id }
  // Writes a row as the manager and returns its id; without a third argument the row stands at the
  // top. Random names keep rows from clashing by name.
  const add = async (table: string, parent: string, above: string | null = null): Promise<string> => {
    const row = { ...place(table), name: crypto.randomUUID(), [parent]: above }
    const [made] = await database.run<{ id: string }>(manager, 'select access.write_row($1::regclass, $2) as id', [
      table,
      row,
    ])
    return made!.id
  }
  return { house, manager, place, add }
}

describe('a tree', () => {
  let database: Awaited<ReturnType<typeof testDatabase>>
  let made: Awaited<ReturnType<typeof prepare>>
  beforeAll(async () => {
    database = await testDatabase()
    made = await prepare(database)
  })
  // The question mark matters when beforeAll failed before a database was there; closing would
  // then hide the first error behind another.
  afterAll(() => database?.close())

  it.each(trees)('of %s never closes a circle', async (table, parent) => {
    const { manager, add, place } = made
    const top = await add(table, parent)
    const middle = await add(table, parent, top)
    const low = await add(table, parent, middle)
    const other = await add(table, parent)
    // The ids are chosen beforehand because each of the two rows has to name the other before
    // either exists.
    const [one, two] = [crypto.randomUUID(), crypto.randomUUID()]
    const rows = [
      { ...place(table), name: '1', id: one, [parent]: two },
      { ...place(table), name: '2', id: two, [parent]: one },
    ]
    // Four ways to a circle: a row below itself; top below low, its own grandchild; top and other
    // put below each other by one update; and two new rows that arrive already pointing at each
    // other. In the last two no row is wrong by itself, so the check has to see the outcome of the
    // whole statement.
    const wrong: [string, unknown[]][] = [
      [`update ${table} set ${parent} = id where id = $1`, [top]],
      [`update ${table} set ${parent} = $1 where id = $2`, [low, top]],
      [`update ${table} set ${parent} = case id when $1 then $2::uuid else $1 end where id in ($1, $2)`, [top, other]],
      [
        `insert into ${table} (id, name, ${Object.keys(place(table)).join()}, ${parent})
         select id, name, ${Object.keys(place(table)).join()}, ${parent} from jsonb_populate_recordset(null::${table}, $1)`,
        [rows],
      ],
    ]
    // 23514 is the Postgres code for a violated check. The statement is passed as the message, so
    // a failure tells which of the four got through.
    for (const [sql, values] of wrong)
      await expect(database.run(manager, sql, values as string[]), sql).rejects.toMatchObject({ code: '23514' })
    // A proper move, middle with low beneath it going under other, must still work; otherwise a
    // rule that refused every move would pass this test.
    await database.run(manager, `update ${table} set ${parent} = $1 where id = $2`, [other, middle])
  })
})

const programs = findPostgres()
describe.skipIf(!programs)('two people at once', () => {
  let server: Awaited<ReturnType<typeof startPostgres>>
  let database: Awaited<ReturnType<typeof openPostgres>>
  beforeAll(async () => {
    server = await startPostgres(programs!, ['fsync=off'])
    // Two transactions are open at the same time below, so one connection would not do.
    database = await openPostgres({ url: server.url, connections: 3, statementSeconds: 20 }, () => {})
  })
  afterAll(async () => {
    await database?.close()
    await server?.stop()
  })

  it.each(trees)('move rows of %s below each other, and the second one is refused', async (table, parent) => {
    const { manager, add } = await prepare(database)
    const [one, two] = [await add(table, parent), await add(table, parent)]
    // The first move puts one below belowTwo, the second puts two below one. Together they give
    // one, belowTwo, two and one again, though each is allowed as long as the other has not
    // happened.
    const belowTwo = await add(table, parent, two)
    const move = (row: string, below: string) => (run: Run) =>
      run(`update ${table} set ${parent} = $1 where id = $2`, [below, row])
    let second: Promise<unknown> | undefined
    await database.transaction(manager, async (run) => {
      await move(one, belowTwo)(run)
      // Not awaited here: the second move may have to wait for the first transaction, which cannot
      // end before this callback does. The catch turns the refusal into a value, so it does not
      // count as an unhandled rejection meanwhile.
      second = database.transaction(manager, move(two, one)).catch((error) => error)
      // Keeps the first transaction open for 300 ms, so that the second one starts while the first
      // move is not yet committed.
      await new Promise((resolve) => setTimeout(resolve, 300))
    })
    // Awaited only after the first transaction has committed, when the second can come to its end.
    expect(await second).toMatchObject({ code: '23514' })
  })
})
