/*
 * Reads the outcome of the consent from its own address, posts it to the window that opened it,
 * shows it and closes itself shortly after. It is posted once, on mounting, so later renders do
 * not repeat it.
 */
import { CircleCheck, CircleX } from 'lucide-react'
import { useEffect } from 'react'
import { useSearchParams } from 'react-router'
import { useLanguage } from '@/core/texts'
import { consentMessage } from './consentMessage'

/**
 * Leaves a moment to see the outcome before the window goes.
 */
const closesAfterMs = 500

/** Where Google's consent ends: tells the page that waits for it, and closes its window. */
export default function GoogleReviewsOAuthCallback() {
  const { t } = useLanguage()
  const [said] = useSearchParams()
  const message = consentMessage(said, t('googleReviews.connections.consentError'))
  useEffect(() => {
    const opener = window.opener as Window | null
    // There is no opener when the address was opened directly; the page then just shows the
    // outcome.
    if (opener && !opener.closed)
      try {
        // The target origin makes the browser deliver the message only if the opener is still on
        // this application's origin.
        opener.postMessage(message, window.location.origin)
      } catch (error) {
        console.error('postMessage failed:', error)
      }
    const timer = setTimeout(() => window.close(), closesAfterMs)
    return () => clearTimeout(timer)
    // oxlint-disable-next-line react/exhaustive-deps -- it is told once
  }, [])
  const Icon = message.success ? CircleCheck : CircleX
  return (
    <main className="grid min-h-dvh place-content-center justify-items-center gap-3 p-6 text-center">
      <Icon className={message.success ? 'size-12 text-herb' : 'size-12 text-red'} aria-hidden />
      <h1 className="text-xl">{message.success ? t('googleReviews.connections.consentDone') : message.error}</h1>
      <p className="text-soft">{t('googleReviews.connections.closing')}</p>
    </main>
  )
}
