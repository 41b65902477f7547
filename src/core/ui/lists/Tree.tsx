/*
 * Draws nodes as nested lists that open and close, and moves the focus through them by keys. Tree
 * keeps the set of open ids, while the chosen node is the caller's; Branch draws one level and
 * calls itself for open nodes with children, with the same set and callbacks. Key presses bubble
 * up to one handler on the nav, which finds its way by the DOM: it relies on the k-tree__main
 * class, data-id and aria-expanded that Branch sets.
 */
import { ChevronRight } from 'lucide-react'
import { useState, type KeyboardEvent, type ReactNode } from 'react'
import { cx } from '../cx'
import { useKitTexts } from '../texts/KitTexts'
import './tree.css'

export type TreeNode = {
  id: string
  label: ReactNode
  /** Right: a count, a state. */
  note?: ReactNode
  children?: TreeNode[]
}

/**
 * In document order, which is the order on screen; rows of closed branches are not drawn and so
 * are not in it.
 */
const rowsIn = (tree: HTMLElement) => [...tree.querySelectorAll<HTMLElement>('.k-tree__main')]

/**
 * Things that hold others: categories, folders, an organisation's places. Arrow keys go up and down, right opens, left
 * closes and then goes to what holds the row.
 */
export function Tree({
  nodes,
  value,
  onValueChange,
  defaultOpen = [],
  actions,
  'aria-label': label,
}: {
  nodes: TreeNode[]
  /** The chosen node; without `onValueChange` a press only opens and closes. */
  value?: string | null
  onValueChange?: (id: string) => void
  /** The ids whose contents are shown at first. */
  defaultOpen?: readonly string[]
  /** What one does with a node: an ActionMenu. */
  actions?: (node: TreeNode) => ReactNode
  'aria-label': string
}) {
  // defaultOpen is read on the first render only; changing it later opens nothing.
  const [open, setOpen] = useState<ReadonlySet<string>>(() => new Set(defaultOpen))
  // Without a second argument the node flips; the arrow keys say which way they want it.
  const turn = (id: string, to = !open.has(id)) => {
    // A new set each time, since React would skip the render if it got the same object back.
    const next = new Set(open)
    if (to) next.add(id)
    else next.delete(id)
    setOpen(next)
  }
  const go = (event: KeyboardEvent<HTMLElement>) => {
    // Keys pressed on the turn button or in the actions find no row here and keep their usual
    // effect.
    const row = (event.target as HTMLElement).closest<HTMLElement>('.k-tree__main')
    if (!row) return
    const { id } = row.dataset
    const rows = rowsIn(event.currentTarget)
    // The attribute is text: 'true' or 'false', and null on a row without children.
    const isOpen = row.getAttribute('aria-expanded')
    // From the row's own list up to the item around it, whose first main button is the holder's,
    // as it stands before the nested list. A row at the top has no holder in the tree, and left
    // does nothing there once it is closed.
    const holder = row.closest('ul')?.closest('li')?.querySelector<HTMLElement>('.k-tree__main')
    const steps: Record<string, () => void> = {
      // Past the last row, as before the first, the index finds nothing and the focus stays.
      ArrowDown: () => rows[rows.indexOf(row) + 1]?.focus(),
      ArrowUp: () => rows[rows.indexOf(row) - 1]?.focus(),
      Home: () => rows[0]?.focus(),
      End: () => rows.at(-1)?.focus(),
      // A closed row opens, an open one passes the focus to its first child, and one without
      // children does nothing.
      ArrowRight: () => (isOpen === 'false' ? turn(id!, true) : isOpen && rows[rows.indexOf(row) + 1]?.focus()),
      ArrowLeft: () => (isOpen === 'true' ? turn(id!, false) : holder?.focus()),
    }
    const step = steps[event.key]
    // Leaving before preventDefault lets Tab, Enter and the other keys work as usual.
    if (!step) return
    event.preventDefault()
    step()
  }
  return (
    // oxlint-disable-next-line jsx-a11y/no-noninteractive-element-interactions -- hears the arrow keys of the rows in it
    <nav className="k-tree" aria-label={label} onKeyDown={go}>
      <Branch {...{ nodes, value, onValueChange, actions, open }} onTurn={turn} />
    </nav>
  )
}

function Branch({
  nodes,
  ...rest
}: {
  nodes: TreeNode[]
  value?: string | null
  onValueChange?: (id: string) => void
  actions?: (node: TreeNode) => ReactNode
  /**
   * The one set for the whole tree: a closed node keeps the open ids below it, so they show again
   * when it opens.
   */
  open: ReadonlySet<string>
  onTurn: (id: string) => void
}) {
  const texts = useKitTexts()
  const { value, onValueChange, actions, open, onTurn } = rest
  return (
    <ul>
      {nodes.map((node) => {
        const { id, label, note, children } = node
        const isOpen = open.has(id)
        return (
          <li key={id}>
            <div data-selected={value === id ? '' : undefined}>
              {children?.length ? (
                <button
                  type="button"
                  tabIndex={-1}
                  className={cx('k-btn k-btn--plain k-btn--icon k-tree__turn')}
                  data-open={isOpen ? '' : undefined}
                  aria-label={isOpen ? texts.fold : texts.unfold}
                  onClick={() => onTurn(id)}
                >
                  <ChevronRight aria-hidden />
                </button>
              ) : (
                <i />
              )}
              <button
                type="button"
                className="k-tree__main"
                data-id={id}
                aria-expanded={children?.length ? isOpen : undefined}
                aria-current={value === id || undefined}
                onClick={() => (onValueChange ? onValueChange(id) : onTurn(id))}
              >
                <b>{label}</b>
                {note !== undefined && <span>{note}</span>}
              </button>
              {actions?.(node)}
            </div>
            {isOpen && children?.length ? <Branch nodes={children} {...rest} /> : null}
          </li>
        )
      })}
    </ul>
  )
}
