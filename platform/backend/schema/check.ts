import { checkedSchema } from './checkedSchema'

/** npm run schema: builds the schema in memory and says what it holds, or which statement fails, there or in the code. */
const started = performance.now()
try {
  const { db, checked, composed } = await checkedSchema()
  const { rows } = await db.query<{ tables: number; columns: number; procedures: number }>(`
    select count(distinct table_name)::int as tables, count(*)::int as columns,
      (select count(*)::int from pg_proc where pronamespace in ('public'::regnamespace, 'access'::regnamespace)) as procedures
    from information_schema.columns where table_schema = 'public'`)
  const { tables, columns, procedures } = rows[0]!
  console.log(
    `${tables} tables, ${columns} columns, ${procedures} procedures, ${checked} statements in the code ` +
      `(${composed} more are put together as they run), ${Math.round(performance.now() - started)} ms`,
  )
  await db.close()
} catch (error) {
  console.error((error as Error).message)
  process.exitCode = 1
}
