import { useQueryClient } from '@tanstack/react-query'
import { getFunctionErrorMessage } from '@/auth'
import { backendClient } from '@/core/client/backendClient'
import { notify } from '@/core/ui'

/** How the last try went takes the place of the one before. */
const id = 'change-email'

/** Gives an employee another address to sign in with; says whether that was done. */
export function useChangeEmail(targetUserId: string) {
  const client = useQueryClient()
  return async (newEmail: string): Promise<boolean> => {
    const { data, error } = await backendClient.invoke('change-email', {
      body: { action: 'admin_change_email', newEmail: newEmail.trim().toLowerCase(), targetUserId },
    })
    const failure = error ? await getFunctionErrorMessage(error) : data.error
    if (failure) {
      console.error('Admin email change error:', error ?? failure)
      notify.error(failure, { id })
      return false
    }
    notify.success(data?.message ?? 'Email został zmieniony', { id })
    void client.invalidateQueries({ queryKey: ['employee', targetUserId] })
    void client.invalidateQueries({ queryKey: ['employees-paginated'] })
    return true
  }
}
