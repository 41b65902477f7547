import { alone } from '../alone'
import type { Session } from './session'

export type SessionStorage = Pick<Storage, 'getItem' | 'setItem' | 'removeItem'>

export const SESSION_KEY_PREFIX = 'kelmora-session-'

/** The backend's host up to its first dot: one browser may hold sessions of several backends on one site. */
export const backendLabel = (url: string) => (URL.canParse(url) ? new URL(url).hostname.split('.')[0]! : 'app')

interface Kept extends Session {
  /** by this device's clock, which may be wrong by hours but runs as fast as any other */
  received_at: number
}

function pageStorage(): SessionStorage | undefined {
  try {
    return globalThis.localStorage
  } catch {
    // a browser may forbid it
    return undefined
  }
}

/** Where the tabs of a browser keep their one session, and how they agree on it. */
export class SessionStore {
  private readonly key: string
  private readonly storage: SessionStorage | undefined
  /** stands in for a storage that is missing or refuses to write */
  private readonly memory = new Map<string, string>()
  private parsed: { text: string; session: Kept } | null = null
  private last: string | null = null

  constructor(url: string, storage?: SessionStorage) {
    this.storage = storage ?? pageStorage()
    this.key = `${SESSION_KEY_PREFIX}${backendLabel(url)}-tokens`
  }

  private get(key: string): string | null {
    try {
      return this.memory.get(key) ?? this.storage?.getItem(key) ?? null
    } catch {
      return null
    }
  }

  private set(key: string, text: string): void {
    try {
      if (!this.storage) throw new Error('no storage')
      this.storage.setItem(key, text)
      this.memory.delete(key)
    } catch {
      this.memory.set(key, text)
    }
  }

  /** The same session is the same object, until it changes. */
  read(): Session | null {
    const text = this.get(this.key)
    if (text !== this.parsed?.text) this.parsed = text === null ? null : parse(text)
    if (this.parsed) this.last = this.parsed.session.refresh_token
    return this.parsed?.session ?? null
  }

  write(session: Session): void {
    this.set(this.key, JSON.stringify({ ...session, received_at: Date.now() } satisfies Kept))
    this.read()
  }

  remove(): void {
    this.memory.delete(this.key)
    this.last = null
    try {
      this.storage?.removeItem(this.key)
    } catch {
      // nothing was kept there
    }
  }

  /** Also of a session that the application has just swept out of the storage: it still has to be ended. */
  lastRefreshToken(): string | null {
    return this.read()?.refresh_token ?? this.last
  }

  secondsLeft(session: Session): number {
    const age = (Date.now() - (session as Kept).received_at) / 1000
    // the clock was set back: nobody knows how old the token is
    return age < -60 ? 0 : session.expires_in - age
  }

  isSameSignIn(one: Pick<Session, 'refresh_token'>, other: Pick<Session, 'refresh_token'>): boolean {
    return one.refresh_token.split('.')[0] === other.refresh_token.split('.')[0]
  }

  /** Proves to the backend that a later sign-in comes from the same browser. It outlives the sessions. */
  get browser(): string {
    const known = this.get('sign_in_browser')
    if (known) return known
    const made = Array.from(crypto.getRandomValues(new Uint8Array(24)), (byte) => byte.toString(16).padStart(2, '0'))
    this.set('sign_in_browser', made.join(''))
    return made.join('')
  }

  /** Runs the work while no other tab runs it. */
  alone<Result>(work: () => Promise<Result>): Promise<Result> {
    return alone(this.key, work)
  }

  onChangeElsewhere(heard: (before: Session | null, now: Session | null) => void): void {
    if (typeof window === 'undefined') return
    window.addEventListener('storage', ({ key, oldValue }) => {
      if (key !== this.key && key !== null) return
      // without a key, everything was cleared
      const before = key === null ? this.parsed?.session : oldValue && parse(oldValue)?.session
      const now = this.read()
      if ((before || null)?.refresh_token !== now?.refresh_token) heard(before || null, now)
    })
  }
}

function parse(text: string): { text: string; session: Kept } | null {
  try {
    const session = JSON.parse(text) as Kept
    return typeof session.refresh_token === 'string' && typeof session.access_token === 'string'
      ? { text, session }
      : null
  } catch {
    return null
  }
}
