/*
 * Reads a page of invoices and their totals through stored procedures, and lets the operator
 * repeat a sending. The keys of both queries begin with saas-invoices, so the one invalidation
 * after an action renews the list and the totals together. While another page or filter loads, the
 * previous answer stays on display.
 */
import { keepPreviousData, useQuery, useQueryClient } from '@tanstack/react-query'
import { useState } from 'react'
import { backendClient } from '@/core/client/backendClient'
import type { Procedures } from '@/core/client/schema'
import { failureText, fetchData, fetchRows } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'
import type { InvoiceStatus, KsefStatus } from './states'

export const INVOICES_PAGE_SIZE = 50

export type ListedInvoice = Procedures['get_saas_invoices']['rows']['row']

export interface InvoiceFilters {
  search: string
  status: InvoiceStatus | null
  ksef: KsefStatus | null
}

export const useInvoices = ({ search, status, ksef }: InvoiceFilters, page: number) =>
  useQuery({
    queryKey: ['saas-invoices', status, ksef, search, page],
    // An empty search goes as null, the same as a filter that isn't set. Pages count from 1: page
    // 3 asks for 50 rows from offset 100.
    queryFn: () =>
      fetchRows(
        backendClient.call('get_saas_invoices', {
          p_search: search || null,
          p_status: status,
          p_ksef_status: ksef,
          p_limit: INVOICES_PAGE_SIZE,
          p_offset: (page - 1) * INVOICES_PAGE_SIZE,
        }),
      ),
    staleTime: 60_000,
    placeholderData: keepPreviousData,
  })

/**
 * The search is neither sent nor part of the key, so typing in it neither changes nor fetches the
 * totals.
 */
export const useInvoiceTotals = ({ status, ksef }: InvoiceFilters) =>
  useQuery({
    queryKey: ['saas-invoices', 'totals', status, ksef],
    queryFn: () => fetchRows(backendClient.call('get_saas_invoice_totals', { p_status: status, p_ksef_status: ksef })),
    staleTime: 60_000,
    placeholderData: keepPreviousData,
  })

/** What the operator repeats of an invoice that did not arrive. */
export function useInvoiceActions() {
  const { t } = useLanguage()
  const queryClient = useQueryClient()
  const [busyWith, setBusyWith] = useState<string | null>(null)
  const repeat = (action: 'send_to_ksef' | 'send_email') => async (invoice_id: string) => {
    setBusyWith(invoice_id)
    try {
      const body = { action, invoice_id }
      const answer = await fetchData(backendClient.invoke('saas-invoice', { body }))
      // The function can also report a failure inside an answer that arrived; thrown here, it ends
      // in the same notice as a failed call.
      if (answer?.error) throw new Error(answer.error)
      notify.success(t(`operator.invoices.done.${action}`))
    } catch (error) {
      notify.error(t(`operator.invoices.failed.${action}`, { reason: failureText(error) }))
    } finally {
      setBusyWith(null)
      // Renewed after a failure as well, since the attempt may have changed the invoice on the
      // server.
      await queryClient.invalidateQueries({ queryKey: ['saas-invoices'] })
    }
  }
  return { busyWith, sendToKsef: repeat('send_to_ksef'), sendEmail: repeat('send_email') }
}
