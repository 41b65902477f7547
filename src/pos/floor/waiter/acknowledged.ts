const STORE = 'pos_acknowledged_ready_orders'
const DAY = 24 * 60 * 60_000

interface Entry {
  /** of the round: the order's id, ":" and the round's number */
  orderId: string
  timestamp: number
}

function read(): Entry[] {
  try {
    const stored: unknown = JSON.parse(localStorage.getItem(STORE) ?? '[]')
    return Array.isArray(stored) ? (stored as Entry[]).filter(({ timestamp }) => Date.now() - timestamp < DAY) : []
  } catch (error) {
    console.warn('Failed to load acknowledged orders:', error)
    return []
  }
}

/** The ready rounds that somebody has seen on this device within a day. */
export const readAcknowledged = (): ReadonlySet<string> => new Set(read().map(({ orderId }) => orderId))

function write(entries: Entry[]): void {
  try {
    localStorage.setItem(STORE, JSON.stringify(entries))
  } catch (error) {
    console.warn('Failed to save acknowledged order:', error)
  }
}

export function acknowledge(keys: string[]): void {
  const known = read()
  const fresh = keys.filter((key) => known.every(({ orderId }) => orderId !== key))
  write([...known, ...fresh.map((orderId) => ({ orderId, timestamp: Date.now() }))])
}

export const forget = (keys: string[]): void => write(read().filter(({ orderId }) => !keys.includes(orderId)))
