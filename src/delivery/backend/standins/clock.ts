export interface Clock {
  now: () => number
  after: (seconds: number, work: () => unknown) => void
}

/** Time as it passes by itself. */
export const machineClock: Clock = {
  now: () => Date.now(),
  after: (seconds, work) => void setTimeout(work, seconds * 1000).unref(),
}

/** Time that passes only when it is told to. */
export function makeClock(start = Date.now()) {
  let now = start
  const due: { at: number; work: () => unknown }[] = []
  return {
    now: () => now,
    after: (seconds: number, work: () => unknown) => void due.push({ at: now + seconds * 1000, work }),
    /** Does what is due until then, one after the other. */
    async passes(seconds: number): Promise<void> {
      const end = now + seconds * 1000
      for (;;) {
        const next = due.filter(({ at }) => at <= end).toSorted((one, other) => one.at - other.at)[0]
        if (!next) break
        due.splice(due.indexOf(next), 1)
        now = Math.max(now, next.at)
        await next.work()
      }
      now = end
    },
  }
}
