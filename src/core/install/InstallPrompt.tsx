/*
 * Decides whether and when the install card appears. The invitation must first be wanted, which
 * depends on the shell, the way the application runs, an earlier dismissal and the device; then it
 * waits two seconds.
 */
import { Suspense, useEffect, useState } from 'react'
import { isNativeShell } from '@/core/native/shell'
import { quietPart } from '@/core/quietPart'
import { isIos } from './device'
import { useInstallPrompt } from './useInstallPrompt'

const DISMISSED_KEY = 'pwa-prompt-dismissed'
const REST_MS = 7 * 24 * 60 * 60_000
const DELAY_MS = 2000

const InstallCard = quietPart(() => import('./InstallCard'))

/**
 * With nothing stored, `Number(null)` is 0 and the difference far exceeds a week, so the answer is
 * false.
 */
const wasDismissed = () => Date.now() - Number(localStorage.getItem(DISMISSED_KEY)) < REST_MS

/** Invites to install the application, at most once a week. */
export function InstallPrompt() {
  const { canInstall, isStandalone, install } = useInstallPrompt()
  const [isDismissed, setIsDismissed] = useState(wasDismissed)
  const [isDue, setIsDue] = useState(false)
  // iOS makes no offer: its users install from the share menu
  const isWanted = !isNativeShell() && !isStandalone && !isDismissed && (canInstall || isIos())

  useEffect(() => {
    if (!isWanted) return
    const timer = setTimeout(() => setIsDue(true), DELAY_MS)
    return () => clearTimeout(timer)
  }, [isWanted])

  if (!isWanted || !isDue) return null
  const dismiss = () => {
    // The stored time keeps the card away on later visits; the state hides it now.
    localStorage.setItem(DISMISSED_KEY, String(Date.now()))
    setIsDismissed(true)
  }
  return (
    <Suspense>
      <InstallCard onInstall={install} onDismiss={dismiss} />
    </Suspense>
  )
}
