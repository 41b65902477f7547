import { formatAmount, formatNumber } from '@/core/ui'
import type { SentItem } from '../payload/sentItems'
import type { DeliveryOrder } from './readDeliveryOrders'

type Item = Omit<SentItem, 'unitPrice'> & { unitPrice?: number }

/** What the till rang up; its prices stand, whatever the platform sent. */
export const rungUpItems = ({ pos_orders }: DeliveryOrder): Item[] =>
  (pos_orders?.pos_order_items ?? []).map((item) => ({
    name: item.product_name,
    variant: item.variant_name,
    quantity: item.quantity,
    unitPrice: item.unit_price,
    notes: item.notes,
    addons: item.pos_order_item_addons.map((addon) => ({ name: addon.addon_name, quantity: addon.quantity })),
  }))

export function OrderItems({ items }: { items: readonly Item[] }) {
  return (
    <ul className="grid gap-2">
      {items.map((item, index) => (
        <li key={index} className="flex justify-between gap-4">
          <div className="min-w-0">
            <p>
              {formatNumber(item.quantity)}x {item.name}
              {item.variant && ` (${item.variant})`}
            </p>
            {item.addons.length > 0 && (
              <p className="k-soft">
                {`+ ${item.addons.map(({ name, quantity }) => (quantity > 1 ? `${name} x${quantity}` : name)).join(', ')}`}
              </p>
            )}
            {item.notes && <p className="font-semibold">📝 {item.notes}</p>}
          </div>
          {item.unitPrice ? (
            <span className="whitespace-nowrap tabular-nums">{formatAmount(item.quantity * item.unitPrice)} zł</span>
          ) : null}
        </li>
      ))}
    </ul>
  )
}
