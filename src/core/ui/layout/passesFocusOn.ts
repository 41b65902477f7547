/**
 * As the `ref` of something that goes once it is done: the focus that was in it goes on to its neighbour or to what it stood in,
 * as far as they take it (`tabIndex={-1}`), instead of falling to the top of the page.
 */
export function passesFocusOn(element: HTMLElement | null): (() => void) | undefined {
  if (!element) return undefined
  return () => {
    if (!element.contains(document.activeElement)) return
    const next = [element.nextElementSibling, element.previousElementSibling].find((one) =>
      one?.matches('[tabindex="-1"]'),
    )
    const target = next ?? element.parentElement?.closest('[tabindex="-1"]')
    if (target instanceof HTMLElement) target.focus({ preventScroll: !next })
  }
}
