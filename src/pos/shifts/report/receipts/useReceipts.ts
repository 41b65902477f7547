/*
 * Wraps the receipt readers in cached queries, one for a page of the list and one for a single
 * order. While another page or filter loads, the previous rows stay on show as placeholder data.
 */
import { keepPreviousData, useQuery } from '@tanstack/react-query'
import { useOrganization } from '@/core/organisation'
import type { ReportScope } from '../reportScope'
import { readReceipt, readReceipts } from './readReceipts'

/** One page of the branch's unprinted and voided receipts, and how many there are. */
export function useReceipts({ branchId, dateFrom, dateTo, cashierId }: ReportScope, page: number) {
  const organizationId = useOrganization().currentOrganization?.id
  return useQuery({
    queryKey: ['unprinted-voided-receipts', organizationId, branchId, page, dateFrom, dateTo, cashierId],
    // The dates may be null in the scope, but enabled holds the query back until both are set.
    queryFn: () => readReceipts({ branchId, dateFrom: dateFrom!, dateTo: dateTo!, cashierId, page }),
    enabled: Boolean(organizationId && branchId && dateFrom && dateTo),
    placeholderData: keepPreviousData,
  })
}

export const useReceipt = (id: string) =>
  useQuery({ queryKey: ['receipt-detail-order', id], queryFn: () => readReceipt(id) })
