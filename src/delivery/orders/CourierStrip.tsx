import { Phone, Truck } from 'lucide-react'
import { useLanguage } from '@/core/texts'
import { Badge, ButtonLink, type Tone } from '@/core/ui'
import type { DeliveryOrder } from './readDeliveryOrders'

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
  if (!name && !state) return null
  return (
    <div className="k-courier">
      <Truck aria-hidden />
      {name && <b>{name}</b>}
      {state && Object.hasOwn(tones, state) && <Badge tone={tones[state]}>{t(`deliveryOrder.courier.${state}`)}</Badge>}
      {phone && (
        <ButtonLink
          href={`tel:${phone}`}
          className="k-btn--icon"
          aria-label={t('deliveryOrder.callCourier', { name: name ?? phone })}
        >
          <Phone aria-hidden />
        </ButtonLink>
      )}
      {url && (
        <ButtonLink href={url} target="_blank" rel="noopener noreferrer">
          {t('deliveryOrder.track')}
        </ButtonLink>
      )}
    </div>
  )
}
