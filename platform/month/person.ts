import type { BackendError } from '@/core/client/connection'
import { createClient } from '@/core/client/client'
import { today } from './clock'
import type { Site } from './letters'

export const password = 'Chleb-na-Zakwasie-7'

/** What the backend answers, or its refusal as an error. */
export async function given<Data>(
  answer: PromiseLike<{ data: Data; error: BackendError | null }>,
): Promise<NonNullable<Data>> {
  const { data, error } = await answer
  if (error) throw new Error(error.message, { cause: error })
  return data as NonNullable<Data>
}

/** Somebody with a browser of his own. */
export class Person {
  readonly client
  /** the account's id, known after the first sign-in */
  id = ''
  private cameIn = ''

  constructor(
    private readonly server: Site,
    readonly name: string,
    readonly email: string,
    private readonly secret = password,
    /** with which he sells on a shared till */
    readonly pin = '',
  ) {
    const kept = new Map<string, string>()
    this.client = createClient({
      url: server.url,
      key: 'public-key',
      fetch: (address, init) => this.asks(address as string, init),
      storage: {
        getItem: (key) => kept.get(key) ?? null,
        setItem: (key, value) => void kept.set(key, value),
        removeItem: (key) => void kept.delete(key),
      },
    })
  }

  /** As every page does: when the session has lapsed, it is renewed, and the question asked once more. */
  private async asks(address: string, init?: RequestInit): Promise<Response> {
    const answer = await this.server.asks(address, init)
    if (answer.status !== 401 || address.includes('/auth/v1/')) return answer
    await this.client.auth.refreshSession()
    const headers = new Headers(init?.headers)
    headers.set('authorization', `Bearer ${await this.client.auth.accessToken()}`)
    return fetch(address, { ...init, headers })
  }

  /** Shared tills and guests of the loyalty card sign in once and stay; they owe no code. */
  async signsIn(): Promise<this> {
    this.id = (await given(this.client.auth.signIn({ email: this.email, password: this.secret }))).user.id
    return this
  }

  /** Opens the application: once a day it asks whether it still knows this browser, and for a code when it does not. */
  async comesIn(): Promise<this> {
    if (this.cameIn === today()) return this
    const { auth, invoke } = this.client
    if (!this.id) this.id = (await given(auth.signIn({ email: this.email, password: this.secret }))).user.id
    const deviceFingerprint = `browser of ${this.email}`
    const known = await given(invoke('two-factor-auth', { body: { action: 'check_device', deviceFingerprint } }))
    if (!known.trusted) {
      await given(invoke('two-factor-auth', { body: { action: 'send_code' } }))
      const code = (await this.server.mailTo(this.email)).match(/\b\d{6}\b/)![0]
      const told = { code, deviceFingerprint, trustDevice: true, trustDays: 30 }
      const { verified, error } = await given(invoke('two-factor-auth', { body: { action: 'verify_code', ...told } }))
      if (!verified) throw new Error(`${this.email} cannot come in: ${error}`)
    }
    this.cameIn = today()
    return this
  }
}
