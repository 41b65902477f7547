/*
 * Turns an order into lines to read and draws them as a list. itemsOf takes the lines from the
 * till if there are any and otherwise from the platform's payload, and brings both into one shape.
 * OrderItems then draws whatever a line has, so the two sources need no separate views.
 */
import { TriangleAlert } from 'lucide-react'
import { type TextKey, useLanguage } from '@/core/texts'
import { formatAmount, formatNumber } from '@/core/ui'
import { type PayloadCartItem, readPayloadItems } from '../payload/cartItems'
import type { DeliveryOrder } from './readDeliveryOrders'

/**
 * The optional fields depend on the source: unitPrice is filled from the till, while allergens and
 * fulfillmentPreference can only come from the payload.
 */
type Item = Pick<PayloadCartItem, 'name' | 'variant' | 'quantity' | 'notes'> & {
  unitPrice?: number
  addons: { name: string; quantity: number }[]
  allergens?: readonly string[]
  fulfillmentPreference?: string | null
}

/** What to do when a dish has run out; nothing is said of one that is simply made. */
const preferenceTexts: Readonly<Record<string, TextKey | undefined>> = {
  REMOVE: 'deliveryOrder.removeIfOut',
  SUBSTITUTE: 'deliveryOrder.replaceIfOut',
}

function Preference({ of }: { of: string | null | undefined }) {
  const { t } = useLanguage()
  // FULFILL is the plain case and is passed over, just like a preference that is missing.
  if (!of || of === 'FULFILL') return null
  return <small>{t(preferenceTexts, of)}</small>
}

/** What the till rang up, with its prices; until then what the guest ordered. */
export function itemsOf(order: DeliveryOrder): Item[] {
  // An order at the till without items counts like none at all, so the card still lists what was
  // ordered.
  const rungUp = order.pos_orders?.pos_order_items ?? []
  // Overwrites any price the payload may bring, so a line shows money only once the till has set
  // it.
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
  const { t } = useLanguage()
  // The position serves as key, which is enough since the lines keep no state. The sum is quantity
  // times unit price, 3 at 12.5 being 37.5, with no price for addons added here; a missing price
  // or one of 0 shows no sum. An addon tells its number only above one.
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
            {item.allergens && item.allergens.length > 0 && (
              <em data-tone="wrong">
                <TriangleAlert aria-hidden /> {t('deliveryOrder.allergy', { names: item.allergens.join(', ') })}
              </em>
            )}
            <Preference of={item.fulfillmentPreference} />
            {item.notes && <em>📝 {item.notes}</em>}
          </span>
          {item.unitPrice ? <span className="k-money">{formatAmount(item.quantity * item.unitPrice)} zł</span> : null}
        </li>
      ))}
    </ul>
  )
}
