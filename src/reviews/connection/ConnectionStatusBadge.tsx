/*
 * Turns a connection's status into a badge, with a second one beside an active connection that is
 * linked to a location.
 */
import { Check } from 'lucide-react'
import { useLanguage } from '@/core/texts'
import { Badge } from '@/core/ui'
import type { GoogleConnection } from './useGoogleReviewsCredentials'

export function ConnectionStatusBadge({
  status,
  isLinked,
}: {
  status: GoogleConnection['connection_status']
  isLinked: boolean
}) {
  const { t } = useLanguage()
  if (status === 'active')
    return (
      <>
        <Badge icon={Check}>{t('googleReviews.connections.connected')}</Badge>
        {isLinked && <Badge>OAuth API</Badge>}
      </>
    )
  if (status === 'token_error') return <Badge tone="wrong">{t('googleReviews.connections.tokenExpired')}</Badge>
  if (status === 'error') return <Badge tone="wrong">{t('googleReviews.connections.error')}</Badge>
  // Any other status appears as the raw value, untranslated, so that a new one is still visible.
  return <Badge>{status}</Badge>
}
