/*
 * Shows the delivery part of an order: address, person, phone and instructions, leaving out what
 * is absent.
 */
import { MapPin } from 'lucide-react'
import { PhoneLink } from '@/core/PhoneLink'
import type { Row } from '@/core/client/tables'
import { useLanguage } from '@/core/texts'

/**
 * Narrowed to the columns read here, so that an order from another query fits as long as it has
 * these four.
 */
type Delivered = Pick<Row<'pos_orders'>, 'delivery_address' | 'delivery_instructions' | 'customer_phone' | 'notes'>

/** Where an order goes and whom the courier calls, also long after the kitchen has done with it. */
export function DeliveryAddress({ order, guest }: { order: Delivered; guest: string | null }) {
  const { t } = useLanguage()
  // `notes` is fetched just for comparison: instructions with the same text are not printed a
  // second time.
  const { delivery_address: address, delivery_instructions: instructions, customer_phone: phone, notes } = order
  // Either an address or a phone number is enough to show the block; with a phone alone, a dash
  // takes the address's place. Instructions by themselves do not bring it up.
  if (!address && !phone) return null
  return (
    <div className="flex gap-2">
      <MapPin aria-hidden className="k-soft mt-0.5 size-5 shrink-0" />
      <div className="min-w-0 wrap-anywhere">
        <p>
          {t('posOrderDetails.delivery')} <b>{address || '—'}</b>
        </p>
        {(guest || phone) && (
          <p>
            {guest} {phone && <PhoneLink number={phone} />}
          </p>
        )}
        {instructions && instructions !== notes && <p>{instructions}</p>}
      </div>
    </div>
  )
}
