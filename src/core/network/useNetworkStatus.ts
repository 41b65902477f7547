import { useCallback, useEffect, useRef, useState } from 'react'
import { backendClient } from '@/core/client/backendClient'
import { atRest } from './atRest'
import { reachesBackend } from './reachesBackend'

const USUAL_INTERVAL_MS = 30_000

interface NetworkStatus {
  isOnline: boolean
  isBackendReachable: boolean
  /** null until the first probe has ended */
  lastChecked: Date | null
}

/**
 * Whether the device is online and the backend answers. Each caller asks by itself, as often as it needs to know: first at
 * once, or `late`, when the page has its own rows.
 */
export function useNetworkStatus(intervalMs = USUAL_INTERVAL_MS, first: 'at once' | 'late' = 'at once') {
  const [status, setStatus] = useState<NetworkStatus>(() => ({
    isOnline: navigator.onLine,
    isBackendReachable: true,
    lastChecked: null,
  }))

  /** What was heard last counts: the answer to an older question says nothing about the time after it. */
  const heard = useRef(0)
  const hear = useCallback((change: Partial<NetworkStatus>) => {
    heard.current += 1
    setStatus((before) => ({ ...before, ...change, lastChecked: new Date() }))
  }, [])

  const checkConnection = useCallback(async () => {
    const asked = (heard.current += 1)
    const isBackendReachable = await reachesBackend()
    const isOnline = isBackendReachable || navigator.onLine
    if (heard.current === asked) hear({ isOnline, isBackendReachable })
    return { isOnline, isBackendReachable }
  }, [hear])

  const markUnreachable = useCallback(() => hear({ isBackendReachable: false }), [hear])

  useEffect(() => {
    const check = () => void checkConnection()
    const onOnline = () => {
      console.log('[NetworkStatus] Browser went online')
      check()
    }
    const onOffline = () => {
      console.log('[NetworkStatus] Browser went offline')
      hear({ isOnline: false, isBackendReachable: false })
    }
    window.addEventListener('online', onOnline)
    window.addEventListener('offline', onOffline)
    const { whenReached } = backendClient.connection
    whenReached.add(check)
    let isWatching = true
    if (first === 'at once') check()
    else void atRest().then(() => isWatching && check())
    const timer = setInterval(check, intervalMs)
    return () => {
      isWatching = false
      window.removeEventListener('online', onOnline)
      window.removeEventListener('offline', onOffline)
      whenReached.delete(check)
      clearInterval(timer)
    }
  }, [checkConnection, hear, intervalMs, first])

  return { ...status, checkConnection, markUnreachable }
}
