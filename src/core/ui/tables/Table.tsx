import { ArrowDown, ArrowUp } from 'lucide-react'
import { Fragment, useState, type ReactNode } from 'react'
import { Link } from 'react-router'
import { Checkbox } from '../choices/Checkbox'
import { cx } from '../cx'
import { formatAmount, formatNumber } from '../numbers'
import { isStuck, Skeleton, Trouble, type QueryLike } from '../messages/Loading'
import { useKitTexts } from '../texts/KitTexts'
import { Chunks } from './Chunks'
import { type Fold, type Group, GroupBody, groupsOf } from './Groups'
import { Pages } from './Pagination'
import { sorted, type Sort, type Sortable } from './sorting'
import { useSteadyColumns } from './useSteadyColumns'

export type Column<Row> = {
  key: string
  /** Its name over the column. */
  head: string
  /** Stands over the column in place of its name: the hours of an axis. */
  headSign?: ReactNode
  /** Null, undefined and '' are a dash, which a phone leaves out; `false` leaves the cell empty. */
  cell: (row: Row) => ReactNode
  /** A small second line in the cell: a number, a place, the gross under the net. On a phone only the title keeps it. */
  second?: (row: Row) => ReactNode
  /** Stands right; a number is written as 1 234,50. */
  money?: boolean
  /** Stands right; a number is written with as many places as it has. */
  number?: boolean
  /** Buttons: the head is for screen readers only. On a phone they stay where the row itself does not open, or if `phone` says so. */
  tools?: boolean
  /** Shows from 1200 px on. */
  wide?: boolean
  /** What the column becomes in the list on a phone; without it, it vanishes there. */
  phone?: 'title' | 'sum' | 'meta' | 'state' | 'axis' | 'tools'
  /** A word before the entry on a phone, where no head explains it: "do 26.06". */
  before?: string
  /** Makes the head a button that sorts by this value. */
  sortBy?: (row: Row) => Sortable
  /** Stands under the ink line. */
  total?: ReactNode
  className?: string
}

type Opens<Row> =
  | { /** Where a row leads. */ to?: (row: Row) => string; onOpen?: undefined; canOpen?: undefined }
  | {
      /** What a row does when pressed. */
      onOpen?: (row: Row) => void
      /** Those that do; all when not given. */
      canOpen?: (row: Row) => boolean
      to?: undefined
    }

export type TableProps<Row> = Opens<Row> & {
  /** Undefined while they are on their way. */
  rows: Row[] | undefined
  columns: Column<Row>[]
  /** By the row's `id` when not given. */
  rowKey?: (row: Row) => string
  /** The query that brings the rows: the table then also says why there are none. */
  from?: QueryLike<unknown>
  /** An EmptyState, or a sentence. */
  empty?: ReactNode
  /** Before the totals: "Razem 48 faktur". */
  totalLabel?: ReactNode
  /** Cuts the rows into pages; lists that the server cuts use Pages beside the table. */
  pageSize?: number
  /** Headings inside the table, so that the columns stay aligned. */
  groupBy?: (row: Row) => Group
  /** What is right folds into one quiet line at the end of its group: "9 zgodnych". */
  fold?: Fold<Row>
  /** How the rows stand at first. */
  defaultSort?: Sort
  /** For rows that the server sorts: the present order, and what is done when a head is pressed. */
  sort?: Sort | null
  onSortChange?: (sort: Sort) => void
  /** The keys of the chosen rows; with these two, every row has a box. */
  selected?: string[]
  onSelectedChange?: (keys: string[]) => void
  /** Those that have a box; all when not given. */
  canSelect?: (row: Row) => boolean
  /** The row whose details are open beside the table. */
  current?: string
  /** Rows with which something is wrong. */
  isWrong?: (row: Row) => boolean
  'aria-label'?: string
  className?: string
}

const ownId = (row: unknown) => String((row as { id: string | number }).id)
/** From here on, rows are drawn as they come near. */
const longList = 60

export function Table<Row>(props: TableProps<Row>) {
  const { rows, columns, from, empty, pageSize, defaultSort, onSortChange, selected, onSelectedChange, to, onOpen } =
    props
  const rowKey = props.rowKey ?? ownId
  const texts = useKitTexts()
  const [ownSort, setOwnSort] = useState(defaultSort ?? null)
  const [page, setPage] = useState(1)
  const sort = onSortChange ? (props.sort ?? null) : ownSort

  const by = onSortChange ? undefined : columns.find((column) => column.key === sort?.key)?.sortBy
  const ordered = rows && by && sort ? sorted(rows, by, sort.down) : rows
  const pages = pageSize && ordered ? Math.max(1, Math.ceil(ordered.length / pageSize)) : 1
  const shownPage = Math.min(page, pages)
  const shown = pageSize ? ordered?.slice((shownPage - 1) * pageSize, shownPage * pageSize) : ordered
  const long = (shown?.length ?? 0) > longList
  const head = useSteadyColumns(Boolean(rows?.length))

  if (!rows && from && isStuck(from)) return <Trouble from={from} />
  if (rows?.length === 0) return typeof empty === 'string' ? <p className="k-empty k-soft">{empty}</p> : empty

  const press = (key: string) => {
    const next = { key, down: sort?.key === key && !sort.down }
    if (onSortChange) onSortChange(next)
    else setOwnSort(next)
  }
  const picks = selected && onSelectedChange ? { chosen: new Set(selected), change: onSelectedChange } : null
  const canSelect = props.canSelect ?? (() => true)
  const selectable = new Set(picks ? rows?.filter(canSelect).map(rowKey) : [])
  const allPicked = selectable.size > 0 && [...selectable].every((key) => picks?.chosen.has(key))
  // the caller may remember rows of other pages, which are not here
  const elsewhere = [...(picks?.chosen ?? [])].filter((key) => !selectable.has(key))

  const draw = (row: Row) => {
    const key = rowKey(row)
    return (
      <tr
        key={key}
        data-selected={picks?.chosen.has(key) || props.current === key ? '' : undefined}
        data-tone={props.isWrong?.(row) ? 'wrong' : undefined}
      >
        {picks && (
          <td data-phone="pick">
            {canSelect(row) && (
              <Pick
                label={texts.selectRow}
                value={picks.chosen.has(key)}
                onValueChange={(on) =>
                  picks.change(on ? [...picks.chosen, key] : [...picks.chosen].filter((one) => one !== key))
                }
              />
            )}
          </td>
        )}
        {columns.map((column) => {
          const cell = column.cell(row)
          const isNothing = !column.tools && (cell === null || cell === undefined || cell === '')
          return (
            <td key={column.key} {...place(column, opens)} data-none={isNothing ? '' : undefined}>
              {opener(column, row, isNothing ? '—' : written(column, cell))}
            </td>
          )
        })}
      </tr>
    )
  }
  const opener = (column: Column<Row>, row: Row, content: ReactNode) => {
    const second = column.second?.(row)
    const first = openerOf(column, row, content)
    if (second === undefined || second === null || second === false) return first
    return (
      <>
        {first}
        <small>{second}</small>
      </>
    )
  }
  const openerOf = (column: Column<Row>, row: Row, content: ReactNode) => {
    if (column.phone !== 'title') return content
    if (to) return <Link to={to(row)}>{content}</Link>
    if (!onOpen || props.canOpen?.(row) === false) return content
    return (
      <button type="button" className="k-open" onClick={() => onOpen(row)}>
        {content}
      </button>
    )
  }

  const opens = Boolean(to ?? onOpen)
  const span = columns.length + (picks ? 1 : 0)
  const two = columns.some((column) => column.second)
  const { groupBy, fold } = props
  return (
    <div className={cx('k-scroll', props.className)}>
      <table
        className={cx('k-table', two && 'k-table--two')}
        aria-label={props['aria-label']}
        aria-busy={!rows || undefined}
      >
        <thead ref={head}>
          <tr>
            {picks && (
              <th data-phone="pick">
                <Pick
                  label={texts.selectAll}
                  value={allPicked}
                  partly={picks.chosen.size > elsewhere.length && !allPicked}
                  onValueChange={(on) => picks.change(on ? [...elsewhere, ...selectable] : elsewhere)}
                />
              </th>
            )}
            {columns.map((column) => (
              <Head key={column.key} column={column} sort={sort} onPress={column.sortBy && press} />
            ))}
          </tr>
        </thead>
        {!shown ? (
          <tbody>
            {Array.from({ length: Math.min(pageSize ?? 8, 12) }, (_, line) => (
              <tr key={line} data-still="">
                {picks && (
                  <td data-phone="pick">
                    <Skeleton width="1.5rem" />
                  </td>
                )}
                {columns.map((column, index) => (
                  <td key={column.key} {...place(column, opens)}>
                    {!column.tools && (
                      <Skeleton
                        width={`${3 + ((line + index * 3) % 5)}rem`}
                        className={column.money || column.number ? 'ml-auto' : undefined}
                      />
                    )}
                  </td>
                ))}
              </tr>
            ))}
          </tbody>
        ) : groupBy || fold ? (
          groupsOf(shown, groupBy).map(({ key, title, count, rows: own }) =>
            long && !fold ? (
              <Fragment key={key}>
                <GroupBody {...{ title, count, span, draw }} rows={[]} />
                <Chunks rows={own} columns={span} late>
                  {draw}
                </Chunks>
              </Fragment>
            ) : (
              <GroupBody key={key} {...{ title, count, fold, span, draw }} rows={own} />
            ),
          )
        ) : long ? (
          <Chunks rows={shown} columns={span}>
            {draw}
          </Chunks>
        ) : (
          <tbody>{shown.map(draw)}</tbody>
        )}
        {shown && columns.some((column) => column.total !== undefined) && (
          <tfoot>
            <tr>
              {columns.map((column, index) => (
                <td
                  key={column.key}
                  {...place(column, opens)}
                  colSpan={index === 0 && picks ? 2 : undefined}
                  data-phone={index === 0 ? 'title' : column.phone === 'sum' ? 'sum' : undefined}
                >
                  {index === 0 ? <span className="k-runs">{props.totalLabel}</span> : written(column, column.total)}
                </td>
              ))}
            </tr>
          </tfoot>
        )}
      </table>
      {pageSize && ordered && (
        <Pages page={shownPage} pageSize={pageSize} total={ordered.length} onPageChange={setPage} />
      )}
    </div>
  )
}

const written = <Row,>({ money }: Column<Row>, content: ReactNode) =>
  typeof content === 'number' ? (money ? formatAmount(content) : formatNumber(content)) : content

const look = <Row,>({ money, number, wide, className }: Column<Row>) => ({
  'data-wide': wide ? '' : undefined,
  className: cx((money || number) && 'k-money', className),
})

const place = <Row,>(column: Column<Row>, opens: boolean) => ({
  ...look(column),
  'data-phone': column.tools && !opens ? 'tools' : column.phone,
  'data-before': column.before,
})

const Pick = ({
  label,
  ...rest
}: {
  label: string
  value: boolean
  partly?: boolean
  onValueChange: (on: boolean) => void
}) => (
  <span className="k-pick">
    <Checkbox aria-label={label} {...rest} />
  </span>
)

function Head<Row>({
  column,
  sort,
  onPress,
}: {
  column: Column<Row>
  sort: Sort | null
  onPress?: (key: string) => void
}) {
  const texts = useKitTexts()
  const mine = sort?.key === column.key
  const attributes = look(column)
  if (column.tools)
    return (
      <th {...attributes}>
        <span className="k-sr">{column.head}</span>
      </th>
    )
  if (column.headSign)
    return (
      <th {...attributes}>
        <span className="k-sr">{column.head}</span>
        {column.headSign}
      </th>
    )
  if (!onPress) return <th {...attributes}>{column.head}</th>
  const Arrow = mine && sort.down ? ArrowDown : ArrowUp
  return (
    <th {...attributes} aria-sort={mine ? (sort.down ? 'descending' : 'ascending') : undefined}>
      <button type="button" title={texts.fill(texts.sortBy, { name: column.head })} onClick={() => onPress(column.key)}>
        {column.head}
        {mine && <Arrow aria-hidden />}
      </button>
    </th>
  )
}
