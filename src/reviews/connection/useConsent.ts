/*
 * Opens a consent window and turns its answer into a callback or an error notice. The start
 * function asks the server for the address, opens the window and then polls it, while a listener
 * on the page waits for the window's message. Once the window is open, the message or its closing
 * ends the waiting, whichever is noticed first.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { openWindow } from '@/core/openWindow'
import { useOrganization } from '@/core/organisation'
import { failureText } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'
import { invokeReviewsFunction } from './invokeReviewsFunction'

/** What the window of Google's consent tells the page that opened it. */
export interface ConsentMessage {
  type: 'GOOGLE_REVIEWS_OAUTH'
  success: boolean
  credentials_id?: string
  needs_location_selection?: boolean
  accounts_count?: number
  locations_count?: number
  auto_linked?: boolean
  error?: string
}

const watchMs = 1000

/** Lets the owner allow the connection of a branch in a window of Google's. */
export function useConsent(onAllowed: (outcome: ConsentMessage) => void) {
  const { t } = useLanguage()
  const organizationId = useOrganization().currentOrganization?.id
  const [isWaiting, setWaiting] = useState(false)
  const watch = useRef<ReturnType<typeof setInterval>>(undefined)
  useEffect(() => () => clearInterval(watch.current), [])

  // An effect event sees the latest onAllowed and t, so the listener below can be added once, on
  // mount, and still never call an outdated callback.
  const hear = useEffectEvent(({ origin, data }: MessageEvent<ConsentMessage | undefined>) => {
    // Other windows and scripts can post messages here too, so only the page's own origin and the
    // expected type count. The data may be undefined, hence the optional access.
    if (origin !== window.location.origin || data?.type !== 'GOOGLE_REVIEWS_OAUTH') return
    setWaiting(false)
    if (data.success) onAllowed(data)
    else notify.error(data.error || t('googleReviews.connections.consentFailed'))
  })
  useEffect(() => {
    const listener = (event: MessageEvent) => hear(event as MessageEvent<ConsentMessage | undefined>)
    window.addEventListener('message', listener)
    return () => window.removeEventListener('message', listener)
  }, [])

  const start = async (branchId: string) => {
    if (!organizationId) return
    setWaiting(true)
    try {
      const address = async () => {
        const { url } = await invokeReviewsFunction('google-reviews-oauth', {
          action: 'get_authorize_url',
          branch_id: branchId,
          org_id: organizationId,
        })
        if (!url) throw new Error(t('googleReviews.connections.noAddress'))
        return url
      }
      const opened = await openWindow(address, 'google_oauth', 'width=600,height=700,left=200,top=100')
      if (!opened) throw new Error()
      // A second start must stop the earlier watch first. The ref holds one handle, so the older
      // interval could no longer be cleared, not even on unmount.
      clearInterval(watch.current)
      watch.current = setInterval(() => {
        // A window closed without an answer is no error: the waiting ends at the next tick,
        // without a notice.
        if (!opened.closed) return
        clearInterval(watch.current)
        setWaiting(false)
      }, watchMs)
    } catch (error) {
      notify.error(failureText(error) || t('googleReviews.connections.notStarted'))
      setWaiting(false)
    }
  }
  return { start, isWaiting }
}
