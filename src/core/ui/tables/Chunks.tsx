import { useEffect, useRef, useState, type ReactNode, type RefObject } from 'react'
import { useKitTexts } from '../texts/KitTexts'

const chunkSize = 40
const roughRowHeight = 45
const ahead = 1200

/** The bodies of a long table. Only those near the window hold their rows; the others keep their room. */
export function Chunks<Row>({
  rows,
  columns,
  children,
}: {
  rows: Row[]
  columns: number
  children: (row: Row) => ReactNode
}) {
  const starts = Array.from({ length: Math.ceil(rows.length / chunkSize) }, (_, index) => index * chunkSize)
  return starts.map((start) => (
    <Chunk key={start} rows={rows.slice(start, start + chunkSize)} columns={columns} first={start === 0}>
      {children}
    </Chunk>
  ))
}

function Chunk<Row>({
  rows,
  columns,
  first,
  children,
}: {
  rows: Row[]
  columns: number
  first: boolean
  children: (row: Row) => ReactNode
}) {
  const body = useRef<HTMLTableSectionElement>(null)
  const texts = useKitTexts()
  const [{ near, height }, setPlace] = useState({ near: first, height: rows.length * roughRowHeight })

  useEffect(() => {
    const element = body.current
    if (!element) return
    const margin = `${ahead}px 0px`
    // scrollMargin counts for the frame in which the page scrolls, rootMargin for the window
    const options: IntersectionObserverInit & { scrollMargin: string } = { rootMargin: margin, scrollMargin: margin }
    const observer = new IntersectionObserver(([entry]) => {
      if (!entry) return
      const { isIntersecting, boundingClientRect } = entry
      setPlace((before) => ({ near: isIntersecting, height: boundingClientRect.height || before.height }))
    }, options)
    observer.observe(element)
    return () => observer.disconnect()
  }, [])

  return (
    <tbody ref={body}>
      {near ? (
        rows.map(children)
      ) : (
        <tr data-still="" style={{ height }}>
          <td colSpan={columns}>
            <span className="k-sr">{texts.loading}</span>
          </td>
        </tr>
      )}
    </tbody>
  )
}

/** Holds the columns as wide as the first rows made them, so that they do not move while others come into sight. */
export function useSteadyColumns(table: RefObject<HTMLTableElement | null>, steady: boolean) {
  useEffect(() => {
    const element = table.current
    const frame = element?.parentElement
    if (!steady || !element || !frame) return
    let measured = 0
    const observer = new ResizeObserver(() => {
      if (frame.clientWidth === measured) return
      measured = frame.clientWidth
      const heads = [...element.querySelectorAll('th')]
      element.style.tableLayout = ''
      for (const head of heads) head.style.width = ''
      const widths = heads.map((head) => head.offsetWidth)
      heads.forEach((head, index) => (head.style.width = `${widths[index]}px`))
      element.style.tableLayout = 'fixed'
    })
    observer.observe(frame)
    return () => observer.disconnect()
  }, [table, steady])
}
