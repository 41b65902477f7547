import { useSyncExternalStore } from 'react'

const follow = (told: () => void) => {
  document.addEventListener('fullscreenchange', told)
  return () => document.removeEventListener('fullscreenchange', told)
}

/** Whether the page fills the screen, also when that was begun or left by a key, and the way in and out. */
export function useFullscreen() {
  const isFull = useSyncExternalStore(follow, () => document.fullscreenElement !== null)
  const toggle = () => {
    const asked = isFull ? document.exitFullscreen() : document.documentElement.requestFullscreen?.()
    // a browser may refuse; the screen then stays as it is
    asked?.catch(() => undefined)
  }
  return { isFull, toggle }
}
