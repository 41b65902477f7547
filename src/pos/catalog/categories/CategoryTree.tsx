/*
 * Draws the category tree by recursion: CategoryTree lists the children of one parent, and each
 * open CategoryRow with children draws another CategoryTree below itself. All depths share the
 * same map, expanded set and callbacks, while the state of a move belongs to one list alone.
 * During a move the rows keep their places in the page and are only shifted by transforms; the new
 * order leaves through onReorder.
 */
import { ChevronDown, ChevronRight, Copy, FolderPlus, type LucideIcon, Pencil, Trash2 } from 'lucide-react'
import { memo, useRef } from 'react'
import { useLanguage } from '@/core/texts'
import {
  ActionMenu,
  cx,
  Dot,
  DropdownMenuItem,
  IconButton,
  shiftOf,
  useIsWide,
  useKitTexts,
  useReorder,
} from '@/core/ui'
import { grip } from '../products/list/grip'
import type { Category } from '../records/records'
import { DEFAULT_CATEGORY_COLOR } from './categoryColors'

/**
 * In pixels. Row height, shifts and useReorder all count with it, so rows must not grow with their
 * content: a shift of one place is 60 pixels.
 */
const rowHeight = 60

/** Categories by what they stand below; the roots stand below null. */
type CategoriesByParent = ReadonlyMap<string | null, readonly Category[]>

interface TreeProps {
  /**
   * Handed down whole; each list reads only the entry of its own parent.
   */
  tree: CategoriesByParent
  /** those that show what stands below them */
  expanded: ReadonlySet<string>
  onToggle: (id: string) => void
  /**
   * Takes the pointer and key handlers off the lists at every depth, so no second move starts
   * before the first is saved.
   */
  isSaving: boolean
  /**
   * Gets the ids of one parent's children in their new order, not those of the whole tree.
   */
  onReorder: (ids: string[]) => void
  onAddBelow: (category: Category) => void
  onClone: (category: Category) => void
  onEdit: (category: Category) => void
  onDelete: (category: Category) => void
}

/** Categories beside each other, which are put in order by their handles; each opens to what stands below it. */
export function CategoryTree({ parent = null, ...rest }: TreeProps & { parent?: string | null }) {
  const kit = useKitTexts()
  const { tree, isSaving, onReorder } = rest
  // The parent must have an entry in the tree, or there is nothing to map over. Rows make sure of
  // that with tree.has before they draw a nested list.
  const siblings = tree.get(parent)!
  const list = useRef<HTMLUListElement>(null)
  // Each list has its own move, so a row changes places only with its siblings. Places count from
  // zero: `to` 2 is read out as place 3.
  const { move, carried, grab, press, leave } = useReorder(list, siblings, rowHeight, (order) =>
    onReorder(order.map(({ id }) => id)),
  )
  return (
    <>
      <output className="k-sr" aria-live="assertive">
        {move &&
          `${siblings[move.from]!.name}: ${kit.fill(kit.placeOf, { place: move.to + 1, total: siblings.length })}`}
      </output>
      {/* oxlint-disable-next-line jsx-a11y/no-noninteractive-element-interactions -- the handles inside are what is pressed */}
      <ul
        ref={list}
        className={cx(parent && 'ml-5 border-l border-line')}
        onPointerDown={isSaving ? undefined : grab}
        onKeyDown={isSaving ? undefined : press}
        onBlur={leave}
      >
        {siblings.map((category, place) => {
          // The row keeps its index until the new order comes in as `siblings`, so it is known by
          // where the move began.
          const isLifted = move?.from === place
          // A row under the pointer gets the `carried` ref and neither transform nor transition
          // from here. One moved by keys is shifted like its neighbours.
          const isCarried = isLifted && move.by === 'pointer'
          return (
            <li
              key={place} // the keys go on with the handle of the row that they have moved
              ref={isCarried ? carried : undefined}
              className={cx(
                'relative',
                isLifted && 'z-1 rounded-md bg-sheet shadow-float',
                move && move.by !== 'drop' && !isCarried && 'transition-transform duration-150',
              )}
              style={
                move && !isCarried ? { transform: `translateY(${shiftOf(place, move) * rowHeight}px)` } : undefined
              }
            >
              <CategoryRow
                category={category}
                place={place}
                isLifted={isLifted}
                isOpen={!move && rest.expanded.has(category.id)}
                {...rest}
              />
            </li>
          )
        })}
      </ul>
    </>
  )
}

/**
 * memo compares each of these. A move redraws the list with the same map, set and callbacks, so
 * only rows whose own props change are drawn again; handing `move` down would redraw them all at
 * each step.
 */
interface RowProps extends TreeProps {
  category: Category
  place: number
  isLifted: boolean
  /** Never while a row beside it is moved: rows of one height change places. */
  isOpen: boolean
}

/** Stays as it is while the rows around it make room. */
const CategoryRow = memo(function CategoryRow({ category, place, isLifted, isOpen, ...rest }: RowProps) {
  const { t } = useLanguage()
  const kit = useKitTexts()
  const { id, name, color, parent_category_id } = category
  // An entry in the map is taken as having children, so the map must hold none for a category
  // without any.
  const hasChildren = rest.tree.has(id)
  const isWide = useIsWide('40rem')
  // One list for both the buttons of a wide screen and the menu of a narrow one. The labels serve
  // as keys and must differ, and the menu knows the dangerous action by its Trash2 icon.
  const actions: [icon: LucideIcon, label: string, act: (category: Category) => void][] = [
    [FolderPlus, t('posConfig.categories.addSub'), rest.onAddBelow],
    [Copy, t('posConfig.categories.cloneWhole'), rest.onClone],
    [Pencil, t('posConfig.categories.edit'), rest.onEdit],
    [Trash2, t('posConfig.categories.delete'), rest.onDelete],
  ]
  // List items are keyed by place, so after a reorder a row may show another category. The nested
  // tree is therefore keyed by id: it starts afresh instead of taking over the state of the list
  // that was there before.
  return (
    <>
      <div className="flex items-center border-b border-line" style={{ height: rowHeight }}>
        <button
          type="button"
          data-handle={place}
          aria-label={kit.fill(kit.moveRow, { name })}
          aria-pressed={isLifted}
          aria-describedby="pos-categories-moving"
          className={cx(grip, 'h-full text-soft')}
        />
        {hasChildren ? (
          <IconButton
            icon={isOpen ? ChevronDown : ChevronRight}
            label={`${isOpen ? t('posConfig.categories.fold') : t('posConfig.categories.unfold')}: ${name}`}
            aria-expanded={isOpen}
            onClick={() => rest.onToggle(id)}
          />
        ) : (
          <span className="w-11 flex-none" />
        )}
        <Dot colour={color ?? DEFAULT_CATEGORY_COLOR} />
        <span className="ml-2 min-w-0 flex-1 truncate leading-5">
          <span className="text-sm font-semibold">{name}</span>
          {parent_category_id && <span className="block text-xs text-soft">{t('posConfig.categories.isSub')}</span>}
        </span>
        {isWide ? (
          actions.map(([icon, label, act]) => (
            <IconButton key={label} icon={icon} label={label} onClick={() => act(category)} />
          ))
        ) : (
          <ActionMenu label={t('posConfig.categories.actionsOf', { name })}>
            {actions.map(([icon, label, act]) => (
              <DropdownMenuItem key={label} icon={icon} danger={icon === Trash2} onClick={() => act(category)}>
                {label}
              </DropdownMenuItem>
            ))}
          </ActionMenu>
        )}
      </div>
      {isOpen && hasChildren && <CategoryTree key={id} parent={id} {...rest} />}
    </>
  )
})
