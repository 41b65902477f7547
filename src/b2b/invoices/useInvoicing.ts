/*
 * Lists the deliveries of a period that wait for an invoice or already have one, and counts all
 * that wait. Both hooks build on the orders that the reader may see as sales, and neither asks
 * before that is known. The list and the count share one definition of waiting, so they follow the
 * same rule.
 */
import { useQuery } from '@tanstack/react-query'
import { momentsOf, type Period } from '@/core/dates'
import { fetchRows } from '@/core/queries'
import { useVisibleOrders } from '../hub/orders/useOrders'

const DELIVERED = ['shipped', 'delivered', 'completed'] as const
const MOST = 5000

const columns = [
  'id',
  'order_number',
  'created_at',
  'buyer_org_id',
  'buyer_name',
  'delivery_branch_id',
  'delivery_branch_name',
  'delivery_branch_legal_name',
  'delivery_branch_nip',
  'total_value',
  { b2b_invoices: ['id', 'invoice_number', 'fits_orders'] },
] as const

function useSales() {
  const { read, key, isKnown } = useVisibleOrders('sales')
  // Waiting means delivered, without an invoice, between two companies and worth something. The
  // invoiced list asks only for an invoice id and does not look at the status.
  const waiting = () =>
    read().in('status', DELIVERED).is('sales_invoice_id', null).eq('between_companies', true).neq('total_value', 0)
  return { read, waiting, key, isKnown }
}

/** Deliveries of a period that wait for an invoice, or have one; the newest first. */
export function useInvoicing({ from, to }: Period, isInvoiced: boolean) {
  const { read, waiting, key, isKnown } = useSales()
  const { start, end } = momentsOf(from, to)
  return useQuery({
    queryKey: [isInvoiced ? 'b2b-invoicing-invoiced' : 'b2b-invoicing-to-invoice', ...key, from, to],
    // Deliveries made at the same moment are put in order by id, which keeps the cut at 5000 rows
    // steady. The range counts from 0 and includes its end, hence MOST - 1.
    queryFn: () =>
      fetchRows(
        (isInvoiced ? read().notNull('sales_invoice_id') : waiting())
          .select(columns)
          .gte('created_at', start)
          .lte('created_at', end)
          .order('created_at', 'desc')
          .order('id')
          .range(0, MOST - 1),
      ),
    enabled: isKnown,
  })
}
export type Delivery = NonNullable<ReturnType<typeof useInvoicing>['data']>[number]

/** How many deliveries of all times wait for an invoice. */
export function useInvoiceableCount(isWanted: boolean) {
  const { waiting, key, isKnown } = useSales()
  return useQuery({
    queryKey: ['b2b-invoiceable-count', ...key],
    queryFn: async () => {
      // Only the count matters, so at most one row with one column is asked for.
      const { count, error } = await waiting().select(['id']).range(0, 0).count()
      if (error) throw error
      return count
    },
    enabled: isKnown && isWanted,
  }).data
}
