import { backendClient } from '@/core/client/backendClient'

const PROBE_LIMIT_MS = 3000

/** Whether the backend answers at this moment. The session would say nothing: it stands in the browser. */
export async function reachesBackend(): Promise<boolean> {
  if (!navigator.onLine) return false
  const { url, fetch } = backendClient.connection
  try {
    const answer = await fetch(`${url}/health`, {
      // a backend of another origin tells nothing, but answers
      mode: 'no-cors',
      cache: 'no-store',
      signal: AbortSignal.timeout(PROBE_LIMIT_MS),
    })
    if (answer.type === 'opaque') return true
    return answer.ok && ((await answer.json()) as { ready?: unknown }).ready === true
  } catch {
    return false
  }
}
