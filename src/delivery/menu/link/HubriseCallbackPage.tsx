import { useEffect, useRef, useState } from 'react'
import { useLanguage } from '@/core/texts'
import { finishLink, type Outcome } from './finishLink'
import { LinkWindow } from './LinkWindow'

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
  return <LinkWindow outcome={outcome} news="hubrise-oauth-success" />
}
