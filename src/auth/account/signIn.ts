import { backendClient } from '@/core/client/backendClient'
import { findPlugin } from '@/core/native'
import { notify } from '@/core/ui'
import { takeDestination } from '../session/destination'
import { isExempt } from '../verification/isExempt'
import { entryAddress } from './addresses'
import { signInFailure } from './failures'
import { signUpOrigin } from './referral'

/** What went wrong before is over with the next try. */
export const FAILURE_ID = 'sign-in-failure'

/** Signs in and gives the page on which the sign-in goes on. A failure is shown and thrown. */
export async function signIn(email: string, password: string, captchaToken?: string): Promise<string> {
  console.log('[AUTH] signIn called', { email, hasCaptchaToken: Boolean(captchaToken) })
  notify.dismiss(FAILURE_ID)
  const { data, error } = await backendClient.auth.signIn({ email, password, captchaToken })
  const told = { hasData: Boolean(data), hasSession: Boolean(data), hasUser: Boolean(data?.user) }
  const failure = { errorMsg: error?.message, errorStatus: error?.status, errorCode: error?.code }
  console.log(`[AUTH] signInWithPassword response: ${JSON.stringify({ ...told, ...failure })}`)
  if (!error) return isExempt(data.user.email) ? (takeDestination(data.user.id) ?? '/dashboard') : '/2fa-verification'

  const { message, status, code } = error
  console.log(`[AUTH] signIn error: ${JSON.stringify({ message, status, code, name: 'BackendFailure' })}`)
  const text = signInFailure(error)
  if (text) notify.error(text, { id: FAILURE_ID })
  throw error
}

/** In the native shell the sign-in comes back as an address that opens the application. */
async function leaveFor(url: string): Promise<void> {
  const browser = findPlugin('Browser')
  if (browser) await browser.open({ url })
  else window.location.assign(url)
}

async function signInWith(provider: 'google' | 'facebook', name: string): Promise<void> {
  try {
    const { data, error } = await backendClient.auth.providerAddress({
      provider,
      redirectTo: entryAddress(),
      metadata: signUpOrigin(),
    })
    if (error) throw error
    await leaveFor(data.url)
  } catch (error) {
    notify.error(`Nie udało się zalogować przez ${name}`)
    throw error
  }
}

export const signInWithGoogle = () => signInWith('google', 'Google')
export const signInWithFacebook = () => signInWith('facebook', 'Facebook')
