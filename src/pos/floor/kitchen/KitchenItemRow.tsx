/*
 * Draws one dish of a ticket as a single large toggle button. It keeps no state: the prepared mark
 * comes from the item, and a press merely calls onToggle, leaving it to the parent to change the
 * item. Variant, category, add-ons, plate and notes appear just when they have content.
 */
import { chosenVariant } from '@/core/soldNames'
import { Check, NotebookPen, Utensils } from 'lucide-react'
import { useLanguage } from '@/core/texts'
import { formatNumber } from '@/core/ui'
import type { KitchenOrderItem } from './kitchenOrders'

/** A dish; a press anywhere on it says that it is prepared, or that it is not. */
export function KitchenItemRow({
  item,
  showsCourse,
  isInFlight,
  onToggle,
}: {
  item: KitchenOrderItem
  /**
   * Set by the card when the round has a single course that is not the first; with several courses
   * headings tell them apart instead.
   */
  showsCourse: boolean
  /**
   * Marks the button as busy for assistive technology but does not disable it.
   */
  isInFlight: boolean
  onToggle: () => void
}) {
  const { t } = useLanguage()
  // Gives "Mains › Pizza" from both names, "Pizza" when the parent is missing, and an empty
  // string, which hides the element, when both are.
  const category = [item.parent_category_name, item.category_name].filter(Boolean).join(' › ')
  const variant = chosenVariant(item.variant_name)
  return (
    <li data-done={item.is_prepared ? '' : undefined}>
      <button type="button" aria-pressed={item.is_prepared} aria-busy={isInFlight} onClick={onToggle}>
        <b>{formatNumber(item.quantity)}×</b>
        <span>
          {showsCourse && <i title={t('kitchen.course')}>{item.course_number}</i>}
          {item.product_name}
          {(variant || category) && (
            <small>
              {variant} {category && <span data-category="">{category}</span>}
            </small>
          )}
          {item.addons.map(({ addon_name, quantity }, index) => (
            <small key={index} data-addon="">
              + {formatNumber(quantity)}× {addon_name}
            </small>
          ))}
          {item.plate_group && (
            <small>
              <Utensils aria-hidden /> {t('kitchen.plate')} {item.plate_group}
            </small>
          )}
          {item.notes && (
            <em>
              <NotebookPen aria-hidden /> {item.notes}
            </em>
          )}
        </span>
        <span className="k-ticket__tick">{item.is_prepared && <Check aria-hidden />}</span>
      </button>
    </li>
  )
}
