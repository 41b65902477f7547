import { Listing } from './conditions'
import type { Answer, BackendError, Connection } from './connection'
import type { ProcedureRequest, Result, TableRequest } from './dataRequest'
import { BackendFailure, failureOf, unreached } from './failure'
import type { Checked, Selected, Selection, Source } from './selection'

type CountedAnswer<Data> = { data: Data; count: number; error: null } | { data: null; count: null; error: BackendError }

type Item<Data> = Data extends readonly (infer Row)[] ? Row : never

/**
 * One question to the database, sent when it is awaited and not before; each await sends it anew. Its methods give a new
 * query and leave this one as it was.
 */
export class Query<From extends Source, Chosen, Data, Given = Answer<Data>>
  extends Listing<From, Chosen>
  implements PromiseLike<Given>
{
  private abort: AbortSignal | undefined

  constructor(
    private readonly connection: Connection,
    private readonly path: string,
    /** what is asked beside the rows */
    private readonly body: TableRequest | ProcedureRequest,
  ) {
    super()
  }

  private asking<Other>(more: Result): Other {
    return Object.assign(this.with({}), { body: { ...this.body, ...more } }) as unknown as Other
  }

  /** The columns to read: of the rows found, or of those just written. */
  select<const Wanted extends Selection<From> = readonly ['*']>(
    columns?: Checked<From, Wanted>,
  ): Query<From, Wanted, Selected<From, Wanted>[]> {
    return this.asking({ select: (columns as Selection<From> | undefined) ?? ['*'] } as Result)
  }

  /** Exactly one row; none or several are the error PGRST116. */
  single(): Query<From, Chosen, Item<Data>> {
    return this.asking({ expect: 'one' })
  }

  /** One row or null; several are the error PGRST116. */
  maybeSingle(): Query<From, Chosen, Item<Data> | null> {
    return this.asking({ expect: 'optional' })
  }

  /** Also counts all rows that meet the conditions, whatever the range. */
  count(): Query<From, Chosen, Data, CountedAnswer<Data>> {
    return this.asking({ count: true })
  }

  /** Gives up when the signal says so; the answer is then an error with the status 0. */
  signal(signal: AbortSignal | undefined): this {
    return Object.assign(this.with({}), { abort: signal })
  }

  // oxlint-disable-next-line unicorn/no-thenable -- a query is awaited like the answer that it stands for
  then<Kept = Given, Caught = never>(
    kept?: ((answer: Given) => Kept | PromiseLike<Kept>) | null,
    caught?: ((reason: unknown) => Caught | PromiseLike<Caught>) | null,
  ): Promise<Kept | Caught> {
    return this.send().then(kept as (answer: unknown) => Kept, caught)
  }

  private async send(): Promise<CountedAnswer<unknown>> {
    const { connection, path, body, rows, abort } = this
    try {
      if ('action' in body && (body.action === 'update' || body.action === 'delete') && !rows.where?.length)
        throw new BackendFailure('To change or delete rows takes a condition', '21000', 400)
      const token = (await connection.accessToken()) ?? connection.key
      const organization = connection.organization?.()
      const response = await connection.fetch(`${connection.url}/data/v1/${path}`, {
        method: 'POST',
        headers: {
          'content-type': 'application/json',
          authorization: `Bearer ${token}`,
          apikey: connection.key,
          ...(organization && { 'x-organization': organization }),
        },
        body: JSON.stringify({ ...body, ...rows }),
        signal: abort ?? null,
      })
      if (!response.ok) throw await failureOf(response)
      return { ...((await response.json()) as { data: unknown; count: number }), error: null }
    } catch (error) {
      return { data: null, count: null, error: unreached(error) }
    }
  }
}
