/*
 * Lists the past orders of the selected branch, with a button for older ones. The history is read
 * for all platforms together and narrowed to one here, which is why hasMoreOf is asked about the
 * platform shown.
 */
import { useOrganization, usePosContext } from '@/core/organisation'
import { useLanguage } from '@/core/texts'
import { Button, EmptyState, Loaded } from '@/core/ui'
import { DeliveryOrderCard } from '../orders/DeliveryOrderCard'
import { useDeliveryHistory } from '../orders/useOrderReading'
import { useDrawn } from './useDrawn'

/** Finished and denied orders, the newest first. */
export function PastOrders({ platform }: { platform: string }) {
  const { t } = useLanguage()
  const organizationId = useOrganization().currentOrganization?.id ?? ''
  const { selectedBranch: branchId } = usePosContext()
  const { historyOrders, isLoading, isLoadingMore, error, hasMoreOf, loadMoreHistory } = useDeliveryHistory({
    organizationId,
    branchId,
  })
  const shown = historyOrders.filter(({ source }) => platform === 'all' || source === platform)
  const drawn = useDrawn(shown)
  // The error is passed on only while there is nothing to show. If 20 orders are on the screen and
  // loading older ones fails, Loaded gets those 20 and a null error, so the failure does not
  // replace the list.
  return (
    <Loaded from={{ data: isLoading ? undefined : shown, error: shown.length > 0 ? null : error }}>
      {() =>
        shown.length === 0 ? (
          <EmptyState title={t('deliveryBoard.noHistory')}>{t('deliveryBoard.noHistoryText')}</EmptyState>
        ) : (
          <>
            <ul className="k-orders__past">
              {drawn.map((order) => (
                <DeliveryOrderCard key={order.id} order={order} variant="history" />
              ))}
            </ul>
            {hasMoreOf(platform) && (
              <Button className="mx-auto mt-4 block" busy={isLoadingMore} onClick={loadMoreHistory}>
                {t('deliveryBoard.loadOlder')}
              </Button>
            )}
          </>
        )
      }
    </Loaded>
  )
}
