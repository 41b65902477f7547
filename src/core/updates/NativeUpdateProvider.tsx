/*
 * Compares the build of the installed shell with the newest published release and shares the
 * result through a context. A check asks the shell for its build, fetches the list, leaves out a
 * release that was put off, and stores what remains as the current offer. Dismissing writes the
 * offer's number to local storage, which later checks read. Nothing here starts a check by itself:
 * a consumer has to call it.
 */
import { createContext, type ReactNode, use, useMemo, useState } from 'react'
import { isNativeShell, plugin } from '@/core/native'
import { APK_ADDRESS, fetchLatestApkRelease } from './apkRelease'

const DISMISSED_KEY = 'update_dismissed_version_code'
const LAST_CHECK_KEY = 'update_last_check_at'

interface OfferedRelease {
  version: string
  versionCode: number
  /** Empty where nobody wrote what has changed. */
  changelog: string
  uploadedAt: string
  currentVersion: string
  currentBuild: string
}

interface NativeUpdate {
  available: OfferedRelease | null
  checking: boolean
  /** Gives the release that is offered now; with `ignoreDismiss` also one that the user has put off. */
  check: (options?: { ignoreDismiss?: boolean }) => Promise<OfferedRelease | null>
  /** Opens the file in the device's browser, from which the user installs it. */
  downloadAndInstall: () => Promise<void>
  dismiss: () => void
}

/**
 * Outside the provider, consumers get no offer and functions that do nothing.
 */
const Context = createContext<NativeUpdate>({
  available: null,
  checking: false,
  check: () => Promise.resolve(null),
  downloadAndInstall: () => Promise.resolve(),
  dismiss: () => undefined,
})

export const useNativeUpdate = () => use(Context)

async function findRelease(ignoreDismiss: boolean): Promise<OfferedRelease | null> {
  const { version: currentVersion, build: currentBuild } = await plugin('App').getInfo()
  const newest = await fetchLatestApkRelease()
  // A build that is no number counts as 0, so a release with a positive number is then newer. With
  // build "120", 121 goes on and 120 ends here.
  if (!newest || newest.version_code <= (Number.parseInt(currentBuild, 10) || 0)) return null
  // Only the very number that was put off is held back: after 121 was dismissed, 122 is offered.
  if (!ignoreDismiss && localStorage.getItem(DISMISSED_KEY) === String(newest.version_code)) return null
  const { version, version_code: versionCode, changelog = '', uploaded_at: uploadedAt = '' } = newest
  return { version, versionCode, changelog, uploadedAt, currentVersion, currentBuild }
}

async function downloadAndInstall(): Promise<void> {
  try {
    await plugin('Browser').open({ url: APK_ADDRESS })
  } catch (error) {
    console.error('[update-check] Nie udało się otworzyć linku:', error)
  }
}

/** Knows the release of the native shell that the operator offers to this device. */
export function NativeUpdateProvider({ children }: { children: ReactNode }) {
  const [available, setAvailable] = useState<OfferedRelease | null>(null)
  const [checking, setChecking] = useState(false)

  const operations = useMemo(() => {
    // A plain variable, because it changes at once. The state would still read false for a second
    // call made before the next render.
    let isChecking = false
    return {
      async check({ ignoreDismiss = false } = {}) {
        if (!isNativeShell() || isChecking) return null
        isChecking = true
        setChecking(true)
        try {
          const found = await findRelease(ignoreDismiss)
          // Finding nothing also takes back an earlier offer, whereas a failed check leaves it as
          // it was.
          setAvailable(found)
          return found
        } catch (error) {
          console.error('[update-check] Błąd sprawdzania aktualizacji:', error)
          return null
        } finally {
          isChecking = false
          setChecking(false)
          // The time is noted after a failure too, but not for a call that was turned away.
          localStorage.setItem(LAST_CHECK_KEY, String(Date.now()))
        }
      },
      downloadAndInstall,
    }
  }, [])

  const value = useMemo(() => {
    const dismiss = () => {
      if (!available) return
      localStorage.setItem(DISMISSED_KEY, String(available.versionCode))
      setAvailable(null)
    }
    return { ...operations, available, checking, dismiss }
  }, [operations, available, checking])
  return <Context value={value}>{children}</Context>
}
