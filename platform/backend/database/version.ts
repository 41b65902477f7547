import { schemaStatements, schemaVersion } from '../schema/schema'
import { beginAlone, isHeldUp } from '../schema/update/locks'
import { writtenSteps } from '../schema/update/steps'
import { type CannotUpdate, updateSchema } from '../schema/update/update'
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

/** Takes a database that another version has made to the present schema, or leaves it as it was and says why. */
export async function takeAlong(ask: Ask, place: string): Promise<void> {
  const update = (begin?: typeof beginAlone) => updateSchema(ask, statementsWithVersion(), writtenSteps, begin)
  try {
    // servers of the version before go on working meanwhile: where they and this wait for each other, they have to pause
    await update().catch((error: Error) => {
      if (!isHeldUp(error)) throw error
      return update(beginAlone)
    })
  } catch (error) {
    const { message, remedy } = error as CannotUpdate
    const advice = isHeldUp(error)
      ? 'Stop all servers of the version before, and start this one again.'
      : (remedy ?? 'Start the version before, or add a written step as platform/backend/schema/README.md says.')
    throw new SettingError(
      `The database ${place} stays as it was, for this version cannot take it along: ${message}. ${advice}`,
      { cause: error },
    )
  }
}
