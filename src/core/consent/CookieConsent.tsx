import { Suspense, useEffect, useState } from 'react'
import { useLocation } from 'react-router'
import { quietPart } from '@/core/quietPart'
import { isConsentGiven, onAskAgain } from './kept'

const DELAY_MS = 1000

const ConsentCard = quietPart(() => import('./ConsentCard'))

/** Asks once on each device what may be kept there, and again who wants to change it; never a guest who only gives an opinion. */
export function CookieConsent() {
  const isReviewForm = useLocation().pathname.startsWith('/f/')
  const [isAsking, setIsAsking] = useState(false)
  useEffect(() => {
    if (isReviewForm || isConsentGiven()) return
    const timer = setTimeout(() => setIsAsking(true), DELAY_MS)
    return () => clearTimeout(timer)
  }, [isReviewForm])
  useEffect(() => onAskAgain(() => setIsAsking(true)), [])
  if (!isAsking || isReviewForm) return null
  return (
    <Suspense>
      <ConsentCard onDone={() => setIsAsking(false)} />
    </Suspense>
  )
}
