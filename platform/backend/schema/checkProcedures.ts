import type { PGlite } from '@electric-sql/pglite'
import everyProcedure from './everyProcedure.sql?raw'
import { everyStatement, tellColumns } from './everyStatement'
import { schemaFiles } from './schema'
import { splitStatements } from './statements'

interface Procedure {
  name: string
  made: string
  /** its definition up to the body */
  head: string
  source: string
  isQuery: boolean
  returns: string
  /** what its rows have, each with its type */
  columns: string[] | null
  /** a statement that calls it with nothing */
  call: string
  /** of a trigger: what it knows of its row, and the tables with the rows that a statement has changed */
  variables: string
  changed: string
}

const momentaryTables = `
  select made[1] as made from pg_proc, regexp_matches(prosrc, 'create temporary table [^;]+', 'g') made`

interface Slip {
  procedure: Procedure
  at: number
  reason: string
}

/**
 * Has the database read each statement of all procedures, also where no test comes by, and compares the names of the
 * columns that they return with those that they declare. It leaves the database as it was.
 */
export async function checkProcedures(db: PGlite, files: Record<string, string> = schemaFiles): Promise<void> {
  await db.exec(
    `begin; set local session_replication_role = replica; set local search_path = ''; set local check_function_bodies = on`,
  )
  const bodies = bodiesIn(files)
  // others are put together from what the database says of itself
  const rows = (await db.query<Procedure>(everyProcedure)).rows.filter(({ source }) => bodies.has(source))
  for (const { made } of (await db.query<{ made: string }>(momentaryTables)).rows) await db.exec(made)
  const slips: Slip[] = []
  for (const procedure of rows) slips.push(...(await misread(db, procedure)))
  if (slips.length === 0) {
    await db.exec('set local check_function_bodies = off')
    // what a procedure calls is looked at by itself
    for (const { head, isQuery, variables, call, returns } of rows)
      if (!isQuery && !variables && !call.endsWith('()'))
        await db.exec(`${head} as 'begin return${returns && ' null'}; end'`)
    const right = new Set<string>()
    for (const procedure of rows) {
      // a trigger that one table can read from end to end
      if (right.has(procedure.name)) continue
      const found = await slipsIn(db, procedure)
      slips.push(...found)
      if (found.length === 0) right.add(procedure.name)
    }
  }
  await db.exec('rollback')

  // a trigger of several tables may have statements that only one of them can read
  const isEverywhere = ({ procedure: { name }, at }: Slip) =>
    new Set(slips.filter((slip) => slip.procedure.name === name && slip.at === at).map(({ procedure }) => procedure))
      .size === rows.filter((row) => row.name === name).length
  const lines = slips.filter(isEverywhere).map(({ procedure, at, reason }) => {
    const { file, text, start } = bodies.get(procedure.source)!
    return `${file.slice(1)}:${text.slice(0, start + at).split('\n').length}: ${reason}`
  })
  if (lines.length > 0) throw new Error([...new Set(lines)].join('\n'))
}

/** What PostgreSQL says of the text before it runs. */
async function misread(db: PGlite, procedure: Procedure): Promise<Slip[]> {
  const { made, source } = procedure
  const sql = `savepoint unread; ${made}; release savepoint unread`
  try {
    await db.exec(sql)
    return []
  } catch (error) {
    await db.exec('rollback to savepoint unread')
    const { message, position, where } = error as { message: string; position?: string; where?: string }
    const line = Number(/ near line (\d+)/.exec(where ?? '')?.[1] ?? 1)
    const at = position
      ? Number(position) - 1 - sql.indexOf(source)
      : source.split('\n', line - 1).join('\n').length + 1
    return [{ procedure, at: Math.max(at, 0), reason: message }]
  }
}

async function slipsIn(db: PGlite, procedure: Procedure): Promise<Slip[]> {
  const { head, source, isQuery, returns, columns, call, variables, changed } = procedure
  if (isQuery && !columns) return []
  const query = splitStatements(source).at(-1)!
  const body = isQuery
    ? `#variable_conflict use_column\nbegin ${tellColumns(source.lastIndexOf(query), query)} end`
    : everyStatement(source, { returns, variables })
  const slips: Slip[] = []
  // beside the procedure itself, which it may call
  const passing = head.replace(/(?<= FUNCTION )\w+/, 'pg_temp').replace('LANGUAGE sql', 'LANGUAGE plpgsql')
  const passed = call.replace(/(?<=^select )\w+/, 'pg_temp')
  const run = `savepoint unchanged; ${changed} ${passing} as $body_$${body}$body_$; ${passed}; rollback to savepoint unchanged`
  try {
    await db.exec(run, {
      onNotice({ severity, message, detail, hint }) {
        if (severity !== 'WARNING') return
        const reason = hint === 'columns' ? unnamed(columns ?? [], message!.split(',')) : message!
        if (reason) slips.push({ procedure, at: Number(detail), reason })
      },
    })
  } catch (error) {
    await db.exec('rollback to savepoint unchanged')
    // it has come to its end without an answer
    const isAtItsEnd = (error as { code: string }).code === '2F005'
    if (!isAtItsEnd) throw new Error(`${procedure.name}: ${(error as Error).message}`, { cause: error })
  }
  return slips
}

/** A column that could be given the value of another one unseen, as the query does not say which it is. */
function unnamed(declared: string[], found: string[]): string | null {
  const parts = declared.map((column) => column.split(' '))
  const place = parts.findIndex(
    ([name, type], index) => name !== found[index] && parts.filter((other) => other[1] === type).length > 1,
  )
  if (place < 0 || found.length !== declared.length) return null
  const [name] = parts[place]!
  const doubt = parts.some(([other]) => other === found[place])
    ? 'but is declared elsewhere: put the columns in their order, or if this is meant,'
    : 'which another column could be as well:'
  return `"${found[place]}" is returned as ${name}, ${doubt} write "as ${name}"`
}

/** Where the bodies of procedures stand in the files. */
function bodiesIn(files: Record<string, string>): Map<string, { file: string; text: string; start: number }> {
  const bodies = new Map<string, { file: string; text: string; start: number }>()
  for (const [file, text] of Object.entries(files))
    for (const { 1: body, index } of text.matchAll(/\$\$([^]*?)\$\$/g))
      bodies.set(body!, { file, text, start: index + 2 })
  return bodies
}
