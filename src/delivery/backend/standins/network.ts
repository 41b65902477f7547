/*
 * Gives each played platform a Hono router and an `answer` function that stands in for fetch. A
 * call first meets the mood, then the check of its host, then the platform's own routes; a
 * `Refusal` thrown on the way becomes a JSON answer with its status, and other errors go on to be
 * thrown. The readers of bodies and tokens below are shared by those routes.
 */
import { type Context, Hono } from 'hono'
import type { ContentfulStatusCode } from 'hono/utils/http-status'
import { z } from 'zod'

/** What a platform answers to whoever does something wrong. */
export class Refusal extends Error {
  constructor(
    readonly status: ContentfulStatusCode,
    message: string,
  ) {
    super(message)
  }
}

export type Mood = 'well' | 'down' | 'busy' | 'forgetful'

const isReading = (method: string) => method === 'GET' || method === 'HEAD'

/** A platform's side of the network. `signIn` is how its hosts for tokens begin, `calls` the others. */
export function makeNetwork(hosts: { signIn?: RegExp; calls?: RegExp }, signInPath?: string) {
  const routes = new Hono()
  routes.notFound((context) => context.json({ message: 'Not found' }, 404))
  routes.onError((error, context) => {
    if (error instanceof Refusal) return context.json({ message: error.message }, error.status)
    throw error
  })
  routes.use(async ({ req }, next) => {
    const { hostname, pathname } = new URL(req.url)
    // On the sign-in path a host for calls is wrong, and elsewhere a host for tokens is. A pattern
    // that isn't given refuses nothing.
    const wrong = pathname === signInPath ? hosts.calls : hosts.signIn
    if (wrong?.test(hostname)) throw new Refusal(404, `Not found at ${hostname}`)
    await next()
  })
  const network = {
    mood: 'well' as Mood,
    /** Stands for fetch. */
    answer: async (address: string | URL | Request, init?: RequestInit): Promise<Response> => {
      // Here and when busy the routes aren't reached, so the call changes nothing.
      if (network.mood === 'down') throw new TypeError('fetch failed')
      if (network.mood === 'busy')
        return Response.json({ message: 'Too many requests' }, { status: 429, headers: { 'retry-after': '60' } })
      const request = new Request(address, init)
      const answer = await routes.fetch(request)
      // The routes have already done their work, so a caller who tries again may meet a conflict.
      // Reading calls still get their answer.
      if (network.mood === 'forgetful' && !isReading(request.method)) throw new TypeError('fetch failed')
      return answer
    },
  }
  return { routes, network }
}

export const bearer = ({ req }: Context) => /^Bearer (\S+)$/.exec(req.header('authorization') ?? '')?.[1] ?? ''

/** An instant with its zone. */
export const moment = z.iso.datetime({ offset: true })

/** What a call says, as far as the platform takes it. */
export async function bodyOf<T>({ req }: Context, form: z.ZodType<T>): Promise<T> {
  const text = await req.text()
  // A call without a body needs no content type and is read as `{}`; the form then decides whether
  // that is enough.
  if (text && !req.header('content-type')?.startsWith('application/json'))
    throw new Refusal(415, 'The body is no application/json')
  let said: unknown
  try {
    said = JSON.parse(text || '{}')
  } catch {
    throw new Refusal(400, 'The body is no JSON')
  }
  const read = form.safeParse(said)
  if (!read.success) throw new Refusal(400, z.prettifyError(read.error))
  return read.data
}

export async function formOf({ req }: Context): Promise<URLSearchParams> {
  if (!req.header('content-type')?.startsWith('application/x-www-form-urlencoded'))
    throw new Refusal(400, 'invalid_request: the body is no form')
  return new URLSearchParams(await req.text())
}
