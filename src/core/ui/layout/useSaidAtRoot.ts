import { useLayoutEffect } from 'react'

/**
 * Says at the root, as `data-frame` and the like, that something is there. A style with `:root:has()` would do so as well, but
 * from then on browsers look through the whole page whenever anything in it changes.
 */
export function useSaidAtRoot(what: 'frame' | 'dock' | 'sheet' | 'bar' | 'header', isThere = true): void {
  useLayoutEffect(() => {
    if (!isThere) return
    const { dataset } = document.documentElement
    const count = (more: number) => {
      const all = Number(dataset[what] ?? 0) + more
      if (all > 0) dataset[what] = String(all)
      else delete dataset[what]
    }
    count(1)
    return () => count(-1)
  }, [what, isThere])
}
