import { createContext, type ReactNode, use, useEffect, useMemo, useState } from 'react'
import { backendClient } from '@/core/client/backendClient'
import type { Session, User } from '@/core/client/session'

export interface AuthContextValue {
  user: User | null
  session: Session | null
  /** until the stored session was read */
  loading: boolean
  signOut: () => Promise<void>
}

const AuthContext = createContext<AuthContextValue | null>(null)

const signOut = async () => {
  await backendClient.auth.signOut()
}

/** Holds who is signed in, for the whole application. */
export function AuthProvider({ children }: { children: ReactNode }) {
  const [{ session, loading }, setState] = useState<Pick<AuthContextValue, 'session' | 'loading'>>({
    session: null,
    loading: true,
  })
  useEffect(() => {
    const stop = backendClient.auth.onChange((_event, now) => setState({ session: now, loading: false }))
    void backendClient.auth.getSession().then(({ data }) => setState({ session: data, loading: false }))
    return stop
  }, [])
  const value = useMemo(() => ({ session, loading, user: session?.user ?? null, signOut }), [session, loading])
  return <AuthContext value={value}>{children}</AuthContext>
}

export function useAuth(): AuthContextValue {
  const value = use(AuthContext)
  if (!value) throw new Error('useAuth must be used within an AuthProvider')
  return value
}
