import { useCallback, useSyncExternalStore } from 'react'

/** Whether the window is that wide: there what is chosen stands beside its list, else over it. */
export function useIsWide(from: string): boolean {
  const query = `(min-width: ${from})`
  const listen = useCallback(
    (changed: () => void) => {
      const media = window.matchMedia(query)
      media.addEventListener('change', changed)
      return () => media.removeEventListener('change', changed)
    },
    [query],
  )
  return useSyncExternalStore(listen, () => window.matchMedia(query).matches)
}
