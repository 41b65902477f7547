import { ChevronDown } from 'lucide-react'
import { memo, type ReactNode } from 'react'
import { Count, cx, Dot } from '@/core/ui'
import type { CategoryEntry } from '../../records/categories'
import type { ListedProduct } from '../useProducts'
import { categoryBars, type CategoryView, pressRoot, UNCATEGORIZED } from './categoryFilter'

const CategoryButton = ({
  color,
  count,
  isChosen,
  isOpen,
  onClick,
  children,
}: {
  color?: string | null
  count: number
  isChosen: boolean
  /** its subcategories are shown below */
  isOpen?: boolean
  onClick: () => void
  children: ReactNode
}) => (
  <button
    type="button"
    aria-pressed={isChosen}
    data-pressed={isChosen ? '' : undefined}
    className={cx(!isChosen && (isOpen ? 'bg-paper' : 'bg-transparent font-medium hover:bg-paper'))}
    onClick={onClick}
  >
    {color && <Dot colour={color} />}
    {children}
    <Count value={count} />
  </button>
)

const Bar = ({ label, children }: { label: string; children: ReactNode }) => (
  <fieldset
    aria-label={label}
    className="k-strip min-w-0 gap-0.5 [scrollbar-width:none] max-md:overflow-x-auto md:flex-wrap [&>button]:flex-none"
  >
    {children}
  </fieldset>
)

/** Root categories, and below them the subcategories of the one that is open. */
export const CategoryBars = memo(function CategoryBars({
  categories,
  products,
  view,
  onViewChange,
}: {
  categories: readonly CategoryEntry[]
  products: readonly ListedProduct[]
  view: CategoryView
  onViewChange: (view: CategoryView) => void
}) {
  const { roots, subcategories, uncategorized } = categoryBars(categories, products, view)
  return (
    <div className="mb-3 grid gap-0.5">
      <Bar label="Kategorie">
        {roots.map(({ id, name, color, count, hasChildren, isChosen, isOpen }) => (
          <CategoryButton
            key={id}
            {...{ color, count, isChosen, isOpen }}
            onClick={() => onViewChange(pressRoot(categories, view, id))}
          >
            {name}
            {hasChildren && <ChevronDown aria-hidden className="size-4" />}
          </CategoryButton>
        ))}
        <CategoryButton
          count={uncategorized}
          isChosen={view.filter === UNCATEGORIZED}
          onClick={() => onViewChange({ filter: UNCATEGORIZED, expanded: null })}
        >
          Bez kategorii
        </CategoryButton>
      </Bar>
      {subcategories.length > 0 && (
        <div className="flex items-center gap-1 text-sm">
          <span className="pl-3 text-soft max-md:pl-0">Podkategorie:</span>
          <Bar label="Podkategorie">
            {subcategories.map(({ id, name, color, count, isChosen }) => (
              <CategoryButton
                key={id}
                {...{ color, count, isChosen }}
                onClick={() => onViewChange({ ...view, filter: id })}
              >
                {name}
              </CategoryButton>
            ))}
          </Bar>
        </div>
      )}
    </div>
  )
})
