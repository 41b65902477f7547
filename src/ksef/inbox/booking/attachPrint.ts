/*
 * Generates a PDF from the invoice's XML, uploads it and then records it as an attachment of the
 * expense.
 */
import { backendClient } from '@/core/client/backendClient'
import { fetchData } from '@/core/queries'
import type { PurchaseInvoice } from '../useKsefInvoices'

/** Puts the invoice's print among the papers of its expense, once however often it is asked to. */
export async function attachPrint(expense: string, invoice: PurchaseInvoice, xml: string): Promise<void> {
  // Loaded on demand, so the generator is fetched only when a print is needed.
  const { generateKsefInvoicePdf } = await import('../../paper/generateKsefInvoicePdf')
  const number = invoice.ksef_reference_number
  const pdf = await generateKsefInvoicePdf(xml, number)
  if (!pdf) return
  // Other characters become underscores: 'A/1' gives 'faktura_ksef_A_1.pdf'.
  const name = `faktura_ksef_${number.replace(/[^A-Za-z0-9-]/g, '_')}.pdf`
  const path = `${invoice.organization_id}/${expense}/${name}`
  const { error } = await backendClient.files('expense-documents').upload(path, pdf, { cacheSeconds: 3600 })
  // Stopping here keeps a failed upload from getting an attachment row.
  if (error) throw error
  await fetchData(
    backendClient.from('expense_attachments').insert({
      expense_id: expense,
      file_name: name,
      file_path: path,
      file_size: pdf.size,
      mime_type: pdf.type,
      display_name: `Faktura KSeF ${number}`,
    }),
  )
}
