import { answerOf, call } from '../backend'
import type { QRMenuOrderState, Refused } from '../records'
import { usePolled } from '../usePolled'

const EVERY_MS = 5000

/** How the session's latest order stands, read again every few seconds. */
export const useQRMenuOrderStatus = (sessionToken: string | null | undefined, enabled = true) =>
  usePolled<QRMenuOrderState | Refused>(
    sessionToken && enabled
      ? () => answerOf(call('qr_menu_get_order_status', { p_session_token: sessionToken }))
      : null,
    EVERY_MS,
  )

/** What the kitchen did says more than what the till did. */
export const guestStatus = (order: Pick<QRMenuOrderState, 'status' | 'kitchen_status'> | null): string =>
  order?.kitchen_status || order?.status || 'open'
