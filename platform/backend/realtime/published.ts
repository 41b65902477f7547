import type { Backend } from '../backend'
import { service } from '../database/database'

export interface Published {
  name: string
  notices: string[]
  hints: boolean
  /** the condition of the table's row rules for reading, in SQL */
  rule: string
  /** the conditions of columns that only some may read */
  guards: Record<string, string>
  /** the columns that these conditions look at: rows that agree in them share the answers */
  judged: string[]
  /** the columns that each role reads */
  columns: Record<'anon' | 'authenticated', string[]>
}

/** The tables whose changes are told, with the rules that say to whom. */
export async function publishedTables(backend: Backend): Promise<Map<string, Published>> {
  const tables = await backend.database.run<Published>(
    service,
    `select published.name, notices, hints,
       coalesce((select string_agg('(' || pg_get_expr(polqual, polrelid) || ')', ' or ') from pg_policy
         where polrelid = class.oid and polcmd in ('r', '*') and polpermissive and polroles <> service), 'false') as rule,
       (select coalesce(json_object_agg(polname, pg_get_expr(polqual, polrelid)), '{}') from pg_policy
         where polrelid = class.oid and polroles = service) as guards,
       array(select distinct attname::text from pg_policy
         join pg_depend on classid = 'pg_policy'::regclass and objid = pg_policy.oid
           and refclassid = 'pg_class'::regclass and refobjid = class.oid
         join pg_attribute on attrelid = class.oid and attnum = refobjsubid
         where polrelid = class.oid and polcmd in ('r', '*') and refobjsubid > 0) as judged,
       (select json_object_agg(role, columns) from (
         select role, coalesce(json_agg(attname) filter (where has_column_privilege(role, class.oid, attnum, 'select')), '[]')
           as columns
         from unnest(array['anon', 'authenticated']) role, pg_attribute
         where attrelid = class.oid and attnum > 0 and not attisdropped group by role) each_role) as columns
     from realtime.published
     cross join (select array['service'::regrole::oid]) those (service)
     join pg_class class on class.relname = published.name and class.relnamespace = 'public'::regnamespace`,
  )
  return new Map(tables.map((table) => [table.name, table]))
}
