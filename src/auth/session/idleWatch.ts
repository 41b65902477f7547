export const IDLE_TIMEOUT_MS = 3 * 60 * 60 * 1000
export const IDLE_WARNING_LEAD_MS = 5 * 60 * 1000
export const ACTIVITY_EVENTS = ['mousedown', 'keydown', 'scroll', 'touchstart'] as const

/** All tabs share it: whoever works in one of them is not signed out by another. */
const LAST_ACTIVITY_KEY = 'session_last_activity_timestamp'

/** The address of a screen that hangs on a wall: it is looked at all day, and seldom touched. */
const WALL_SCREEN_KEY = 'session_wall_screen'

export const isWallScreen = () => localStorage.getItem(WALL_SCREEN_KEY) === window.location.pathname

/** Keeps this device signed in while the screen is up. What a power cut leaves behind lets it come back by itself. */
export function keepWallScreen(): () => void {
  const note = () => {
    localStorage.setItem(WALL_SCREEN_KEY, window.location.pathname)
    if (document.visibilityState === 'visible') localStorage.setItem(LAST_ACTIVITY_KEY, String(Date.now()))
  }
  const leave = () => localStorage.removeItem(WALL_SCREEN_KEY)
  const leavePage = () => {
    // a new version may load while the monitor is off, when nothing has been noted for hours
    if (isWallScreen()) localStorage.setItem(LAST_ACTIVITY_KEY, String(Date.now()))
    leave()
  }
  note()
  const timer = setInterval(note, 60_000)
  window.addEventListener('pagehide', leavePage)
  return () => {
    clearInterval(timer)
    window.removeEventListener('pagehide', leavePage)
    leave()
  }
}

/** Milliseconds since somebody did something in any tab; null when nobody has noted it. */
export function idleTime(): number | null {
  if (isWallScreen()) return 0
  const last = localStorage.getItem(LAST_ACTIVITY_KEY)
  return last === null ? null : Date.now() - Number(last)
}

export const isIdleTooLong = () => (idleTime() ?? 0) > IDLE_TIMEOUT_MS
export const forgetActivity = () => localStorage.removeItem(LAST_ACTIVITY_KEY)

/** Says when nobody has been at the screen for long. */
export function createIdleWatch(told: { warn: () => void; expire: () => void }) {
  let timer: ReturnType<typeof setTimeout> | undefined

  const lookIn = (delay: number) => {
    clearTimeout(timer)
    timer = setTimeout(look, delay)
  }

  /** Timers fire late after a sleep, and other tabs do not move them: what counts is the time noted last. */
  function look(): void {
    const idle = idleTime() ?? IDLE_TIMEOUT_MS
    const beforeWarning = IDLE_TIMEOUT_MS - IDLE_WARNING_LEAD_MS - idle
    if (idle >= IDLE_TIMEOUT_MS) told.expire()
    else if (beforeWarning > 0) lookIn(beforeWarning)
    else {
      told.warn()
      lookIn(IDLE_TIMEOUT_MS - idle)
    }
  }

  return {
    /** Counts anew from this moment. */
    restart(): void {
      localStorage.setItem(LAST_ACTIVITY_KEY, String(Date.now()))
      lookIn(IDLE_TIMEOUT_MS - IDLE_WARNING_LEAD_MS)
    },
    /** Asks again after a whole period; nobody was active meanwhile. */
    postpone: () => lookIn(IDLE_TIMEOUT_MS),
    clear: () => clearTimeout(timer),
  }
}
