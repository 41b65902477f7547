import { ChevronDown } from 'lucide-react'
import { useState, type ReactNode } from 'react'

/** Rows under a heading of their own; those with the same key belong together. */
export type Group = {
  key: string
  title: ReactNode
  /** Beside the title: "4 zmiany". */
  count?: ReactNode
}

/** Rows that fold into one quiet line of their group. */
export type Fold<Row> = {
  is: (row: Row) => boolean
  label: (count: number, rows: Row[]) => ReactNode
  /** Stands at the begin: what is over by now. */
  first?: boolean
}

/** In the order in which the groups first appear. */
export function groupsOf<Row>(rows: Row[], groupBy?: (row: Row) => Group) {
  const found = new Map<string, Partial<Group> & { key: string; rows: Row[] }>()
  for (const row of rows) {
    const group = groupBy?.(row) ?? { key: '' }
    const known = found.get(group.key)
    if (known) known.rows.push(row)
    else found.set(group.key, { ...group, rows: [row] })
  }
  return [...found.values()]
}

export function GroupBody<Row>({
  title,
  count,
  rows,
  fold,
  span,
  draw,
}: Partial<Group> & {
  rows: Row[]
  fold?: Fold<Row>
  span: number
  draw: (row: Row) => ReactNode
}) {
  const [isOpen, setOpen] = useState(false)
  const folded = fold ? rows.filter(fold.is) : []
  const shown = fold ? rows.filter((row) => !fold.is(row)) : rows
  const foldedRows = fold && folded.length > 0 && (
    <>
      <tr className="k-table__fold">
        <td colSpan={span} data-phone="title">
          <button type="button" aria-expanded={isOpen} onClick={() => setOpen(!isOpen)}>
            {fold.label(folded.length, folded)}
            <ChevronDown aria-hidden />
          </button>
        </td>
      </tr>
      {isOpen && folded.map(draw)}
    </>
  )
  return (
    <tbody>
      {title && (
        <tr className="k-table__group">
          <th colSpan={span} scope="rowgroup">
            {title} {count !== undefined && <span className="k-count">{count}</span>}
          </th>
        </tr>
      )}
      {fold?.first && foldedRows}
      {shown.map(draw)}
      {!fold?.first && foldedRows}
    </tbody>
  )
}
