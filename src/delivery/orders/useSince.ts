import { useSyncExternalStore } from 'react'

const tellers = new Set<() => void>()
let clock: ReturnType<typeof setInterval> | undefined

/** One clock for all that says how long it waits. */
function everySecond(tell: () => void): () => void {
  tellers.add(tell)
  clock ??= setInterval(() => tellers.forEach((one) => one()), 1000)
  return () => {
    tellers.delete(tell)
    if (tellers.size > 0) return
    clearInterval(clock)
    clock = undefined
  }
}

/** What the time says of something, such as "12min"; drawn again only when that changes. */
export const useSince = <Said extends string>(say: () => Said): Said => useSyncExternalStore(everySecond, say)
