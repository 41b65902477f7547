import { setTimeout as wait } from 'node:timers/promises'
import { asService } from '#backend/auth/accounts'
import type { Backend } from '#backend/backend'
import { GoogleFailure } from './failure'
import { addressOf, type Interface } from './interfaces'
import { type Load, loadOf } from './load'
import { accessToken } from './tokens'

/** A branch's connection, as far as Google needs it. */
export interface Connection {
  id: string
  is_sample: boolean
}

export interface Asked {
  at: Interface
  /** what follows the interface's address, such as "/locations/123" */
  path: string
  method?: 'GET' | 'POST' | 'PATCH' | 'PUT' | 'DELETE'
  query?: Record<string, string | readonly string[] | undefined>
  body?: unknown
  /** a file in place of the body */
  file?: { bytes: Uint8Array<ArrayBuffer>; type: string }
}

/** The place's own entry of that name, whatever place the name says. */
export const entryIn = (collection: string, name: string): string =>
  `${collection}/${encodeURIComponent(String(name).split('/').at(-1)!)}`

/** How often something is asked again that Google had no time for, the pause growing each time. */
const tries = 4
const firstPauseMs = 400

function addressFor(backend: Backend, { at, path, query = {} }: Asked): string {
  const address = new URL(addressOf(backend.settings, at) + path)
  for (const [name, value] of Object.entries(query))
    for (const each of [value ?? []].flat()) address.searchParams.append(name, each)
  return address.href
}

async function reasonOf(response: Response): Promise<string> {
  const said = (await response.json().catch(() => ({}))) as { error?: { message?: unknown } }
  return typeof said.error?.message === 'string' ? said.error.message : String(response.status)
}

async function askWith<Answer>(
  backend: Backend,
  load: Load,
  asked: Asked,
  tokenFor: (refused: string | null) => Promise<string>,
): Promise<Answer> {
  const { method = 'GET', body, file } = asked
  const type = file?.type ?? (body !== undefined && 'application/json')
  const address = addressFor(backend, asked)
  let refused: string | null = null
  for (let attempt = 1; ; attempt++) {
    const token = await tokenFor(refused)
    const response = await load(address, {
      method,
      headers: {
        authorization: `Bearer ${token}`,
        ...(type && { 'content-type': type }),
      },
      ...(type && { body: file?.bytes ?? JSON.stringify(body) }),
    }).catch((error: Error) => {
      backend.log('warning', `Google does not answer ${method} ${asked.path}: ${error.message}`)
      return null
    })
    if (response?.ok) return (await response.json().catch(() => ({}))) as Answer

    const status = response?.status ?? 0
    if (status === 401 && refused === null) {
      refused = token
      continue
    }
    if (status === 401) throw new GoogleFailure('consent')
    if (status === 404) throw new GoogleFailure('gone')
    const isBusy = status === 429
    if (!isBusy && status >= 400 && status < 500) throw new GoogleFailure('refused', await reasonOf(response!))
    // what may have been done already is not done again
    if (attempt >= tries || (!isBusy && method !== 'GET')) throw new GoogleFailure(isBusy ? 'quota' : 'away')
    await wait(firstPauseMs * 2 ** (attempt - 1) * (0.5 + Math.random()))
  }
}

/**
 * Asks Google on behalf of a connection. Fails with a GoogleFailure, whose text the user may read. A consent that was taken
 * back shows on the connection from then on.
 */
export async function askGoogle<Answer = unknown>(
  backend: Backend,
  { id, is_sample }: Connection,
  asked: Asked,
): Promise<Answer> {
  const load = loadOf(backend, is_sample)
  try {
    return await askWith<Answer>(backend, load, asked, (refused) => accessToken(backend, load, id, refused))
  } catch (error) {
    if (error instanceof GoogleFailure && error.reason === 'consent')
      await asService(backend)(
        `update google_reviews_credentials set connection_status = 'token_error', last_sync_error = $2
         where id = $1 and is_active`,
        [id, error.message],
      )
    throw error
  }
}
