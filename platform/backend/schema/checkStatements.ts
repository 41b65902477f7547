import type { PGlite } from '@electric-sql/pglite'
import { type Written, writtenStatements } from './writtenStatements'

/** What runs in the backend. */
export const code = import.meta.glob<string>(
  [
    '/src/**/backend/**/*.ts',
    '/platform/backend/**/*.ts',
    // these run in every test, with tables of their own
    '!**/{sample*,*.fixture,*.test}.ts',
    '!**/testing/**',
  ],
  { query: '?raw', import: 'default', eager: true },
)

/** Has the database read the SQL of jobs and server functions without running it: a wrong column is found before its night. */
export async function checkStatements(db: PGlite): Promise<{ checked: number; composed: number }> {
  const { written, composed } = writtenStatements(code)
  const wrong: string[] = []
  for (const { place, sql } of written) {
    const reason = await refusalOf(db, sql)
    if (reason) wrong.push(`${place}: ${reason}`)
  }
  if (wrong.length > 0) throw new Error([...new Set(wrong)].join('\n'))
  return { checked: written.length, composed }
}

const refusalOf = (db: PGlite, sql: Written['sql']): Promise<string | null> =>
  db.describeQuery(sql).then(
    () => null,
    (error: Error) => error.message,
  )
