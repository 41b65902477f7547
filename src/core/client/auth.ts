import type { Answer, BackendError, Connection } from './connection'
import { BackendFailure, failureOf, unreached } from './failure'
import type { Session, User } from './session'
import { type SessionStorage, SessionStore } from './sessionStore'

export type AuthEvent = 'SIGNED_IN' | 'SIGNED_OUT' | 'TOKEN_REFRESHED' | 'PASSWORD_RECOVERY'
type AuthListener = (event: AuthEvent, session: Session | null) => void

export interface AuthSettings {
  /** where the session is kept; a page uses its local storage, a test a map of its own */
  storage?: SessionStorage
  /** false on a page that hands the tokens in its address to another application */
  takesSessionFromAddress?: boolean
  /** waits for askBeforeChange before tokens from elsewhere take the place of another account */
  asksBeforeChange?: boolean
}

/** Whether the arriving account may take the place of the one that is signed in. */
type ChangeQuestion = (present: User, arriving: User) => Promise<boolean>

/** Seconds that an access token still has to be good for when it is sent, and when the page renews it by itself. */
const margins = { sent: 60, renewed: 600 }

/** The code of the answer when the user did not want to change the account. */
export const ACCOUNT_KEPT = 'account_kept'

const isRefusal = (error: BackendError) => error.status === 401

const eventOf = (session: Session): AuthEvent => (session.opened_by === 'recovery' ? 'PASSWORD_RECOVERY' : 'SIGNED_IN')

/** Who is signed in. All tabs share one session. */
export function createAuth(connection: Connection, settings: AuthSettings = {}) {
  const store = new SessionStore(connection.url, settings.storage)
  const listeners = new Set<AuthListener>()
  /** who came in by the address of the page before anybody listened */
  let unheard: Session | null = null

  function tell(event: AuthEvent, session: Session | null): void {
    for (const listener of listeners) {
      try {
        listener(event, session)
      } catch (error) {
        console.error(error)
      }
    }
  }

  async function ask<Data>(path: string, body: object, patience = 30_000): Promise<Answer<Data>> {
    try {
      const response = await connection.fetch(`${connection.url}/auth/v1${path}`, {
        method: 'POST',
        headers: { 'content-type': 'application/json', apikey: connection.key },
        body: JSON.stringify(body),
        signal: AbortSignal.timeout(patience),
      })
      if (!response.ok) return { data: null, error: await failureOf(response) }
      return { data: (response.status === 204 ? null : await response.json()) as Data, error: null }
    } catch (error) {
      return { data: null, error: unreached(error) }
    }
  }

  const nobody = () => new BackendFailure('Nobody is signed in', 'session_missing', 401)

  let askBeforeChange: (question: ChangeQuestion) => void = () => {}
  const question = settings.asksBeforeChange
    ? new Promise<ChangeQuestion>((resolve) => (askBeforeChange = resolve))
    : null

  /**
   * Anybody can send a link with tokens of his own. It must not move a signed-in user, and a till in another tab, to a
   * stranger's account unasked.
   */
  async function mayReplace(arriving: User): Promise<boolean> {
    const present = store.read()?.user
    return !present || present.id === arriving.id || !question || (await question)(present, arriving)
  }

  /** Takes over tokens that came from elsewhere. Their first renewal binds them to this browser. */
  async function adopt(refresh_token: string): Promise<Answer<Session>> {
    const answer = await ask<Session>('/token', { grant: 'refresh', refresh_token, browser: store.browser })
    if (!answer.data) return answer
    if (!(await mayReplace(answer.data.user))) {
      await ask('/logout', { refresh_token: answer.data.refresh_token }, 10_000)
      return { data: null, error: new BackendFailure('The user stays with the present account', ACCOUNT_KEPT, 401) }
    }
    store.write(answer.data)
    tell(eventOf(answer.data), answer.data)
    return answer
  }

  let renewing: Promise<Answer<Session>> | null = null

  /** One renewal at a time, also between tabs; whoever waited takes what the other one got. */
  function renew(): Promise<Answer<Session>> {
    const before = store.read()
    if (!before) return Promise.resolve({ data: null, error: nobody() })
    renewing ??= store
      .alone(async (): Promise<Answer<Session>> => {
        const now = store.read()
        if (!now) return { data: null, error: nobody() }
        if (now.refresh_token !== before.refresh_token) return { data: now, error: null }
        const { refresh_token } = now
        const answer = await ask<Session>('/token', { grant: 'refresh', refresh_token, browser: store.browser }, 15_000)
        if (!answer.data) return answer
        // signed out meanwhile, or signed in as somebody else
        const present = store.read()
        if (!present || !store.isSameSignIn(present, answer.data)) return { data: null, error: nobody() }
        store.write(answer.data)
        tell('TOKEN_REFRESHED', answer.data)
        return answer
      })
      .finally(() => (renewing = null))
    return renewing
  }

  // ── By itself ───────────────────────────────────────────────────────────────────────────────────────────────

  let toldOfFailure = false

  /** Timers stand still while a laptop sleeps: what counts is how old the token is whenever one fires. */
  async function keepFresh(): Promise<void> {
    const session = store.read()
    if (!session || store.secondsLeft(session) > margins.renewed) return
    const { error } = await renew()
    if (!error) toldOfFailure = false
    else if (isRefusal(error) && store.read()?.refresh_token === session.refresh_token) {
      store.remove()
      tell('SIGNED_OUT', null)
    } else if (store.read() && store.secondsLeft(session) <= 0 && !toldOfFailure) {
      toldOfFailure = true
      tell('TOKEN_REFRESHED', null)
    }
  }
  const timer: unknown = setInterval(() => void keepFresh(), 30_000)
  // a test or a script may end while a client exists
  if (typeof timer === 'object') (timer as { unref: () => void }).unref()

  store.onChangeElsewhere((before, now) => {
    if (!now) return tell('SIGNED_OUT', null)
    const isSame = before && store.isSameSignIn(before, now)
    tell(isSame ? 'TOKEN_REFRESHED' : eventOf(now), now)
  })

  /** Links of e-mails and other sign-in services bring the tokens in the address of the page. */
  async function takeFromAddress(): Promise<void> {
    if (typeof window === 'undefined' || settings.takesSessionFromAddress === false) return
    const hash = new URLSearchParams(window.location.hash.slice(1))
    const refreshToken = hash.get('refresh_token')
    if (!refreshToken || !hash.has('access_token')) return
    const held = store.read()
    const isKnown = held !== null && store.isSameSignIn(held, { refresh_token: refreshToken })
    const { data, error } = isKnown ? { data: null, error: null } : await adopt(refreshToken)
    if (error && !isRefusal(error)) return
    if (data && listeners.size === 0) unheard = data
    // the tokens leave the address bar and the history; that this is a recovery stays for the page that handles it
    const { pathname, search } = window.location
    const rest = !error && hash.get('type') === 'recovery' ? '#type=recovery' : ''
    window.history.replaceState(window.history.state, '', `${pathname}${search}${rest}`)
  }
  const ready = takeFromAddress()

  return {
    /** The access token for a request, good for a while yet. */
    async accessToken(): Promise<string | null> {
      await ready
      const session = store.read()
      if (!session) return null
      if (store.secondsLeft(session) <= margins.sent) await renew()
      // an old one earns the refusal that leads to the sign-in page; none at all would pass for a guest
      return (store.read() ?? session).access_token
    },

    /** The session as this browser holds it, also while the backend cannot be reached. */
    async getSession(): Promise<Answer<Session | null>> {
      await ready
      return { data: store.read(), error: null }
    },

    /** The user as the backend knows him now. */
    async getUser(): Promise<Answer<User>> {
      const token = await this.accessToken()
      if (!token) return { data: null, error: nobody() }
      try {
        const response = await connection.fetch(`${connection.url}/auth/v1/token/user`, {
          headers: { authorization: `Bearer ${token}`, apikey: connection.key },
          signal: AbortSignal.timeout(15_000),
        })
        if (!response.ok) return { data: null, error: await failureOf(response) }
        return { data: (await response.json()) as User, error: null }
      } catch (error) {
        return { data: null, error: unreached(error) }
      }
    },

    async refreshSession(): Promise<Answer<Session>> {
      await ready
      return renew()
    },

    askBeforeChange: (asks: ChangeQuestion) => askBeforeChange(asks),

    /** Signs in with tokens that reached the application by an address of its own. */
    setSession: ({ refresh_token }: Pick<Session, 'access_token' | 'refresh_token'>) => adopt(refresh_token),

    async signIn(told: { email: string; password: string; captchaToken?: string }): Promise<Answer<Session>> {
      const { email, password, captchaToken: captcha_token } = told
      const { browser } = store
      const answer = await ask<Session>('/token', { grant: 'password', email, password, captcha_token, browser })
      if (answer.data) {
        store.write(answer.data)
        tell('SIGNED_IN', answer.data)
      }
      return answer
    },

    /** Makes an account; there is no session before its address is confirmed. */
    signUp(told: {
      email: string
      password: string
      redirectTo: string
      captchaToken?: string
      metadata?: Record<string, string | null>
      /** for somebody who wants to bring customers, with this account or one that is there already */
      partner?: { contact_name: string; company_name?: string; phone?: string }
    }): Promise<Answer<{ user: Pick<User, 'email'> }>> {
      const { redirectTo: redirect_to, captchaToken: captcha_token, ...rest } = told
      const { browser } = store
      return ask('/signup', { ...rest, redirect_to, captcha_token, browser, language: pageLanguage() })
    },

    resendConfirmation(told: {
      email: string
      redirectTo: string
      captchaToken?: string
    }): Promise<Answer<{ message_id?: string }>> {
      const { email, redirectTo: redirect_to, captchaToken: captcha_token } = told
      const { browser } = store
      return ask('/signup/resend', { email, redirect_to, captcha_token, browser, language: pageLanguage() })
    },

    sendPasswordReset(told: { email: string; redirectTo: string; captchaToken?: string }): Promise<Answer<object>> {
      const { email, redirectTo: redirect_to, captchaToken: captcha_token } = told
      return ask('/recover', { email, redirect_to, captcha_token, language: pageLanguage() })
    },

    /** The address at which the user signs in with another service; the page goes there itself. */
    providerAddress(told: {
      provider: 'google' | 'facebook'
      redirectTo: string
      /** goes with a new account */
      metadata?: Record<string, string | null>
    }): Promise<Answer<{ url: string }>> {
      const { redirectTo: redirect_to, ...rest } = told
      return ask('/token/provider', { ...rest, redirect_to })
    },

    /** Ends the session. This browser forgets it even when the backend does not hear of it, which is then the error. */
    async signOut(): Promise<Answer<null>> {
      const refresh_token = store.lastRefreshToken()
      const answer: Answer<null> = refresh_token
        ? await ask<null>('/logout', { refresh_token }, 10_000)
        : { data: null, error: null }
      store.remove()
      tell('SIGNED_OUT', null)
      return answer
    },

    /** Calls back for everything that happens to the session, in this tab or another one, until it is told to stop. */
    onChange(listener: AuthListener): () => void {
      listeners.add(listener)
      if (unheard) {
        const session = unheard
        unheard = null
        // whoever else starts listening now hears it too
        setTimeout(() => tell(eventOf(session), session))
      }
      return () => void listeners.delete(listener)
    },
  }
}

const pageLanguage = () => (typeof document === 'undefined' ? undefined : document.documentElement.lang || undefined)
