/*
 * Reads partner records, makes accounts for partners and signs them in and out, each through the
 * shared backend client. Failures that the backend reports in its answer come back as `{ error }`
 * texts rather than being thrown. The session belongs to the whole application, so a sign-in that
 * turns out not to be a partner's has to be undone here, after the backend has already accepted
 * it.
 */
import { backendClient } from '@/core/client/backendClient'
import type { BackendError } from '@/core/client/connection'
import type { Row } from '@/core/client/tables'
import { fetchData } from '@/core/queries'
import { signInFailure, signUpFailure } from '../account/failures'

export type Partner = Row<'partners'>

export interface PartnerRegistration {
  email: string
  password: string
  full_name: string
  company_name?: string
  phone?: string
}

/** The user's partner record, or null for whoever is none. */
export const findPartner = (userId: string): Promise<Partner | null> =>
  fetchData(backendClient.from('partners').select().eq('user_id', userId).maybeSingle())

/**
 * Makes an account with its partner record, which waits for the operator's approval. Whoever has an account becomes a
 * partner with it, by the link of an e-mail.
 */
export async function registerPartner(
  { email, password, full_name, company_name, phone }: PartnerRegistration,
  captchaToken?: string,
): Promise<{ success?: true; error?: string }> {
  // Built from the current origin, so the link leads back to the host on which the visitor
  // registered.
  const redirectTo = `${window.location.origin}/partner/dashboard`
  const partner = { contact_name: full_name, company_name, phone }
  const { data, error } = await backendClient.auth.signUp({ email, password, redirectTo, captchaToken, partner })
  if (error) return { error: signUpFailure(error) }
  if (!data?.user) return { error: 'Nie udało się utworzyć konta' }
  return { success: true }
}

/** Signs in whoever is a partner, and nobody else. */
export async function signInPartner(
  entered: { email: string; password: string; captchaToken?: string },
  isPartner: (userId: string) => Promise<boolean>,
): Promise<{ error?: string }> {
  const { data, error } = await backendClient.auth.signIn(entered)
  if (error)
    return {
      error: signInFailure(error) ?? 'Najpierw potwierdź adres e-mail linkiem, który wysłaliśmy do Twojej skrzynki.',
    }
  // Stands for an account without a partner record. When the lookup itself throws, the catch below
  // puts that failure's own text here, or null where it has none, which ends as 'Błąd logowania'.
  let refusal: string | null = 'To konto nie jest powiązane z kontem partnerskim'
  try {
    if (await isPartner(data.user.id)) return {}
  } catch (failure) {
    refusal = signInFailure(failure as BackendError)
  }
  // Reached by a refusal and by a failed lookup alike. Without it, the visitor would read an error
  // and still be signed in.
  await backendClient.auth.signOut()
  return { error: refusal ?? 'Błąd logowania' }
}

export async function signInPartnerWithGoogle(): Promise<{ error?: string }> {
  const redirectTo = `${window.location.origin}/partner/dashboard`
  const { data, error } = await backendClient.auth.providerAddress({ provider: 'google', redirectTo })
  if (error) return { error: error.message }
  // Starts leaving the page, so the empty outcome means that the way to Google has begun, not that
  // anybody is signed in.
  window.location.assign(data.url)
  return {}
}

export async function signOutPartner(): Promise<void> {
  await backendClient.auth.signOut()
}
