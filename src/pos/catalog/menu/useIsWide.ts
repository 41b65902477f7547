import { useCallback, useSyncExternalStore } from 'react'

/** Whether the window is that wide: by default, whether what is chosen stands beside its list and not over it. */
export function useIsWide(from = '64rem'): boolean {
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
