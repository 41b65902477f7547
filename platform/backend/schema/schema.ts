import { createHash } from 'node:crypto'
import roles from './roles.sql?raw'
import { orderStatements, splitStatements } from './statements'
import { writtenSteps } from './update/steps'

const tables = import.meta.glob<string>(
  ['./notes.sql', './access.sql', './rules.sql', '/platform/backend/*/tables.sql', '/src/**/backend/tables.sql'],
  { query: '?raw', import: 'default', eager: true },
)
const procedures = import.meta.glob<string>(
  ['/platform/backend/*/procedures.sql', '/src/**/backend/procedures.sql', '/src/**/backend/procedures/*.sql'],
  { query: '?raw', import: 'default', eager: true },
)
/** What rooms declare of their files and of the changes that others hear of. */
const declarations = import.meta.glob<string>(['/src/**/backend/files.sql', '/src/**/backend/realtime.sql'], {
  query: '?raw',
  import: 'default',
  eager: true,
})

/** The text of the schema, by files. */
export const schemaFiles = { './roles.sql': roles, ...tables, ...procedures, ...declarations }

const statementsOf = (files: Record<string, string>) =>
  Object.entries(files).flatMap(([file, sql]) => splitStatements(sql).map((statement) => `/* ${file} */ ${statement}`))

/** The whole schema as statements in the order in which an empty database takes them. */
export function schemaStatements(): string[] {
  return [
    'set check_function_bodies = off',
    ...statementsOf({ 'roles.sql': roles }),
    ...orderStatements(statementsOf(tables)),
    ...statementsOf(procedures),
    ...statementsOf(declarations),
    'select access.finish()',
    'reset check_function_bodies',
  ]
}

/** Changes whenever the schema's text changes or a step is added: a database remembers by which text it was made. */
export const schemaVersion = (): string =>
  createHash('sha256')
    .update([...schemaStatements(), ...writtenSteps.map(({ name }) => name)].join(';\n'))
    .digest('hex')
    .slice(0, 16)

/** Makes the schema in an empty database; the first statement that fails is named with its file. */
export async function createSchema(execute: (sql: string) => Promise<unknown>): Promise<void> {
  for (const statement of schemaStatements()) {
    try {
      await execute(statement)
    } catch (error) {
      throw new Error(`${(error as Error).message}\n  in ${statement.slice(0, 400)}`, { cause: error })
    }
  }
}
