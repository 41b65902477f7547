/*
 * Holds the data side of issuing an invoice for deliveries: the preview, the numbering of a branch
 * and the issuing itself. The preview comes first, because useCreateSalesInvoice takes the seller,
 * the buyer and the buyer's address data from it. The user's entries supply the branch, the
 * pattern, the dates and the payment method. After an invoice is issued, useRenewInvoicing marks
 * as stale the queries that could show it.
 */
import { useQuery, useQueryClient } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { failureText, fetchData, fetchRows } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'

export interface InvoicedLine {
  name: string
  unit: string
  quantity: number
  price_net: number
  vat_rate: number
  amount_net: number
  amount_vat: number
  category: string | null
}

/** What an invoice for some deliveries will say. */
export interface InvoicePreview {
  buyer: { name: string; nip: string | null; address: string | null }
  seller_org_id: string
  buyer_org_id: string
  branch_id: string | null
  place: string | null
  /** of the orders, before equal ones became one */
  line_count: number
  orders: { order_number: string; created_at: string }[]
  lines: InvoicedLine[]
}

/**
 * Adds the results of these two database functions to the client's types, so that calls by name
 * are typed. Nothing checks the shapes at run time, so they must change together with the SQL.
 */
declare module '@/core/client/schema' {
  interface Shapes {
    preview_b2b_sales_invoice: InvoicePreview
    create_b2b_sales_invoice: { invoice_id: string; invoice_number: string }
  }
}

/**
 * The key holds the ids in their order, so another selection is another preview. With gcTime 0 a
 * preview is dropped once nobody uses it, and a reopened dialog reads it afresh; without retries a
 * refusal shows at once.
 */
export const useInvoicePreview = (orderIds: readonly string[]) =>
  useQuery({
    queryKey: ['b2b-invoice-items', orderIds],
    queryFn: () => fetchData(backendClient.call('preview_b2b_sales_invoice', { p_order_ids: [...orderIds] })),
    // a closing dialog has none any more
    enabled: orderIds.length > 0,
    gcTime: 0,
    retry: false,
  })

/** How a branch numbers its invoices, with the number that each would give now. */
export const useNumbering = (branchId: string | null) =>
  useQuery({
    queryKey: ['invoice-patterns-for-b2b', branchId],
    queryFn: async () => {
      const patterns = await fetchRows(backendClient.call('invoice_numbering', { p_branch_id: branchId }))
      // Patterns for other kinds of invoice, such as corrections, are left out.
      return patterns.filter(({ invoice_type }) => invoice_type === 'VAT')
    },
    enabled: Boolean(branchId),
  })

export interface InvoiceEntries {
  branch_id: string
  pattern_id: string
  invoice_date: string
  sale_date: string
  due_date: string
  payment_method: string
  notes: string | null
}

/**
 * These are first words of query keys. A new query that shows invoices or their deliveries has to
 * be added here, or it keeps old data after an invoice is issued or paid.
 */
const shown = [
  'b2b-invoicing-to-invoice',
  'b2b-invoicing-invoiced',
  'b2b-invoiceable-count',
  'b2b-invoices',
  'inter-org-order',
  'invoices',
  'invoices-paginated',
]

export function useRenewInvoicing() {
  const cache = useQueryClient()
  // A key matches each query that begins with it, so 'b2b-invoices' also reaches the invoice of a
  // single order. The promise settles when the queries now on screen have been read again.
  return () => Promise.all(shown.map((key) => cache.invalidateQueries({ queryKey: [key] })))
}

/** Issues the invoice. What comes back is why it was not issued. */
export function useCreateSalesInvoice(orderIds: readonly string[], preview: InvoicePreview) {
  const { t } = useLanguage()
  const renew = useRenewInvoicing()
  return async (entries: InvoiceEntries): Promise<{ form: string } | undefined> => {
    const { buyer } = preview
    const contractor = await backendClient.call('find_or_create_b2b_contractor', {
      p_org_id: preview.seller_org_id,
      p_linked_org_id: preview.buyer_org_id,
      p_company_name: buyer.name,
      p_nip: buyer.nip,
      p_address: buyer.address,
    })
    // Without a contractor there is no id for the next call, so the form gets the reason and no
    // invoice is tried.
    if (contractor.error) return { form: `${t('b2b.contractorFailed')}: ${failureText(contractor.error)}` }
    const { data, error } = await backendClient.call('create_b2b_sales_invoice', {
      p_order_ids: [...orderIds],
      p_contractor_id: contractor.data,
      p_branch_id: entries.branch_id,
      p_pattern_id: entries.pattern_id,
      p_invoice_date: entries.invoice_date,
      p_sale_date: entries.sale_date,
      p_due_date: entries.due_date,
      p_payment_method: entries.payment_method,
      p_notes: entries.notes,
    })
    // The two calls are separate, so a contractor made by the first one stays even when the
    // invoice fails.
    if (error) return { form: failureText(error) || t('b2b.searchError') }
    notify.success(t('b2b.invoiceCreated', { number: data.invoice_number }))
    await renew()
  }
}
