/*
 * Creates the account with the company's details as metadata, then reports the new organisation
 * through a second call. The referral is read once, so both calls carry the same code, and it is
 * forgotten only after the account exists: a failed attempt keeps it for the next one. Failures
 * are thrown without a notice.
 */
import { backendClient } from '@/core/client/backendClient'
import { entryAddress } from './addresses'
import { forgetReferral, signUpOrigin } from './referral'

export interface Company {
  nip: string
  name: string
  regon?: string
  address?: string
  city?: string
  postal_code?: string
}

/** Makes the account of a new organisation's owner. It can be used once its address is confirmed. */
export async function signUp(
  email: string,
  password: string,
  fullName: string,
  phone: string,
  company: Company,
  captchaToken?: string,
): Promise<void> {
  const origin = signUpOrigin()
  const { nip, name, regon = '', address = '', city = '', postal_code = '' } = company
  const told = { full_name: fullName, phone, nip, organization_name: name, regon }
  const { data, error } = await backendClient.auth.signUp({
    email,
    password,
    redirectTo: entryAddress(),
    captchaToken,
    metadata: { ...told, address, city, postal_code, ...origin },
  })
  if (error) throw error
  if (!data?.user) throw new Error('User creation failed')

  const wholeAddress = [address, postal_code, city].filter(Boolean).join(', ')
  // Not awaited: the account is already made, and an error in the answer to this report only
  // leaves a warning in the console.
  void backendClient
    .invoke('notify-new-organization', {
      body: { ...told, email, address: wholeAddress, referral_code: origin.referral_code ?? '' },
    })
    .then((answer) => answer.error && console.warn('[Auth] notify-new-organization failed:', answer.error))
  if (origin.referral_code) forgetReferral()
}
