import { schemaStatements, schemaVersion } from '../schema/schema'
import { writtenSteps } from '../schema/update/steps'
import { updateSchema } from '../schema/update/update'
import { SettingError } from '../settings'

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

/** Takes a database that another version has made to the present schema, or leaves it as it is and says why. */
export async function takeAlong(ask: Ask, place: string): Promise<void> {
  await updateSchema(ask, statementsWithVersion()).catch((error: Error) => {
    throw new SettingError(
      `The database ${place} stays as it was, for this version cannot take it along: ${error.message}. Start the version before, or add a step as the README says.`,
      { cause: error },
    )
  })
}
