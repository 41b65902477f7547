import type { BackendError, Connection } from './connection'
import type { ServerFunctions } from './schema'

/** The failure of a server function, with the HTTP response that brought it; its body is still unread. */
export class FunctionError extends Error implements BackendError {
  readonly details = null
  readonly hint = null

  constructor(
    message: string,
    readonly code: string,
    readonly status: number,
    /** null when the backend was not reached */
    readonly context: Response | null,
  ) {
    super(message)
    this.name = 'FunctionError'
  }
}

export type FunctionAnswer<Data> = { data: Data; error: null } | { data: null; error: FunctionError }

type BodyOf<Entry> = Entry extends { body: infer Body } ? Body : never

/** What the function gives for this body; a function with several actions has one entry for each of them. */
type ResultFor<Entry, Body> = Entry extends { body: infer Taken; result: infer Given }
  ? Body extends Taken
    ? Given
    : never
  : never

export type Invoke = <Name extends keyof ServerFunctions, const Body extends BodyOf<ServerFunctions[Name]>>(
  name: Name,
  options?: { body?: Body; headers?: Record<string, string> },
) => Promise<FunctionAnswer<ResultFor<ServerFunctions[Name], Body>>>

export function createInvoke(connection: Connection): Invoke {
  return async (name, { body, headers } = {}) => {
    let response: Response
    let data: unknown
    try {
      const token = (await connection.accessToken()) ?? connection.key
      response = await connection.fetch(`${connection.url}/functions/v1/${String(name)}`, {
        method: 'POST',
        headers: {
          'content-type': 'application/json',
          authorization: `Bearer ${token}`,
          apikey: connection.key,
          ...headers,
        },
        body: JSON.stringify(body ?? {}),
      })
      if (!response.ok) return { data: null, error: await errorOf(response) }
      data = await contentOf(response)
    } catch (error) {
      return { data: null, error: new FunctionError((error as Error).message, '', 0, null) }
    }
    return { data: data as never, error: null }
  }
}

async function errorOf(response: Response): Promise<FunctionError> {
  const told = (await response
    .clone()
    .json()
    .catch(() => null)) as { error?: unknown; code?: unknown } | null
  const message = typeof told?.error === 'string' ? told.error : `The server function answered ${response.status}`
  return new FunctionError(message, typeof told?.code === 'string' ? told.code : '', response.status, response)
}

function contentOf(response: Response): Promise<unknown> {
  const type = response.headers.get('content-type') ?? ''
  if (type.startsWith('application/json')) return response.json()
  return type.startsWith('text/') ? response.text() : response.blob()
}
