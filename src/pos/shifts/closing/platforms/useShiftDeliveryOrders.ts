/*
 * Reads the orders of a shift that delivery platforms pay for, saves changes to their source and
 * sums them by platform. A new source is laid over the fetched rows at once and taken off again
 * when the saving has ended, whether it succeeded or not.
 */
import { useQuery } from '@tanstack/react-query'
import { useState } from 'react'
import { backendClient } from '@/core/client/backendClient'
import { DELIVERY_PLATFORMS, type DeliveryPlatform, SOURCE_TO_PLATFORM } from '@/core/constants'
import { round2 } from '@/core/money'
import { failureText, fetchRows } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'

export type PlatformTotals = Record<DeliveryPlatform, number>

/** Nothing while the order names no source. */
export const platformOf = (source: string | null): DeliveryPlatform | null =>
  source ? (SOURCE_TO_PLATFORM[source] ?? 'other') : null

/**
 * Orders without a source are skipped and unknown sources count as 'other'. Orders of 30 with no
 * source and 20 with an unknown one give 20 under 'other'.
 */
export function platformTotals(orders: readonly { source: string | null; delivery_amount: number }[]): PlatformTotals {
  // Each platform starts at 0, so the additions never meet undefined and callers can read any
  // platform.
  const totals = Object.fromEntries(DELIVERY_PLATFORMS.map(({ id }) => [id, 0])) as PlatformTotals
  for (const { source, delivery_amount } of orders) {
    const platform = platformOf(source)
    // Rounding at each step keeps floating-point remainders from piling up: 0.1 and 0.2 give 0.3.
    if (platform) totals[platform] = round2(totals[platform] + delivery_amount)
  }
  return totals
}

/** The shift's orders that delivery platforms pay for, with the platforms that were just chosen. */
export function useShiftDeliveryOrders(shiftId: string) {
  const { t } = useLanguage()
  // A failure is reported only while there is no data; if a later read fails, the orders already
  // fetched stay in view.
  const { data, isLoading, isError, refetch } = useQuery({
    queryKey: ['shift-delivery-orders', shiftId],
    queryFn: () =>
      fetchRows(backendClient.call('get_shift_delivery_orders', { p_shift_id: shiftId })).catch((error: unknown) => {
        console.error('Error fetching delivery orders:', error)
        // Thrown again after logging, so that the query counts as failed.
        throw error
      }),
  })
  // Null is a real value here, meaning that the platform was cleared. That is why the overlay
  // tests whether the key is present, not whether it holds something.
  const [pending, setPending] = useState<Record<string, string | null>>({})

  async function updateSource(orderId: string, source: string | null): Promise<boolean> {
    setPending((last) => ({ ...last, [orderId]: source }))
    const { error } = await backendClient.from('pos_orders').update({ source }).eq('id', orderId)
    if (error) {
      console.error('Error updating order source:', error)
      notify.error(`${t('shiftDelivery.notSaved')}: ${failureText(error)}`)
    } else await refetch()
    // Comes after the refetch, or the old source would flash up between saving and reading. After
    // an error it brings the former source back.
    setPending(({ [orderId]: _settled, ...others }) => others)
    return !error
  }
  return {
    orders: (data ?? []).map((order) =>
      order.order_id in pending ? { ...order, source: pending[order.order_id]! } : order,
    ),
    loading: isLoading,
    isFailed: isError && !data,
    updateSource,
    refetch,
  }
}
