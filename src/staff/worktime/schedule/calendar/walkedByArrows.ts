/**
 * Listens for arrow keys on the calendar element itself and moves the focus between the buttons in
 * its list items. The ref callback adds the listener and returns its removal, which React runs
 * when the element goes.
 */
const sideways: Record<string, number> = { ArrowLeft: -1, ArrowRight: 1 }
const upright: Record<string, number> = { ArrowUp: -1, ArrowDown: 1 }

const buttonsOf = (cell: Element) => [...cell.querySelectorAll('button')]

function walk(event: KeyboardEvent): void {
  const cells = [...(event.currentTarget as Element).querySelectorAll('li')]
  const here = (event.target as Element).closest('button')
  const at = cells.findIndex((cell) => cell.contains(here))
  if (!here || at < 0) return
  const step = sideways[event.key]
  let next: HTMLButtonElement | undefined
  if (step) {
    const place = buttonsOf(cells[at]!).indexOf(here)
    // The cells before are turned round, so that find meets the nearest one with a button first.
    const others = step > 0 ? cells.slice(at + 1) : cells.slice(0, at).toReversed()
    const beside = others.map(buttonsOf).find((buttons) => buttons.length)
    // From the third button of a day to a day with two, the focus lands on the second.
    next = beside?.[Math.min(place, beside.length - 1)]
  } else if (upright[event.key]) {
    const column = cells.filter((_, index) => index % 7 === at % 7).flatMap(buttonsOf)
    next = column[column.indexOf(here) + upright[event.key]!]
  }
  // Other keys keep their effect, but an arrow at the edge is still held back, so the page does
  // not scroll.
  if (!step && !upright[event.key]) return
  event.preventDefault()
  next?.focus()
}

/** As the `ref` of a calendar of seven columns: the arrow keys go to the day beside, and up and down through its column. */
export function walkedByArrows(calendar: HTMLElement | null): (() => void) | undefined {
  if (!calendar) return
  calendar.addEventListener('keydown', walk)
  return () => calendar.removeEventListener('keydown', walk)
}
