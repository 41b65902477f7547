import { PGlite } from '@electric-sql/pglite'
import { createSchema } from '../schema/schema'
import { type Claims, type Database, DatabaseError, type Run, type Value } from '../database/database'

const failed = (error: unknown): never => {
  const { message, code, detail, hint, constraint } = error as Record<string, string | undefined>
  if (!code || !/^[0-9A-Z]{5}$/.test(code)) throw error
  throw new DatabaseError(message!, code, detail ?? null, hint ?? null, constraint ?? null)
}

/** The whole schema in memory, on the test's own thread. */
export async function memoryDatabase(): Promise<Database & { exec: (sql: string) => Promise<unknown> }> {
  const db = await PGlite.create()
  await createSchema((sql) => db.exec(sql))

  const transaction = <Result>({ role, uid, sid }: Claims, work: (run: Run) => Promise<Result>): Promise<Result> =>
    db.transaction(async (tx) => {
      await tx.query(
        `select set_config('role', $1, true), set_config('app.uid', $2, true), set_config('app.sid', $3, true)`,
        [role, uid ?? '', sid ?? ''],
      )
      return work((sql: string, values: readonly Value[] = []) =>
        tx.query(sql, [...values]).then(({ rows }) => rows as never[], failed),
      )
    })
  return {
    transaction,
    run: <Row>(claims: Claims, sql: string, values?: readonly Value[]) =>
      transaction(claims, (run) => run<Row>(sql, values)).catch(failed),
    listen: (channel, heard) => db.listen(channel, heard),
    close: () => db.close(),
    exec: (sql) => db.exec(sql),
  }
}
