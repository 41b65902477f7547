const KEY = 'pos_sales_wait'

/** Whether something on this device waits for the network, for pages that do not open its queue. */
export function hasWaiting(): boolean {
  try {
    return localStorage.getItem(KEY) !== null
  } catch {
    return true
  }
}

export function markWaiting(isWaiting: boolean): void {
  try {
    if (isWaiting) localStorage.setItem(KEY, 'true')
    else localStorage.removeItem(KEY)
  } catch {
    // then every page looks by itself
  }
}
