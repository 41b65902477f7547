import type { Connection } from './connection'
import { beatSeconds, type FromClient, type FromServer, type RowEvent, type RowsWanted } from './realtimeMessages'
import type { Tables } from './schema'

/**
 * SUBSCRIBED   everything that happens from now on arrives
 * RECONNECTING the connection broke; it comes back by itself
 * REFUSED      the caller may not listen here
 * CLOSED       closed by the caller
 */
export type ChannelStatus = 'SUBSCRIBED' | 'RECONNECTING' | 'REFUSED' | 'CLOSED'

type RowOf<Table> = Table extends { row: infer Row } ? Row : never

export interface RowChange<Row> {
  /** MISSED: the connection was broken for a while, so anything may have changed: read anew */
  event: RowEvent | 'MISSED'
  /** null where there is none, or where the caller may not read it */
  new: Row | null
  old: Row | null
}

export interface RowsOptions<Name extends keyof Tables> {
  event?: RowEvent | '*'
  table: Name
  /** what the new or the old row must hold, mostly a branch_id */
  filter?: Partial<Record<keyof RowOf<Tables[Name]>, string>>
}

export interface Channel {
  onRows: <Name extends keyof Tables>(
    options: RowsOptions<Name>,
    handler: (change: RowChange<RowOf<Tables[Name]>>) => void,
  ) => Channel
  onBroadcast: (event: string, handler: (payload: unknown) => void) => Channel
  /** Begins to listen. After a broken connection the status SUBSCRIBED comes again, with missed set. */
  subscribe: (status?: (status: ChannelStatus, missed: boolean) => void) => Channel
  /** Sends to everybody else on the topic. Without a connection the newest message of each event waits for it. */
  send: (event: string, payload: unknown) => void
  close: () => void
}

interface Subscription {
  topic: string
  rows: { wanted: RowsWanted; handler: (change: RowChange<never>) => void }[]
  broadcasts: { event: string; handler: (payload: unknown) => void }[]
  status: (status: ChannelStatus, missed: boolean) => void
  joinedBefore: boolean
}

const longestPause = 30_000
/** How long a connection that may have died with the network has to answer. */
const proofMilliseconds = 2000
/** The connection outlasts a change of screens. */
const idleMilliseconds = 5000

/** One connection for all channels of the page. */
class Line {
  private socket: WebSocket | null = null
  private ready = false
  private attempts = 0
  private lastId = 0
  private token: string | null | undefined
  private lapsed = false
  private silence: ReturnType<typeof setTimeout> | undefined
  private retry: ReturnType<typeof setTimeout> | undefined
  private idle: ReturnType<typeof setTimeout> | undefined
  private readonly subscriptions = new Map<number, Subscription>()
  private readonly waiting = new Map<string, FromClient>()

  constructor(private readonly connection: Connection) {
    // the pause may be long by now, and the network has just come back
    globalThis.addEventListener?.('online', () => {
      if (this.subscriptions.size > 0 && !this.socket) this.open()
    })
    connection.whenReached?.add(() => {
      if (this.subscriptions.size > 0) this.prove()
    })
  }

  add(subscription: Subscription): number {
    const id = ++this.lastId
    this.subscriptions.set(id, subscription)
    clearTimeout(this.idle)
    if (this.ready) void this.renewToken().then(() => this.join(id))
    else if (!this.socket && !this.retry) this.open()
    return id
  }

  remove(id: number): void {
    const removed = this.subscriptions.get(id)
    if (!removed) return
    this.subscriptions.delete(id)
    this.send({ type: 'leave', id })
    removed.status('CLOSED', false)
    if (this.subscriptions.size === 0) this.idle = setTimeout(() => this.hangUp(), idleMilliseconds)
  }

  broadcast(topic: string, event: string, payload: unknown): void {
    const message: FromClient = { type: 'send', topic, event, payload }
    if (this.ready) this.send(message)
    else this.waiting.set(JSON.stringify([topic, event]), message)
  }

  private send(message: FromClient): void {
    if (this.ready) this.socket!.send(JSON.stringify(message))
  }

  private hangUp(): void {
    clearTimeout(this.retry)
    this.retry = undefined
    this.socket?.close()
  }

  private open(): void {
    clearTimeout(this.retry)
    this.retry = undefined
    this.ready = false
    this.socket?.close()
    const base = this.connection.url || globalThis.location.origin
    const socket = new WebSocket(`${base.replace(/^http/, 'ws')}/realtime/v1`)
    this.socket = socket
    this.token = undefined
    this.lapsed = false
    this.listenForSilence(socket)
    socket.onopen = async () => {
      await this.renewToken(socket)
      if (this.socket !== socket || socket.readyState !== WebSocket.OPEN) return
      this.ready = true
      for (const id of this.subscriptions.keys()) this.join(id)
      for (const message of this.waiting.values()) this.send(message)
      this.waiting.clear()
    }
    socket.onmessage = ({ data }) => {
      this.listenForSilence(socket)
      this.take(JSON.parse(data as string) as FromServer)
    }
    socket.onclose = () => this.lost(socket)
  }

  /** A connection from before a failed request may seem open and hear nothing; one that answers has missed nothing. */
  private prove(): void {
    if (!this.ready) return this.open()
    this.send({ type: 'alive' })
    this.listenForSilence(this.socket!, proofMilliseconds, () => this.open())
  }

  /** A network that went away closes nothing: only the missing beats tell. */
  private listenForSilence(
    socket: WebSocket,
    milliseconds = beatSeconds * 2500,
    then = () => {
      socket.close()
      this.lost(socket)
    },
  ): void {
    clearTimeout(this.silence)
    this.silence = setTimeout(then, milliseconds)
  }

  private lost(socket: WebSocket): void {
    if (this.socket !== socket) return
    clearTimeout(this.silence)
    this.socket = null
    this.ready = false
    if (this.subscriptions.size === 0) return
    for (const subscription of this.subscriptions.values()) subscription.status('RECONNECTING', false)
    const pause = Math.min(longestPause, 500 * 2 ** this.attempts++)
    // a server that starts anew does not meet everybody in the same moment
    this.retry = setTimeout(() => this.open(), pause * (0.5 + Math.random() / 2))
  }

  private join(id: number): void {
    const subscription = this.subscriptions.get(id)
    if (!subscription) return
    const { topic, rows, broadcasts } = subscription
    this.send({ type: 'join', id, topic, rows: rows.map(({ wanted }) => wanted), broadcasts: broadcasts.length > 0 })
  }

  /** Tells the server who calls whenever that has changed: a renewed token, a sign-in, a sign-out. */
  private async renewToken(socket = this.socket): Promise<void> {
    const token = await this.connection.accessToken().catch(() => null)
    if (token === this.token || socket?.readyState !== WebSocket.OPEN) return
    this.token = token
    socket.send(JSON.stringify({ type: 'caller', token } satisfies FromClient))
    if (!this.lapsed) return
    // what happened since the old token lapsed was not heard
    this.lapsed = false
    for (const id of this.subscriptions.keys()) this.join(id)
  }

  private take(message: FromServer): void {
    if (message.type === 'beat') return void this.renewToken()
    if (message.type === 'lapsed') {
      this.lapsed = true
      return void this.renewToken()
    }
    const subscription = this.subscriptions.get(message.id)
    if (!subscription) return
    switch (message.type) {
      case 'joined': {
        this.attempts = 0
        const missed = subscription.joinedBefore
        subscription.joinedBefore = true
        subscription.status('SUBSCRIBED', missed)
        if (missed) for (const { handler } of subscription.rows) handler({ event: 'MISSED', new: null, old: null })
        return
      }
      case 'refused':
        console.warn(`[Realtime] ${message.reason}`)
        return subscription.status('REFUSED', false)
      case 'row':
        return subscription.rows[message.index]?.handler(message as RowChange<never>)
      case 'broadcast':
        for (const { event, handler } of subscription.broadcasts) if (event === message.event) handler(message.payload)
    }
  }
}

export function createChannels(connection: Connection): (topic: string) => Channel {
  let line: Line | undefined

  return (topic) => {
    const shared = (line ??= new Line(connection))
    const subscription: Subscription = { topic, rows: [], broadcasts: [], status: () => {}, joinedBefore: false }
    let id: number | null = null

    const channel: Channel = {
      onRows({ event = '*', table, filter = {} }, handler) {
        const wanted = { event, table, filter: filter as Record<string, string> }
        subscription.rows.push({ wanted, handler: handler as (change: RowChange<never>) => void })
        return channel
      },
      onBroadcast(event, handler) {
        subscription.broadcasts.push({ event, handler })
        return channel
      },
      subscribe(status) {
        if (status) subscription.status = status
        id ??= shared.add(subscription)
        return channel
      },
      send: (event, payload) => shared.broadcast(topic, event, payload),
      close() {
        if (id !== null) shared.remove(id)
        id = null
      },
    }
    return channel
  }
}
