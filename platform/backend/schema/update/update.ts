import type { DatabaseError } from '../../database/database'
import type { Ask } from '../../database/version'
import { findLosses, isGenerated, placeOf } from './losses'
import { type Part, type Parts, readParts } from './parts'
import { type Plan, readPlan } from './plan'
import { addRows } from './rows'
import { type Step, writtenSteps } from './steps'

/** Why a database cannot be taken to the present schema. */
export class CannotUpdate extends Error {
  constructor(
    reason: string,
    readonly remedy?: string,
  ) {
    super(reason)
  }
}

/** They hold rows, or what rows need, and are never simply made anew. */
const holders = ['role', 'schema', 'sequence', 'table', 'column']
/** Their statement takes the place of the former one. */
const replaceable = ['function', 'function of views', 'default', 'not null', 'comment']
/** They hinder changes of the columns that they look at, and would answer when a step moves rows. */
const readers = ['view', 'function of views', 'trigger', 'policy']
const rights = ['right', 'default right']

/**
 * Takes a database to the schema that the statements make, with all its rows: in one transaction, which changes only what
 * differs. What cannot be told from the two schemas is said in written steps.
 */
export async function updateSchema(
  asked: Ask,
  statements: string[],
  steps: Step[] = writtenSteps,
  begin: (ask: Ask) => Promise<unknown> = (ask) => ask('begin'),
): Promise<void> {
  const ask: Ask = (sql) =>
    asked<never>(sql).catch((error: Error) => {
      error.message += `, in ${sql.replace(/\s+/g, ' ').slice(0, 200)}`
      throw error
    })
  const plan = await readPlan(ask, statements)
  await begin(ask)
  try {
    await ask('set local check_function_bodies = off')
    await follow(ask, plan, await stepsToTake(ask, steps))
    await ask('commit')
  } catch (error) {
    // a connection that is lost has rolled back by itself
    await ask('rollback').catch(() => {})
    throw error
  }
}

async function follow(asked: Ask, { schemas, parts: wanted, rows }: Plan, steps: Step[]): Promise<void> {
  let asIs = false
  const ask: Ask = (sql) => {
    asIs = false
    return asked(sql)
  }
  const run = async (statements: (string | null)[]) => {
    for (const statement of statements) if (statement) await ask(statement)
  }
  const taken: Step[] = []
  for (const step of steps) {
    if (!(await areThere(ask, step.from))) continue
    await run(step.renames)
    taken.push(step)
  }

  const before = await readParts(asked, schemas)
  let present = before
  asIs = true
  const read = async () => {
    if (!asIs) present = await readParts(asked, schemas)
    asIs = true
  }
  const lacking = (...kinds: string[]) => wanted.missingIn(present).filter(({ kind }) => kinds.includes(kind))
  const surplus = (...kinds: string[]) => present.missingIn(wanted).filter(({ kind }) => kinds.includes(kind))
  const absentColumns = () => wanted.of('column').filter(({ name }) => !present.get('column', name))
  const make = (...kinds: string[]) => run(lacking(...kinds).map((part) => part.make))
  const remove = (parts: Part[]) => run(parts.map((part) => part.remove).reverse())

  const settle = async (kinds: string[], columns: Part[]) => {
    await makeInTurn(ask, [...lacking(...kinds).map(whole), ...addColumns(wanted, columns)])
    await read()
    // those that had to make way for a column
    await makeInTurn(ask, lacking(...kinds).map(whole))
  }

  const changes = surplus('column')
  const retyped = new Set(changes.filter((part) => isRetyped(part, wanted)).map((part) => placeOf(part).table))
  const outdated = before.missingIn(wanted).filter((part) => {
    if ([...holders, ...rights].includes(part.kind) || isHeld(part, before)) return false
    return !(replaceable.includes(part.kind) && wanted.get(part.kind, part.name))
  })
  // what is computed from a column hinders its new type, and is computed again
  const computed = before
    .of('column')
    .filter(
      (part) =>
        isGenerated(part) && !isRetyped(part, wanted) && (changes.includes(part) || retyped.has(placeOf(part).table)),
    )
  const hindering = taken.length > 0 || changes.length > 0 ? before.of(...readers) : []
  // a function that goes would take along what is computed by it
  await run(
    before
      .of('column')
      .filter((part) => isGenerated(part) && isRetyped(part, wanted))
      .map((part) => `alter table ${placeOf(part).table} alter column ${placeOf(part).column} drop expression`),
  )
  await remove([...computed, ...outdated, ...hindering])
  await read()

  // the new stands beside the old for as long as rows are moved
  await make('role', 'schema', 'sequence', 'table', 'type')
  const stored = absentColumns().filter((part) => !isGenerated(part))
  await settle(['function'], stored)
  for (const step of taken) await run(step.moves)
  await read()

  const losses = await findLosses(asked, wanted, before, present)
  if (losses.length > 0) throw new CannotUpdate(losses.join(', '))
  await remove(surplus('table', 'column').filter((part) => isGone(part, wanted)))
  await retype(ask, wanted, present)
  await read()
  await settle(['function', 'view', 'function of views'], absentColumns())
  // what cannot be added says why
  await run(addColumns(wanted, absentColumns()).map(statementOf))

  await make('default', 'identity', 'not null')
  await rename(ask, wanted, present)
  await make('constraint', 'index', 'setting')
  await addRows(ask, wanted, rows)
  await read()
  await run((await makeInTurn(ask, lacking('function', 'view', 'function of views').map(whole))).map(statementOf))
  await make('trigger', 'policy', 'comment')
  await remove(surplus('sequence', 'type'))

  await read()
  await remove(surplus(...rights))
  await make(...rights)
  await read()
  const different = [...differences(wanted, present), ...differences(present, wanted)][0]
  if (different) throw new CannotUpdate(`${different.kind} ${different.name} does not follow`)
}

/** What the others lack, or hold in another form. How PostgreSQL writes the rest down is its own matter. */
function differences(parts: Parts, others: Parts): Part[] {
  const named = new Set(others.all.map(({ kind, name, remove }) => remove ?? `${kind} ${name}`))
  return parts.all.filter(({ kind, name, make, remove }) =>
    kind === 'column' && !make.includes(' generated ')
      ? others.get(kind, name)?.make !== make
      : !named.has(remove ?? `${kind} ${name}`),
  )
}

/** Whether the column keeps its values in another form; one that was computed may keep them, too. */
const isRetyped = (part: Part, wanted: Parts) => {
  const next = wanted.get('column', part.name)
  return !!next && next.make !== part.make && !isGenerated(next)
}

/** A type would take the columns with it that are of it. */
const isHeld = ({ kind, name }: Part, parts: Parts) =>
  kind === 'type' && parts.of('column').some(({ make }) => make.endsWith(` ${name}`) || make.endsWith(` ${name}[]`))

const isGone = (part: Part, wanted: Parts) => {
  const next = wanted.get(part.kind, part.name)
  if (part.kind === 'table') return !next
  return wanted.get('table', placeOf(part).table) && (!next || isGenerated(next))
}

/** One statement: a part as it is made, or what is added to a table. */
interface Making {
  table?: string
  actions: string[]
}

const whole = ({ make }: Part): Making => ({ actions: [make] })
const statementOf = ({ table, actions }: Making) => (table ? `alter table ${table} ` : '') + actions.join()

/**
 * Functions, columns and views need one another in any order: PostgreSQL reads a body at once that is no text, and a default
 * may call it. What fails is tried again behind the others; gives those that still lack something.
 */
async function makeInTurn(ask: Ask, makings: Making[]): Promise<Making[]> {
  for (let left = makings; ;) {
    const waiting: Making[] = []
    for (const making of left) {
      await ask('savepoint before')
      await alter(ask, making).catch(() => {
        waiting.push(making)
        return ask('rollback to savepoint before')
      })
      await ask('release savepoint before')
    }
    if (waiting.length < left.length) left = waiting
    else {
      // a column may need a function that reads its neighbour
      left = waiting.flatMap(({ table, actions }) => actions.map((action) => ({ table, actions: [action] })))
      if (left.length === waiting.length) return waiting
    }
  }
}

/** All of a table's new columns at once: a value for each row is written once. */
function addColumns(wanted: Parts, columns: Part[]): Making[] {
  const added = new Map<string, string[]>()
  for (const column of columns) {
    const { table } = placeOf(column)
    const [standard, identity] = ['default', 'identity'].map((kind) => wanted.get(kind, column.name)?.make)
    const more =
      standard?.replace(/^.*? set default /s, ' default ') ??
      identity?.replace(/^.*? add generated /s, ' generated ') ??
      ''
    added.set(table, [...(added.get(table) ?? []), `add column ${column.make}${more}`])
  }
  return [...added].map(([table, actions]) => ({ table, actions }))
}

async function retype(ask: Ask, wanted: Parts, present: Parts): Promise<void> {
  const changes = new Map<string, string[]>()
  for (const column of present.of('column')) {
    if (!isRetyped(column, wanted)) continue
    const { table, column: name } = placeOf(column)
    const type = wanted.get('column', column.name)!.make.slice(name.length + 1)
    // the standard value is of the former type and comes again
    if (present.get('default', column.name)) await ask(`alter table ${table} alter column ${name} drop default`)
    const change = `alter column ${name} type ${type} using ${name}::${type.replace(/ collate .*/, '')}`
    changes.set(table, [...(changes.get(table) ?? []), change])
  }
  for (const [table, actions] of changes) await alter(ask, { table, actions })
}

/** PostgreSQL writes no table anew under a function whose body it has read: such a function makes way. */
async function alter(ask: Ask, making: Making): Promise<void> {
  const statement = statementOf(making)
  if (!making.table) {
    await ask(statement)
    return
  }
  await ask('savepoint unchanged')
  try {
    await ask(statement)
  } catch (error) {
    if ((error as DatabaseError).code !== '0A000') throw error
    await ask('rollback to savepoint unchanged')
    const readers = await ask<{ name: string }>(`
      select distinct p.oid::regprocedure::text as name
      from pg_class t join pg_depend on (refclassid, refobjid) in (('pg_class'::regclass, t.oid), ('pg_type'::regclass, reltype))
      join pg_proc p on classid = 'pg_proc'::regclass and objid = p.oid
      where t.oid = '${making.table}'::regclass and prosqlbody is not null`)
    for (const { name } of readers) await ask(`drop routine if exists ${name} cascade`)
    await ask(statement)
  }
  await ask('release savepoint unchanged')
}

/** Keys and indexes that are the same but for their names; two may have swapped theirs. */
async function rename(ask: Ask, wanted: Parts, present: Parts): Promise<void> {
  const changes = present.of('constraint', 'index').flatMap((part, index) => {
    const label = wanted.get(part.kind, part.name)?.label
    return label && label !== part.label ? [{ ...part, next: label, passing: `renamed ${index}` }] : []
  })
  const quoted = (name: string) => `"${name.replaceAll('"', '""')}"`
  const change = (statement: string, from: string, to: string) =>
    ask(statement.replace('%I', () => quoted(from)).replace('%I', () => quoted(to)))
  for (const part of changes) await change(part.rename!, part.label!, part.passing)
  for (const part of changes) await change(part.rename!, part.passing, part.next)
}

async function stepsToTake(ask: Ask, steps: Step[]): Promise<Step[]> {
  const [notes] = await ask<{ kept: boolean }>(`select to_regclass('access.steps') is not null as kept`)
  const done = notes!.kept ? await ask<{ name: string }>('select name from access.steps') : []
  const newest = steps.at(-1)?.name ?? ''
  if (done.some(({ name }) => name > newest))
    throw new CannotUpdate('a later version has changed it', 'Start that one.')
  return steps.filter((step) => !done.some(({ name }) => name === step.name))
}

/** Whether the tables, and columns as table.column, are there. */
async function areThere(ask: Ask, names: string[]): Promise<boolean> {
  for (const name of names) {
    const [found] = await ask<{ there: boolean }>(`
      select ${name.split('.').length < 3} and to_regclass('${name}') is not null or exists (
        select from pg_attribute where not attisdropped
          and attrelid = to_regclass(substring('${name}' from '^(.*)\\.')) and attname = substring('${name}' from '[^.]+$')) as there`)
    if (!found!.there) return false
  }
  return true
}
