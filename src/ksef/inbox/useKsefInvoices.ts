/*
 * Reads purchase invoices as a filtered page, as one open invoice, and as the XML document of one.
 * The page and the open invoice are both built by listed, so they share columns and filters, and
 * their keys start with 'ksef-invoices', so invalidating that prefix renews both. The document has
 * a key of its own and is kept apart from those renewals.
 */
import { keepPreviousData, useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import type { Row } from '@/core/client/tables'
import { fetchData } from '@/core/queries'
import { answered } from '../answered'

export type Status = Row<'ksef_invoices'>['processing_status']

export interface Filters {
  search: string
  links: 'unlinked' | 'linked' | 'all'
  status: Status | null
  credential: string | null
  days: { from: string; to: string } | null
}
/**
 * Linked invoices are still left out here; only links: 'all' brings in both kinds.
 */
export const noFilters: Filters = { search: '', links: 'unlinked', status: null, credential: null, days: null }

function listed(organizationId: string, { search, links, status, credential, days }: Filters) {
  let rows = backendClient
    .from('ksef_invoices')
    .select([
      'id',
      'organization_id',
      'ksef_credential_id',
      'ksef_reference_number',
      'invoice_number',
      'invoice_type',
      'issue_date',
      'seller_nip',
      'seller_name',
      'buyer_nip',
      'gross_amount',
      'currency_code',
      'exchange_rate',
      'gross_in_currency',
      'processing_status',
      'linked_expense_id',
    ])
    .eq('organization_id', organizationId)
  // 'all' meets neither condition and adds no filter.
  if (links === 'unlinked') rows = rows.is('linked_expense_id', null)
  if (links === 'linked') rows = rows.notNull('linked_expense_id')
  if (status) rows = rows.eq('processing_status', status)
  if (credential) rows = rows.eq('ksef_credential_id', credential)
  // Both end days are included.
  if (days) rows = rows.gte('issue_date', days.from).lte('issue_date', days.to)
  const text = search.trim().replace(/[%_\\]/g, '\\$&')
  if (text) {
    const like = `%${text}%`
    rows = rows.or((row) => row.ilike('invoice_number', like).ilike('seller_name', like).ilike('seller_nip', like))
  }
  // The id settles ties between equal dates and sync times; without it such rows could repeat or
  // go missing between pages.
  return rows.order('issue_date', 'desc').order('synced_at', 'desc').order('id')
}

export const PAGE_SIZE = 100

async function fetchPage(organizationId: string, filters: Filters, page: number) {
  // Pages count from 1 and the range includes its end: page 2 asks for rows 100 to 200, which is
  // 101 rows, the last of them being the following one.
  const first = (page - 1) * PAGE_SIZE
  const { data, error, count } = await listed(organizationId, filters)
    .range(first, first + PAGE_SIZE)
    .count()
  if (error) throw error
  // with the page comes the one after it: whoever is done with the last one goes on there
  return { invoices: data.slice(0, PAGE_SIZE), following: data[PAGE_SIZE], total: count }
}

/** A page of the purchase invoices, without their documents, and how many there are on all pages. */
export const useKsefInvoices = (organizationId: string, filters: Filters, page: number) =>
  useQuery({
    queryKey: ['ksef-invoices', organizationId, filters, page],
    queryFn: () => fetchPage(organizationId, filters, page),
    staleTime: 60_000,
    placeholderData: keepPreviousData,
  })

/** The open invoice by itself: what colleagues book or fetch meanwhile moves it to another page of the list. */
export const useOpenInvoice = (organizationId: string, filters: Filters, id: string | null) =>
  useQuery({
    queryKey: ['ksef-invoices', organizationId, filters, 'open', id],
    // The id is present because enabled holds the query back while it is null. The filters still
    // apply, so an invoice that has stopped matching them is not found.
    queryFn: () => fetchData(listed(organizationId, filters).eq('id', id!).maybeSingle()),
    enabled: id !== null,
    staleTime: 60_000,
    // Keeps the shown invoice while the filters change, but not the former invoice under a new id.
    placeholderData: (before) => (before?.id === id ? before : undefined),
  })

export type InvoicePage = NonNullable<ReturnType<typeof useKsefInvoices>['data']>
/**
 * Follows the columns selected in listed, so adding or removing one there changes this type
 * everywhere.
 */
export type PurchaseInvoice = InvoicePage['invoices'][number]

/** The document of one invoice: as it is stored here, otherwise from KSeF. */
export const useDocument = ({ id, organization_id, ksef_reference_number }: PurchaseInvoice) =>
  useQuery({
    queryKey: ['ksef-document', id],
    queryFn: async () => {
      const { raw_xml } = await fetchData(backendClient.from('ksef_invoices').select(['raw_xml']).eq('id', id).single())
      if (raw_xml) return raw_xml
      const { success, xml, error } = await answered(
        backendClient.invoke('ksef-api', { body: { action: 'get_invoice', organization_id, ksef_reference_number } }),
      )
      // An answer that claims success but brings no XML counts as a failure too.
      if (!success || !xml) throw new Error(error || 'Błąd pobierania XML')
      return xml
    },
    staleTime: Infinity,
    retry: false,
  })
