import { splitStatements, withoutComments } from '../statements'

/** What an update cannot see from the two schemas: a rename, or data that move. */
export interface Step {
  name: string
  /** tables and columns without which there is nothing to do */
  from: string[]
  /**
   * these come first: what has another name or schema only is not taken for something gone and something new, and a column
   * that the step fills is not filled with its default before
   */
  renames: string[]
  /** these run while old and new columns stand side by side */
  moves: string[]
}

const files = import.meta.glob<string>(['/src/**/backend/steps/*.sql', '/platform/backend/*/steps/*.sql'], {
  query: '?raw',
  import: 'default',
  eager: true,
})

export function readStep(name: string, sql: string): Step {
  const statements = splitStatements(sql)
  const isRename = (statement: string) =>
    /^(create schema|alter\s[^;]*\s(rename|set schema|add column))\s/.test(withoutComments(statement))
  return {
    name,
    from: [...sql.matchAll(/^-- from (.+)$/gm)].flatMap((line) => line[1]!.split(',').map((word) => word.trim())),
    renames: statements.filter(isRename),
    moves: statements.filter((statement) => !isRename(statement)),
  }
}

/** All written steps by the date that their names begin with. */
export const writtenSteps: Step[] = Object.entries(files)
  .map(([file, sql]) => readStep(file.replace(/^.*\/|\.sql$/g, ''), sql))
  .sort((one, other) => (one.name < other.name ? -1 : 1))
