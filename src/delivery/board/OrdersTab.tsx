import { useState, useSyncExternalStore } from 'react'
import { formatClock } from '@/core/dates'
import { isSoundReady, whenSoundIsReady } from '@/core/sound/tones'
import { useLanguage } from '@/core/texts'
import { Strip, useNow } from '@/core/ui'
import { useNightlyRenewal } from '@/core/version'
import { DELIVERY_PLATFORM_INFO, DELIVERY_PLATFORM_ORDER } from '../orders/platforms'
import type { DeliveryOrders } from '../orders/useDeliveryOrders'
import { DeliveryOrdersBoard } from './DeliveryOrdersBoard'

interface Feed {
  orders: DeliveryOrders
  hasSound: boolean
}

const LOOK_MS = 5000
/** A board that read nothing for so long shows what may be over, and hides what is new. */
const SILENCE_MS = 12_000

/** What keeps staff from seeing or hearing new orders. */
function Trouble({ orders: { error, dataUpdatedAt }, hasSound }: Feed) {
  const { t } = useLanguage()
  const now = useNow(LOOK_MS)
  const isAudible = useSyncExternalStore(whenSoundIsReady, isSoundReady)
  if (error && now - dataUpdatedAt > SILENCE_MS)
    return (
      <output className="k-orders__told" data-tone="wrong">
        {dataUpdatedAt > 0
          ? t('deliveryBoard.silentSince', { time: formatClock(new Date(dataUpdatedAt)) })
          : t('deliveryBoard.silent')}
      </output>
    )
  if (!hasSound || isAudible) return null
  return (
    <output className="k-orders__told" data-tone="wait">
      {t('deliveryBoard.touchForSound')}
    </output>
  )
}

/** The orders of all platforms, or of one; those that came by the aggregator stand under their platform. */
export default function OrdersTab({ orders, hasSound }: Feed) {
  useNightlyRenewal('another version')
  const { t } = useLanguage()
  const [platform, setPlatform] = useState('all')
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
      <Trouble orders={orders} hasSound={hasSound} />
      <DeliveryOrdersBoard key={platform} platform={platform} orders={orders} />
    </div>
  )
}
