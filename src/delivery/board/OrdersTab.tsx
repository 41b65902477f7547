import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { Strip, useNow } from '@/core/ui'
import { DELIVERY_PLATFORM_INFO, DELIVERY_PLATFORM_ORDER } from '../orders/platforms'
import type { DeliveryOrders } from '../orders/useDeliveryOrders'
import { DeliveryOrdersBoard } from './DeliveryOrdersBoard'

const AGES_MS = 5000

/** The orders of all platforms, or of one; those that came by the aggregator stand under their platform. */
export default function OrdersTab({ orders }: { orders: DeliveryOrders }) {
  const { t } = useLanguage()
  const [platform, setPlatform] = useState('all')
  // the cards say how long they wait
  useNow(AGES_MS)
  return (
    <div className="k-orders">
      <Strip
        aria-label={t('deliveryBoard.platform')}
        value={platform}
        onValueChange={setPlatform}
        options={[
          { value: 'all', label: t('deliveryBoard.allPlatforms'), colour: '#64748b' },
          ...DELIVERY_PLATFORM_ORDER.map((value) => ({
            value,
            label: DELIVERY_PLATFORM_INFO[value].name,
            colour: DELIVERY_PLATFORM_INFO[value].colour,
          })),
        ]}
      />
      <DeliveryOrdersBoard key={platform} platform={platform} orders={orders} />
    </div>
  )
}
