import { backendClient } from '@/core/client/backendClient'
import { keepKnown, lastKnown } from '@/core/organisation/lastKnown'

const keyOf = (userId: string) => ['password-expired', userId]

/** An answer that does not come counts as no. */
export async function hasPasswordExpired(userId: string): Promise<boolean> {
  const { data, error } = await backendClient.invoke('manage-password', { body: { action: 'check_password_expiry' } })
  if (error) {
    console.error('Password check unavailable:', error)
    return false
  }
  return keepKnown(keyOf(userId), data?.password_change_required === true)
}

/** Whether this device was told last that the password is still good: the page then does not wait to be told so again. */
export const wasPasswordGood = (userId: string) => lastKnown<boolean>(keyOf(userId)) === false
