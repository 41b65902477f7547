import { formatAmount, formatNumber } from '@/core/ui'
import { type PayloadCartItem, readPayloadItems } from '../payload/cartItems'
import type { DeliveryOrder } from './readDeliveryOrders'

type Item = Pick<PayloadCartItem, 'name' | 'variant' | 'quantity' | 'notes'> & {
  unitPrice?: number
  addons: { name: string; quantity: number }[]
}

/** What the till rang up, with its prices; until then what the guest ordered. */
export function itemsOf(order: DeliveryOrder): Item[] {
  const rungUp = order.pos_orders?.pos_order_items ?? []
  if (rungUp.length === 0) return readPayloadItems(order).map((item) => ({ ...item, unitPrice: undefined }))
  return rungUp.map((item) => ({
    name: item.product_name,
    variant: item.variant_name,
    quantity: item.quantity,
    unitPrice: item.unit_price,
    notes: item.notes,
    addons: item.pos_order_item_addons.map((addon) => ({ name: addon.addon_name, quantity: addon.quantity })),
  }))
}

export function OrderItems({ items }: { items: readonly Item[] }) {
  return (
    <ul className="k-order__lines">
      {items.map((item, index) => (
        <li key={index}>
          <b>{formatNumber(item.quantity)}x</b>
          <span>
            {item.name}
            {item.variant && ` (${item.variant})`}
            {item.addons.length > 0 && (
              <small>
                {`+ ${item.addons.map(({ name, quantity }) => (quantity > 1 ? `${name} x${quantity}` : name)).join(', ')}`}
              </small>
            )}
            {item.notes && <em>📝 {item.notes}</em>}
          </span>
          {item.unitPrice ? <span className="k-money">{formatAmount(item.quantity * item.unitPrice)} zł</span> : null}
        </li>
      ))}
    </ul>
  )
}
