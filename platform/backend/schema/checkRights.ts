import type { PGlite } from '@electric-sql/pglite'
import { code } from './checkStatements'
import { schemaFiles } from './schema'

/** A call that asks for a right by its words: the module, then perhaps the action. */
const asked =
  /access\.(?:require\((?:[^()']|\([^()]*\))+, |(?:orgs_with|orgs_with_others|branches|branch_colleagues|first_days|reach)\()'(\w+)'(?:, (?:[\w.]+, )?'([\w:]+)')?/g

/** A right that is mistyped belongs to administrators alone, and tests are mostly run by these. */
export async function checkRights(db: PGlite): Promise<void> {
  const found = Object.entries({ ...schemaFiles, ...code }).flatMap(([file, text]) =>
    [...text.replaceAll("''", "'").matchAll(asked)].map(({ 1: module, 2: action = 'access', index }) => ({
      place: `${file.slice(1)}:${text.replaceAll("''", "'").slice(0, index).split('\n').length}`,
      module,
      action,
    })),
  )
  const { rows } = await db.query<{ place: string; action: string; module: string }>(
    `select * from jsonb_to_recordset($1) asked (place text, action text, module text) where not access.is_right(action, module)`,
    [JSON.stringify(found)],
  )
  if (rows.length > 0)
    throw new Error(
      rows.map(({ place, action, module }) => `${place}: there is no right "${action} ${module}"`).join('\n'),
    )
}
