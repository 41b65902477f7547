/*
 * Calls the function routes the way a browser would, through createInvoke() with a fetch that
 * hands each request straight to routes.request(), so no server has to listen. The backend is a
 * stub whose database gives the same row to every query and whose log fills one array. That array
 * is shared by all tests here and compared as a whole, so another test that logs earlier would
 * break the comparison.
 */
import { describe, expect, it } from 'vitest'
import { createInvoke, type FunctionAnswer } from '@/core/client/functions'
import { signAccessToken } from '../auth/tokens'
import type { Backend } from '../backend'
import { DatabaseError } from '../database/database'
import { functionRoutes } from './routes'
import { refuse, type ServerFunction, serverActions, serverFunction, webHook } from './serverFunction'

const logged: string[] = []
const uid = '11111111-1111-4111-8111-111111111111'
const backend = {
  settings: { secret: 'a secret of this test', get: (name: string) => (name === 'PROXIES' ? '1' : null) },
  // a user who still owes a step of the sign-in
  database: { run: () => Promise.resolve([{ me: null }]) },
  log: (_level: string, text: string) => logged.push(text),
} as unknown as Backend

const functions: Record<string, ServerFunction> = {
  echo: serverFunction(async (body: object, { caller, request }) => ({ body, uid: caller.uid, from: request.address })),
  account: serverFunction(async (_, { requireAccount }) => requireAccount()),
  user: serverFunction(async (_, { requireUser }) => requireUser()),
  refusing: serverFunction(async () => refuse('Poczekaj chwilę', 429)),
  broken: serverFunction(async () => {
    // The name of the table may reach the log but not the answer; the test of failures checks
    // both.
    throw new DatabaseError('relation "secret_table" does not exist', 'XX000')
  }),
  several: serverActions<never>({ greet: async ({ name }: { name: string }) => `Dzień dobry, ${name}` } as never),
  paid: webHook(['GET', 'POST'], async (body, { caller }) => new Response(`${body.length} ${caller.role}`)),
}
/**
 * The keys look like the paths that import.meta.glob gives, because the routes take the name from
 * them: /src/room/backend/functions/echo.ts is called as echo.
 */
const routes = functionRoutes(
  backend,
  Object.fromEntries(
    Object.entries(functions).map(([name, made]) => [
      `/src/room/backend/functions/${name}.ts`,
      () => Promise.resolve({ default: made }),
    ]),
  ),
)

const clientOf = (
  token: string | null,
  fetch = async (input: string, init?: RequestInit) => routes.request(input, init),
) =>
  createInvoke({
    url: '',
    key: 'public-key',
    accessToken: () => Promise.resolve(token),
    // The client puts /functions/v1 in front of the name, which these routes do not know:
    // /functions/v1/echo has to arrive as /echo.
    fetch: (input, init) => fetch((input as string).replace('/functions/v1', ''), init),
  }) as (
    name: string,
    options?: { body?: object; headers?: Record<string, string> },
  ) => Promise<FunctionAnswer<unknown>>

describe('server functions', () => {
  it('know the caller and the address that the last proxy saw', async () => {
    const invoke = clientOf(await signAccessToken(backend, uid, uid, 60))
    // PROXIES is 1 in the stub, so only the last entry counts; the one before it could have been
    // written by the caller himself.
    const headers = { 'x-forwarded-for': '1.1.1.1, 203.0.113.7' }
    expect(await invoke('echo', { body: { a: 1 }, headers })).toEqual({
      data: { body: { a: 1 }, uid, from: '203.0.113.7' },
      error: null,
    })
    // The same token passes one check and fails the other: requireAccount() is content with the
    // uid in the claims, while requireUser() also asks the database, where the stub answers null.
    expect(await invoke('account')).toEqual({ data: uid, error: null })
    expect((await invoke('user')).error).toMatchObject({ status: 403, code: '42501' })
  })

  it('answer a failure with a text, its status and a response that can still be read', async () => {
    const guest = clientOf(null)
    // Every plain object inherits "constructor", so this case would find something if the
    // functions were looked up in an object and not in a Map.
    const cases = [
      ['refusing', 429, 'Poczekaj chwilę'],
      ['account', 401, 'Unauthorized'],
      ['broken', 500, 'Wystąpił błąd serwera'],
      ['constructor', 404, 'There is no such function'],
    ] as const
    for (const [name, status, message] of cases) {
      const { error } = await guest(name)
      expect(error, name).toMatchObject({ status, message })
      expect(await error!.context!.json()).toMatchObject({ error: message })
    }
    // One entry for four failures: 429, 401 and 404 are answered before onError() comes to its
    // log.
    expect(logged).toEqual(['function broken: relation "secret_table" does not exist'])
    // echo asks for no account, so a guest would get through; a token that does not hold is
    // refused and not taken for a guest.
    expect((await clientOf('a.lapsed.token')('echo')).error).toMatchObject({ status: 401, message: 'Unauthorized' })
    const offline = clientOf(null, () => Promise.reject(new TypeError('Failed to fetch')))
    expect((await offline('echo')).error).toMatchObject({ status: 0, message: 'Failed to fetch', context: null })
  })

  it('choose by action', async () => {
    const invoke = clientOf(null)
    expect((await invoke('several', { body: { action: 'greet', name: 'Zoé' } })).data).toBe('Dzień dobry, Zoé')
    // Neither a name that objects inherit nor a missing action may choose one.
    for (const action of ['toString', undefined])
      expect((await invoke('several', { body: { action } })).error).toMatchObject({ status: 400 })
  })

  it('take the raw body and the declared methods of outside services, never their claims', async () => {
    // The byte 255 never occurs in UTF-8, so this body is no text. The answer "3 anon" shows that
    // the hook got three bytes and that the bearer token was not even looked at, as a bad one
    // would have given 401.
    const post = { method: 'POST', body: new Uint8Array([0, 255, 10]), headers: { authorization: 'Bearer a.b.c' } }
    expect(await (await routes.request('/paid', post)).text()).toBe('3 anon')
    expect((await routes.request('/paid')).status).toBe(200)
    expect((await routes.request('/paid', { method: 'DELETE' })).status).toBe(405)
    // A function that is no hook takes POST alone, and broken JSON is the sender's mistake, hence
    // 400 and not 500.
    expect((await routes.request('/echo')).status).toBe(405)
    expect((await routes.request('/echo', { method: 'POST', body: '[broken' })).status).toBe(400)
  })
})
