import { useEffect, useState } from 'react'
import { useNavigate } from 'react-router'
import { backendClient } from '@/core/client/backendClient'
import { notify } from '@/core/ui'
import { isRecovering, noteRecovery, readRecoveryAddress } from './recovery'

/** Says in the console how the link was understood; the tokens themselves are nobody's business. */
function log(step: string, told: object): void {
  const { hashType, queryType, hasTokens } = readRecoveryAddress()
  console.groupCollapsed(`[ResetPassword] ${step}`)
  console.log({ ...told, path: window.location.pathname, hashType, queryType, hasTokens })
  console.groupEnd()
}

/** Whether the visitor has come by a link for a new password; anybody else is led to the sign-in page. */
export function useRecovery(): boolean {
  const navigate = useNavigate()
  const [isReady, setIsReady] = useState(false)

  useEffect(() => {
    // before the client takes the tokens out of the address
    const { isRecovery } = readRecoveryAddress()
    let isShown = true
    const begin = () => {
      noteRecovery()
      setIsReady(true)
    }
    const stop = backendClient.auth.onChange((event, session) => {
      log('auth event', { event, hasSession: session !== null })
      if (event === 'PASSWORD_RECOVERY' || (event === 'SIGNED_IN' && isRecovery)) begin()
    })

    async function check(): Promise<void> {
      const { data: session } = await backendClient.auth.getSession()
      if (!isShown) return
      log('initial check', { isRecovering: isRecovering(), hasSession: session !== null })
      // the client leaves it in the address when the link was good and its account is the one signed in now
      if (readRecoveryAddress().isRecovery || (isRecovering() && session)) return begin()
      notify.error('Nieprawidłowy lub wygasły link resetowania hasła')
      void navigate('/auth', { replace: true })
    }
    check().catch((error: unknown) => {
      console.error('[ResetPassword] checkSession error', error)
      void navigate('/auth', { replace: true })
    })
    return () => {
      isShown = false
      stop()
    }
  }, [navigate])
  return isReady
}
