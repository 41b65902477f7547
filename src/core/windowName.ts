import { isNativeShell } from './native'

const KEPT_AS = 'pos_window'
/** A page that is being reloaded lets go of its name within this time. */
const RELOAD_MS = 1000

const hasLocks = () => 'locks' in navigator
const lockOf = (name: string) => `pos_window:${name}`

/** Holds a name until this page is gone; false when another page has it. */
const hold = (name: string): Promise<boolean> =>
  new Promise((answer) => {
    const untilGone = () => (answer(true), new Promise<never>(() => {}))
    navigator.locks
      .request(lockOf(name), { signal: AbortSignal.timeout(RELOAD_MS) }, untilGone)
      .catch(() => answer(false))
  })

async function findName(): Promise<string> {
  // the shell of a till has one window, which Android may end at any time
  if (isNativeShell()) return 'shell'
  try {
    // a tab that was duplicated has the name of its original, which is still there
    const known = sessionStorage.getItem(KEPT_AS)
    if (known && (!hasLocks() || (await hold(known)))) return known
    const name = crypto.randomUUID()
    sessionStorage.setItem(KEPT_AS, name)
    if (hasLocks()) await hold(name)
    return name
  } catch {
    return crypto.randomUUID()
  }
}

let named: Promise<string> | undefined

/** Tells the windows of a browser apart: the same after a reload, another one in a copy of the tab. */
export const windowName = (): Promise<string> => (named ??= findName())

/**
 * Does something for a window that is gone; undefined while it may still be there. An unsafe address has no locks that would
 * tell: there it is done only for what must not wait.
 */
export const insteadOf = async <Result>(
  name: string,
  work: () => Promise<Result>,
  isUrgent: boolean,
): Promise<Result | undefined> =>
  hasLocks()
    ? navigator.locks.request(lockOf(name), { ifAvailable: true }, (lock) => (lock ? work() : undefined))
    : isUrgent
      ? work()
      : undefined
