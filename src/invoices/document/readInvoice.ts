/*
 * Reads one invoice together with its buyer, branch, lines and advances in a single query. The
 * names before the colons become the properties of the result, so they have to match
 * InvoiceDocument. Lines and advances are sorted by creation time.
 */
import { backendClient } from '@/core/client/backendClient'
import type { InvoiceDocument } from './invoiceDocument'

/** Null when there is none that the user may see. */
export async function readInvoiceDocument(id: string): Promise<InvoiceDocument | null> {
  const { data, error } = await backendClient
    .from('invoices')
    .select([
      '*',
      {
        'contractor:invoice_buyers': ['email'],
        'branch:branches': ['name', 'logo_url', 'company_nip', 'company_bank_account', 'company_bank_name'],
        'items:invoice_items': ['*'],
        'advances:invoice_advances_invoice_id_fkey': ['*'],
      },
    ])
    .nested('items', (item) => item.order('created_at'))
    .nested('advances', (advance) => advance.order('created_at'))
    .eq('id', id)
    .maybeSingle()
  // A missing row is no error, because maybeSingle then gives null data; what is thrown here is a
  // failed query.
  if (error) throw error
  return data
}
