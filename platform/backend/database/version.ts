import { schemaStatements, schemaVersion } from '../schema/schema'
import { SettingError } from '../settings'

/** The schema, and a note of the text that it was made by. */
export const statementsWithVersion = (): string[] => [
  ...schemaStatements(),
  'create table access.made_by (version text not null, made_at timestamptz not null default now())',
  `insert into access.made_by (version) values ('${schemaVersion()}')`,
]

/** Runs a statement with the rights of the database's owner. */
export type Ask = <Row>(sql: string) => Promise<Row[]>

/** Refuses a database that another text has made. */
export async function checkVersion(ask: Ask, place: string, remedy: string): Promise<void> {
  const [found] = await ask<{ noted: boolean }>(`select to_regclass('access.made_by') is not null as noted`)
  const [made] = found!.noted ? await ask<{ version: string }>('select version from access.made_by') : []
  if (made?.version === schemaVersion()) return
  throw new SettingError(
    `The database ${place} was made by another version of Kelmora. To make it anew, ${remedy}; what it holds is lost then.`,
  )
}
