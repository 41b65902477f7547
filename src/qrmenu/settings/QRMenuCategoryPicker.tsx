/*
 * Shows the categories as an indented list of checkboxes over a single choice, which the parent
 * holds. Null means all: the top box turns null into an empty list and any list into null. A press
 * on a category goes through turn, which takes along what lies below it and returns null once
 * every category is shown. The component keeps no choice of its own.
 */
import { useLanguage } from '@/core/texts'
import { Checkbox, Dot } from '@/core/ui'
import { type CategoryChoice, inOrder, isShown, turn } from './categoryChoice'
import { useMenuCategories } from './useMenuCategories'

/** Which categories guests see; a press takes everything along that the category holds. */
export function QRMenuCategoryPicker({
  branchId,
  value,
  onValueChange,
}: {
  branchId: string
  value: CategoryChoice
  onValueChange: (value: CategoryChoice) => void
}) {
  const { t } = useLanguage()
  // Until the categories arrive the list is empty, and isPending holds back the line that says
  // there are none.
  const { data: categories = [], isPending } = useMenuCategories(branchId)
  return (
    <ul className="grid">
      <li>
        <Checkbox
          label={<b>{t('qrMenu.categories.all')}</b>}
          value={value === null}
          onValueChange={(all) => onValueChange(all ? null : [])}
        />
      </li>
      {inOrder(categories).map(({ category, level }) => (
        <li key={category.id} style={{ paddingInlineStart: `${level * 1.5}rem` }}>
          <Checkbox
            label={
              <span className="inline-flex items-center gap-2">
                {category.color && <Dot colour={category.color} />}
                {category.name}
              </span>
            }
            value={isShown(value, category.id)}
            onValueChange={() => onValueChange(turn(categories, value, category.id))}
          />
        </li>
      ))}
      {!isPending && categories.length === 0 && <li className="k-soft">{t('qrMenu.categories.none')}</li>}
    </ul>
  )
}
