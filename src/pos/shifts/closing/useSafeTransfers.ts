/*
 * Reads the payments of one shift that were booked as transfers between cash registers, newest
 * first, each with the register name of its related transaction.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchRows } from '@/core/queries'

const fetchTransfers = (shiftId: string) =>
  fetchRows(
    backendClient
      .from('cash_transactions')
      .select(['id', 'amount', 'created_at', { related_transaction_id: ['id', { cash_register_id: ['name'] }] }])
      .eq('shift_id', shiftId)
      .eq('category', 'Przelew miedzy kasami')
      .eq('transaction_type', 'payment')
      .order('created_at', 'desc'),
  )

/**
 * Exported so that other code can address the same cache entry.
 */
export const transfersKey = (shiftId: string) => ['shift-transfer-history', shiftId]

export const useSafeTransfers = (shiftId: string) =>
  useQuery({ queryKey: transfersKey(shiftId), queryFn: () => fetchTransfers(shiftId) })
