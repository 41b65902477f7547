import { backendClient } from '@/core/client/backendClient'

/** Throws what the backend has against the new password. */
export async function changePassword(newPassword: string): Promise<void> {
  const { data, error } = await backendClient.invoke('manage-password', {
    body: { action: 'change_password', newPassword },
  })
  if (error) throw error
  if (data.error) throw new Error(data.error)
}
