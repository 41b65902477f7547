import { type ReactNode, useDeferredValue, useRef } from 'react'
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
  const range = useVisibleRows(list, items.length, rowHeight)
  // scrolling goes on while rows with many controls are made
  const from = useDeferredValue(range[0])
  const to = useDeferredValue(range[1])
  return (
    <ul ref={list} className="relative" style={{ height: items.length * rowHeight }}>
      {items.slice(from, to).map((item, index) => (
        <li
          key={item.id}
          aria-setsize={items.length}
          aria-posinset={from + index + 1}
          className="absolute inset-x-0 top-0 border-b border-line contain-layout"
          style={{ height: rowHeight, transform: `translateY(${(from + index) * rowHeight}px)` }}
        >
          <div className={rowClassName}>{children(item)}</div>
        </li>
      ))}
    </ul>
  )
}
