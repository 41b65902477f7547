import { useQuery } from '@tanstack/react-query'
import { changeOwnPassword, getFunctionErrorMessage, useAuth } from '@/auth'
import { backendClient } from '@/core/client/backendClient'
import { fetchData } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'

/** Whoever comes through Google keeps his address and his password there. */
export function useIsGoogleAccount(): boolean {
  const { user } = useAuth()
  return user?.app_metadata.provider === 'google' || user?.user_metadata.provider === 'google'
}

/** When the signed-in user's password is due; unknown for whoever has none here, and as long as nobody answers. */
export function usePasswordAge() {
  const userId = useAuth().user?.id
  const isGoogleAccount = useIsGoogleAccount()
  const { data } = useQuery({
    queryKey: ['password-expiry', userId],
    queryFn: () => fetchData(backendClient.invoke('manage-password', { body: { action: 'check_password_expiry' } })),
    enabled: Boolean(userId) && !isGoogleAccount,
    retry: false,
  })
  return data
}

/** Sends a link to the new address, which is the account's once the link was opened; says whether it is on its way. */
export function useEmailChange() {
  const { t } = useLanguage()
  return async (newEmail: string): Promise<boolean> => {
    try {
      const { data: session } = await backendClient.auth.getSession()
      if (!session) throw new Error(t('settings.noSessionLoginAgain'))
      const { data, error } = await backendClient.invoke('change-email', {
        body: { action: 'change_own_email', newEmail: newEmail.trim().toLowerCase() },
      })
      if (error) throw error
      if (data.error) throw new Error(data.error)
      notify.success(data.message ?? t('settings.emailChange.linkSent'))
      return true
    } catch (error) {
      console.error('Email change error:', error)
      notify.error(await getFunctionErrorMessage(error))
      return false
    }
  }
}

/** Takes the present password and a new one; says whether the new one holds. */
export function usePasswordChange() {
  const { t } = useLanguage()
  return async (currentPassword: string, newPassword: string): Promise<boolean> => {
    try {
      const { data: session } = await backendClient.auth.getSession()
      if (!session) throw new Error(t('settings.noSessionLoginAgain'))
      const { data, error } = await backendClient.invoke('manage-password', {
        body: { action: 'verify_current_password', currentPassword },
      })
      if (error) throw error
      if (data.error) {
        notify.error(data.error)
        return false
      }
      await changeOwnPassword(newPassword, t('settings.noSessionLoginAgain'))
      return true
    } catch (error) {
      notify.error(`${t('settings.passwordChangeError')}: ${await getFunctionErrorMessage(error)}`)
      return false
    }
  }
}
