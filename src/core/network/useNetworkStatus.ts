import { useCallback, useEffect, useState } from 'react'
import { backendClient } from '@/core/client/backendClient'

const PROBE_LIMIT_MS = 3000
const USUAL_INTERVAL_MS = 30_000

interface NetworkStatus {
  isOnline: boolean
  isBackendReachable: boolean
  /** null until the first probe has ended */
  lastChecked: Date | null
}

/** The session would say nothing: it stands in the browser. */
async function reachesBackend(): Promise<boolean> {
  if (!navigator.onLine) return false
  const { url, fetch } = backendClient.connection
  try {
    const answer = await fetch(`${url}/health`, {
      // a backend of another origin tells no status, but answers
      mode: 'no-cors',
      cache: 'no-store',
      signal: AbortSignal.timeout(PROBE_LIMIT_MS),
    })
    return answer.ok || answer.type === 'opaque'
  } catch {
    return false
  }
}

/** Whether the device is online and the backend answers. Each caller asks by itself, as often as it needs to know. */
export function useNetworkStatus(intervalMs = USUAL_INTERVAL_MS) {
  const [status, setStatus] = useState<NetworkStatus>(() => ({
    isOnline: navigator.onLine,
    isBackendReachable: true,
    lastChecked: null,
  }))

  const checkConnection = useCallback(async () => {
    const isBackendReachable = await reachesBackend()
    const isOnline = isBackendReachable || navigator.onLine
    setStatus({ isOnline, isBackendReachable, lastChecked: new Date() })
    return { isOnline, isBackendReachable }
  }, [])

  const markUnreachable = useCallback(
    () => setStatus(({ isOnline }) => ({ isOnline, isBackendReachable: false, lastChecked: new Date() })),
    [],
  )

  useEffect(() => {
    const check = () => void checkConnection()
    const onOnline = () => {
      console.log('[NetworkStatus] Browser went online')
      check()
    }
    const onOffline = () => {
      console.log('[NetworkStatus] Browser went offline')
      setStatus({ isOnline: false, isBackendReachable: false, lastChecked: new Date() })
    }
    window.addEventListener('online', onOnline)
    window.addEventListener('offline', onOffline)
    check()
    const timer = setInterval(check, intervalMs)
    return () => {
      window.removeEventListener('online', onOnline)
      window.removeEventListener('offline', onOffline)
      clearInterval(timer)
    }
  }, [checkConnection, intervalMs])

  return { ...status, checkConnection, markUnreachable }
}
