import { backendClient } from '@/core/client/backendClient'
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
  notify.error('Użytkownik nie jest przypisany do żadnej organizacji. Skontaktuj się z supportem.', { duration: 8000 })
}
