import { schemaStatements, schemaVersion } from '../schema/schema'
import { writtenSteps } from '../schema/update/steps'
import { type CannotUpdate, updateSchema } from '../schema/update/update'
import { SettingError } from '../settings'
import type { DatabaseError } from './database'

/** The schema, with a note of the text that it was made by and of the steps that need not be taken any more. */
export const statementsWithVersion = (): string[] => [
  ...schemaStatements(),
  `insert into access.made_by (version) values ('${schemaVersion()}')`,
  ...writtenSteps.map(({ name }) => `insert into access.steps (name) values ('${name}')`),
]

/** Runs a statement with the rights of the database's owner. */
export type Ask = <Row>(sql: string) => Promise<Row[]>

export async function isPresent(ask: Ask): Promise<boolean> {
  const [found] = await ask<{ noted: boolean }>(`select to_regclass('access.made_by') is not null as noted`)
  const made = found!.noted ? await ask<{ version: string }>('select version from access.made_by') : []
  return made.some(({ version }) => version === schemaVersion())
}

/** Takes a database that another version has made to the present schema, or leaves it as it was and says why. */
export async function takeAlong(ask: Ask, place: string): Promise<void> {
  for (let tries = 1; ; tries++) {
    try {
      return await updateSchema(ask, statementsWithVersion())
    } catch (error) {
      const { code, message, remedy } = error as DatabaseError & CannotUpdate
      // servers of the version before go on working meanwhile, and one of two that wait for each other must give way
      if (code === '40P01' && tries < 10) continue
      const advice = remedy ?? 'Start the version before, or add a written step as the README says.'
      throw new SettingError(
        `The database ${place} stays as it was, for this version cannot take it along: ${message}. ${advice}`,
        { cause: error },
      )
    }
  }
}
