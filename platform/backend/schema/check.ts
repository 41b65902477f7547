import { PGlite } from '@electric-sql/pglite'
import { jobsByName } from '../jobs/jobs'
import { checkStatements } from './checkStatements'
import { checkFunctions, createSchema } from './schema'

/** npm run schema: builds the schema in memory and says what it holds, or which statement fails, there or in the code. */
const started = performance.now()
const db = await PGlite.create()
try {
  // the server would not start
  jobsByName()
  await createSchema((sql) => db.exec(sql))
  await db.exec(checkFunctions)
  const { checked, composed } = await checkStatements(db)
  const { rows } = await db.query<{ tables: number; columns: number }>(`
    select count(distinct table_name)::int as tables, count(*)::int as columns
    from information_schema.columns where table_schema = 'public'`)
  console.log(
    `${rows[0]!.tables} tables, ${rows[0]!.columns} columns, ${checked} statements in the code ` +
      `(${composed} more are put together as they run), ${Math.round(performance.now() - started)} ms`,
  )
} catch (error) {
  console.error((error as Error).message)
  process.exitCode = 1
} finally {
  await db.close()
}
