import type { Backend } from '#backend/backend'
import { service } from '#backend/database/database'
import { readSecret } from '#backend/secrets/secrets'
import { openStandIn, SAMPLE_CREDENTIAL } from './sampleGateway'

/** The messaging gateway as one organisation's credential opens it. */
export interface Gateway {
  /** Throws GatewayRefusal when the message certainly did not go out, anything else when nobody knows. */
  send: (message: { phone: string; content: string; account: string }) => Promise<void>
  /** Whether a message like this went out since then. */
  hasSent: (message: { phone: string; content: string }, since: Date) => Promise<boolean>
}

export class GatewayRefusal extends Error {}

const patienceMs = 15_000

type Load = (path: string, init?: RequestInit) => Promise<Response>

interface History {
  data?: { phone: string; content: string; status: string; sent_at?: string }[]
}

async function reasonIn(response: Response): Promise<string> {
  const text = await response.text()
  try {
    const { error, message } = JSON.parse(text) as { error?: unknown; message?: unknown }
    const said = error ?? message
    if (typeof said === 'string') return said.slice(0, 300)
  } catch {
    // it is not JSON
  }
  return text.slice(0, 300) || String(response.status)
}

export function gatewayBy(load: Load): Gateway {
  return {
    async send({ phone, content, account }) {
      const response = await load('/send', {
        method: 'POST',
        body: JSON.stringify({ phone, content, queue: false, ...(account && { account_id: account }) }),
      })
      // a gateway or a proxy on the way that gave up may have sent it all the same
      if (response.status >= 500) throw new Error(`the gateway answered ${response.status}`)
      if (!response.ok) throw new GatewayRefusal(await reasonIn(response))
    },
    async hasSent({ phone, content }, since) {
      const response = await load(`/history?${new URLSearchParams({ phone, limit: '50' })}`)
      if (!response.ok) throw new Error(`the gateway answered ${response.status}`)
      const { data = [] } = (await response.json()) as History
      return data.some(
        (sent) =>
          sent.phone.replace(/\D/g, '') === phone &&
          sent.content === content &&
          sent.status !== 'failed' &&
          sent.sent_at !== undefined &&
          // its clock may differ a little
          Date.parse(sent.sent_at) > since.getTime() - 60_000,
      )
    },
  }
}

/** What opens the gateway for the organisation; null where nobody has set it up. */
export async function credentialOf(backend: Backend, organization: string): Promise<string | null> {
  const [setting] = await backend.database.run<{ value: string }>(
    service,
    `select value from app_settings where organization_id = $1 and key = 'wa_api_password'`,
    [organization],
  )
  if (setting?.value.startsWith(SAMPLE_CREDENTIAL)) return setting.value
  return readSecret(backend, setting?.value ?? null)
}

/** Null where the organisation has none: then nothing goes out, and nothing counts as sent. */
export async function gatewayOf(backend: Backend, organization: string): Promise<Gateway | null> {
  const credential = await credentialOf(backend, organization)
  if (!credential) return null
  const headers = { authorization: `Bearer ${credential}`, 'content-type': 'application/json' }
  if (credential.startsWith(SAMPLE_CREDENTIAL)) {
    const standIn = await openStandIn(backend, organization, credential)
    return gatewayBy(async (path, init) =>
      standIn.fetch(new Request(`http://gateway/api${path}`, { ...init, headers })),
    )
  }
  const address = backend.settings.get('WA_API_URL')
  if (!address) return null
  return gatewayBy((path, init) => fetch(address + path, { ...init, headers, signal: AbortSignal.timeout(patienceMs) }))
}
