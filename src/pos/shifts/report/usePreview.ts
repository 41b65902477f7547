/*
 * Reads what is shown about a single shift: its live figures, its discounted orders, and the names
 * of its cashier and register. Figures and discounts change with each sale, so they are not kept
 * once nobody shows them, while the names may be reused for a minute. Each query waits until its
 * shift is known or its answer is wanted.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchData, fetchRows } from '@/core/queries'
import { translate } from '@/core/texts'

/** Each opening reads anew. */
const neverKept = { staleTime: 0, gcTime: 0 }

/**
 * The caller chooses the first part of the key, which keeps the entries of different views apart.
 * Only completed or paid orders that are not voided and have a discount above 0 are listed.
 */
export const useShiftDiscounts = (key: string, shiftId: string | undefined) =>
  useQuery({
    queryKey: [key, shiftId],
    queryFn: () =>
      fetchRows(
        backendClient
          .from('pos_orders')
          .select([
            'order_number',
            'total_amount',
            'discount_amount',
            'discount_name',
            'discount_type',
            'discount_value',
            { pos_order_items: ['product_name', 'variant_name', 'quantity', 'unit_price', 'total_price'] },
          ])
          .eq('shift_id', shiftId!)
          .gt('discount_amount', 0)
          .in('status', ['completed', 'paid'])
          .eq('is_voided', false)
          .order('order_number'),
      ),
    enabled: Boolean(shiftId),
    ...neverKept,
  })

/** An open shift of somebody else, as it stands when it is looked at. */
export function usePreview(shift: { id: string; organization_id: string } | null) {
  // Hooks must run on each render, so with no shift the queries are still set up, only disabled.
  // That is also why the functions may use the shift without checking it.
  const stats = useQuery({
    queryKey: ['shift-preview-stats', shift?.id],
    queryFn: () =>
      fetchData(
        backendClient.call('get_shift_live_stats', {
          p_shift_id: shift!.id,
          p_organization_id: shift!.organization_id,
        }),
      ),
    enabled: Boolean(shift),
    ...neverKept,
  })
  const discounts = useShiftDiscounts('shift-preview-discounts', shift?.id)
  return { stats: stats.data, isLoading: stats.isLoading, discounts: discounts.data }
}

const INFO_FRESH_MS = 60_000

/** Whose shift it is, and at which register. */
export const useShiftNames = (
  shift: { id: string; user_id: string; cash_register_id: string | null },
  wanted: boolean,
) =>
  useQuery({
    queryKey: ['own-shift-info', shift.id],
    queryFn: async () => {
      // A shift without a register passes its null straight through, and no request is sent for
      // it.
      const [person, register] = await Promise.all([
        fetchData(backendClient.from('profiles').select(['full_name']).eq('id', shift.user_id).maybeSingle()),
        shift.cash_register_id &&
          fetchData(
            backendClient.from('cash_registers').select(['name']).eq('id', shift.cash_register_id).maybeSingle(),
          ),
      ])
      // An empty name counts as missing here: the cashier falls back to a general label, the
      // register to null.
      return {
        userName: person?.full_name || translate('unprintedReceipts.cashier'),
        cashRegisterName: (register && register.name) || null,
      }
    },
    enabled: wanted,
    staleTime: INFO_FRESH_MS,
  })
