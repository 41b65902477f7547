import { backendClient } from '@/core/client/backendClient'
import { translate } from '@/core/texts'
import { notify } from '@/core/ui'

/** Somebody whose last organisation is gone, or who came in by another service, gets a new one. */
export async function recreateOrganization(userId: string): Promise<void> {
  const { data, error } = await backendClient.call('recreate_organization_for_orphaned_user', { p_user_id: userId })
  if (data) {
    notify.success('Organizacja została odtworzona. Odświeżam...', { duration: 3000 })
    window.location.reload()
    return
  }
  console.error('[useOrganization.fetchOrganization] No organisation could be made:', error)
  // asked twice on the way through the sign-in, and said once
  notify.error(translate('organization.none'), { duration: 8000, id: 'no-organization' })
}
