import { isOffered } from '@/core/routes/rooms'

const KEY = 'sign_in_destination'

interface Destination {
  address: string
  /** whose session ended there; nobody's where a link was opened signed out */
  userId?: string
}

/** Notes where somebody is who has to sign in first: by a scanned label, a link in an e-mail, or after a long break. */
export function noteDestination(userId?: string): void {
  const { pathname, search } = window.location
  if (!pathname.startsWith('/dashboard/') || !isOffered(pathname)) return
  sessionStorage.setItem(KEY, JSON.stringify({ address: pathname + search, userId } satisfies Destination))
}

/** Gives once where the user wanted to be, or null; never the page that somebody else has left. */
export function takeDestination(user: string): string | null {
  const kept = sessionStorage.getItem(KEY)
  sessionStorage.removeItem(KEY)
  if (!kept) return null
  const { address, userId = user } = JSON.parse(kept) as Destination
  return userId === user ? address : null
}
