/*
 * Moves the focus between the buttons of a calendar whose direct children are its cells, read anew
 * from the page at each key press. Left and right pass over cells without buttons, while up and
 * down stay in one column.
 */
import type { KeyboardEvent } from 'react'

const sideways: Record<string, number> = { ArrowLeft: -1, ArrowRight: 1 }
const upright: Record<string, number> = { ArrowUp: -1, ArrowDown: 1 }

const buttonsOf = (cell: Element) => [...cell.querySelectorAll('button')]

/** The arrow keys go through a calendar of seven columns: to the day beside, and up and down through its column. */
export function walkByArrows(event: KeyboardEvent<HTMLElement>): void {
  const cells = [...event.currentTarget.children]
  const here = (event.target as Element).closest('button')
  const at = cells.findIndex((cell) => cell.contains(here))
  if (!here || at < 0) return
  const step = sideways[event.key]
  let next: HTMLButtonElement | undefined
  if (step) {
    const place = buttonsOf(cells[at]!).indexOf(here)
    const others = step > 0 ? cells.slice(at + 1) : cells.slice(0, at).toReversed()
    const beside = others.map(buttonsOf).find((buttons) => buttons.length)
    next = beside?.[Math.min(place, beside.length - 1)]
  } else if (upright[event.key]) {
    // From cell 9 these are the buttons of cells 2, 9, 16 and so on, so up and down also step
    // through several shifts of one day.
    const column = cells.filter((_, index) => index % 7 === at % 7).flatMap(buttonsOf)
    next = column[column.indexOf(here) + upright[event.key]!]
  }
  if (!step && !upright[event.key]) return
  event.preventDefault()
  next?.focus()
}
