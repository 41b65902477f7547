import { GripVertical } from 'lucide-react'
import { useRef, type ReactNode } from 'react'
import { cx } from '../cx'
import { useKitTexts } from '../texts/KitTexts'
import { shiftOf, useReorder } from './useReorder'

/** A short list whose rows people put into their own order: by a handle, with finger, mouse or keys. */
export function OrderedRows<Item>({
  items,
  rowHeight,
  nameOf,
  onReorder,
  disabled = false,
  'aria-label': label,
  children,
}: {
  items: readonly Item[]
  /** All rows are as high, in pixels. */
  rowHeight: number
  nameOf: (item: Item, place: number) => string
  onReorder: (items: Item[]) => void
  /** While the new order is being saved. */
  disabled?: boolean
  'aria-label'?: string
  /** What stands in the row beside its handle. */
  children: (item: Item, place: number) => ReactNode
}) {
  const texts = useKitTexts()
  const list = useRef<HTMLUListElement>(null)
  const { move, carried, grab, press, leave } = useReorder(list, items, rowHeight, onReorder)
  return (
    <>
      <output className="k-sr" aria-live="assertive">
        {move && texts.fill(texts.placeOf, { place: move.to + 1, total: items.length })}
      </output>
      {/* oxlint-disable-next-line jsx-a11y/no-noninteractive-element-interactions -- the handles inside are what is pressed */}
      <ul
        ref={list}
        aria-label={label}
        aria-busy={disabled || undefined}
        className={cx('relative', move && 'select-none')}
        onPointerDown={grab}
        onKeyDown={press}
        onBlur={leave}
      >
        {items.map((item, place) => {
          const isLifted = move?.from === place
          const isCarried = isLifted && move.by === 'pointer'
          const shift = move && !isCarried ? shiftOf(place, move) : 0
          return (
            <li
              key={place} // the keys that move a row stay with its place
              ref={isCarried ? carried : undefined}
              className={cx(
                'flex items-center gap-3 border-b border-line bg-sheet',
                isLifted && 'relative z-1 rounded-md shadow-float',
                move && move.by !== 'drop' && !isCarried && 'transition-transform duration-150',
              )}
              style={{ height: rowHeight, transform: `translateY(${shift * rowHeight}px)` }}
            >
              <button
                type="button"
                data-handle={place}
                disabled={disabled}
                aria-label={texts.fill(texts.moveRow, { name: nameOf(item, place) })}
                aria-pressed={isLifted}
                className="grid size-control flex-none cursor-grab touch-none place-items-center text-soft"
              >
                <GripVertical aria-hidden />
              </button>
              {children(item, place)}
            </li>
          )
        })}
      </ul>
    </>
  )
}
