import type { Connection } from './connection'
import { BackendFailure, failureOf, unreached, worded } from './failure'
import type { ServerFunctions } from './schema'

/** The failure of a server function, with the HTTP response that brought it; its body is still unread. */
export class FunctionError extends BackendFailure {
  constructor(
    { message, code, status }: BackendFailure,
    /** null when the backend was not reached */
    readonly context: Response | null,
  ) {
    super(message, code, status)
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
      if (!response.ok) return { data: null, error: new FunctionError(await failureOf(response), response) }
      data = await contentOf(response)
    } catch (error) {
      return { data: null, error: new FunctionError(unreached(error), null) }
    }
    return { data: data as never, error: null }
  }
}

/** A function that answers may still refuse, with a sentence. */
function withWordedError(content: unknown): unknown {
  const { error } = (content ?? {}) as { error?: unknown }
  return typeof error === 'string' ? { ...(content as object), error: worded(error) } : content
}

function contentOf(response: Response): Promise<unknown> {
  const type = response.headers.get('content-type') ?? ''
  if (type.startsWith('application/json')) return response.json().then(withWordedError)
  return type.startsWith('text/') ? response.text() : response.blob()
}
