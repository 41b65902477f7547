/*
 * Lets the categories of a step be ticked in an indented tree and shows the chosen ones again as
 * removable chips, keeping no state of its own and reporting each change through `onChange`.
 */
import { useLanguage } from '@/core/texts'
import { Badge, Checkbox, Chip, Dot } from '@/core/ui'
import { categoryTree } from '../../records/categories'
import type { OfferProps } from './offer'

/** The whole tree with a box at each category; a box stands for its category alone. */
export function StepCategories({ offer: { selectedCategoryIds }, categories, onChange }: OfferProps) {
  const { t } = useLanguage()
  // Without categories the note replaces the chips as well, not only the tree.
  if (categories.length === 0)
    return (
      <div className="k-empty">
        <h3>{t('posConfig.offer.none')}</h3>
        <p>{t('posConfig.offer.noneNote')}</p>
      </div>
    )
  // Passes on a new array and leaves the old one as it was. Starting from a and b, toggling a
  // gives b alone, and toggling it again gives b, a, since additions go to the end; the chips
  // follow that order, not the tree.
  const toggle = (id: string) =>
    onChange({
      selectedCategoryIds: selectedCategoryIds.includes(id)
        ? selectedCategoryIds.filter((one) => one !== id)
        : [...selectedCategoryIds, id],
    })
  // A chosen id that is not among the categories has no box in the tree. Its chip still appears,
  // under a substitute label, and is the one way to remove it here.
  return (
    <>
      <ul className="max-h-72 overflow-y-auto rounded-md border border-line px-3">
        {categoryTree(categories).map(({ category: { id, name, color }, depth, hasChildren }) => (
          <li key={id} style={{ marginLeft: `${depth * 1.5}rem` }}>
            <Checkbox
              value={selectedCategoryIds.includes(id)}
              onValueChange={() => toggle(id)}
              label={
                <span className="flex items-center gap-2">
                  {color && <Dot colour={color} />}
                  {name}
                  {hasChildren && <Badge>{t('posConfig.offer.withSub')}</Badge>}
                </span>
              }
            />
          </li>
        ))}
      </ul>
      <div className="flex flex-wrap gap-2">
        {selectedCategoryIds.map((id) => (
          <Chip
            key={id}
            name={categories.find((one) => one.id === id)?.name ?? t('posConfig.offer.off')}
            onRemove={() => toggle(id)}
          />
        ))}
      </div>
    </>
  )
}
