/*
 * Draws the bill of the active_order mode for the guest. The items come straight from the display
 * mode, and sizeOf decides both the size of the lettering and whether the list is split into two
 * columns. The discount is shown only with a name and an amount above zero; the total is printed
 * as it was received, not added up here.
 */
import { useLanguage } from '@/core/texts'
import { leaveOut } from '@/core/ui'
import type { CustomerDisplayItem } from '../customerDisplay/messages'
import { addonsOf, type DisplayMode, sizeOf, variantOf } from './displayMode'

const amount = (value: number) => `${value.toFixed(2)} zł`

/**
 * An empty string sets the data-new attribute, undefined leaves it out. An add-on's price is
 * printed only if it is a number, as the messages are not checked for it.
 */
const Line = ({ item, isNewest }: { item: CustomerDisplayItem; isNewest: boolean }) => (
  <li data-new={isNewest ? '' : undefined}>
    <b>{item.quantity}x</b>
    <span>{item.product_name}</span>
    <span>{amount(item.total_price)}</span>
    {variantOf(item) && <p>{variantOf(item)}</p>}
    {addonsOf(item).map(({ name, quantity, total_price }, index) => (
      <p key={index}>
        <span>
          + {name}
          {quantity > 1 && ` x${quantity}`}
        </span>
        {typeof total_price === 'number' && <span>{amount(total_price)}</span>}
      </p>
    ))}
  </li>
)

/** The bill as it grows: ink on white whatever the theme, its sum always in the same place. */
export function OrderView({
  order: { items, total, discount_name, discount_amount },
  logo,
}: {
  order: Extract<DisplayMode, { mode: 'active_order' }>
  logo: string | null
}) {
  const { t } = useLanguage()
  const size = sizeOf(items)
  // Thirteen plain items count as "small" and are split into 7 and 6; an odd one goes to the left.
  const half = size === 'small' || size === 'tiny' ? Math.ceil(items.length / 2) : items.length
  // For larger sizes the second part is empty and is dropped, so that no blank column takes up
  // room.
  const columns = [items.slice(0, half), items.slice(half)].filter((column) => column.length > 0)
  // The newest item is found by identity and not by index, because the index starts again in the
  // second column. A first item alone is not marked.
  return (
    <section className="k-slip" data-size={size}>
      <h1>
        {logo && <img src={logo} alt="" onError={leaveOut} />}
        {t('secondScreen.yourOrder')}
      </h1>
      <div aria-live="polite">
        {columns.map((column, place) => (
          <ul key={place}>
            {column.map((item, index) => (
              <Line key={index} item={item} isNewest={item === items.at(-1) && items.length > 1} />
            ))}
          </ul>
        ))}
      </div>
      <footer>
        {discount_name && discount_amount !== undefined && discount_amount > 0 && (
          <p>
            <span>
              {t('secondScreen.discount')} {discount_name}
            </span>
            <span>-{amount(discount_amount)}</span>
          </p>
        )}
        <p className="k-slip__total">
          <span>{t('secondScreen.total')}</span>
          <span>
            {total.toFixed(2)}
            <small> zł</small>
          </span>
        </p>
      </footer>
    </section>
  )
}
