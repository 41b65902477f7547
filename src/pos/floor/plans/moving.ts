import type { Table } from '../tables/useTables'

export interface Place {
  x: number
  y: number
}

export const GRID = 20

const within = (value: number, most: number) => Math.min(Math.max(0, most), Math.max(0, value))

/** Where a table stands after it was moved by so many pixels of the plan: on the grid, and inside the room. */
export function movedTo(
  from: Place,
  by: Place,
  table: Pick<Table, 'width' | 'height'>,
  plan: { width: number; height: number },
  isOnGrid: boolean,
): Place {
  const snap = (value: number) => (isOnGrid ? Math.round(value / GRID) * GRID : Math.round(value))
  return {
    x: within(snap(Math.round(from.x + by.x)), plan.width - table.width),
    y: within(snap(Math.round(from.y + by.y)), plan.height - table.height),
  }
}

/** A free place for a new table, row by row; a full room has it in its corner. */
export function freePlace(
  tables: Pick<Table, 'position_x' | 'position_y' | 'width' | 'height'>[],
  table: Pick<Table, 'width' | 'height'>,
  plan: { width: number; height: number },
): Place {
  const step = GRID * 2
  const gap = GRID + 10
  for (let y = step; y + table.height <= plan.height; y += step)
    for (let x = step; x + table.width <= plan.width; x += step)
      if (
        tables.every(
          (other) =>
            x + table.width + gap <= other.position_x ||
            other.position_x + other.width + gap <= x ||
            y + table.height + gap <= other.position_y ||
            other.position_y + other.height + gap <= y,
        )
      )
        return { x, y }
  return { x: 0, y: 0 }
}
