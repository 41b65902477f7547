/*
 * Reads a branch's delivery checks by period and page, and finds out for a single check whether
 * its invoice has been entered as an expense. The list goes through the shared register hook, with
 * the branch and the view passed both to it and to the load.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'
import { fetchRows } from '@/core/queries'
import { pageOf, type RegisterView } from '../registers/period'
import { useRegisterRecords } from '../registers/useRegisterRecords'

export const deliveriesKey = 'haccp-deliveries'

/**
 * A null period goes on as null for both dates, so the page is then asked for without bounds.
 */
const load = (branchId: string, { period, page }: RegisterView) =>
  fetchRows(
    backendClient.call('get_haccp_delivery_controls_paginated', {
      p_branch_id: branchId,
      ...pageOf(page),
      p_date_from: period && period.from,
      p_date_to: period && period.to,
    }),
  )

/**
 * Follows the result of the call, so the row type needs no upkeep of its own.
 */
export type DeliveryControl = Awaited<ReturnType<typeof load>>[number]

export const useDeliveryControls = (branchId: string, view: RegisterView) =>
  useRegisterRecords(deliveriesKey, branchId, view, () => load(branchId, view))

/** Whether exactly one expense has this invoice of the supplier. */
export function useHasExpense({ invoice_number, contractor_id }: DeliveryControl): boolean {
  const organizationId = useOrganization().currentOrganization?.id
  const { data = false } = useQuery({
    queryKey: ['haccp-delivery-expense-check', invoice_number, contractor_id],
    // Two rows are enough to tell one match from several: none gives false, one gives true, two
    // give false. The non-null marks hold because enabled keeps the query from running until all
    // three values are there.
    queryFn: async () => {
      const found = await fetchRows(
        backendClient
          .from('expenses')
          .select(['id'])
          .eq('organization_id', organizationId!)
          .eq('contractor_id', contractor_id!)
          .eq('invoice_number', invoice_number!)
          .range(0, 1),
      )
      return found.length === 1
    },
    enabled: Boolean(invoice_number && contractor_id && organizationId),
    staleTime: 60_000,
  })
  // Also false while the query is waiting, switched off or failed without earlier data.
  return data
}
