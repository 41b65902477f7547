/*
 * Shows which rounds of an order are ready and lets a waiter mark them as served. Taking them
 * first reports their keys through `onSeen`, then sends the delivery.
 */
import { useLanguage } from '@/core/texts'
import { Button } from '@/core/ui'
import { useTableService } from '../tables/useTableChanges'
import type { TableOrder } from '../tables/useTables'

/** What of an order stands at the pass; whoever takes it says so. */
export function PickUp({
  order,
  isEarlier,
  onSeen,
}: {
  order: TableOrder
  /** another bill of the table is open by now */
  isEarlier: boolean
  onSeen: (keys: string[]) => void
}) {
  const { t } = useLanguage()
  const { markOrderDelivered } = useTableService()
  const rounds = order.ready_sections ?? []
  const take = async () => {
    // Runs before the request, so the keys are reported even if the delivery fails.
    // `useFloorChange` has announced that failure already; the catch only keeps the rejection from
    // going unhandled.
    onSeen(rounds.map((round) => `${order.id}:${round}`))
    await markOrderDelivered({ orderId: order.id, deliveredSections: rounds }).catch(() => undefined)
  }
  return (
    <div className="k-hall__take">
      <p>
        <b>{t('floor.call.pickUp')}</b>
        {isEarlier && `${t('floor.order.number', { number: order.order_number })} · `}
        {rounds.length > 0 &&
          t(rounds.length === 1 ? 'floor.call.oneRound' : 'floor.call.rounds', { rounds: rounds.join(', ') })}
      </p>
      <Button variant="primary" onClick={take}>
        {t('floor.call.taking')}
      </Button>
    </div>
  )
}
