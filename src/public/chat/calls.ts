import { BACKEND_PUBLISHABLE_KEY, BACKEND_URL } from '@/core/client/productSettings'
import type { ServerFunctions } from '@/core/client/schema'
import { noAnswer } from '../frame/noAnswer'
import type {} from '../serverFunctions'
import { keep, read } from './keeping'

const VISITOR_KEY = 'kx_visitor_id'
/** Longer than the server waits for the model; on a lost network a browser would wait for minutes. */
const PATIENCE_MS = 40_000

type Name = 'marketing-assistant' | 'marketing-lead'

type Told<Result> = Partial<Result> & { error?: string; show_lead_form?: boolean }

/** Asks the server as a visitor without an account. Who is not reached hears it in Polish, like every refusal. */
export async function call<Called extends Name>(
  name: Called,
  body: ServerFunctions[Called]['body'],
  token: string | undefined,
): Promise<Told<ServerFunctions[Called]['result']>> {
  try {
    const answer = await fetch(`${BACKEND_URL}/functions/v1/${name}`, {
      method: 'POST',
      headers: {
        'content-type': 'application/json',
        apikey: BACKEND_PUBLISHABLE_KEY,
        authorization: `Bearer ${BACKEND_PUBLISHABLE_KEY}`,
        ...(token && { 'x-turnstile-token': token }),
      },
      body: JSON.stringify(body),
      signal: AbortSignal.timeout?.(PATIENCE_MS),
    })
    const told = (await answer.json()) as Told<ServerFunctions[Called]['result']>
    return answer.ok || told.error ? told : { ...told, error: 'Coś poszło nie tak.' }
  } catch {
    // a page that is being left loses its requests first: it must not say so on the next one
    await new Promise((resolve) => setTimeout(resolve, 500))
    return { error: `${noAnswer()}. Spróbuj ponownie za chwilę.` } as Told<ServerFunctions[Called]['result']>
  }
}

let visitor: string | null = null

/** Shared by all tabs and visits of the browser, so that nobody else goes on with its talk. */
export function getVisitorId(): string {
  visitor = read(VISITOR_KEY, 'localStorage') ?? visitor
  if (visitor) return visitor
  // browsers keep the generator from pages that were not served safely
  visitor = crypto.randomUUID?.() ?? `v_${Date.now()}_${Math.random().toString(36).slice(2)}`
  keep(VISITOR_KEY, visitor, 'localStorage')
  return visitor
}

/** Which campaign brought the visitor to this page. */
export function readUtmParams(): { source?: string; medium?: string; campaign?: string } {
  const query = new URLSearchParams(window.location.search)
  return Object.fromEntries(
    ['source', 'medium', 'campaign'].flatMap((name) => {
      const value = query.get(`utm_${name}`)
      return value === null ? [] : [[name, value]]
    }),
  )
}
