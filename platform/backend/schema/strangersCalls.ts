import type { Claims, Database, Run } from '../database/database'

interface Parameter {
  name: string
  type: string
  optional: boolean
}
export interface Procedure {
  name: string
  source: string
  /** it runs with all rights, whoever calls it */
  isDefiner: boolean
  parameters: Parameter[]
}

/** What belongs to a company: itself, a branch, somebody who works there, and all its other rows, which have the same id. */
export interface Ids {
  organization: string
  branch: string
  person: string
  row: string
}

/** The procedures that the caller may run at all. */
export const proceduresFor = (database: Database, { role }: Claims): Promise<Procedure[]> =>
  database.run<Procedure>(
    { role: 'service', uid: null, sid: null },
    `select proname as name, prosrc as source, prosecdef as "isDefiner", (
       select coalesce(json_agg(json_build_object('name', name, 'type', format_type(type, null),
         'optional', place > pronargs - pronargdefaults) order by place), '[]')
       from unnest(proargtypes::oid[], proargnames[:pronargs]) with ordinality parameter (type, name, place)) as parameters
     from pg_proc where pronamespace = 'public'::regnamespace and prorettype <> 'trigger'::regtype
       and has_function_privilege('${role}', oid, 'execute') order by proname, oid`,
  )

const idFor = (name: string, { organization, branch, person, row }: Ids) => {
  if (/org/.test(name)) return organization
  if (/branch/.test(name)) return branch
  return /user|person|people|employee|cashier/.test(name) ? person : row
}

/** A value that leads as far into the procedure as its text tells. */
function valueFor({ name, type }: Omit<Parameter, 'optional'>, source: string, ids: Ids): string {
  if (type.endsWith('[]')) return `{${valueFor({ name, type: type.slice(0, -2) }, source, ids)}}`
  if (type === 'uuid') return idFor(name, ids)
  // one of the words with which the text compares it
  if (type === 'text') return new RegExp(`\\b${name}\\b[^;']{0,40}'(\\w+)'`).exec(source)?.[1] ?? 'x'
  if (type.startsWith('json')) {
    const keys = [...source.matchAll(/->>? '(\w+)'|\b(\w+) (?:uuid|text|numeric|integer)\b/g)].map(
      (key) => key[1] ?? key[2]!,
    )
    const entry = Object.fromEntries(keys.map((key) => [key, key.endsWith('id') ? idFor(key, ids) : '1']))
    return JSON.stringify(/json_array|recordset/.test(source) ? [entry] : entry)
  }
  if (type === 'boolean') return 'true'
  if (type.startsWith('time ')) return '12:00'
  // a span holds today
  const days = /from|start|since|after/.test(name) ? -1 : /to$|end|until|before/.test(name) ? 1 : 0
  if (/^(date|timestamp)/.test(type)) return new Date(Date.now() + days * 86_400_000).toISOString()
  return /offset/.test(name) ? '0' : '1'
}

/** How many rows of which tables the transaction has written, and how many are left. */
async function written(run: Run): Promise<unknown[]> {
  await run('reset role')
  const tables = await run<{ name: string }>(`
    select relation::regclass::text as name from pg_locks join pg_class on oid = relation
    where pid = pg_backend_pid() and mode = 'RowExclusiveLock' and relkind = 'r' order by name`)
  if (tables.length === 0) return []
  const counts = tables.map(
    ({ name }) => `select '${name}' as name, count(*) as rows,
      count(*) filter (where xmin::text::bigint >= pg_current_xact_id_if_assigned()::text::bigint) as written from ${name}`,
  )
  return run(counts.join(' union all '))
}

/**
 * What a call with these ids answers and how many rows of which tables it changes, or why it does not, but for ids and
 * moments; null when it is refused. Nothing of it stays.
 */
export async function effectOf(
  database: Database,
  claims: Claims,
  { name, source, parameters }: Procedure,
  ids: Ids,
  all: boolean,
): Promise<string | null> {
  const given = parameters
    .filter(({ optional }) => all || !optional)
    .map((parameter) => `${parameter.name} => '${valueFor(parameter, source, ids)}'::${parameter.type}`)
  const effect = await database
    .transaction(claims, async (run) => {
      const answer = await run(`select json_agg(answer)::text as text from public.${name}(${given.join()}) answer`)
      throw new Error(JSON.stringify([answer, await written(run)]))
    })
    .catch((error: Error & { code?: string }) => (['42501', 'P0002'].includes(error.code ?? '') ? null : error.message))
  return effect && effect.replace(/[0-9a-f]{8}-[0-9a-f-]{27}/g, 'id').replace(/\d{4}-\d\d-\d\d(T[\d:.+]+)?/g, 'moment')
}
