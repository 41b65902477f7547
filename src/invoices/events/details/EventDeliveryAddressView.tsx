/*
 * Shows the delivery columns of an event row as an address block, or one line of text when there
 * is nothing to show.
 */
import { PhoneLink } from '@/core/PhoneLink'
import type { Row } from '@/core/client/tables'
import { useLanguage } from '@/core/texts'

/** Where the food goes, and whom to ask for there. */
export function EventDeliveryAddressView({ data }: { data: Row<'events'> }) {
  const { t } = useLanguage()
  const { delivery_address, delivery_city, delivery_postal_code, delivery_contact_name, delivery_contact_phone } = data
  // Empty parts drop out before each join, so a missing city leaves no stray space and a missing
  // street no blank line.
  const place = [delivery_address, [delivery_postal_code, delivery_city].filter(Boolean).join(' ')].filter(Boolean)
  // A postal code alone does not count as a delivery.
  if (!delivery_address && !delivery_city && !delivery_contact_name && !delivery_contact_phone)
    return <p className="k-soft">{t('events.noDelivery')}</p>
  return (
    <address className="grid gap-3 text-sm not-italic">
      {(delivery_address ?? delivery_city) && <p className="whitespace-pre-line">{place.join('\n')}</p>}
      {(delivery_contact_name ?? delivery_contact_phone) && (
        <p>
          {delivery_contact_name}
          {delivery_contact_phone && <PhoneLink className="block py-1" number={delivery_contact_phone} />}
        </p>
      )}
    </address>
  )
}
