/*
 * Answers two POST routes, one for tables and one for procedures. In both, the caller is worked
 * out from the headers, the JSON body is turned into SQL with the help of the catalogue, the SQL
 * runs with the caller's claims, and one found row goes out through packed(). Statements are built
 * before anything is counted or run, so a request that is refused while its SQL is written adds to
 * no count. The catalogue is shared by all requests to these routes.
 */
import { type Context, Hono } from 'hono'
import { countTry } from '../auth/limits'
import { callerOf } from '../auth/tokens'
import type { Backend } from '../backend'
import { bodyAtMost } from '../bodySize'
import { crowdOf } from '../crowd'
import { type Claims, DatabaseError, service } from '../database/database'
import { countSent } from '../files/companyLimits'
import { clientNetwork } from '../functions/address'
import { type Catalogue, readCatalogue } from './catalogue'
import { readJson } from '../json'
import { type Fields, fieldsOf, limits } from './input'
import { sealSecrets } from '../secrets/secrets'
import { packed } from './packed'
import { findProcedure, guessedBy, paceOf, procedureStatement } from './procedures'
import { answerOf, type Found, joined, type Statement } from './statement'
import { tableStatements } from './tables'

/** Reads and writes of tables, and calls of procedures, each with the rights of its caller. */
export function dataRoutes(backend: Backend): Hono {
  const { database } = backend
  let known: Promise<Catalogue> | undefined
  // The promise is kept, not its result, so requests that arrive during the first read wait for
  // that same read.
  const catalogue = () =>
    (known ??= readCatalogue(database).catch((error) => {
      // A rejected promise left here would fail each later request as well; once emptied, the next
      // request reads again.
      known = undefined
      throw error
    }))

  const routes = new Hono()
  routes.use(bodyAtMost(limits.body))

  const networkOf = (context: Context) => clientNetwork(backend.settings, context.req.raw.headers, context.env)

  // Hono keeps the text of a body, so it can be read here again after requestIn() has read it.
  // Without a uid nothing is counted.
  const count = async ({ uid }: Claims, { req }: Context) => {
    if (uid) await countSent(backend, uid, (await req.text()).length)
  }

  const crowd = crowdOf(backend)
  routes.use((context, next) => {
    crowd.note(context.env ?? {})
    return next()
  })
  const passOn = (caller: Claims, { text, values }: Statement, isRead: boolean) => {
    const run = () => database.run<Found<string | Uint8Array>>(caller, text, values, 'body')
    return isRead ? crowd.read(run) : run()
  }

  /**
   * A row that is sent again breaks each of its keys. A restored database names another one first than a new one, and whoever
   * sends it has to know that it is his own.
   */
  async function sentTwice(caller: Claims, tables: Catalogue, name: string, { rows }: Fields) {
    // Only a single row with an id is looked up. With null the handler throws the database's own
    // error instead.
    const [row, ...others] = rows as Fields[]
    if (!row?.id || others.length > 0) return null
    // Counts with the caller's own claims, so the error names the primary key only if he can see a
    // row with this id.
    const { text, values } = tableStatements(tables, name, { action: 'count', where: [['id', 'eq', row.id]] })[0]!
    const [found] = await database.run<Found>(caller, text, values)
    return Number(found?.body) > 0
      ? new DatabaseError(`duplicate key value violates unique constraint "${name}_pkey"`, '23505')
      : null
  }

  routes.post('/tables/:name', async (context) => {
    const caller = await callerOf(backend, context.req.raw.headers)
    const tables = await catalogue()
    const name = context.req.param('name')
    const request = sealSecrets(backend.settings, tables.tables.get(name), await requestIn(context))
    const statements = tableStatements(tables, name, request)
    if (request.action !== 'read' && request.action !== 'count') await count(caller, context)
    // A function, because the handler below may run it twice. Several statements share one
    // transaction and run in their order, since joined() makes one answer of their parts.
    const answer = async () => {
      const [statement] = statements
      const isRead = request.action === 'read' || request.action === 'count'
      if (statement && statements.length === 1) return passOn(caller, statement, isRead)
      return database.transaction(caller, async (run) => {
        const parts: Found[] = []
        for (const { text, values } of statements) parts.push(...(await run<Found>(text, values)))
        return [joined(parts, request)]
      })
    }
    const [found] = await answer().catch(async (error) => {
      if (request.action === 'insert' && error instanceof DatabaseError && error.code === '23505')
        throw (await sentTwice(caller, tables, name, request)) ?? error
      // somebody else may have written the same rows just before: what looked like a missing right or a deadlock then passes
      const repeats = request.action === 'update' || request.action === 'delete'
      // Repeated once at most: an error of this second run is not caught here again. Inserts are
      // not repeated.
      if (repeats && error instanceof DatabaseError && ['42501', '40P01'].includes(error.code)) return answer()
      throw error
    })
    return packed(answerOf(found!, request), context, backend.settings)
  })

  routes.post('/procedures/:name', async (context) => {
    const caller = await callerOf(backend, context.req.raw.headers)
    const request = await requestIn(context)
    const known = await catalogue()
    const procedure = findProcedure(known, context.req.param('name'), request)
    const statement = procedureStatement(known, procedure, request)
    if (procedure.changesData) await count(caller, context)
    if (procedure.pace) await countTry(backend, ...paceOf(procedure, request, networkOf(context)))
    const secretOf = guessedBy(procedure, request)
    // null stands for his own secret and is counted too; only undefined skips this. It has to be
    // awaited before the call, so that the guess is counted however the call ends.
    if (secretOf !== undefined && caller.uid)
      await database.run(service, 'select auth.count_guess($1, $2, $3)', [
        procedure.name,
        caller.uid,
        secretOf as string | null,
      ])
    const [found] = await passOn(caller, statement, !procedure.changesData)
    // A procedure that gives one row may give an empty one; its statement then finds nothing, and
    // the answer is null.
    return packed(answerOf(found ?? { body: null, count: 0 }, request), context, backend.settings)
  })
  return routes
}

const requestIn = async (context: Context): Promise<Fields> =>
  fieldsOf(readJson(await context.req.text()), 'The request')
