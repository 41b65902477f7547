import { schemaStatements, schemaVersion } from '../schema/schema'
import { SettingError } from '../settings'

/** The schema, and a note of the text that it was made by. */
export const statementsWithVersion = (): string[] => [
  ...schemaStatements(),
  'create table access.made_by (version text not null, made_at timestamptz not null default now())',
  `insert into access.made_by (version) values ('${schemaVersion()}')`,
]

export type Ask = <Row>(sql: string) => Promise<Row[]>

/** Whether the schema was made yet; not when other tables stand in its place. */
export async function isMade(ask: Ask): Promise<boolean> {
  const [found] = await ask<{ made: boolean }>(`select to_regclass('access.made_by') is not null as made`)
  return found!.made
}

/** Refuses a database that an older text has made. */
export async function checkVersion(ask: Ask, place: string, remedy: string): Promise<void> {
  const [made] = (await isMade(ask)) ? await ask<{ version: string }>('select version from access.made_by') : []
  if (made?.version === schemaVersion()) return
  throw new SettingError(
    `The database ${place} was made by another version of Kelmora. To make it anew, ${remedy}; what it holds is lost then.`,
  )
}
