import { useQuery, useQueryClient } from '@tanstack/react-query'
import { createContext, type ReactNode, use, useMemo } from 'react'
import type { Session, User } from '@/core/client/session'
import type { QueryLike } from '@/core/ui'
import { useAuth } from '../AuthProvider'
import {
  findPartner,
  type Partner,
  type PartnerRegistration,
  registerPartner,
  signInPartner,
  signInPartnerWithGoogle,
  signOutPartner,
} from './partners'

type Outcome = { error?: string }

export interface PartnerAuthContextValue {
  user: User | null
  session: Session | null
  /** null when the user has none, and until it is read */
  partner: Partner | null
  /** until the stored session was read */
  loading: boolean
  /** the reading of it, to show while it is not known whether the user is a partner */
  partnerRead: QueryLike<Partner | null>
  login: (email: string, password: string, captchaToken?: string) => Promise<Outcome>
  register: (registration: PartnerRegistration, captchaToken?: string) => Promise<Outcome & { success?: true }>
  logout: () => Promise<void>
  refreshPartner: () => Promise<void>
  signInWithGoogle: () => Promise<Outcome>
}

const partnerQuery = (userId = '') => ({ queryKey: ['partner', userId], queryFn: () => findPartner(userId) })

const PartnerAuthContext = createContext<PartnerAuthContextValue | null>(null)

/** Gives failures as texts, also those that nobody expected. */
async function answering<Given extends Outcome>(name: string, text: string, work: () => Promise<Given>) {
  try {
    return await work()
  } catch (error) {
    console.error(`${name}:`, error)
    return { error: text }
  }
}

const signInWithGoogle = () =>
  answering('Google sign in error', 'Nie udało się zalogować przez Google', signInPartnerWithGoogle)

const register = (registration: PartnerRegistration, captchaToken?: string) =>
  answering('Register error', 'Błąd rejestracji', () => registerPartner(registration, captchaToken))

/** The partner area's view of who is signed in; the session is the one of the whole application. */
export function PartnerAuthProvider({ children }: { children: ReactNode }) {
  const { user, session, loading } = useAuth()
  const userId = user?.id
  const cache = useQueryClient()
  const { data, error, fetchStatus, refetch } = useQuery({ ...partnerQuery(userId), enabled: Boolean(userId) })

  const value = useMemo<PartnerAuthContextValue>(
    () => ({
      user,
      session,
      partner: data ?? null,
      loading,
      partnerRead: { data, error, fetchStatus, refetch },
      register,
      signInWithGoogle,
      login: (email, password, captchaToken) =>
        answering('Login error', 'Błąd logowania', async () => {
          const isPartner = async (id: string) => (await cache.fetchQuery(partnerQuery(id))) !== null
          return await signInPartner({ email, password, captchaToken }, isPartner)
        }),
      logout: signOutPartner,
      async refreshPartner() {
        if (userId) await refetch()
      },
    }),
    [user, session, data, error, fetchStatus, loading, userId, refetch, cache],
  )
  return <PartnerAuthContext value={value}>{children}</PartnerAuthContext>
}

export function usePartnerAuth(): PartnerAuthContextValue {
  const value = use(PartnerAuthContext)
  if (!value) throw new Error('usePartnerAuth must be used within a PartnerAuthProvider')
  return value
}
