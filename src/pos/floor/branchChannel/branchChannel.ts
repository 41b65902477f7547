import { useEffect, useRef } from 'react'
import { backendClient } from '@/core/client/backendClient'

const SWITCH = 'realtime_broadcast'
/** Set by hand on one device, it wins over the operator's. */
const REMOTE = 'realtime_broadcast_remote'

let isRequested = false

async function keepRemoteSwitch(): Promise<void> {
  if (isRequested) return
  isRequested = true
  const { data } = await backendClient.from('feature_flags').select(['enabled']).eq('key', SWITCH).maybeSingle()
  if (data) localStorage.setItem(REMOTE, data.enabled ? '1' : '0')
}

/** Whether one message tells a branch's screens that something changed, in place of a channel for each table. */
export function isBranchChannelEnabled(): boolean {
  try {
    const own = localStorage.getItem(SWITCH)
    if (own === '1' || own === '0') return own === '1'
    void keepRemoteSwitch().catch(() => undefined)
    return localStorage.getItem(REMOTE) === '1'
  } catch {
    return false
  }
}

/** Calls back whenever something changed in the branch, and after a broken connection, when something may have. */
export function useBranchChannel(branchId: string | null, onChange: () => void, enabled = true): void {
  const latest = useRef(onChange)
  useEffect(() => void (latest.current = onChange))
  useEffect(() => {
    if (!branchId || !enabled) return
    const channel = backendClient
      .channel(`pos:branch:${branchId}`)
      .onBroadcast('changed', () => latest.current())
      .subscribe((_, missed) => missed && latest.current())
    return () => channel.close()
  }, [branchId, enabled])
}
