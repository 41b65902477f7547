import { isLocal } from '#backend/auth/redirects'
import type { Backend } from '#backend/backend'
import type { ServerBatch } from '../../serverFunctions'
import { standIn } from './standIn'

/** A payment or an annulment. Amounts are whole grosze. */
export interface Order {
  terminal: string
  /** The payment's id here, by which the service is asked for it. */
  key: string
  amount: number
  currency: string
  title?: string
  reference: string
  method?: string
  tip?: number
  asksForTip?: boolean
  /** the payment that is annulled */
  payment?: string
}

export interface Task {
  state: 'WAITING' | 'COMPLETED' | 'CANCELLED' | 'DECLINED'
  reason?: string
  /** the service's own number of the payment */
  payment?: string
  tip?: number
  total?: number
  maskedPan?: string
  authCode?: string
  dcc?: { currency: string; amount: number; exchangeRate: number }
}

/** The service says no: nothing was begun. */
export class Refused extends Error {}

/** The service has never heard of it. */
export class Unknown extends Refused {}

/** The service did not say. */
export class Unheard extends Error {}

export const NOT_CONNECTED = 'Usługa płatnicza GP tom nie jest połączona z tym systemem.'
const PATIENCE_MS = 10_000

/**
 * The service that drives card terminals from afar, at the address GPTOM_URL. On a machine of its own without that setting a
 * stand-in takes its place.
 */
export function reachService(backend: Backend, apiKey: string) {
  const address = backend.settings.get('GPTOM_URL')
  if (!address && !isLocal(backend)) throw new Refused(NOT_CONNECTED)
  const send = address ? fetch : standIn(backend).fetch
  const base = (address ?? 'http://stand-in').replace(/\/+$/, '')
  const headers = { authorization: `Bearer ${apiKey}`, 'content-type': 'application/json' }

  async function once<Answer>(path: string, body?: object): Promise<Answer> {
    const request = body ? { method: 'POST', body: JSON.stringify(body) } : {}
    let response: Response
    try {
      response = await send(`${base}/${path}`, { ...request, headers, signal: AbortSignal.timeout(PATIENCE_MS) })
    } catch (error) {
      throw new Unheard((error as Error).message)
    }
    if (response.status >= 500) throw new Unheard(`${response.status}`)
    const answer = (await response.json().catch(() => ({}))) as Answer & { error?: string }
    if (response.status === 404) throw new Unknown(answer.error)
    if (!response.ok) throw new Refused(answer.error ?? `GP tom: ${response.status}`)
    return answer
  }

  return {
    /** Sent once, heard or not: a second one may charge the guest again. */
    begin: (order: Order) => once<void>('transactions', order),
    find: (key: string) => once<Task>(`transactions/${key}`),
    closeDay: (terminal: string, title: string) => once<{ id: string; batch: string }>('closes', { terminal, title }),
    findClose: (id: string) => once<{ state: string; batch?: ServerBatch }>(`closes/${encodeURIComponent(id)}`),
  }
}
