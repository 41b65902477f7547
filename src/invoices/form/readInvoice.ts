/*
 * Reads one invoice with its lines and advances in a single query and sorts them into the
 * StoredInvoice that the form opens from.
 */
import { backendClient } from '@/core/client/backendClient'
import { fetchData } from '@/core/queries'
import type { StoredInvoice } from './record'
import { formLineOf } from './lines/formLine'

export async function readInvoice(id: string): Promise<StoredInvoice> {
  const { invoice_items, advances, ...invoice } = await fetchData(
    backendClient
      .from('invoices')
      .select(['*', { invoice_items: ['*'], 'advances:invoice_advances_invoice_id_fkey': ['*'] }])
      .eq('id', id)
      .nested('invoice_items', (items) => items.order('created_at'))
      .single(),
  )
  // A correction keeps both states of its lines in one table, told apart by this flag. The old
  // ones are passed on only if the invoice names the one it corrects.
  const before = invoice_items.filter((item) => item.before_correction)
  return {
    invoice,
    items: invoice_items.filter((item) => !item.before_correction),
    ...(invoice.corrected_invoice_id && { before: before.map(formLineOf), advanceChanges: advances }),
    advances: [...new Set(advances.flatMap(({ advance_id }) => advance_id ?? []))],
  }
}
