import type { ReactNode } from 'react'
import { inBold, useLanguage } from '@/core/texts'
import { EmptyState } from '@/core/ui'
import { placeName, useGoogleReviewsCredentials } from '../connection/useGoogleReviewsCredentials'

/** In place of a listing: which consents have ended, or that there has been none. */
export function NotConnected({ children }: { children: ReactNode }) {
  const { t } = useLanguage()
  const { data = [] } = useGoogleReviewsCredentials()
  const ended = data.filter(({ connection_status }) => connection_status === 'token_error')
  if (ended.length === 0) return children
  return (
    <EmptyState title={t('googleProfile.ended')}>
      {inBold(t('googleProfile.endedHint', { places: ended.map(placeName).join(', ') }))}
    </EmptyState>
  )
}
