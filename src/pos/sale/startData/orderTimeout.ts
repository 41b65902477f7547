import { backendClient } from '@/core/client/backendClient'

/** How long storing an order may take, in milliseconds: while the backend answers, and while it does not. */
export interface HealthThresholds {
  healthy: number
  degraded: number
}

const FLAG_KEY = 'pos_order_timeouts'
const REMOTE_KEY = 'pos_order_timeouts'
/** Set by hand on one device, it wins over the operator's. */
const OVERRIDE_KEY = 'pos_order_timeouts_override'
const USUAL_MS = 10_000
const [SHORTEST_MS, LONGEST_MS] = [2_000, 60_000]

const limited = (milliseconds: number) => Math.min(Math.max(milliseconds, SHORTEST_MS), LONGEST_MS)

export function parseHealthThresholds(text: string | null | undefined): HealthThresholds | null {
  if (!text) return null
  try {
    const { healthy, degraded } = JSON.parse(text) as Partial<Record<keyof HealthThresholds, unknown>>
    const [whenHealthy, whenDegraded] = [healthy, degraded].map((value) =>
      typeof value === 'number' || (typeof value === 'string' && value.trim()) ? Number(value) : NaN,
    ) as [number, number]
    if (!Number.isFinite(whenHealthy) || !Number.isFinite(whenDegraded)) return null
    return { healthy: limited(whenHealthy), degraded: limited(whenDegraded) }
  } catch {
    return null
  }
}

let isRequested = false

/** Keeps the operator's time-outs on the device; once in a page's life. */
export async function loadRemoteHealthThresholds(): Promise<void> {
  if (isRequested) return
  isRequested = true
  try {
    const { data } = await backendClient.from('feature_flags').select(['value']).eq('key', FLAG_KEY).maybeSingle()
    if (data?.value && parseHealthThresholds(data.value)) localStorage.setItem(REMOTE_KEY, data.value)
  } catch {
    // the copy of an earlier page, or the usual time-out, serves
  }
}

function stored(key: string): HealthThresholds | null {
  try {
    return parseHealthThresholds(localStorage.getItem(key))
  } catch {
    return null
  }
}

/** The time that create_pos_order is given. */
export function getOrderTimeoutMs(isBackendReachable: boolean): number {
  let thresholds = stored(OVERRIDE_KEY)
  if (!thresholds) {
    void loadRemoteHealthThresholds()
    thresholds = stored(REMOTE_KEY)
  }
  return thresholds ? thresholds[isBackendReachable ? 'healthy' : 'degraded'] : USUAL_MS
}
