import { type SyntheticEvent, useState } from 'react'

const FIRST_TAP_MS = 500

/** For a window that comes by itself: a tap or a key that is already on its way was meant for something else. */
export function useFirstTap() {
  const [openedAt] = useState(() => performance.now())
  const isTooSoon = () => performance.now() - openedAt < FIRST_TAP_MS
  return {
    isTooSoon,
    holdBack: (tap: SyntheticEvent) => {
      if (!isTooSoon()) return
      tap.stopPropagation()
      tap.preventDefault()
    },
  }
}
