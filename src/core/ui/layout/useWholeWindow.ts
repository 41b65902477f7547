import { useLayoutEffect } from 'react'

/**
 * The till, the kitchen, the stations beside them and the guests' screens take the whole window, and what floats over them takes their sizes and colours. It is said at
 * the root, in so many words: a style that looked for the screen itself would do so at every press.
 */
export function useWholeWindow(screen: 'till' | 'kitchen' | 'guests' | 'station' | 'counting'): void {
  useLayoutEffect(() => {
    document.documentElement.dataset.whole = screen
    return () => {
      delete document.documentElement.dataset.whole
    }
  }, [screen])
}
