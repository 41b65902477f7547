import type { Socket } from 'node:net'
import type { Duplex } from 'node:stream'
import pg from 'pg'
import { DatabaseError } from './database'
import { read } from './messages'
import { Session } from './session'

/** The connection was lost before the statement was sent: another one can take it. */
export class NotSent extends Error {}

interface Pending {
  answered: (answer: Buffer) => void
  failed: (error: Error) => void
}

const readyForQuery = 0x5a

/** One connection to a PostgreSQL server. It answers in the order in which it was asked. */
export class Connection {
  readonly session: Session
  private readonly waiting: Pending[] = []
  /** what has come of the answer under way, and where its next message begins */
  private parts: Buffer[] = []
  private length = 0
  private next = 0
  over = false

  private constructor(
    private readonly client: pg.Client,
    private readonly stream: Socket,
    private readonly noted: (channel: string, payload: string) => void,
    patienceSeconds: number,
  ) {
    this.session = new Session((request) => this.exchange(request), noted)
    stream.removeAllListeners('data')
    stream.on('data', (bytes: Buffer) => this.take(bytes))
    // a request to which nothing at all comes for so long will get no answer
    stream.setTimeout(patienceSeconds * 1000, () => {
      if (this.waiting.length > 0) stream.destroy()
    })
  }

  static async open(
    url: string,
    settings: Record<string, string>,
    noted: (channel: string, payload: string) => void = () => {},
    ended: (connection: Connection) => void = () => {},
    /** none: it may take for ever */
    patienceSeconds = 0,
  ): Promise<Connection> {
    const client = new pg.Client({
      connectionString: url,
      keepAlive: true,
      // a server that lost its power or its cable says nothing, and whoever listens would wait for hours
      keepAliveInitialDelayMillis: 10_000,
      connectionTimeoutMillis: 10_000,
    })
    // what happens to an open connection is told by its end
    client.on('error', () => {})
    await client.connect()
    // pg opens the connection; from here on, this one query that never ends has it for itself
    const connection = await new Promise<Connection>((resolve, reject) => {
      const submit = ({ stream }: { stream: Duplex }) =>
        resolve(new Connection(client, stream as Socket, noted, patienceSeconds))
      client.query({ submit, handleError: reject })
    })
    client.on('end', () => {
      connection.fail()
      ended(connection)
    })
    const names = Object.entries(settings).map(([name, value]) => `set_config('${name}', '${value}', false)`)
    await connection.session.run('', `select ${names.join(', ')}`, [])
    return connection
  }

  close(): Promise<void> {
    return this.client.end()
  }

  private exchange(request: Uint8Array): Promise<Buffer> {
    // a socket takes no more a while before it says that it has closed
    if (!this.stream.writable) this.over = true
    if (this.over) return Promise.reject(new NotSent())
    this.stream.write(request)
    return new Promise((answered, failed) => this.waiting.push({ answered, failed }))
  }

  /** Cuts the stream into answers. */
  private take(bytes: Buffer): void {
    let last = bytes
    this.parts.push(bytes)
    this.length += bytes.length
    while (this.next + 5 <= this.length) {
      if (this.next < this.length - last.length) {
        last = Buffer.concat(this.parts)
        this.parts = [last]
      }
      const at = this.next - (this.length - last.length)
      const after = this.next + 1 + last.readInt32BE(at + 1)
      if (last[at] !== readyForQuery) {
        this.next = after
        continue
      }
      if (after > this.length) return
      const all = this.parts.length === 1 ? last : Buffer.concat(this.parts)
      last = all.subarray(after)
      this.parts = [last]
      this.length = last.length
      this.next = 0
      this.waiting.shift()!.answered(all.subarray(0, after))
    }
    // what is told unasked
    if (this.waiting.length === 0 && this.next === this.length && this.length > 0) {
      // an error here says that the server ends the connection
      read(Buffer.concat(this.parts), { noted: this.noted, failed: () => (this.over = true) })
      this.parts = []
      this.length = this.next = 0
    }
  }

  /** Tells those who wait that no answer will come. */
  fail(): void {
    this.over = true
    let reason = 'the connection to the database was lost'
    if (this.next === this.length) read(Buffer.concat(this.parts), { failed: ({ message }) => (reason = message) })
    for (const { failed } of this.waiting.splice(0))
      failed(new DatabaseError(`${reason}; whether the statement took effect is not known`, '08007'))
  }
}
