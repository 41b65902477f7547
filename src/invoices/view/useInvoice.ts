import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchData, fetchRows } from '@/core/queries'
import type { InvoiceDocument } from '../document/invoiceDocument'
import { readInvoiceDocument } from '../document/readInvoice'

const readCorrection = (invoice: InvoiceDocument) =>
  fetchData(
    backendClient
      .from('invoices')
      .select(['id', 'invoice_number'])
      .eq('corrected_invoice_id', invoice.corrected_invoice_id ?? invoice.id)
      .gte('created_at', invoice.created_at)
      .neq('id', invoice.id)
      .order('created_at', 'desc')
      .limit(1)
      .maybeSingle(),
  )

const readFinalInvoice = async ({ id, invoice_type: type }: InvoiceDocument) => {
  if (type !== 'ZAL') return null
  const { data } = await backendClient
    .from('invoice_advances')
    .select([{ 'final:invoice_id': ['id', 'invoice_number'] }])
    .eq('advance_id', id)
    .limit(1)
    .maybeSingle()
  return data?.final ?? null
}

/** Null when there is none that the user may see. */
async function readInvoice(id: string) {
  const invoice = await readInvoiceDocument(id)
  if (!invoice) return null
  const [correction, finalInvoice] = await Promise.all([readCorrection(invoice), readFinalInvoice(invoice)])
  return { ...invoice, correction, finalInvoice }
}
export type ShownInvoice = NonNullable<Awaited<ReturnType<typeof readInvoice>>>

export const useInvoice = (id: string) =>
  useQuery({ queryKey: ['invoice', id, 'page'], queryFn: () => readInvoice(id), enabled: Boolean(id) })

export const useLinkedOrders = (id: string) =>
  useQuery({
    queryKey: ['invoice-linked-orders', id],
    queryFn: () =>
      fetchRows(
        backendClient
          .from('inter_org_orders')
          .select(['id', 'order_number', 'created_at', 'shipped_at', 'status', 'total_value'])
          .eq('sales_invoice_id', id)
          .order('created_at', 'desc'),
      ),
    enabled: Boolean(id),
  })
export type LinkedOrders = NonNullable<ReturnType<typeof useLinkedOrders>['data']>
