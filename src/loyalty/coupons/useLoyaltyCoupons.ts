/*
 * Reads, adds and deletes a program's coupons in the loyalty_coupons table.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { addOnce, fetchData, fetchRows } from '@/core/queries'
import type { CouponEntries } from './coupon'

/**
 * A list read within the last minute is shown again without a new request, unless a change has
 * invalidated it.
 */
export const useLoyaltyCoupons = (programId: string) =>
  useQuery({
    queryKey: ['loyalty-coupons', programId],
    queryFn: () =>
      fetchRows(
        backendClient
          .from('loyalty_coupons')
          .select()
          .eq('program_id', programId)
          .order('created_at', 'desc')
          .order('id'),
      ),
    staleTime: 60_000,
  })

/** A coupon holds until the end of its last day, which is kept as that day's midnight. */
export async function addCoupon(program_id: string, id: string, entries: CouponEntries): Promise<void> {
  // A chosen day becomes midnight UTC, from which lastDayOf gets the same day back; null stays
  // null and means no end.
  const columns = { ...entries, valid_until: entries.valid_until && `${entries.valid_until}T00:00:00Z` }
  const row = { ...columns, id, program_id }
  const table = backendClient.from('loyalty_coupons')
  // The update leaves out id and program_id, so it can't move a row to another program.
  await addOnce(table.insert(row), () => table.update(columns).eq('id', id), row)
}

export const deleteCoupon = (id: string) => fetchData(backendClient.from('loyalty_coupons').delete().eq('id', id))
