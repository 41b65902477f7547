import { useSyncExternalStore } from 'react'

const wide = window.matchMedia('(min-width: 64rem)')
const listen = (changed: () => void) => {
  wide.addEventListener('change', changed)
  return () => wide.removeEventListener('change', changed)
}

/** Whether what is chosen stands beside its list; else it opens over it. */
export const useIsWide = () => useSyncExternalStore(listen, () => wide.matches)
