import type { Ask } from '../../database/version'
import type { Parts } from './parts'

/** These say what the text says, no more and no less. */
const replaced = ['access.made_by', 'files.buckets', 'realtime.published', 'realtime.topics']

/**
 * Adds the rows that the text puts into its tables. Where the text itself gives a row its key, one that is missing is added;
 * where chance gives it, the table gets its rows once. What is there already stays as people have set it.
 */
export async function addRows(ask: Ask, wanted: Parts, rows: Map<string, string>): Promise<void> {
  for (const [table, json] of rows) {
    const columns = wanted
      .of('column')
      .filter(({ name, make }) => name.startsWith(`${table}.`) && !make.includes(' generated always as '))
      .map(({ name }) => name.slice(table.length + 1))
    const key = wanted
      .of('constraint')
      .flatMap(({ name }) => (name.startsWith(`${table} PRIMARY KEY (`) ? [name.replace(/^.*\((.*)\)$/, '$1')] : []))[0]
    const isGiven = key?.split(', ').every((column) => !wanted.get('default', `${table}.${column}`)) ?? false
    const given = `json_populate_recordset(null::${table}, '${json.replaceAll(`'`, `''`)}')`
    const insert = `insert into ${table} (${columns.join()}) select ${columns.join()} from ${given}`
    if (replaced.includes(table)) {
      await ask(`delete from ${table} where (${key}) not in (select ${key} from ${given})`)
      await ask(
        `${insert} on conflict (${key}) do update set ${columns.map((name) => `${name} = excluded.${name}`).join()}`,
      )
    } else if (isGiven) await ask(`${insert} on conflict do nothing`)
    else await ask(`${insert} where not exists (select from ${table})`)
  }
}
