import { type SyntheticEvent, useState } from 'react'

const FIRST_TAP_MS = 500

/** For a window that comes by itself: a tap or a key that is already on its way was meant for something else. */
export function useFirstTap(): (tap: SyntheticEvent) => void {
  const [openedAt] = useState(() => performance.now())
  return (tap) => {
    if (performance.now() - openedAt >= FIRST_TAP_MS) return
    tap.stopPropagation()
    tap.preventDefault()
  }
}
