import { readStoredBranch } from '@/core/organisation/posBranch'
import { keepSending } from './keepSending'
import { keepOpenBills } from './openBills'
import { queueStatus } from './status'

const BILLS_EVERY_MS = 60_000

/** Where guests at tables are served and pay. */
const isServing = () =>
  /^\/dashboard\/pos\/(terminal|tables)/.test(window.location.pathname) && document.visibilityState === 'visible'

let isBegun = false

/** Sends what waits on this device, and keeps what a till needs once the network is gone. */
export function prepareForNoNetwork(): void {
  keepSending()
  if (isBegun) return
  isBegun = true
  const keep = () => {
    const branchId = readStoredBranch()
    // what was read before serves until the next time
    if (branchId && navigator.onLine && isServing()) void keepOpenBills(branchId).catch(() => undefined)
  }
  keep()
  setInterval(keep, BILLS_EVERY_MS)
  let waiting = 0
  queueStatus.subscribe(() => {
    const { pendingCount } = queueStatus.get()
    // what was sent stands on the bills now, and the network may go again
    if (pendingCount < waiting) keep()
    waiting = pendingCount
  })
}
