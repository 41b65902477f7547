import { useEffect } from 'react'

/** What a cashier taps all day. What opens a menu waits for the mouse that browsers play after a tap. */
const quick = ':is(.k-tiles, .k-bill__foot, [data-beside="bill"]) button:not([aria-haspopup])'

const LONGEST_MS = 400
const MOST_MOVED_PX = 10
/** A finger that stops a moving list does not choose from it. */
const CALM_MS = 150

/**
 * Lets a finger's tap count as soon as it is lifted. Browsers first show the press and play all that a mouse would have done,
 * which takes a weak till longer than to answer the tap.
 */
export function useQuickTaps(): void {
  useEffect(() => {
    let begun: { x: number; y: number; at: number } | null = null
    let lastScroll = -Infinity

    const onScroll = ({ timeStamp }: Event) => (lastScroll = timeStamp)
    function onStart({ touches, timeStamp: at }: TouchEvent) {
      const { clientX: x, clientY: y } = touches[0]!
      begun = touches.length === 1 && at - lastScroll > CALM_MS ? { x, y, at } : null
    }
    function onEnd(event: TouchEvent) {
      const { changedTouches, touches, timeStamp, target, cancelable } = event
      const { clientX, clientY } = changedTouches[0]!
      const start = begun
      begun = null
      if (!start || touches.length || !cancelable || timeStamp - start.at > LONGEST_MS) return
      if (Math.hypot(clientX - start.x, clientY - start.y) > MOST_MOVED_PX) return
      const button = (target as Element).closest<HTMLButtonElement>(quick)
      // a field takes what was typed into it when it loses the focus, which only the browser's own tap does
      if (!button || document.activeElement?.matches('input, textarea, select')) return
      event.preventDefault()
      button.click()
    }

    const listening = new AbortController()
    const { signal } = listening
    document.addEventListener('scroll', onScroll, { signal, capture: true, passive: true })
    document.addEventListener('touchstart', onStart, { signal, passive: true })
    document.addEventListener('touchend', onEnd, { signal, passive: false })
    return () => listening.abort()
  }, [])
}
