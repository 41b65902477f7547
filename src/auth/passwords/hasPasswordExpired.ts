import { backendClient } from '@/core/client/backendClient'

/** An answer that does not come counts as no. */
export async function hasPasswordExpired(): Promise<boolean> {
  const { data, error } = await backendClient.invoke('manage-password', { body: { action: 'check_password_expiry' } })
  if (error) console.error('Password check unavailable:', error)
  return data?.password_change_required === true
}
