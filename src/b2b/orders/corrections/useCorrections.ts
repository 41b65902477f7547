/*
 * Fetches the pending corrections of the current company, keeps them fresh through a live channel,
 * and sends the buyer's decisions. One query key ties these together: row events and decisions
 * both invalidate it, and the list is then fetched again. Decisions report to the user themselves
 * and give their caller just true or false.
 */
import { useMutation, useQuery, useQueryClient } from '@tanstack/react-query'
import { useEffect } from 'react'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'
import { failureText, fetchData, fetchRows } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'

export interface CorrectionItem {
  item_id: string
  product_name: string
  buyer_product_id: string | null
  previous_qty: number
  new_qty: number
  unit: string
  delta: number
}

/**
 * Adds types for what the schema can't describe: the JSON in the items column and the answer of
 * the accepting call. They are not checked at run time.
 */
declare module '@/core/client/schema' {
  interface Shapes {
    'inter_org_order_corrections.items': CorrectionItem[]
    buyer_accept_correction: { skipped_inactive?: number; unmapped_items?: number }
  }
}

/**
 * First part of the query key. Invalidating by it alone matches the lists of all companies in the
 * cache.
 */
const PENDING = 'b2b-corrections-pending'

const fetchPending = (organizationId: string) =>
  fetchRows(
    backendClient
      .from('inter_org_order_corrections')
      .select([
        'id',
        'order_id',
        'proposed_at',
        'reason',
        'items',
        { inter_org_orders: ['order_number', 'seller_org_id', 'buyer_org_id', 'delivery_branch_id', 'seller_name'] },
      ])
      .eq('status', 'pending')
      .having('inter_org_orders', (order) => order.eq('buyer_org_id', organizationId))
      .order('proposed_at', 'desc'),
  )

/**
 * Derived from the query, so a column taken out of the select above also vanishes from this type.
 */
export type Correction = Awaited<ReturnType<typeof fetchPending>>[number]

/** Corrections that wait for the current company, also those that come up while the page is open. */
export function usePendingCorrections() {
  const organizationId = useOrganization().currentOrganization?.id
  const cache = useQueryClient()
  // A row event only triggers a new fetch; its content is not used, so the filters of fetchPending
  // stay the one place that decides what is listed. The cleanup closes the old channel when the
  // company changes or the component unmounts.
  useEffect(() => {
    if (!organizationId) return
    const renew = () => void cache.invalidateQueries({ queryKey: [PENDING] })
    const channel = backendClient
      .channel(`b2b-corrections-${organizationId}`)
      .onRows({ event: '*', table: 'inter_org_order_corrections' }, renew)
      .subscribe()
    return () => channel.close()
  }, [organizationId, cache])
  return useQuery({
    queryKey: [PENDING, organizationId],
    // The assertion holds because enabled keeps the query from running without a company.
    queryFn: () => fetchPending(organizationId!),
    enabled: Boolean(organizationId),
  })
}

/** Settle to whether the decision is kept. */
export function useDecisions() {
  const { t, count } = useLanguage()
  const cache = useQueryClient()
  // The promise is returned from the mutation callbacks, which makes the mutation wait until the
  // active queries were fetched again.
  const renew = (...keys: string[]) =>
    Promise.all([PENDING, 'inter-org-order', ...keys].map((key) => cache.invalidateQueries({ queryKey: [key] })))
  // A failure renews as well, since the correction may have been decided elsewhere in the
  // meantime.
  const sayWhyNot = async (error: Error) => {
    notify.error(failureText(error) || t('b2b.searchError'))
    await renew()
  }
  const accept = useMutation({
    mutationFn: (id: string) => fetchData(backendClient.call('buyer_accept_correction', { p_correction_id: id })),
    onSuccess: ({ skipped_inactive: inactive = 0, unmapped_items: unmapped = 0 }) => {
      // With 2 inactive and 0 unmapped items one part is left, and the success message gives way
      // to a longer warning. Missing counters count as 0.
      const left = [
        inactive > 0 && count(inactive, 'b2b.inactiveItems'),
        unmapped > 0 && t('b2b.unmappedItems', { n: unmapped }),
      ].filter(Boolean)
      if (left.length > 0)
        notify.warning(t('b2b.correctionPartlyBooked', { items: left.join(', ') }), { duration: 10_000 })
      else notify.success(t('b2b.correctionAccepted'))
      // Accepting also renews the product queries; rejecting leaves those alone.
      return renew('warehouse-products-paginated', 'warehouse-product-detail', 'inventory-products')
    },
    onError: sayWhyNot,
  })
  const reject = useMutation({
    mutationFn: ({ id, reason }: { id: string; reason: string }) =>
      fetchData(
        backendClient.call('buyer_reject_correction', { p_correction_id: id, p_reason: reason.trim() || null }),
      ),
    onSuccess: () => {
      notify.success(t('b2b.correctionRejected'))
      return renew()
    },
    onError: sayWhyNot,
  })
  // The error was already shown by onError, so it ends here and callers need no catch.
  const kept = (work: Promise<unknown>) =>
    work.then(
      () => true,
      () => false,
    )
  return {
    accept: (id: string) => kept(accept.mutateAsync(id)),
    reject: (id: string, reason: string) => kept(reject.mutateAsync({ id, reason })),
  }
}
