import type { Ask } from '../../database/version'
import { withoutComments } from '../statements'
import { type Parts, readParts } from './parts'

/** What the text makes, as this very engine tells it. */
export interface Plan {
  schemas: string[]
  parts: Parts
  /** rows that the text puts into its tables, as JSON */
  rows: Map<string, string>
}

/** Makes the schema beside the one that is there, reads it, and takes it back. */
export async function readPlan(ask: Ask, statements: string[]): Promise<Plan> {
  const schemas = [
    'public',
    ...statements.flatMap((sql) => withoutComments(sql).match(/^create schema (\w+)/)?.[1] ?? []),
  ]
  await ask('begin')
  try {
    const present = await ask<{ name: string }>(
      `select nspname as name from pg_namespace where nspname in ('${schemas.join(`', '`)}')`,
    )
    for (const { name } of present) await ask(`alter schema ${name} rename to "${name} before"`)
    await ask('create schema public')
    for (const statement of statements) await ask(statement)
    const parts = await readParts(ask, schemas)
    return { schemas, parts, rows: await readRows(ask, parts) }
  } finally {
    await ask('rollback')
  }
}

async function readRows(ask: Ask, parts: Parts): Promise<Map<string, string>> {
  const lasting = parts.of('table').filter(({ name }) => !parts.get('setting', `${name} set unlogged`))
  const filled = await ask<{ name: string }>(
    lasting.map(({ name }) => `select '${name}' as name where exists (select from ${name})`).join(' union all '),
  )
  const rows = new Map<string, string>()
  for (const { name } of filled) {
    const [found] = await ask<{ rows: string }>(`select json_agg(held)::text as rows from ${name} held`)
    rows.set(name, found!.rows)
  }
  return rows
}
