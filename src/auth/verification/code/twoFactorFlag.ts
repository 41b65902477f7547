import { backendClient } from '@/core/client/backendClient'

/**
 * What this browser remembers of the e-mailed code. It only steers the screens; the backend keeps for itself which
 * sign-in has passed the code.
 */
const keys = { verified: '2fa_verified', user: '2fa_verified_user_id', expiresAt: '2fa_verified_expires_at' }

const holdsForMs = 24 * 3600_000

export function removeTwoFactorFlag(): void {
  for (const key of Object.values(keys)) localStorage.removeItem(key)
}

export function writeTwoFactorFlag(userId: string): void {
  localStorage.setItem(keys.verified, 'true')
  localStorage.setItem(keys.user, userId)
  localStorage.setItem(keys.expiresAt, String(Date.now() + holdsForMs))
}

const isOver = () => !(Date.now() <= Number.parseInt(localStorage.getItem(keys.expiresAt) ?? '', 10))

/** Whether somebody has entered a code here, and it is time for another one. */
export const hasTwoFactorLapsed = () => localStorage.getItem(keys.verified) === 'true' && isOver()

/** Without the server nobody gets a code: the last one counts until it answers. */
const isServerAway = () => !navigator.onLine || backendClient.connection.isLost()

/** Whether this user needs no code here, and whether the last one has lapsed; a lapsed flag is removed. */
export function readTwoFactorFlag(userId: string): { verified: boolean; expired: boolean } {
  const isSet = localStorage.getItem(keys.verified) === 'true'
  const expired = isOver() && !(isSet && isServerAway())
  const isOwn = localStorage.getItem(keys.user) === userId
  if (isSet && expired) removeTwoFactorFlag()
  return { verified: isSet && isOwn && !expired, expired }
}
