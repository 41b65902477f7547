/*
 * Finds orders for a branch whose planned day has passed, and receives those that somebody says
 * have arrived. Receiving works through the orders one by one, gathers failures by order id
 * instead of throwing them, then renews the overdue list and the stock before it reports. The
 * caller reads success from an empty record.
 */
import { useQuery, useQueryClient } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { dayAfter, getPolishToday } from '@/core/dates'
import { failureText, fetchData, fetchRows } from '@/core/queries'
import { translate, useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'
import { useRenewStock } from '../../shared/useRenewStock'

/**
 * Merged into the schema's own interface, which gives the answer of this call its type in receive.
 */
declare module '@/core/client/schema' {
  interface Shapes {
    buyer_self_receive_order: { status: string; unmapped?: { product_name: string }[] }
  }
}

/**
 * How far back the query looks, with today left out: on the 20th it takes orders planned from the
 * 6th to the 19th.
 */
const DAYS = 14

/** Orders from other companies that should have come by now and are in no stock. */
export function useOverdueDeliveries(branchId: string, isOpen: boolean) {
  // Part of the query key, so a new day asks anew rather than showing yesterday's list.
  const today = getPolishToday()
  return useQuery({
    queryKey: ['pending-deliveries-check', branchId, today],
    queryFn: () =>
      fetchRows(
        backendClient
          .from('inter_org_orders')
          .select(['id', 'order_number', 'expected_delivery_date', 'status'])
          .eq('delivery_branch_id', branchId)
          .in('status', ['confirmed', 'shipped'])
          .lt('expected_delivery_date', today)
          .gte('expected_delivery_date', dayAfter(today, -DAYS))
          .order('expected_delivery_date', 'desc'),
      ),
    enabled: isOpen,
    refetchOnMount: 'always',
  })
}

export interface Arrival {
  id: string
  date: string
}

/**
 * Resolves when the order was taken in and throws otherwise. The call can also answer normally
 * that products need a mapping, as none are sent along; that is turned into an error naming them,
 * so the loop below treats it like other failures.
 */
async function receive({ id, date }: Arrival): Promise<void> {
  const answer = await fetchData(
    backendClient.call('buyer_self_receive_order', { p_order_id: id, p_physical_date: date, p_mappings: [] }),
  )
  if (answer.status !== 'needs_mapping') return
  const products = (answer.unmapped ?? []).map(({ product_name }) => product_name).join(', ')
  throw new Error(translate('stocktaking.overdue.noMapping', { products }))
}

/** Takes the goods of such orders into the stock, one after the other; gives what was wrong, by the order. */
export function useSelfReceive(branchId: string) {
  const { t, count } = useLanguage()
  const cache = useQueryClient()
  const renewStock = useRenewStock()
  return async (arrived: Arrival[]): Promise<Record<string, string>> => {
    const failed: Record<string, string> = {}
    // The try stands inside the loop, so a failed order does not keep the following ones from
    // being received.
    for (const arrival of arrived)
      try {
        await receive(arrival)
      } catch (error) {
        // An empty text would still hold the dialog back, as its key counts, but no reason would
        // be shown.
        failed[arrival.id] = failureText(error) || t('common.error')
      }
    // The key leaves out the day and so matches the list of any day. Renewed even after failures,
    // since others may have gone through.
    await Promise.all([cache.invalidateQueries({ queryKey: ['pending-deliveries-check', branchId] }), renewStock()])
    const received = arrived.length - Object.keys(failed).length
    // Three orders with one failure give 2 of 3 and a warning. With no orders at all, 0 is neither
    // less than 0 nor above it, so nothing is said.
    if (received < arrived.length) notify.warning(t('stocktaking.overdue.partly', { received, tried: arrived.length }))
    else if (received > 0) notify.success(count(received, 'stocktaking.overdue.received'), { duration: 3000 })
    return failed
  }
}
