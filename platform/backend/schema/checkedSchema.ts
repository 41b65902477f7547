import { PGlite } from '@electric-sql/pglite'
import { jobsByName } from '../jobs/jobs'
import { checkGrants } from './checkGrants'
import { checkProcedures } from './checkProcedures'
import { checkRights } from './checkRights'
import { checkStatements } from './checkStatements'
import { createSchema } from './schema'

/** The schema in memory, once all that is written for it has been read: procedures, the code's statements, jobs. */
export async function checkedSchema(): Promise<{ db: PGlite; checked: number; composed: number }> {
  // the server would not start
  jobsByName()
  const db = await PGlite.create()
  await createSchema((sql) => db.exec(sql))
  await checkProcedures(db)
  await checkGrants(db)
  await checkRights(db)
  return { db, ...(await checkStatements(db)) }
}
