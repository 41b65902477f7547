import { type Claims, DatabaseError, type Value } from './database'
import { type Column, read, request } from './messages'
import { needsType, parameterOf, readerOf } from './values'

/** Sends a request to one session of PostgreSQL and gives the whole answer; a transaction of its own names its caller. */
type Exchange = (request: Uint8Array<ArrayBuffer>, claims?: Claims) => Promise<Buffer>

interface Prepared {
  name: string
  columns: { name: string; read: ((text: string) => unknown) | undefined }[]
  parameters: number[]
}

interface Outcome<Row> {
  rows: Row[]
  /** what ran, such as "COMMIT" */
  tag: string
  /** the state of the transaction afterwards: I none, T open, E failed */
  status: string
}

const keptStatements = 300
const claimsText = `select set_config('role', $1, true), set_config('app.uid', $2, true),
  set_config('app.sid', $3, true), set_config('app.organization', $4, true)`

/** Statements are forgotten when their tables changed, or when the server forgot them. */
const isOutdated = ({ code, message }: DatabaseError) =>
  code === '26000' || (code === '0A000' && message.includes('cached plan'))

/** One session with the statements it has prepared. */
export class Session {
  private readonly prepared = new Map<string, Prepared>()
  private readonly unwanted: string[] = []
  private names = 0

  constructor(
    private readonly exchange: Exchange,
    private readonly noted: (channel: string, payload: string) => void = () => {},
  ) {}

  /** Runs one statement as one transaction. */
  async single<Row>(claims: Claims, sql: string, values: readonly Value[], asBytes?: string): Promise<Row[]> {
    const { rows, status } = await this.run<Row>(claims.role, sql, values, claims, asBytes)
    if (status === 'I') return rows
    await this.run('', 'rollback', [])
    throw new DatabaseError('several statements in one transaction are the work of transaction()', '25001')
  }

  /**
   * Runs a statement as the role. With claims it is a transaction of its own, and role and claims end with it: all of it
   * is one round trip.
   */
  async run<Row>(
    role: string,
    sql: string,
    values: readonly Value[],
    claims?: Claims,
    asBytes?: string,
  ): Promise<Outcome<Row>> {
    const key = `${role} ${sql}`
    if (values.some(needsType) && !this.prepared.has(key)) await this.send(key, sql, null, claims)
    try {
      return await this.send<Row>(key, sql, values, claims, asBytes)
    } catch (error) {
      if (!(error instanceof DatabaseError && isOutdated(error))) throw error
      this.forget(key)
      if (claims) this.forget(claimsText)
      else throw error
      return this.send<Row>(key, sql, values, claims, asBytes)
    }
  }

  /** Sends the statement with its values, or only prepares it. */
  private async send<Row>(
    key: string,
    sql: string,
    values: readonly Value[] | null,
    claims: Claims | undefined,
    asBytes?: string,
  ): Promise<Outcome<Row>> {
    const steps: Step[] = []
    const unwanted = this.unwanted.splice(0)
    try {
      for (const name of unwanted) request.forget(name)
      if (claims) {
        const { uid, sid, organization } = claims
        steps.push(this.write(claimsText, claimsText, [claims.role, uid ?? '', sid ?? '', organization ?? '']))
      }
      steps.push(this.write(key, sql, values))
      request.sync()
    } catch (error) {
      request.drop()
      this.unwanted.push(...unwanted)
      throw error
    }
    return this.outcome<Row>(await this.exchange(request.take(), claims), steps, asBytes)
  }

  /** Writes one statement of a request, preparing it where that was not done before. */
  private write(key: string, sql: string, values: readonly Value[] | null): Step {
    const known = this.prepared.get(key)
    const prepared = known ?? { name: `s${this.names++}`, columns: [], parameters: [] }
    if (known) {
      // those that were not used for longest stand first
      this.prepared.delete(key)
      this.prepared.set(key, known)
    } else request.parse(prepared.name, sql)
    if (values) {
      const parameters = values.map((value, index) => parameterOf(value, prepared.parameters[index]))
      request.run(prepared.name, parameters)
    }
    return { key, prepared, isNew: !known }
  }

  private outcome<Row>(answer: Buffer, steps: Step[], asBytes?: string): Outcome<Row> {
    const rows: Row[] = []
    const { columns } = steps.at(-1)!.prepared
    const made = steps.filter(({ isNew }) => isNew)
    let described = -1
    let done = 0
    let tag = ''
    let failure: DatabaseError | undefined
    const status = read(answer, {
      parameters: (types) => {
        const { key, prepared } = made[++described]!
        prepared.parameters = types
        this.keep(key, prepared)
      },
      columns: (found) => void made[described]!.prepared.columns.push(...found.map(readable)),
      row: (bytes, at) => {
        if (done === steps.length - 1) rows.push(rowAt(bytes, at, columns, asBytes) as Row)
      },
      done: (text) => {
        tag = text
        done++
      },
      failed: (error) => (failure ??= error),
      noted: this.noted,
    })
    if (failure) throw failure
    return { rows, tag, status }
  }

  private keep(key: string, prepared: Prepared): void {
    // two requests may have prepared the same statement at the same time
    this.forget(key)
    this.prepared.set(key, prepared)
    const [oldest] = this.prepared.keys()
    if (this.prepared.size > keptStatements) this.forget(oldest!)
  }

  private forget(key: string): void {
    const prepared = this.prepared.get(key)
    if (!prepared) return
    this.prepared.delete(key)
    this.unwanted.push(prepared.name)
  }
}

interface Step {
  key: string
  prepared: Prepared
  isNew: boolean
}

const readable = ({ name, type }: Column) => ({ name, read: readerOf(type) })

function rowAt(
  answer: Buffer,
  start: number,
  columns: Prepared['columns'],
  asBytes: string | undefined,
): Record<string, unknown> {
  const row: Record<string, unknown> = {}
  let at = start + 2
  for (const { name, read } of columns) {
    const length = answer.readInt32BE(at)
    at += 4
    if (length < 0) {
      row[name] = null
      continue
    }
    const after = at + length
    if (name === asBytes) row[name] = answer.subarray(at, after)
    else {
      const text = answer.toString('utf8', at, after)
      row[name] = read ? read(text) : text
    }
    at = after
  }
  return row
}
