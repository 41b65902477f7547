/*
 * Shows one of three states: waiting, linked or failed. Without an outcome it shows the children
 * if there are some, otherwise a spinner with a line of text; an outcome replaces either. Success
 * starts a timer that notifies the opening page and closes the window, while failure leaves it
 * open with a button.
 */
import { CircleCheck, CircleX } from 'lucide-react'
import { type ReactNode, useEffect } from 'react'
import { useLanguage } from '@/core/texts'
import { Button, Spinner } from '@/core/ui'
import type { LinkNews } from '../../connection/signInWindow'
import type { Outcome } from './finishLink'

/**
 * Time to read the success message before the window goes.
 */
const readableMs = 2000

/** The end of a sign-in in a window of its own: says how it went, tells the page that opened it, and closes. */
export function LinkWindow({
  outcome,
  news,
  children,
}: {
  outcome: Outcome | null
  news: LinkNews
  /** what is asked before there is an outcome */
  children?: ReactNode
}) {
  const { t } = useLanguage()
  const isLinked = outcome?.status === 'success'
  useEffect(() => {
    const opener = window.opener as Window | null
    // A window without an opener has nobody to tell, so it stays open even after success.
    if (!isLinked || !opener) return
    const timer = setTimeout(() => {
      // The message has to go out before the window closes.
      opener.postMessage({ type: news }, '*')
      window.close()
    }, readableMs)
    // Leaving the page early cancels both the message and the closing.
    return () => clearTimeout(timer)
  }, [isLinked, news])

  return (
    <main className="grid min-h-dvh place-content-center justify-items-center gap-4 p-6 text-center">
      {!outcome && !children && <Spinner />}
      {outcome &&
        (isLinked ? (
          <CircleCheck className="size-12 text-herb" aria-hidden />
        ) : (
          <CircleX className="size-12 text-red" aria-hidden />
        ))}
      {(outcome || !children) && (
        <output className="max-w-prose text-lg">{outcome?.message ?? t('deliveryMenu.link.linking')}</output>
      )}
      {!outcome && children}
      {isLinked && <p className="text-soft">{t('deliveryMenu.link.closes')}</p>}
      {outcome?.status === 'error' && <Button onClick={() => window.close()}>{t('deliveryMenu.link.close')}</Button>}
    </main>
  )
}
