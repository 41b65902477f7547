/*
 * Gives the application the session and the actions that change it. A keeper made once holds the
 * session outside React, and the provider subscribes to it and renders again when its state
 * changes. The same value goes into two contexts: the full one behind useAuth, and SignedInContext
 * for code that needs only the narrower SignedIn.
 */
import {
  createContext,
  type ReactNode,
  use,
  useEffect,
  useLayoutEffect,
  useMemo,
  useState,
  useSyncExternalStore,
} from 'react'
import { useNavigate } from 'react-router'
import type { Session } from '@/core/client/session'
import { type SignedIn, SignedInContext } from '@/core/signedIn'
import { resendConfirmationEmail, resetPassword } from './account/emails'
import { signIn, signInWithFacebook, signInWithGoogle } from './account/signIn'
import { signOut } from './account/signOut'
import { signUp } from './account/signUp'
import { createSessionKeeper } from './session/sessionKeeper'

export interface AuthContextValue extends SignedIn {
  session: Session | null
  /** leads to the next step of the sign-in; a failure is shown and thrown */
  signIn: (email: string, password: string, captchaToken?: string) => Promise<void>
  signUp: typeof signUp
  resetPassword: typeof resetPassword
  resendConfirmationEmail: typeof resendConfirmationEmail
  /** leaves the page for the provider's */
  signInWithGoogle: typeof signInWithGoogle
  signInWithFacebook: typeof signInWithFacebook
  /** somebody is still there, though no key was pressed */
  extendSession: () => void
}

const AuthContext = createContext<AuthContextValue | null>(null)

/** Holds who is signed in, for the whole application. */
export function AuthProvider({ children }: { children: ReactNode }) {
  const navigate = useNavigate()
  // The function itself is passed, not its result, so React calls it for the first state only and
  // the keeper stays the same through later renders.
  const [keeper] = useState(createSessionKeeper)
  // Layout effects run before ordinary ones, so the keeper knows how to navigate by the time it
  // starts.
  useLayoutEffect(() => keeper.navigateBy(navigate), [keeper, navigate])
  useEffect(() => keeper.start(), [keeper])
  // The state must be the same object as long as nothing has changed, or React would render
  // without end.
  const { session, loading } = useSyncExternalStore(keeper.subscribe, keeper.state, keeper.state)

  const value = useMemo<AuthContextValue>(
    () => ({
      session,
      loading,
      user: session?.user ?? null,
      // The signIn called inside is the imported one, as a method's name is not in scope in its
      // own body. If it fails, goTo is not reached and the caller gets the error.
      async signIn(...told) {
        keeper.goTo(await signIn(...told))
      },
      signUp,
      signOut: () => signOut(keeper),
      resetPassword,
      resendConfirmationEmail,
      signInWithGoogle,
      signInWithFacebook,
      extendSession: keeper.extendSession,
    }),
    [session, loading, keeper],
  )
  return (
    <AuthContext value={value}>
      <SignedInContext value={value}>{children}</SignedInContext>
    </AuthContext>
  )
}

export function useAuth(): AuthContextValue {
  const value = use(AuthContext)
  // The context starts as null, so a use outside the provider fails here at once.
  if (!value) throw new Error('useAuth must be used within an AuthProvider')
  return value
}
