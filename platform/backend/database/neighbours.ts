import { type Claims, DatabaseError } from './database'

/** How long somebody waits before it matters whose statements the engine is busy with. */
const patienceSeconds = 3
/** How much of that time one person's statements may take. */
const shareSeconds = 2
/** Whoever held others up is refused for a while, each time twice as long. */
const firstRestSeconds = 10
const longestRestSeconds = 600

interface Call extends Claims {
  since: number
}

/**
 * The embedded engine does one thing after the other, for all companies on the machine. This knows who waits for it and
 * who keeps it busy, so that one person's long queries do not hold up the people of another company.
 */
export class Neighbours {
  private readonly calls = new Set<Call>()
  private readonly companies = new Map<string, { ids: string[]; readAt: number }>()
  /** seconds of the engine that each person took lately */
  private readonly shares = new Map<string, number>()
  private readonly rests = new Map<string, { seconds: number; until: number }>()

  constructor(private readonly companiesOf: (uid: string) => Promise<string[]>) {}

  /** Notes that somebody asks, until the returned function is called. */
  enter(claims: Claims): () => void {
    const call = { ...claims, since: performance.now() }
    this.calls.add(call)
    if (claims.uid) this.learn(claims.uid, call.since)
    return () => this.calls.delete(call)
  }

  /** Refuses whoever has just held others up. */
  admit({ uid }: Claims): void {
    const rest = uid && this.rests.get(uid)
    if (rest && rest.until > performance.now())
      throw new DatabaseError('your last queries took too long while others waited: try again in a while', '57014')
  }

  /** A new engine begins: nobody has waited for this one yet. */
  begin(): void {
    for (const call of this.calls) call.since = performance.now()
    this.shares.clear()
  }

  /** Told every so often whose statement runs; answers whether it has to end for the sake of others. */
  mustEnd(running: Claims | undefined, seconds: number): boolean {
    for (const [uid, share] of this.shares) {
      const left = share * (1 - seconds / patienceSeconds)
      if (left < 0.01) this.shares.delete(uid)
      else this.shares.set(uid, left)
    }
    if (!running || running.role === 'service') return false
    const who = running.uid ?? ''
    const share = (this.shares.get(who) ?? 0) + seconds
    this.shares.set(who, share)
    if (share < shareSeconds || !this.holdsUpOthers(who)) return false
    this.letRest(who)
    return true
  }

  private holdsUpOthers(uid: string): boolean {
    const idsOf = (person: string | null) => this.companies.get(person ?? '')?.ids ?? []
    const own = idsOf(uid)
    const longAgo = performance.now() - patienceSeconds * 1000
    return [...this.calls].some((call) => {
      const theirs = idsOf(call.uid)
      return call.since < longAgo && theirs.length > 0 && !theirs.some((company) => own.includes(company))
    })
  }

  private letRest(uid: string): void {
    if (!uid) return
    const seconds = Math.min((this.rests.get(uid)?.seconds ?? firstRestSeconds / 2) * 2, longestRestSeconds)
    this.rests.set(uid, { seconds, until: performance.now() + seconds * 1000 })
    setTimeout(() => this.rests.delete(uid), longestRestSeconds * 2000).unref()
  }

  private learn(uid: string, now: number): void {
    const known = this.companies.get(uid)
    if (known && now - known.readAt < 300_000) return
    if (this.companies.size > 5000) this.companies.clear()
    const ids = known?.ids ?? []
    this.companies.set(uid, { ids, readAt: now })
    this.companiesOf(uid)
      .then((found) => this.companies.set(uid, { ids: found, readAt: now }))
      .catch(() => this.companies.delete(uid))
  }
}
