import { TERMINAL_EMAIL_SUFFIX } from '@/core/client/productSettings'
import type { Session } from '@/core/client/session'

/** It stays signed in day and night: whoever sells there says so by a PIN. */
export const isSharedTill = (session: Session | null): boolean =>
  session?.user.email.endsWith(TERMINAL_EMAIL_SUFFIX) ?? false

const LEFT_KEY = 'session_till_left'

/** Nobody has been at the till for hours: what goes on there is no longer the last cashier's. */
export function noteTillLeft(): void {
  localStorage.setItem(LEFT_KEY, 'true')
  window.dispatchEvent(new Event(LEFT_KEY))
}

export const forgetTillLeft = () => localStorage.removeItem(LEFT_KEY)

/** Does something once the till has been left alone, also while this page was closed. */
export function whenTillLeft(work: () => void): () => void {
  const look = () => {
    if (localStorage.getItem(LEFT_KEY)) work()
  }
  look()
  window.addEventListener(LEFT_KEY, look)
  return () => window.removeEventListener(LEFT_KEY, look)
}
