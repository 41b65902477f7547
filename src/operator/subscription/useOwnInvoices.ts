/*
 * Reads a company's newest invoices, at most a hundred, and caches them per organization.
 */
import { keepPreviousData, useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchRows } from '@/core/queries'

/** As many as a company gets in eight years. */
const MOST = 100

const read = (organizationId: string) =>
  fetchRows(
    backendClient
      .from('saas_invoices')
      .select([
        'id',
        'invoice_number',
        'invoice_date',
        'period_start',
        'period_end',
        'amount_net',
        'amount_vat',
        'amount_gross',
        'currency',
        'status',
        'corrects',
      ])
      .eq('organization_id', organizationId)
      .order('invoice_date', 'desc')
      .order('created_at', 'desc')
      .limit(MOST),
  )
/**
 * Follows the selected columns, so a cell can use a new column only after it is added to the
 * select.
 */
export type OwnInvoice = Awaited<ReturnType<typeof read>>[number]

/**
 * Rows count as fresh for a minute. While another organization loads, the former one's rows stay
 * in view as placeholder data.
 */
export const useOwnInvoices = (organizationId: string) =>
  useQuery({
    queryKey: ['user-saas-invoices', organizationId],
    queryFn: () => read(organizationId),
    staleTime: 60_000,
    placeholderData: keepPreviousData,
  })
