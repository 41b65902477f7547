import type { Context } from 'hono'

/** Calls a second, a minute and an hour, for each company. */
const LIMITS: readonly (readonly [call: RegExp, second: number, minute: number, hour: number])[] = [
  [/^POST \/invoices\/(query\/metadata|exports)$/, 8, 16, 20],
  [/^GET \/invoices\/ksef\//, 8, 16, 64],
  [/^GET \/invoices\/exports\//, 10, 60, 600],
  [/^POST \/sessions\/(online|batch)(\/[^/]+\/close)?$/, 10, 30, 120],
  [/^POST \/sessions\/online\/[^/]+\/invoices$/, 10, 30, 180],
  [/^GET \/sessions\/[^/]+\/invoices\/[^/]+$/, 30, 120, 1200],
  [/^GET \/sessions\//, 10, 120, 1200],
]
const SPANS = [1, 60, 3600]

/** Counts calls in sliding windows and says after how many seconds the next one is welcome; 0 is now. */
export function createLimits(now: () => number) {
  const calls = new Map<string, number[]>()
  return (company: string, { req }: Context, path: string): number => {
    const place = LIMITS.findIndex(([call]) => call.test(`${req.method} ${path}`))
    if (place < 0) return 0
    const key = `${company} ${place}`
    const recent = (calls.get(key) ?? []).filter((at) => at > now() - 3600_000)
    const waits = SPANS.map((span, index) => {
      const most = LIMITS[place]![index + 1] as number
      const counted = recent.filter((at) => at > now() - span * 1000)
      return counted.length < most ? 0 : Math.ceil((counted.at(-most)! + span * 1000 - now()) / 1000)
    })
    const wait = Math.max(...waits)
    // trying on counts, too
    calls.set(key, [...recent, now()])
    return wait
  }
}
