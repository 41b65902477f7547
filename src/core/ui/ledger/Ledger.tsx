/*
 * Draws the lines of a document twice, as a table of fields and as a list of buttons that open one
 * line in a drawer. The caller owns the lines and changes them through the callbacks and the
 * controls in the cells; the only state here is the id of the open line. When a line is added
 * while somebody works here, an effect puts the focus into its row, or opens the drawer if the
 * table is not displayed.
 */
import { Plus, X } from 'lucide-react'
import { useEffect, useRef, useState, type KeyboardEvent, type ReactNode } from 'react'
import { Button, IconButton } from '../buttons/Button'
import { cx } from '../cx'
import { Field } from '../fields/Field'
import { Drawer, DrawerContent } from '../floating/Sheet'
import { formatAmount } from '../numbers'
import { useKitTexts } from '../texts/KitTexts'
import './ledger.css'

export type LedgerColumn<Line> = {
  /**
   * Serves as the React key of the column's head, cells and drawer entry, so it must be unique
   * among the columns.
   */
  key: string
  head: string
  /** A control of the kit, `(line) => <MoneyInput value={line.net} onValueChange={…} />`, or for `computed` its figure. */
  cell: (line: Line) => ReactNode
  /** Stands on grey and cannot be typed into. */
  computed?: boolean
  /**
   * Only sets the class of head and cells; a figure is formatted because `cell` returns a bare
   * number, not because of this.
   */
  money?: boolean
  /** "6.5rem"; the column without one takes the rest. */
  width?: string
  /** What is wrong with the entry. */
  error?: (line: Line) => string | undefined
  /** How the entry stood before it was corrected. */
  was?: (line: Line) => string | undefined
}

/** The lines of a document that one writes: a table whose cells are the fields. Tab goes on, Enter goes to the next line. */
export function Ledger<Line extends { id: string }>({
  lines,
  columns,
  paper,
  addLabel,
  onAdd,
  whyNotAdd,
  onRemove,
  tools,
  'aria-label': label,
}: {
  /**
   * A change must come as a new array, since the effect that follows added lines compares the
   * array itself.
   */
  lines: Line[]
  columns: LedgerColumn<Line>[]
  /** How a line reads on narrow screens, where a press opens its fields. */
  paper: (line: Line) => { title: string; sum: ReactNode; note?: ReactNode }
  /** "Dodaj pozycję" */
  addLabel: string
  /**
   * The new line has to come last and alone, or the focus does not find it.
   */
  onAdd: () => void
  /** What is to be done before there can be another line. */
  whyNotAdd?: string | false
  /**
   * Without it the table has no column of crosses and the drawer no button to remove.
   */
  onRemove?: (line: Line) => void
  /** Beside the button that adds a line: other ways to lines, a hint. */
  tools?: ReactNode
  'aria-label': string
}) {
  const texts = useKitTexts()
  const table = useRef<HTMLTableElement>(null)
  const [openId, setOpenId] = useState<string | null>(null)
  // Looked up at each render, so the drawer shows the line as it now stands and closes when the
  // line is gone.
  const open = lines.find(({ id }) => id === openId)
  const last = useRef(lines.length)
  useEffect(() => {
    // Exactly one more counts as added: from 3 to 4 does, from 0 to 5, as when a document is
    // loaded, does not. On the first run both counts are equal.
    const isAdded = lines.length === last.current + 1
    // Set before the early return, or the next change would be measured against an old count.
    last.current = lines.length
    // somebody is writing here: the new line takes the keyboard
    if (!isAdded || !document.activeElement?.closest('.k-ledger, .k-ledger__add')) return
    // offsetParent is null while the table is not displayed. With 4 lines the new row is rows[3];
    // its first field takes the focus, else the line opens in the drawer.
    if (table.current?.offsetParent) fieldsOf(table.current.tBodies[0]!.rows[lines.length - 1])[0]?.focus()
    else setOpenId(lines.at(-1)!.id)
  }, [lines])

  const goDown = (event: KeyboardEvent<HTMLElement>) => {
    const field = event.target as HTMLElement
    const cell = field.closest('td')
    // Enter keeps its own meaning in a textarea, with Shift, and where a control has already used
    // it. React also brings keys here from what a cell draws through a portal; such a field has no
    // td around it and is passed over.
    if (event.key !== 'Enter' || event.defaultPrevented || event.shiftKey || field.tagName !== 'INPUT' || !cell) return
    event.preventDefault()
    const row = cell.parentElement as HTMLTableRowElement
    const next = row.nextElementSibling as HTMLTableRowElement | null
    // The focus stays in its column: from the second cell of one row to the second of the next. If
    // that cell has no field, nothing moves. On the last row Enter adds a line unless there is a
    // reason against it, and the effect above then focuses the first field of the new row.
    if (next) fieldsOf(next.cells[cell.cellIndex])[0]?.focus()
    else if (!whyNotAdd) onAdd()
  }
  // Shared by the table and the computed entries of the drawer, so a figure reads the same in
  // both; whatever is not a number passes unchanged.
  const written = (column: LedgerColumn<Line>, line: Line) => {
    const content = column.cell(line)
    return typeof content === 'number' ? formatAmount(content) : content
  }
  // Only undefined means that nothing was corrected; an empty text still counts as an earlier
  // entry. In the table an error takes precedence over this in the cell's title.
  const wasOf = (column: LedgerColumn<Line>, line: Line) => {
    const before = column.was?.(line)
    return before === undefined ? undefined : texts.fill(texts.was, { before })
  }
  const remove = (line: Line) =>
    onRemove && (
      <IconButton
        icon={X}
        label={texts.fill(texts.remove, { name: paper(line).title })}
        onClick={() => {
          // An id left here would open the drawer again if a line with the same id came back.
          setOpenId(null)
          onRemove(line)
        }}
      />
    )
  return (
    <>
      {/* oxlint-disable-next-line jsx-a11y/no-noninteractive-element-interactions -- hears the Enter of the fields in it */}
      <table ref={table} className="k-ledger" aria-label={label} onKeyDown={goDown}>
        {lines.length > 0 && (
          <thead>
            <tr>
              {columns.map(({ key, head, money, width }) => (
                <th key={key} className={cx(money && 'k-money')} style={{ width }}>
                  {head}
                </th>
              ))}
              {onRemove && (
                <th className="k-ledger__x">
                  <span className="k-sr">{texts.removeLine}</span>
                </th>
              )}
            </tr>
          </thead>
        )}
        <tbody>
          {lines.map((line) => (
            <tr key={line.id}>
              {columns.map((column) => (
                <td
                  key={column.key}
                  className={cx(column.money && 'k-money')}
                  data-computed={column.computed ? '' : undefined}
                  data-invalid={column.error?.(line) ? '' : undefined}
                  data-was={column.was?.(line)}
                  title={column.error?.(line) ?? wasOf(column, line)}
                >
                  {written(column, line)}
                </td>
              ))}
              {onRemove && <td className="k-ledger__x">{remove(line)}</td>}
            </tr>
          ))}
        </tbody>
      </table>
      <ul className="k-ledger__paper" aria-label={label}>
        {lines.map((line) => {
          const { title, sum, note } = paper(line)
          // The paper has room for one message: the first error in the order of the columns, which
          // then stands in place of the note.
          const error = columns.map((column) => column.error?.(line)).find(Boolean)
          return (
            <li key={line.id}>
              <button type="button" onClick={() => setOpenId(line.id)}>
                <b>{title}</b>
                <strong>{typeof sum === 'number' ? formatAmount(sum) : sum}</strong>
                {error ? <span data-tone="wrong">{error}</span> : note && <span>{note}</span>}
              </button>
            </li>
          )
        })}
      </ul>
      <div className="k-ledger__add">
        <Button
          variant="plain"
          icon={Plus}
          disabled={Boolean(whyNotAdd)}
          title={whyNotAdd || undefined}
          onClick={onAdd}
        >
          {addLabel}
        </Button>
        {tools}
      </div>
      <Drawer open={Boolean(open)} onOpenChange={() => setOpenId(null)}>
        {open && (
          <DrawerContent title={paper(open).title || addLabel}>
            <div className="k-form">
              {columns.map((column) =>
                column.computed ? (
                  <p key={column.key} className="flex justify-between">
                    <span className="k-soft">{column.head}</span>
                    {written(column, open)}
                  </p>
                ) : (
                  <Field key={column.key} label={column.head} error={column.error?.(open)} help={wasOf(column, open)}>
                    {column.cell(open)}
                  </Field>
                ),
              )}
              <Button variant="primary" onClick={() => setOpenId(null)}>
                {texts.lineDone}
              </Button>
              {onRemove && (
                <Button
                  variant="plain"
                  onClick={() => {
                    setOpenId(null)
                    // The handler holds the line from its own render, so it is still at hand after
                    // the id is cleared.
                    onRemove(open)
                  }}
                >
                  {texts.removeLine}
                </Button>
              )}
            </div>
          </DrawerContent>
        )}
      </Drawer>
    </>
  )
}

/**
 * Fields come in document order, so the first entry is the one to focus. Inputs hidden from
 * assistive technology are left out, and a missing row or cell gives an empty list, so callers
 * need only `?.` before focusing.
 */
const fieldsOf = (place: Element | undefined) => [
  ...(place?.querySelectorAll<HTMLElement>('input:not([aria-hidden="true"]), textarea, .k-select') ?? []),
]
