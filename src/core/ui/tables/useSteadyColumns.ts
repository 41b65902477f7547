import { useEffect, useRef, type RefObject } from 'react'

/** Columns keep the width of the first rows, so that another page, another order and rows that come later move none. */
export function useSteadyColumns(hasRows: boolean): RefObject<HTMLTableSectionElement | null> {
  const head = useRef<HTMLTableSectionElement>(null)
  useEffect(() => {
    const cells = [...(head.current?.querySelectorAll('th') ?? [])]
    const widths = cells.map((cell) => cell.offsetWidth)
    const whole = widths.reduce((sum, width) => sum + width, 0)
    if (!hasRows || !whole) return
    for (const [place, cell] of cells.entries()) cell.style.width = `${(widths[place]! / whole) * 100}%`
  }, [hasRows])
  return head
}
