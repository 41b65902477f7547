import { afterPaint, rememberFocus } from './focusReturn'

const reachable =
  ':is(a[href], button, input, select, textarea, [tabindex]):not(:disabled, [tabindex="-1"], [type="hidden"])'

/** Leads the keyboard of an open dialog, and gives the focus back to what had it when the dialog has closed. */
export function keepFocusInside(layer: HTMLElement, onEscape?: () => void): () => void {
  const dialog = layer.querySelector<HTMLElement>('[role=dialog]')!
  const giveBack = rememberFocus()
  let isOpen = true
  afterPaint(() => {
    if (isOpen && !dialog.contains(document.activeElement)) dialog.focus({ preventScroll: true })
  })

  function onKeyDown(event: KeyboardEvent) {
    const { target, key, shiftKey, defaultPrevented } = event
    // what opened above has its own keys
    if (defaultPrevented || (target !== document.body && !dialog.contains(target as Node))) return
    if (key === 'Escape') onEscape?.()
    if (key !== 'Tab') return
    const stops = [...dialog.querySelectorAll<HTMLElement>(reachable)].filter((stop) => stop.getClientRects().length)
    const [first, last] = shiftKey ? [stops.at(-1), stops[0]] : [stops[0], stops.at(-1)]
    if (target !== last && dialog.contains(target as Node) && !(shiftKey && target === dialog)) return
    event.preventDefault()
    first?.focus()
  }

  document.addEventListener('keydown', onKeyDown)
  return () => {
    isOpen = false
    document.removeEventListener('keydown', onKeyDown)
    giveBack()
  }
}
