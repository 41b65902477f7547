/*
 * Feeds two made-up files to writtenStatements and compares the texts found, with their lines, and
 * the count of those that stay unknown. The second file supplies a constant and an arrow function,
 * so imports are followed by a relative path and by `@/`.
 */
import { expect, it } from 'vitest'
import { writtenStatements } from './writtenStatements'

it('finds the SQL in code, with its constants, in all forms that it may take', () => {
  const { written, composed } = writtenStatements({
    '/src/cash/backend/jobs/close.ts': `
      import { shown } from '../columns'
      import { rowsOf } from '@/cash/backend/columns'
      const late = "due < now()"
      export default job({ at: '03:00', async work({ run, due }) {
        await run(\`select \${shown} from bills where \${late}\`)
        for (const old of ['notes', 'drafts where ' + late]) await run(\`delete from \${old}\`)
        await database.run(service, due ? 'select 1' : \`select 2\`)
        await run(rowsOf('tips'), [1])
        await run(\`update \${due.table} set x = 1\`)
        log('closed', 'update the till')
      } })`,
    '/src/cash/backend/columns.ts': `
      export const shown = 'id, total' as const
      export const rowsOf = (table: string) => \`select * from \${table}\``,
  })
  expect(written.map(({ place, sql }) => `${place.split(':')[1]} ${sql}`)).toEqual([
    '6 select id, total from bills where due < now()',
    '7 delete from notes',
    '7 delete from drafts where due < now()',
    '8 select 1',
    '8 select 2',
    '9 select * from tips',
  ])
  // `due.table` is a member of a parameter, which has no text before a run.
  expect(composed).toBe(1)
})
