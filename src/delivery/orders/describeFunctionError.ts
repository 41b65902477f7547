/*
 * Turns whatever a failed call threw into one line of readable text, preferring the response body
 * over its bare status.
 */
import { failureText } from '@/core/queries'

const LONGEST = 300

/** What a server function gave as its reason, for the person who asked. */
export async function describeFunctionError(failure: unknown, fallback = 'Nieznany błąd'): Promise<string> {
  const { context: response } = (failure ?? {}) as { context?: Response | null }
  if (!response) return failureText(failure ?? {}) || fallback
  const text = await response
    .clone()
    .text()
    .catch(() => '')
  try {
    const told = JSON.parse(text) as { error?: unknown; message?: unknown } | null
    if (told?.error || told?.message) return String(told.error || told.message)
  } catch {
    if (text) return text.slice(0, LONGEST)
  }
  // Reached when the body is empty or is JSON without a reason; status 502 without status text
  // gives "Błąd 502".
  return `Błąd ${response.status}${response.statusText && ` (${response.statusText})`}`
}
