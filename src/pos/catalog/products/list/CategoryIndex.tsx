/*
 * Shows the categories as filter buttons with product counts, as a column on wide screens and as
 * scrolling strips on narrow ones. It holds no selection itself: categoryBars derives the buttons
 * from the categories, the products and the current view, and each press hands a new view to the
 * parent. The view combines the chosen filter with the expanded root category, whose subcategories
 * appear below it or in a strip of their own.
 */
import { ChevronDown } from 'lucide-react'
import { memo, type ReactNode } from 'react'
import { useLanguage } from '@/core/texts'
import { Count, cx, Dot, useIsWide } from '@/core/ui'
import type { CategoryEntry } from '../../records/categories'
import type { ListedProduct } from '../useProducts'
import { categoryBars, type CategoryView, pressRoot, UNCATEGORIZED } from './categoryFilter'

/**
 * Chosen and open are separate states: a root can be open while one of its subcategories is the
 * chosen filter. The open root is then tinted on narrow screens only, where its subcategories do
 * not stand directly under it.
 */
const CategoryButton = ({
  color,
  count,
  isChosen,
  isOpen,
  isBelow = false,
  onClick,
  children,
}: {
  color?: string | null
  count: number
  isChosen: boolean
  /** its subcategories are shown below */
  isOpen?: boolean
  /** it is a subcategory */
  isBelow?: boolean
  onClick: () => void
  children: ReactNode
}) => (
  <button
    type="button"
    aria-pressed={isChosen}
    data-pressed={isChosen ? '' : undefined}
    className={cx(
      'lg:justify-start lg:text-left lg:leading-5 lg:whitespace-normal lg:[&>.k-count]:ml-auto',
      isBelow && 'lg:pl-7',
      !isChosen && (isOpen ? 'bg-paper lg:bg-transparent' : 'bg-transparent font-medium hover:bg-paper'),
    )}
    onClick={onClick}
  >
    {color && <Dot colour={color} />}
    {children}
    <Count value={count} />
  </button>
)

/** Buttons under one another; on narrow screens a strip. */
const Group = ({ label, children }: { label: string; children: ReactNode }) => (
  <fieldset
    aria-label={label}
    className="k-strip min-w-0 gap-0.5 [scrollbar-width:none] max-lg:overflow-x-auto lg:flex-col [&>button]:flex-none"
  >
    {children}
  </fieldset>
)

/** The categories beside the products; the subcategories of the one that is open stand under it. */
export const CategoryIndex = memo(function CategoryIndex({
  categories,
  products,
  view,
  onViewChange,
}: {
  categories: readonly CategoryEntry[]
  products: readonly ListedProduct[]
  view: CategoryView
  /**
   * The component is memoised, so a parent that passes a new function or new arrays on each render
   * makes it render each time.
   */
  onViewChange: (view: CategoryView) => void
}) {
  const { t } = useLanguage()
  // The same width as Tailwind's default lg breakpoint, so the placement of the subcategories
  // changes together with the lg: classes.
  const isColumn = useIsWide('64rem')
  const { roots, subcategories, uncategorized } = categoryBars(categories, products, view)
  // Built once and placed in one of two spots below. Choosing a subcategory keeps the expanded
  // root, so its siblings stay visible.
  const below = subcategories.map(({ id, name, color, count, isChosen }) => (
    <CategoryButton
      key={id}
      isBelow
      {...{ color, count, isChosen }}
      onClick={() => onViewChange({ ...view, filter: id })}
    >
      {name}
    </CategoryButton>
  ))
  // In the column each root may be followed by the subcategories, which go right after the
  // expanded one; on narrow screens they form a second group. Choosing the products without a
  // category also clears the expanded root.
  return (
    <div className="grid gap-0.5 max-lg:mb-3">
      <Group label={t('posConfig.list.categories')}>
        {roots.flatMap(({ id, name, color, count, hasChildren, isChosen, isOpen }) => [
          <CategoryButton
            key={id}
            {...{ color, count, isChosen, isOpen }}
            onClick={() => onViewChange(pressRoot(categories, view, id))}
          >
            {name}
            {hasChildren && <ChevronDown aria-hidden className="size-4" />}
          </CategoryButton>,
          ...(isColumn && id === view.expanded ? below : []),
        ])}
        <CategoryButton
          count={uncategorized}
          isChosen={view.filter === UNCATEGORIZED}
          onClick={() => onViewChange({ filter: UNCATEGORIZED, expanded: null })}
        >
          {t('posConfig.list.noCategory')}
        </CategoryButton>
      </Group>
      {!isColumn && below.length > 0 && (
        <div className="flex items-center gap-1 text-sm">
          <span className="text-soft">{t('posConfig.list.subcategoriesOf')}</span>
          <Group label={t('posConfig.list.subcategories')}>{below}</Group>
        </div>
      )}
    </div>
  )
})
