import { useState, useSyncExternalStore } from 'react'

/** What browsers give a page that can be installed. */
interface InstallOffer extends Event {
  prompt: () => Promise<unknown>
  userChoice: Promise<{ outcome: 'accepted' | 'dismissed' }>
}

/** Browsers make their offer once, soon after the start, whatever screen is open. */
let offer: InstallOffer | null = null
const listeners = new Set<() => void>()

function hold(next: InstallOffer | null): void {
  offer = next
  for (const listener of listeners) listener()
}

function subscribe(listener: () => void): () => void {
  listeners.add(listener)
  return () => listeners.delete(listener)
}

window.addEventListener('beforeinstallprompt', (event) => {
  event.preventDefault()
  hold(event as InstallOffer)
})
window.addEventListener('appinstalled', () => hold(null))

type InstallResult = { success: true } | { success: false; error: 'no_prompt' | 'dismissed' | 'error' }

const runsInstalled = () =>
  window.matchMedia('(display-mode: standalone)').matches || (navigator as { standalone?: boolean }).standalone === true

/** Whether the application runs installed, and the way to install it from the browser. */
export function useInstallPrompt() {
  const held = useSyncExternalStore(subscribe, () => offer)
  const [isStandalone] = useState(runsInstalled)
  const [isInstalling, setIsInstalling] = useState(false)

  async function install(): Promise<InstallResult> {
    if (!held) return { success: false, error: 'no_prompt' }
    setIsInstalling(true)
    try {
      await held.prompt()
      if ((await held.userChoice).outcome !== 'accepted') return { success: false, error: 'dismissed' }
      hold(null)
      return { success: true }
    } catch {
      return { success: false, error: 'error' }
    } finally {
      setIsInstalling(false)
    }
  }
  return { canInstall: held !== null && !isStandalone, isStandalone, isInstalling, install }
}
