import { useEffect, useRef, type RefObject } from 'react'

function keepWidths(head: HTMLTableSectionElement): void {
  const cells = [...head.querySelectorAll('th')]
  // to the fraction: rounded ones would move what has been painted
  const widths = cells.map((cell) => cell.getBoundingClientRect().width)
  const whole = widths.reduce((sum, width) => sum + width, 0)
  if (!whole) return
  for (const [place, cell] of cells.entries()) cell.style.width = `${(widths[place]! / whole) * 100}%`
}

/** Columns keep the width of the first rows, so that another page, another order and rows that come later move none. */
export function useSteadyColumns(hasRows: boolean): RefObject<HTMLTableSectionElement | null> {
  const head = useRef<HTMLTableSectionElement>(null)
  useEffect(() => {
    if (!hasRows) return
    // once the rows are painted: a weak screen would else lay them out in the same breath in which it draws them
    let painted: ReturnType<typeof setTimeout>
    const frame = requestAnimationFrame(() => (painted = setTimeout(() => head.current && keepWidths(head.current))))
    return () => {
      cancelAnimationFrame(frame)
      clearTimeout(painted)
    }
  }, [hasRows])
  return head
}
