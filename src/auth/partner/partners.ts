import { backendClient } from '@/core/client/backendClient'
import type { Row } from '@/core/client/tables'

export type Partner = Row<'partners'>

export interface PartnerRegistration {
  email: string
  password: string
  full_name: string
  company_name?: string
  phone?: string
}

/** The user's partner record; a failed read counts as none. */
export async function findPartner(userId: string): Promise<Partner | null> {
  const { data, error } = await backendClient.from('partners').select().eq('user_id', userId).single()
  if (error) console.error('Error fetching partner:', error)
  return data
}

/** "P", the time and three random characters: short enough to be read out. */
const newReferralCode = () => `P${Date.now().toString(36)}${Math.random().toString(36).slice(2, 5)}`.toUpperCase()

/** Makes an account with its partner record, which waits for the operator's approval. */
export async function registerPartner(
  { email, password, full_name, company_name, phone }: PartnerRegistration,
  captchaToken?: string,
): Promise<{ success?: true; error?: string }> {
  const redirectTo = `${window.location.origin}/partner/dashboard`
  const { data, error } = await backendClient.auth.signUp({ email, password, redirectTo, captchaToken })
  if (error) return { error: error.message }
  if (!data?.user) return { error: 'Nie udało się utworzyć konta' }
  const { error: refusal } = await backendClient.from('partners').insert({
    user_id: data.user.id,
    email,
    contact_name: full_name,
    company_name: company_name || null,
    phone: phone || null,
    referral_code: newReferralCode(),
    status: 'pending',
    commission_percent: 10,
    commission_months: 12,
  })
  if (!refusal) return { success: true }
  console.error('Error creating partner:', refusal)
  return { error: 'Nie udało się utworzyć profilu partnera' }
}

/** Signs in whoever is a partner, and nobody else. */
export async function signInPartner(
  entered: { email: string; password: string; captchaToken?: string },
  isPartner: (userId: string) => Promise<boolean>,
): Promise<{ error?: string }> {
  const { data, error } = await backendClient.auth.signIn(entered)
  if (error) return { error: error.message }
  if (await isPartner(data.user.id)) return {}
  await backendClient.auth.signOut()
  return { error: 'To konto nie jest powiązane z kontem partnerskim' }
}

export async function signInPartnerWithGoogle(): Promise<{ error?: string }> {
  const redirectTo = `${window.location.origin}/partner/dashboard`
  const { data, error } = await backendClient.auth.providerAddress({ provider: 'google', redirectTo })
  if (error) return { error: error.message }
  window.location.assign(data.url)
  return {}
}

export async function signOutPartner(): Promise<void> {
  await backendClient.auth.signOut()
}
