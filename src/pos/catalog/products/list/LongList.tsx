import { type ReactNode, useRef } from 'react'
import { useRowByRow } from './useRowByRow'
import { useVisibleRows } from './useVisibleRows'

/** Rows of one height, of which only those near the window are drawn. */
export function LongList<Item extends { id: string }>({
  items,
  rowHeight,
  rowClassName,
  children,
}: {
  items: readonly Item[]
  rowHeight: number
  rowClassName?: string
  children: (item: Item) => ReactNode
}) {
  const list = useRef<HTMLUListElement>(null)
  const [from, to] = useRowByRow(useVisibleRows(list, items.length, rowHeight))
  return (
    <ul ref={list} className="relative" style={{ height: items.length * rowHeight }}>
      {items.slice(from, to).map((item, index) => (
        <li
          key={from + index} // a search then writes other words into the rows that stand there
          aria-setsize={items.length}
          aria-posinset={from + index + 1}
          className="absolute inset-x-0 border-b border-line contain-layout contain-size"
          style={{ height: rowHeight, top: (from + index) * rowHeight }}
        >
          <div className={rowClassName}>{children(item)}</div>
        </li>
      ))}
    </ul>
  )
}
