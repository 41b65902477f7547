import { useEffect } from 'react'

function isBlocked({ key, ctrlKey, metaKey, shiftKey }: KeyboardEvent): boolean {
  return (ctrlKey && key === 'p') || ((ctrlKey || metaKey) && shiftKey && key === 'S')
}

/** The organisation's data leave the screens by their own exports, not by the browser's print and screenshot keys. */
export function useBlockPrintShortcuts(): void {
  useEffect(() => {
    const onKeyDown = (event: KeyboardEvent) => {
      if (event.key === 'PrintScreen') {
        event.preventDefault()
        // a page that was not served safely has no clipboard, and a browser may refuse it
        void navigator.clipboard?.writeText('').catch(() => undefined)
      } else if (isBlocked(event)) event.preventDefault()
    }
    document.addEventListener('keydown', onKeyDown)
    return () => document.removeEventListener('keydown', onKeyDown)
  }, [])
}
