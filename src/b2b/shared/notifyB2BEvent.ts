import { backendClient } from '@/core/client/backendClient'
import type { ServerFunctions } from '@/core/client/schema'

/** Has the other company told by e-mail. Nobody waits for it: what has happened stands in the orders anyway. */
export function notifyB2BEvent(event: ServerFunctions['notify-b2b-event']['body']): void {
  backendClient.invoke('notify-b2b-event', { body: event }).then(
    ({ error }) => error && console.error('[notifyB2BEvent] Failed:', error),
    (error: unknown) => console.error('[notifyB2BEvent] Error:', error),
  )
}
