/*
 * Collects the public functions, triggers aside, that neither `authenticated` nor `anon` may
 * execute, and searches the schema files and the backend code for each name. Names that turn up
 * nowhere beyond their own definition are thrown together as one error, each with its file and
 * line.
 */
import type { PGlite } from '@electric-sql/pglite'
import { code } from './checkStatements'
import { schemaFiles } from './schema'

/** A procedure that callers may not run and the backend never names has been forgotten in the list of those that they may. */
export async function checkGrants(db: PGlite): Promise<void> {
  const { rows } = await db.query<{ name: string }>(`
    select distinct proname as name from pg_proc
    where pronamespace = 'public'::regnamespace and prorettype <> 'trigger'::regtype
      and not has_function_privilege('authenticated', oid, 'execute') and not has_function_privilege('anon', oid, 'execute')`)
  const texts = Object.entries({ ...schemaFiles, ...code })
  const forgotten = rows.flatMap(({ name }) => {
    const definition = new RegExp(`create (or replace )?function (public\\.)?${name}\\b`)
    // The first definition in each text is cut out before the search, or every function would
    // count as named by its own creation.
    const isNamed = texts.some(([, text]) => new RegExp(`\\b${name}\\b`).test(text.replace(definition, '')))
    if (isNamed) return []
    const [file, text] = texts.find(([, text]) => definition.test(text))!
    const line = text.slice(0, text.search(definition)).split('\n').length
    return `${file.slice(1)}:${line}: nobody may call ${name}: "grant execute on function ${name} to authenticated" is missing`
  })
  if (forgotten.length > 0) throw new Error(forgotten.join('\n'))
}
