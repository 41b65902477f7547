/*
 * Shows a strip about the courier of an order: name, state, a button to call and a link to follow
 * the way, each only where the order has it.
 */
import { Phone, Truck } from 'lucide-react'
import { useLanguage } from '@/core/texts'
import { Badge, ButtonLink, IconLink, type Tone } from '@/core/ui'
import type { DeliveryOrder } from './readDeliveryOrders'

/**
 * Serves as the list of known states as well as their tones: one with undefined still gets a
 * badge, only without a tone, while a state that is not a key gets none. Hence the check by
 * Object.hasOwn and not by value.
 */
const tones: Readonly<Record<string, Tone | undefined>> = {
  pending: undefined,
  pickup_enroute: undefined,
  pickup_approaching: 'wait',
  pickup_waiting: 'wrong',
  dropoff_enroute: undefined,
  dropoff_approaching: undefined,
  dropoff_waiting: 'wrong',
  delivered: undefined,
  cancelled: undefined,
}

/** Who comes for the order, where he is, and how to reach him. */
export function CourierStrip({ order }: { order: DeliveryOrder }) {
  const { t } = useLanguage()
  const { driver_name: name, driver_phone: phone, driver_status: state, driver_pickup_url: url } = order
  // A phone or a link alone does not bring up the strip.
  if (!name && !state) return null
  return (
    <div className="k-courier">
      <Truck aria-hidden />
      {name && <b>{name}</b>}
      {state && Object.hasOwn(tones, state) && <Badge tone={tones[state]}>{t('deliveryOrder.courier', state)}</Badge>}
      {phone && (
        <IconLink
          icon={Phone}
          label={t('deliveryOrder.callCourier', { name: name ?? phone })}
          href={`tel:${phone}`}
          variant="quiet"
        />
      )}
      {url && (
        <ButtonLink href={url} target="_blank" rel="noopener noreferrer">
          {t('deliveryOrder.track')}
        </ButtonLink>
      )}
    </div>
  )
}
