import { backendClient } from '@/core/client/backendClient'
import type { Session } from '@/core/client/session'
import { endRecovery } from './recovery'

/** Throws what the backend has against the new password. */
async function changePassword(newPassword: string): Promise<void> {
  const { data, error } = await backendClient.invoke('manage-password', {
    body: { action: 'change_password', newPassword },
  })
  if (error) throw error
  if (data.error) throw new Error(data.error)
}

/** For whoever is signed in; fails with `refusal` when nobody is. */
export async function changeOwnPassword(newPassword: string, refusal: string): Promise<Session> {
  const { data: session } = await backendClient.auth.getSession()
  if (!session) throw new Error(refusal)
  await changePassword(newPassword)
  return session
}

/** Sets the new password and signs in with it, as the link's own session is for nothing else. */
export async function setNewPassword(password: string): Promise<void> {
  const { user } = await changeOwnPassword(password, 'Nieprawidłowy lub wygasły link resetowania hasła')
  const { error } = await backendClient.auth.signIn({ email: user.email, password })
  if (error) console.warn('[ResetPassword] Re-auth failed, user will need to log in manually:', error.message)
  endRecovery()
}
