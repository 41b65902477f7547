/*
 * Draws one table of the plan as a Spot and turns arrow keys into steps. It keeps no state: place,
 * choice and drag come in from the editor, and steps go back to it through onStep. The pointer and
 * click handlers are spread first, so the props named after them win.
 */
import type { ComponentProps, KeyboardEvent } from 'react'
import { useLanguage } from '@/core/texts'
import { Spot } from '@/core/ui'
import type { Table } from '../tables/useTables'
import { GRID, type Place } from './moving'

const steps: Record<string, Place> = {
  ArrowLeft: { x: -GRID, y: 0 },
  ArrowRight: { x: GRID, y: 0 },
  ArrowUp: { x: 0, y: -GRID },
  ArrowDown: { x: 0, y: GRID },
}

/** A table in the editor: it is dragged, or moved by the arrow keys. */
export function DraggableTableTile({
  table,
  position,
  isSelected,
  isDragging,
  isMoved,
  onStep,
  ...rest
}: {
  table: Table
  position: Place
  isSelected: boolean
  isDragging: boolean
  isMoved: boolean
  onStep: (by: Place) => void
} & Pick<
  ComponentProps<'button'>,
  'onClick' | 'onDoubleClick' | 'onPointerDown' | 'onPointerMove' | 'onPointerUp' | 'onPointerCancel'
>) {
  const { t } = useLanguage()
  // A key without a step is left to the browser; for an arrow, preventDefault keeps the page from
  // scrolling. On the grid, ArrowRight takes a table from x 45 to 60, as movedTo snaps the 65.
  const move = (event: KeyboardEvent) => {
    const by = steps[event.key]
    if (!by) return
    event.preventDefault()
    onStep(by)
  }
  return (
    <Spot
      {...rest}
      {...position}
      width={table.width}
      height={table.height}
      turn={table.rotation}
      shape={table.shape}
      seats={table.seats}
      number={table.table_number}
      label={`${t('floor.table')} ${table.table_number}`}
      detail={`${table.seats} ${t('floor.persons')}`}
      active={isSelected}
      onKeyDown={move}
      data-off={table.is_active ? undefined : ''}
      data-dragging={isDragging ? '' : undefined}
      data-dirty={isMoved ? '' : undefined}
    />
  )
}
