import { CircleCheck, CircleX } from 'lucide-react'
import { useEffect, useRef, useState } from 'react'
import { useLanguage } from '@/core/texts'
import { Button, Spinner } from '@/core/ui'
import { finishLink, type Outcome } from './finishLink'

const readableMs = 2000

/** Where the aggregator's sign-in sends its window: completes the link and tells the page that opened it. */
export default function HubriseCallbackPage() {
  const { t } = useLanguage()
  const [outcome, setOutcome] = useState<Outcome | null>(null)
  const isBegun = useRef(false)
  useEffect(() => {
    // what stands in the address is good once
    if (isBegun.current) return
    isBegun.current = true
    void finishLink(window.location.search, t).then(setOutcome)
  }, [t])

  const isLinked = outcome?.status === 'success'
  useEffect(() => {
    const opener = window.opener as Window | null
    if (!isLinked || !opener) return
    const timer = setTimeout(() => {
      opener.postMessage({ type: 'hubrise-oauth-success' }, '*')
      window.close()
    }, readableMs)
    return () => clearTimeout(timer)
  }, [isLinked])

  return (
    <main className="grid min-h-dvh place-content-center justify-items-center gap-4 p-6 text-center">
      {!outcome && <Spinner />}
      {outcome &&
        (isLinked ? (
          <CircleCheck className="size-12 text-herb" aria-hidden />
        ) : (
          <CircleX className="size-12 text-red" aria-hidden />
        ))}
      <output className="max-w-prose text-lg">{outcome?.message ?? t('deliveryMenu.link.linking')}</output>
      {isLinked && <p className="text-soft">{t('deliveryMenu.link.closes')}</p>}
      {outcome?.status === 'error' && <Button onClick={() => window.close()}>{t('deliveryMenu.link.close')}</Button>}
    </main>
  )
}
