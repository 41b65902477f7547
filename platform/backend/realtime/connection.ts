/*
 * Serves one WebSocket client of the realtime service. Messages from the client pass through take
 * one after the other and set who it is and which channels it has joined. Database entries come in
 * through hear, which matches them against those channels and asks the rights anew for the present
 * claims before anything is sent. A joined channel is confirmed only when the connection's turn
 * comes, which spreads out the reading that follows. Calls to beat find dead sockets, and a token
 * that runs out turns the client back into nobody.
 */
import { randomUUID } from 'node:crypto'
import { decodeJwt } from 'jose'
import type { WebSocket } from 'ws'
import type { FromClient, FromServer, RowEvent, RowsWanted } from '@/core/client/realtimeMessages'
import { callerOf } from '../auth/tokens'
import type { Backend } from '../backend'
import { crowdOf } from '../crowd'
import { type Claims, nobody, service } from '../database/database'
import { readJson } from '../json'
import { Refusal } from '../refusal'
import type { Entry } from './outbox'
import type { Published } from './published'
import type { Rights } from './rights'

interface Channel {
  topic: string
  /**
   * The order matters: a row event names the wanted entry it answers by its index in this list.
   */
  rows: RowsWanted[]
  broadcasts: boolean
}

const mostChannels = 200
/** Who reads this much slower than things happen starts anew and reads the present state instead. */
const mostWaiting = 8 * 1024 * 1024

/**
 * Values are compared as text, so a branch_id of 7 meets the filter "7". An empty filter is met by
 * any row, but never by a missing one, such as the old side of an insert.
 */
const meets = (row: Record<string, unknown> | null, filter: Record<string, string>) =>
  row !== null && Object.entries(filter).every(([column, value]) => String(row[column]) === value)

/** One client: who it is, what it listens to, and what it may hear of that. */
export class Connection {
  private readonly id = randomUUID()
  private readonly channels = new Map<number, Channel>()
  private claims = nobody
  private lapses: NodeJS.Timeout | undefined
  private last = Promise.resolve()
  /**
   * Starts as true so that the first beat sends a ping instead of ending the connection.
   */
  private answered = true
  private turn: Promise<void> | undefined

  constructor(
    private readonly backend: Backend,
    private readonly socket: WebSocket,
    private readonly tables: Map<string, Published>,
    private readonly rights: Rights,
  ) {
    socket.on('message', (data: Buffer) => {
      // Chaining keeps the order although the work is asynchronous: a join sent right after a
      // caller message is judged by the new claims. The catch also keeps the chain usable, since a
      // rejected promise would skip what is queued behind it.
      this.last = this.last
        .then(() => this.take(readJson(data.toString()) as FromClient))
        .catch((error: Error) => {
          backend.log('warning', `a realtime message was not understood: ${error.message}`)
          socket.close(1008)
        })
    })
    socket.on('pong', () => (this.answered = true))
    socket.on('close', () => clearTimeout(this.lapses))
  }

  send(message: FromServer): void {
    if (this.socket.readyState !== this.socket.OPEN) return
    // Ends the socket at once, because a polite close would have to wait behind the data that is
    // not being read.
    if (this.socket.bufferedAmount > mostWaiting) this.socket.terminate()
    else this.socket.send(JSON.stringify(message))
  }

  /** Whoever joins a channel anew reads anew what it tells about. */
  missed(): void {
    // Replaces the earlier turn, which may be long over; with it, all channels would be told at
    // once.
    this.turn = crowdOf(this.backend).begin()
    for (const id of this.channels.keys()) this.tellJoined(id)
  }

  /** What happens is heard from now on; reading what was missed has its turn. */
  private tellJoined(id: number): void {
    this.turn ??= crowdOf(this.backend).begin()
    void this.turn.then(() => {
      // The client may have left the channel while the turn was awaited.
      if (this.channels.has(id)) this.send({ type: 'joined', id })
    })
  }

  beat(): void {
    if (!this.answered) return this.socket.terminate()
    this.answered = false
    this.socket.ping()
    this.send({ type: 'beat' })
  }

  private async take(message: FromClient): Promise<void> {
    switch (message.type) {
      case 'caller':
        return this.become(message.token)
      case 'join':
        return this.join(message.id, message)
      case 'leave':
        this.channels.delete(message.id)
        return
      case 'alive':
        return this.send({ type: 'beat' })
      case 'send':
        if (await this.may('send', message.topic))
          await this.backend.database.run(service, 'select realtime.broadcast($1, $2, $3::text::json, $4)', [
            message.topic,
            message.event,
            JSON.stringify(message.payload ?? null),
            this.id,
          ])
    }
  }

  private async become(token: string | null): Promise<void> {
    try {
      const claims = token ? await callerOf(this.backend, new Headers({ authorization: `Bearer ${token}` })) : nobody
      this.speakFor(claims)
      // decodeJwt checks no signature; it only reads the expiry, after callerOf has accepted the
      // token.
      const { exp } = claims.uid ? decodeJwt(token!) : {}
      // setTimeout takes at most 2^31-1 milliseconds, about 24.8 days, and fires almost at once
      // beyond that. A token valid for 30 days therefore lapses here after 24.8.
      if (exp) this.lapses = setTimeout(() => this.lapse(), Math.min(exp * 1000 - Date.now(), 2 ** 31 - 1))
    } catch (error) {
      // A refused token leaves the client connected as nobody. Other errors go up to the message
      // chain, which closes the socket.
      if (!(error instanceof Refusal)) throw error
      this.lapse()
    }
  }

  private speakFor(claims: Claims): void {
    // Otherwise the timer of the previous token would make the new caller lapse.
    clearTimeout(this.lapses)
    this.claims = claims
  }

  private may(action: 'listen' | 'send', topic: string): Promise<boolean> {
    return this.rights.may(this.claims, action, topic)
  }

  private lapse(): void {
    this.speakFor(nobody)
    this.send({ type: 'lapsed' })
  }

  private async join(id: number, channel: Channel): Promise<void> {
    const refuse = (reason: string) => this.send({ type: 'refused', id, reason })
    if (this.channels.size >= mostChannels) return refuse('There are too many channels on this connection')
    // Throwing closes the whole connection, while refuse only turns down this one channel.
    if (!Array.isArray(channel.rows)) throw new Error('rows must be a list')
    for (const { table, filter } of channel.rows) {
      const published = this.tables.get(table)
      if (!published) return refuse(`Changes of ${table} are not published`)
      // whoever may not read a column must not find out by its filter what stands there
      const hidden = Object.keys(filter).find(
        (column) => !published.columns.authenticated.includes(column) || Object.hasOwn(published.guards, column),
      )
      if (hidden) return refuse(`${table} has no column ${hidden}`)
    }
    // Only broadcasts are checked here; rights to rows are checked when a change is passed on.
    if (channel.broadcasts && !(await this.may('listen', channel.topic)))
      return refuse(`permission denied for the topic ${channel.topic}`)
    this.channels.set(id, channel)
    this.tellJoined(id)
  }

  /** Passes on what this client listens to and may hear of one transaction. */
  async hear(entries: readonly Entry[]): Promise<void> {
    for (const { source, event, new: payload, sender } of entries)
      if (source.startsWith('topic ') && sender !== this.id) await this.hearTopic(source.slice(6), event, payload)

    for (const table of new Set(entries.map((entry) => entry.source))) {
      const published = this.tables.get(table)
      if (published)
        await this.hearRows(
          published,
          entries.filter((entry) => entry.source === table),
        )
    }
  }

  private async hearTopic(topic: string, event: string, payload: unknown): Promise<void> {
    for (const [id, channel] of this.channels)
      if (channel.broadcasts && channel.topic === topic && (await this.may('listen', topic)))
        this.send({ type: 'broadcast', id, event, payload })
  }

  private async hearRows(table: Published, entries: Entry[]): Promise<void> {
    // Either side of a change may meet the filter: a row moved from branch 1 to 2 is told to
    // listeners of both. One entry that meets two wanted items of a channel is told twice, with
    // different indexes.
    const told = [...this.channels].flatMap(([id, { rows }]) =>
      rows.flatMap((wanted, index) =>
        wanted.table === table.name
          ? entries
              .filter((entry) => wanted.event === '*' || wanted.event === entry.event)
              .filter((entry) => meets(entry.new, wanted.filter) || meets(entry.old, wanted.filter))
              .map((entry) => ({ id, index, entry, named: Object.keys(wanted.filter).join() === 'branch_id' }))
          : [],
      ),
    )
    if (told.length === 0) return
    const visible = await this.rights.visible(
      this.claims,
      table,
      told.flatMap(({ entry }) => [entry.new, entry.old]),
    )
    for (const { id, index, entry, named } of told) {
      const [added, removed] = [visible(entry.new), visible(entry.old)]
      // With hints, a listener that filters by branch_id alone learns that something changed even
      // when it may see neither side of the row.
      if (added || removed || (table.hints && named))
        this.send({ type: 'row', id, index, event: entry.event as RowEvent, new: added, old: removed })
    }
  }

  /** The topics that say of a branch that something changed, as this transaction's rows make them speak. */
  static notices(tables: Map<string, Published>, entries: readonly Entry[]): Entry[] {
    // The set makes a topic speak once per transaction: fifty changed rows of one branch give one
    // notice, and a row that moves between branches gives one for each.
    const topics = new Set(
      entries.flatMap(({ source, new: added, old }) =>
        (tables.get(source)?.notices ?? []).flatMap((topic) =>
          [added?.branch_id, old?.branch_id].filter(Boolean).map((branch) => `topic ${topic}${String(branch)}`),
        ),
      ),
    )
    // Without a sender, no connection skips the notice as its own.
    return [...topics].map((source) => ({ source, event: 'changed', new: null, old: null, sender: null }))
  }
}
