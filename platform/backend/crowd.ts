import type { HttpBindings } from '@hono/node-server'
import type { Backend } from './backend'

/** Reads that the database is given at once. A sale waits for these at most, and more of them would finish no sooner. */
const placesOf = ({ settings }: Backend) =>
  settings.databaseUrl ? Math.max(1, Math.floor(Number(settings.get('DATABASE_CONNECTIONS') ?? 16) * 0.75)) : 4

/** With fewer answers under way, another screen may begin. */
const calm = 200
const lookMilliseconds = 10
/** Screens that begin together. */
const group = 8
/** However busy it is, nobody is forgotten: a phone on a bad network takes long over its answer. */
const longestPause = 250

/**
 * When the server has been started anew, all screens of all restaurants come back at once and read what they missed. Whoever
 * sells goes past them, and they begin one after the other: each is soon done, instead of all of them at the very end.
 */
class Crowd {
  private reading = 0
  private readonly readers: (() => void)[] = []
  private underWay = 0
  private readonly returning: (() => void)[] = []
  private looking: NodeJS.Timeout | undefined
  private lastBegan = 0

  constructor(private readonly places: number) {}

  /** Reads as soon as it is this reader's turn. */
  async read<Result>(work: () => Promise<Result>): Promise<Result> {
    if (this.reading < this.places) this.reading++
    else await new Promise<void>((resolve) => this.readers.push(resolve))
    try {
      return await work()
    } finally {
      const next = this.readers.shift()
      if (next) next()
      else this.reading--
    }
  }

  /** Notes a request until its answer has left the server, which takes longer than finding it. */
  note({ outgoing }: Partial<HttpBindings>): void {
    if (!outgoing) return
    this.underWay++
    outgoing.once('close', () => this.underWay--)
  }

  /** Resolves when a screen that has come back may read anew. */
  begin(): Promise<void> {
    const turn = new Promise<void>((resolve) => this.returning.push(resolve))
    if (!this.looking) this.look()
    return turn
  }

  private look(): void {
    const now = performance.now()
    const most = this.underWay < calm ? group : now - this.lastBegan > longestPause ? 1 : 0
    const next = this.returning.splice(0, most)
    if (next.length > 0) this.lastBegan = now
    for (const begin of next) begin()
    this.looking = setTimeout(() => {
      this.looking = undefined
      if (this.returning.length > 0) this.look()
    }, lookMilliseconds)
  }
}

const crowds = new WeakMap<Backend, Crowd>()

export function crowdOf(backend: Backend): Crowd {
  const known = crowds.get(backend) ?? new Crowd(placesOf(backend))
  crowds.set(backend, known)
  return known
}
