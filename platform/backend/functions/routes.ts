/*
 * Answers /:name by running the server function whose file bears that name. An ordinary function
 * gets the parsed JSON body and the caller's claims, a hook gets the raw bytes and the claims of
 * nobody. Both receive a context from contextFor(), whose run() queries the database under those
 * same claims. Errors thrown on the way end in onError(), which words them as JSON with a text and
 * a code and keeps the details of unexpected failures for the log.
 */
import { type Context, Hono } from 'hono'
import { callerOf } from '../auth/tokens'
import type { Backend } from '../backend'
import { bodyAtMost, guestBytes, refuseLarger } from '../bodySize'
import { type Claims, nobody } from '../database/database'
import { readJson } from '../json'
import { Refusal, refusalOf } from '../refusal'
import { clientAddress } from './address'
import type { FunctionContext, ServerFunction, Work } from './serverFunction'

type Loaders = Record<string, () => Promise<{ default: ServerFunction }>>

/**
 * Vite expands the patterns when it builds, so they have to stay literals. Each value is a
 * function that imports its module only when called.
 */
const ownFunctions: Loaders = import.meta.glob<{ default: ServerFunction }>([
  '/src/**/backend/functions/*.ts',
  '!/src/**/*.test.ts',
])

/** Photos come as text inside the body, uncompressed. */
const largestBody = 48 * 1024 * 1024
/** Outside services are guests, and find out for themselves what they send. */
const largestNotice = 1024 * 1024

function byName(loaders: Loaders): Map<string, () => Promise<{ default: ServerFunction }>> {
  // The folder is dropped from the key, so a name has to be unique across all rooms; a clash
  // throws while the routes are being built, before one function could hide another.
  const functions = new Map<string, () => Promise<{ default: ServerFunction }>>()
  for (const [file, load] of Object.entries(loaders)) {
    const name = file.slice(file.lastIndexOf('/') + 1, -'.ts'.length)
    if (functions.has(name)) throw new Error(`two rooms have a server function ${name}`)
    functions.set(name, load)
  }
  return functions
}

const failure = (status: number, error: string, code: string) => Response.json({ error, code }, { status })

/** The server functions of all rooms, each loaded when it is first called. */
export function functionRoutes(backend: Backend, loaders = ownFunctions): Hono {
  const functions = byName(loaders)
  const routes = new Hono()

  // Has to be added before the route, since Hono runs handlers in the order of their registration.
  routes.use(bodyAtMost(largestBody, largestNotice))

  routes.all('/:name', async (context) => {
    const load = functions.get(context.req.param('name'))
    if (!load) throw new Refusal(404, '42883', 'There is no such function')
    const { default: called } = await load()
    const methods = called.kind === 'hook' ? called.methods : ['POST']
    if (!methods.includes(context.req.method)) throw new Refusal(405, '0A000', `Use ${methods.join(' or ')}`)

    // A hook gets its bytes unparsed, and an authorization header changes nothing about its
    // claims.
    const result =
      called.kind === 'hook'
        ? await called.work(new Uint8Array(await context.req.arrayBuffer()), contextFor(backend, nobody, context))
        : await call(called.work, context)
    // A function may build its own Response, which goes out as it is. Response.json() throws on
    // undefined, so a function that returns nothing answers null.
    return result instanceof Response ? result : Response.json(result ?? null)
  })

  async function call(work: Work<never, unknown>, context: Context) {
    // The caller comes first: a bad token is refused before the body is parsed, and the size
    // allowed in jsonBody() depends on the uid.
    const caller = await callerOf(backend, context.req.raw.headers)
    return work((await jsonBody(context, caller)) as never, contextFor(backend, caller, context))
  }

  routes.onError((error, context) => {
    const refusal = refusalOf(error)
    // 413 and 401 get a fixed text whatever the error said; other refusals below 500 keep their
    // message and are not logged.
    if (refusal?.status === 413) return failure(413, 'Za dużo danych', refusal.code)
    if (refusal?.status === 401) return failure(401, 'Unauthorized', refusal.code)
    if (refusal && refusal.status < 500) return failure(refusal.status, refusal.message, refusal.code)
    // a refusal that a function worded itself is meant to be read, a failure of the database is not
    const worded = error instanceof Refusal
    backend.log('error', `function ${context.req.path.split('/').at(-1)}: ${error.message}`, { stack: error.stack })
    return failure(refusal?.status ?? 500, worded ? error.message : 'Wystąpił błąd serwera', refusal?.code ?? 'XX000')
  })
  return routes
}

async function jsonBody(context: Context, { uid }: Claims): Promise<object> {
  const text = await context.req.text()
  // Lets a function without parameters be called with no body at all.
  if (text.trim() === '') return {}
  if (!uid && text.length > guestBytes) refuseLarger(guestBytes)
  const body = readJson(text)
  // typeof null is "object" too, hence the second test. A list passes, a bare text or number does
  // not.
  if (typeof body !== 'object' || body === null) throw new Refusal(400, '22P02', 'The body must be a JSON object')
  return body
}

function contextFor(backend: Backend, caller: Claims, { req, env }: Context): FunctionContext {
  const requireAccount = () => {
    if (!caller.uid) throw new Refusal(401, 'PGRST301', 'Unauthorized')
    return caller.uid
  }
  return {
    backend,
    caller,
    request: {
      method: req.method,
      url: new URL(req.url),
      headers: req.raw.headers,
      address: clientAddress(backend.settings, req.raw.headers, env),
    },
    // Binds the claims, so that a function's queries run with the rights of whoever called it.
    run: (sql, values) => backend.database.run(caller, sql, values),
    requireAccount,
    // Stricter than requireAccount(): the database must name the same user as the claims. A guest
    // gets 401 before the query, a user with a step of the sign-in still open gets 403.
    async requireUser() {
      const uid = requireAccount()
      const [row] = await backend.database.run<{ me: string | null }>(caller, 'select access.me() as me')
      if (row?.me !== uid) throw new Refusal(403, '42501', 'permission denied: the sign-in is not complete')
      return uid
    },
  }
}
