import type { ServerFunctions } from '@/core/client/schema'
import type { ContentfulStatusCode } from 'hono/utils/http-status'
import type { Backend } from '../backend'
import type { Claims, Run } from '../database/database'
import { Refusal } from '../refusal'

export interface FunctionRequest {
  method: string
  url: URL
  headers: Headers
  /** the network address that the call came from, for limits on tries */
  address: string
}

export interface FunctionContext {
  backend: Backend
  /** on whose behalf the call comes; a guest has no uid */
  caller: Claims
  request: FunctionRequest
  /** Runs a statement with the caller's rights and no more. */
  run: Run
  /** The caller's id, also while steps of the sign-in are still owed; a guest is refused. */
  requireAccount: () => string
  /** The caller's id after a complete sign-in; everybody else is refused. */
  requireUser: () => Promise<string>
}

export type Work<Body, Result> = (body: Body, context: FunctionContext) => Promise<Result>

export type ServerFunction =
  | { kind: 'call'; work: Work<never, unknown> }
  | { kind: 'hook'; methods: readonly string[]; work: Work<Uint8Array, unknown> }

/**
 * What the application calls by `backendClient.invoke(name, { body })`. It is the default export of
 * src/<room>/backend/functions/<name>.ts; what it takes and gives stands in src/<room>/serverFunctions.ts, which both
 * sides read:
 *
 *   declare module '@/core/client/schema' {
 *     interface ServerFunctions {
 *       'gus-lookup': { body: { nip: string }; result: { name: string } }
 *     }
 *   }
 *
 * The body comes from outside: its type says what an honest caller sends. A Response is passed on as it is, anything
 * else becomes JSON.
 */
export function serverFunction<Body, Result>(work: Work<Body, Result>): ServerFunction {
  return { kind: 'call', work }
}

type Entry = { body: { action: string }; result: unknown }
type Actions<Name extends keyof ServerFunctions> = {
  [Each in Extract<ServerFunctions[Name], Entry> as Each['body']['action']]: Work<Each['body'], Each['result']>
}

/** A server function whose body names one of several actions, each with an entry of its own in ServerFunctions. */
export function serverActions<Name extends keyof ServerFunctions>(actions: Actions<Name>): ServerFunction {
  const known = new Map(Object.entries<Work<never, unknown>>(actions))
  return serverFunction<{ action?: unknown }, unknown>((body, context) => {
    const work = known.get(String(body.action))
    return work ? work(body as never, context) : refuse(`There is no action ${String(body.action)}`)
  })
}

/**
 * What an outside service calls: other methods, and the body byte by byte as its signature covers it. The caller is
 * always a guest; the function itself has to find out whether the call is genuine.
 */
export function webHook<Result>(methods: readonly string[], work: Work<Uint8Array, Result>): ServerFunction {
  return { kind: 'hook', methods, work }
}

/** Ends the call with a status and a text that the user may read. */
export function refuse(message: string, status: ContentfulStatusCode = 400): never {
  throw new Refusal(status, 'P0001', message)
}
