import { backendClient } from '@/core/client/backendClient'
import type { Insert } from '@/core/client/tables'

/** Who verifies a device, and what follows. */
export interface Verification {
  userId: string
  organizationId: string | null
  onVerificationSuccess: () => void
  /** the user gives up */
  onVerificationFailed: () => void
}

/** How many modules the user may open without being at a branch. */
export async function countModulesOutside(userId: string, organizationId: string | null): Promise<number> {
  if (!organizationId) return 0
  const { data } = await backendClient.call('count_modules_available_outside_location', {
    p_user_id: userId,
    p_organization_id: organizationId,
  })
  return data ?? 0
}

/** Keeps how a verification ended. A note that is lost changes nothing else. */
export async function logLoginAttempt(attempt: Insert<'login_attempts'>): Promise<void> {
  const { error } = await backendClient.from('login_attempts').insert(attempt)
  if (error) console.error('Error logging login attempt:', error)
}
