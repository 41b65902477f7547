import { ACCOUNT_KEPT } from '@/core/client/auth'
import { backendClient } from '@/core/client/backendClient'
import { findPlugin } from '@/core/native'
import { notify } from '@/core/ui'

/** Signs in with what an address has brought that opened the application, and gives the page that follows. */
async function enterByLink(url: string): Promise<string | null> {
  const [address, ...rest] = url.split('#')
  // the tokens behind the "#" stay out of the log
  console.log('[Auth] Deep link received:', address)
  const told = new URLSearchParams(rest.join('#'))
  const [access_token, refresh_token] = [told.get('access_token'), told.get('refresh_token')]
  if (!access_token || !refresh_token) return null
  const type = told.get('type')
  console.log('[Auth] Tokens found in deep link, type:', type ?? 'oauth')
  await findPlugin('Browser')
    ?.close()
    .catch(() => {})
  const { error } = await backendClient.auth.setSession({ access_token, refresh_token })
  if (error?.code === ACCOUNT_KEPT) return null
  if (error) {
    console.error('[Auth] setSession failed:', error)
    notify.error('Nie udało się zalogować')
    return null
  }
  return type === 'recovery' ? '/reset-password' : '/dashboard'
}

/** In the native shell, a sign-in that went through a browser comes back as an address that opens the application. */
export function hearDeepLinks(goTo: (path: string) => void): () => void {
  const listening = findPlugin('App')?.addListener('appUrlOpen', ({ url }) => {
    void enterByLink(url).then((page) => page && goTo(page))
  })
  return () => void listening?.then(({ remove }) => remove())
}
