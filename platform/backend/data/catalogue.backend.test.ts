/*
 * Reads the catalogue right after three system tables alone were vacuumed and analysed, so the
 * planner has fresh figures for those and perhaps none for the others it joins.
 */
import { expect, it } from 'vitest'
import { testDatabase } from '../testing/database'
import { readCatalogue } from './catalogue'

it('is read at once although the database has counted only some of its own tables lately', async () => {
  const database = await testDatabase({ statementSeconds: 20 })
  // as upkeep does after a version that changed columns
  for (const table of ['pg_depend', 'pg_attribute', 'pg_constraint']) await database.exec(`vacuum (analyze) ${table}`)
  const { tables } = await readCatalogue(database)
  expect(tables.size).toBeGreaterThan(200)
  await database.close()
})
