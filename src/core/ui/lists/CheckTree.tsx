/*
 * Draws nested nodes with a checkbox each, where a tick changes a set of chosen ids. No state is
 * kept here: the chosen set and what is open come from the caller, and changes go back through
 * onChosen and onTurn. CheckTree calls itself for the children of an open node, one depth further,
 * with the same four props, so a tick at any depth works on the one whole set. A folder's box is
 * counted from its own selectable list, not from its children.
 */
import { ChevronRight, Folder, FolderOpen } from 'lucide-react'
import type { ReactNode } from 'react'
import { IconButton } from '../buttons/Button'
import { Checkbox } from '../choices/Checkbox'
import { cx } from '../cx'
import { useKitTexts } from '../texts/KitTexts'

export interface CheckNode {
  /**
   * Serves as the React key and is what isOpen and onTurn get, so two nodes with the same id would
   * open and close together.
   */
  id: string
  name: string
  /** Whatever has something below it is a folder. */
  icon?: ReactNode
  /** Right: how much is in it, what it costs. */
  note?: ReactNode
  /** What a tick here stands for; without any it stays empty. */
  selectable: readonly string[]
  /**
   * Dims the row and blocks its checkbox and name; the chevron still turns, and children follow
   * their own isDisabled.
   */
  isDisabled?: boolean
  /** Told apart from none: a category opens although nothing stands in it. */
  children?: readonly CheckNode[]
}

/** All ticked: none of them any more; otherwise all. */
export function tick(chosen: ReadonlySet<string>, selectable: readonly string[]): Set<string> {
  // A copy, so the set that the caller still holds does not change. Ids outside selectable stay in
  // it.
  const next = new Set(chosen)
  // For selectable a, b: chosen {a} is not whole, so both end up in; chosen {a, b, c} is whole, so
  // only c stays.
  const isWhole = selectable.length > 0 && selectable.every((id) => chosen.has(id))
  for (const id of selectable)
    if (isWhole) next.delete(id)
    else next.add(id)
  return next
}

/** Things below each other to choose from; a tick takes the whole branch. */
export function CheckTree({
  nodes,
  depth = 0,
  ...rest
}: {
  nodes: readonly CheckNode[]
  depth?: number
  chosen: ReadonlySet<string>
  onChosen: (chosen: Set<string>) => void
  isOpen: (id: string) => boolean
  onTurn: (id: string) => void
}) {
  const texts = useKitTexts()
  const { chosen, onChosen, isOpen, onTurn } = rest
  return (
    <ul className={cx(depth > 0 && 'ml-6 border-l border-line pl-2')}>
      {nodes.map(({ id, name, icon, note, selectable, isDisabled, children }) => {
        // Of three selectable ids, 2 chosen show the box as partly ticked and 3 as ticked; with
        // none selectable it is neither.
        const ticked = selectable.filter((one) => chosen.has(one)).length
        const open = isOpen(id)
        const FolderSign = open ? FolderOpen : Folder
        // Leaves aside the value that the Checkbox hands over: tick decides from the set, so a
        // partly ticked row becomes whole first.
        const choose = () => onChosen(tick(chosen, selectable))
        return (
          <li key={id} className="!block">
            <div className={cx('flex min-h-11 items-center gap-2', isDisabled && 'opacity-60')}>
              {children ? (
                <IconButton
                  icon={ChevronRight}
                  className={cx('-mr-2', open && '[&>svg]:rotate-90')}
                  label={`${open ? texts.fold : texts.unfold}: ${name}`}
                  aria-expanded={open}
                  onClick={() => onTurn(id)}
                />
              ) : (
                depth === 0 && <span className="-mr-2 w-11 flex-none" />
              )}
              <Checkbox
                aria-label={name}
                value={selectable.length > 0 && ticked === selectable.length}
                partly={ticked > 0 && ticked < selectable.length}
                disabled={isDisabled}
                onValueChange={choose}
              />
              <button
                type="button"
                className={cx(
                  'flex min-h-11 min-w-0 flex-1 items-center gap-2 text-left [&>svg]:flex-none',
                  depth === 0 && children && 'font-semibold',
                )}
                disabled={isDisabled}
                onClick={() => (children ? onTurn(id) : choose())}
              >
                {children ? <FolderSign className="size-5 text-soft" aria-hidden /> : icon}
                <span className="min-w-0 wrap-anywhere">{name}</span>
              </button>
              <span className="flex flex-none items-center gap-2 text-sm text-soft">{note}</span>
            </div>
            {open && children && <CheckTree nodes={children} depth={depth + 1} {...rest} />}
          </li>
        )
      })}
    </ul>
  )
}
