export interface Measured {
  /** of one call, in milliseconds */
  median: number
  perSecond: number
  /** the longest call, in milliseconds */
  longest: number
}

/** Lets so many callers call again and again for some time. */
export async function measure(callers: number, seconds: number, call: () => PromiseLike<unknown>): Promise<Measured> {
  const times: number[] = []
  const start = performance.now()
  const end = start + seconds * 1000
  await Promise.all(
    Array.from({ length: callers }, async () => {
      for (let before = performance.now(); before < end;) {
        await call()
        const after = performance.now()
        times.push(after - before)
        before = after
      }
    }),
  )
  const perSecond = (times.length / (performance.now() - start)) * 1000
  return { median: medianOf(times), perSecond, longest: Math.max(...times) }
}

export const medianOf = (numbers: number[]): number =>
  [...numbers].sort((one, other) => one - other)[Math.floor(numbers.length / 2)]!
