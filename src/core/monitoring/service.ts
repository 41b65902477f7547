import { productSetting } from '../client/productSettings'

const MOST_PER_MINUTE = 30
const MOST_WAITING = 50

/**
 * Where reports go: "https://<public key>@<host>/<project>". Without this setting nothing leaves the device.
 */
function readAddress(): string | null {
  const endpoint = productSetting('MONITORING_ENDPOINT')
  if (!URL.canParse(endpoint)) return null
  const { protocol, username, host, pathname } = new URL(endpoint)
  return `${protocol}//${host}${pathname.replace(/\/+$/, '')}/events?key=${username}`
}

const address = readAddress()
export const isMonitored = address !== null

let sentThisMinute = 0
/** What could not be sent; a till says most while it has no network. */
let waiting: string[] = []

async function post(body: string): Promise<void> {
  try {
    // as plain text the request needs no leave of the other host, and it outlives the page
    await fetch(address!, { method: 'POST', body, keepalive: body.length < 60_000, credentials: 'omit' })
  } catch {
    waiting = [...waiting, body].slice(-MOST_WAITING)
  }
}

/** Sends in the background. A fault that repeats itself is cut off until the next minute. */
export function send(report: object): void {
  if (!address || sentThisMinute >= MOST_PER_MINUTE) return
  if (sentThisMinute === 0) setTimeout(() => (sentThisMinute = 0), 60_000)
  sentThisMinute += 1
  void post(JSON.stringify(report))
}

if (isMonitored && typeof window !== 'undefined')
  window.addEventListener('online', () => {
    const bodies = waiting
    waiting = []
    for (const body of bodies) void post(body)
  })
