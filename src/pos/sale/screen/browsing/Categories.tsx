/*
 * Draws the categories as one or two strips of buttons. What is chosen, open or shown comes from
 * the categories hook, and each tap goes back to it; nothing is kept here. The second strip exists
 * only while the opened root has categories to show.
 */
import { ChevronDown } from 'lucide-react'
import { useLanguage } from '@/core/texts'
import { Dot } from '@/core/ui'
import { NONE, type SaleCategory } from './menu'
import { useCategories } from './useMenu'

function Category({
  category: { name, color },
  isChosen,
  isOpen,
  onTap,
}: {
  /**
   * Only name and colour are needed, so the entry for goods without a category can be passed
   * without an id.
   */
  category: Pick<SaleCategory, 'name' | 'color'>
  isChosen: boolean
  /** of a category with others below it */
  isOpen?: boolean
  onTap: () => void
}) {
  // With isOpen undefined there is neither an arrow nor aria-expanded; false still shows the
  // arrow, for a closed root.
  return (
    <button
      type="button"
      aria-pressed={isChosen}
      aria-expanded={isOpen}
      data-pressed={isChosen ? '' : undefined}
      onClick={(event) => {
        onTap()
        // Centres the tapped button along the strip, which brings its neighbours into view.
        // "nearest" avoids vertical movement when the button is already visible. It has to happen
        // inside the handler, as currentTarget is reset afterwards.
        event.currentTarget.scrollIntoView({ block: 'nearest', inline: 'center' })
      }}
    >
      {color && <Dot colour={color} />}
      {name}
      {isOpen !== undefined && <ChevronDown aria-hidden className={isOpen ? 'rotate-180' : undefined} />}
    </button>
  )
}

/** The branch's categories, and below them those of the one that is open. */
export function Categories() {
  const { t } = useLanguage()
  const {
    roots,
    opened,
    hasRest,
    expandedCategoryId,
    selectedCategoryId,
    isWithin,
    hasBelow,
    tapRoot,
    select,
    showRest,
  } = useCategories()
  // A root asks isWithin, so it can look chosen while a category below it is the selected one; the
  // lower strip compares ids directly.
  return (
    <div className="k-board__categories">
      <nav className="k-strip" aria-label={t('till.categories')}>
        {roots.map((category) => (
          <Category
            key={category.id}
            category={category}
            isChosen={isWithin(category.id)}
            isOpen={hasBelow(category.id) ? category.id === expandedCategoryId : undefined}
            onTap={() => tapRoot(category.id)}
          />
        ))}
        {hasRest && (
          <Category
            category={{ name: t('till.noCategory'), color: null }}
            isChosen={selectedCategoryId === NONE}
            onTap={showRest}
          />
        )}
      </nav>
      {opened.length > 0 && (
        <nav className="k-strip" aria-label={t('till.subcategories')}>
          {opened.map((category) => (
            <Category
              key={category.id}
              category={category}
              isChosen={category.id === selectedCategoryId}
              onTap={() => select(category.id)}
            />
          ))}
        </nav>
      )}
    </div>
  )
}
