import { useRef, type ReactNode } from 'react'
import { useNear } from '../layout/useNear'
import { useKitTexts } from '../texts/KitTexts'

const chunkSize = 20
const roughRowHeight = 45

/** The bodies of a long table. Rows are drawn when they come near the window; until then their room is kept. */
export function Chunks<Row>({
  rows,
  columns,
  rowHeight = roughRowHeight,
  late = false,
  children,
}: {
  rows: readonly Row[]
  columns: number
  /** About how high a row is, for the room that is kept. */
  rowHeight?: number
  /** Something stands above them, so the first rows may be far from the window, too. */
  late?: boolean
  children: (row: Row) => ReactNode
}) {
  const starts = Array.from({ length: Math.ceil(rows.length / chunkSize) }, (_, index) => index * chunkSize)
  return starts.map((start) => (
    <Chunk
      key={start}
      rows={rows.slice(start, start + chunkSize)}
      columns={columns}
      rowHeight={rowHeight}
      first={start === 0 && !late}
    >
      {children}
    </Chunk>
  ))
}

function Chunk<Row>({
  rows,
  columns,
  rowHeight,
  first,
  children,
}: {
  rows: readonly Row[]
  columns: number
  rowHeight: number
  first: boolean
  children: (row: Row) => ReactNode
}) {
  const texts = useKitTexts()
  const body = useRef<HTMLTableSectionElement>(null)
  const drawn = useNear(body, first)
  return (
    <tbody ref={body}>
      {drawn ? (
        rows.map((row) => children(row))
      ) : (
        <tr data-still="" style={{ height: rows.length * rowHeight }}>
          <td colSpan={columns} data-phone="meta">
            <span className="k-sr">{texts.loading}</span>
          </td>
        </tr>
      )}
    </tbody>
  )
}
