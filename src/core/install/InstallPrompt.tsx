import { lazy, Suspense, useEffect, useState } from 'react'
import { isNativeShell } from '@/core/native/shell'
import { isIos } from './device'

const DISMISSED_KEY = 'pwa-prompt-dismissed'
const REST_MS = 7 * 24 * 60 * 60_000
const DELAY_MS = 2000

const InstallCard = lazy(() => import('./InstallCard'))

/** What browsers give a page that can be installed. */
interface InstallOffer extends Event {
  prompt: () => Promise<unknown>
  userChoice: Promise<{ outcome: 'accepted' | 'dismissed' }>
}

const isInstalled = () =>
  isNativeShell() ||
  window.matchMedia('(display-mode: standalone)').matches ||
  (navigator as { standalone?: boolean }).standalone === true

const isDismissed = () => Date.now() - Number(localStorage.getItem(DISMISSED_KEY)) < REST_MS

/** Invites to install the application, at most once a week. */
export function InstallPrompt() {
  const [offer, setOffer] = useState<InstallOffer | null>(null)
  const [isShown, setIsShown] = useState(false)

  useEffect(() => {
    if (isInstalled() || isDismissed()) return
    let timer: ReturnType<typeof setTimeout> | undefined
    const showSoon = () => (timer ??= setTimeout(() => setIsShown(true), DELAY_MS))
    // this browser makes no offer: its users install from the share menu
    if (isIos()) showSoon()
    const onOffer = (event: Event) => {
      event.preventDefault()
      setOffer(event as InstallOffer)
      showSoon()
    }
    window.addEventListener('beforeinstallprompt', onOffer)
    return () => {
      clearTimeout(timer)
      window.removeEventListener('beforeinstallprompt', onOffer)
    }
  }, [])

  if (!isShown) return null
  const install = async () => {
    await offer?.prompt()
    if ((await offer?.userChoice)?.outcome !== 'accepted') return
    setOffer(null)
    setIsShown(false)
  }
  const dismiss = () => {
    localStorage.setItem(DISMISSED_KEY, String(Date.now()))
    setIsShown(false)
  }
  return (
    <Suspense>
      <InstallCard onInstall={offer && install} onDismiss={dismiss} />
    </Suspense>
  )
}
