import { createContext, use } from 'react'
import type { User } from './client/session'

/** What everything around the screens has to know of the sign-in, which gives it. */
export interface SignedIn {
  user: User | null
  /** until the stored session was read */
  loading: boolean
  /** ends with a new load of the sign-in page */
  signOut: () => Promise<void>
}

export const SignedInContext = createContext<SignedIn | null>(null)

export function useSignedIn(): SignedIn {
  const value = use(SignedInContext)
  if (!value) throw new Error('useSignedIn must be used within an AuthProvider')
  return value
}
