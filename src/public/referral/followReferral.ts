import { rememberReferral } from '@/auth'
import { backendClient } from '@/core/client/backendClient'
import { fetchData } from '@/core/queries'

/** Where the visitor goes on. The code of an active partner is kept for a month, in case he signs up. */
export async function followReferral(code: string): Promise<'/' | '/auth?tab=signup'> {
  try {
    const [partner] = (await fetchData(backendClient.call('find_referral_partner', { p_referral_code: code }))) ?? []
    if (partner?.status !== 'active') {
      console.log(partner ? 'Partner not active:' : 'Invalid referral code:', code)
      return '/'
    }
    rememberReferral(partner.referral_code)
    console.log('Referral tracked:', partner.referral_code)
  } catch (error) {
    console.error('Error tracking referral:', error)
    // the network may be gone for a moment; the server looks at the code again when somebody signs up with it
    if (/^\w{1,40}$/.test(code)) rememberReferral(code.toUpperCase())
  }
  return '/auth?tab=signup'
}
