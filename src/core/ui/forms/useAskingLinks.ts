/*
 * Holds back a plain click on a link to another path of the same origin, asks, and clicks that
 * link again once leaving is allowed.
 */
import { useEffect } from 'react'
import { useLeaving } from './useLeaving'

/** While this is mounted, a link that leads to another page asks before unsaved entries are lost. */
export function useAskingLinks(): void {
  const mayLeave = useLeaving()
  useEffect(() => {
    let allowed: Element | null = null
    const ask = (event: MouseEvent) => {
      const link = event.target instanceof Element ? event.target.closest('a') : null
      if (!link || link === allowed || !opensHere(link, event)) return
      event.preventDefault()
      event.stopPropagation()
      void mayLeave(document.body).then((may) => {
        if (!may) return
        // `click()` runs its listeners before it returns, so the pass holds for this one click.
        allowed = link
        link.click()
        allowed = null
      })
    }
    // Capturing at the document comes before the router's own click handler, which would otherwise
    // navigate at once.
    document.addEventListener('click', ask, true)
    return () => document.removeEventListener('click', ask, true)
  }, [mayLeave])
}

const opensHere = (link: HTMLAnchorElement, { button, ctrlKey, metaKey, shiftKey, altKey }: MouseEvent): boolean =>
  button === 0 &&
  !(ctrlKey || metaKey || shiftKey || altKey) &&
  (link.target === '' || link.target === '_self') &&
  !link.hasAttribute('download') &&
  link.origin === location.origin &&
  link.pathname !== location.pathname
