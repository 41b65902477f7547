import { useEffect, useState } from 'react'
import { APP_BUILD_ID } from '@/core/build'
import { atRest } from '@/core/network'

const CHECK_PERIOD_MS = 3 * 60_000

interface VersionFile {
  version?: string
  appVersion?: string
  buildTime?: string
}

/** What the server offers at present; null while it gives no answer that can be read. */
export async function readVersionFile(): Promise<VersionFile | null> {
  try {
    const answer = await fetch(`/version.json?t=${Date.now()}`, { cache: 'no-store' })
    return answer.ok ? ((await answer.json()) as VersionFile) : null
  } catch {
    return null
  }
}

/** The version for people of a newer build than this page's, empty when it has none; null as long as there is no newer one. */
export function useNewWebVersion(): string | null {
  const [newVersion, setNewVersion] = useState<string | null>(null)
  useEffect(() => {
    let isWatching = true
    const check = async () => {
      const file = isWatching && (await readVersionFile())
      if (file) setNewVersion(file.version && file.version !== APP_BUILD_ID ? (file.appVersion ?? '') : null)
    }
    const checkWhenSeen = () => void (document.visibilityState === 'visible' && check())
    void atRest().then(check)
    const timer = setInterval(() => void check(), CHECK_PERIOD_MS)
    document.addEventListener('visibilitychange', checkWhenSeen)
    return () => {
      isWatching = false
      clearInterval(timer)
      document.removeEventListener('visibilitychange', checkWhenSeen)
    }
  }, [])
  return newVersion
}
