/*
 * Gets the XML of a confirmed invoice from the backend and draws it as a PDF. A caller has three
 * outcomes to handle: a blob, null when there is nothing to ask for, and an error when the XML
 * cannot be had.
 */
import { backendClient } from '@/core/client/backendClient'

interface Confirmed {
  id: string
  organization_id: string
  ksef_status: string
  ksef_invoice_reference: string | null
  ksef_reference_number: string | null
  ksef_verification_url: string | null
}

/** The invoice as KSeF holds it; null while KSeF does not have it, so that its own paper counts. */
export async function officialInvoicePdf(invoice: Confirmed): Promise<Blob | null> {
  const { ksef_invoice_reference: number, ksef_reference_number: reference } = invoice
  // Confirmed alone is not enough: one of the two references must be there too.
  if (invoice.ksef_status !== 'confirmed' || !(number || reference)) return null
  const { data, error } = await backendClient.invoke('ksef-api', {
    body: {
      action: 'get_invoice_xml',
      organizationId: invoice.organization_id,
      invoice_id: invoice.id,
      ...(reference && { ksef_reference_number: reference }),
    },
  })
  if (!data?.success || !data.invoice_xml) {
    const why = error?.message || data?.error || 'nieznany błąd'
    throw new Error(`Nie udało się pobrać XML faktury z KSeF do wizualizacji 1:1: ${why}`)
  }
  // Loaded on demand, so that the PDF code is fetched when a drawing is really needed.
  const { generateOfficialInvoicePdfBlob } = await import('../paper/officialKsefPdf')
  return generateOfficialInvoicePdfBlob(data.invoice_xml, {
    nrKSeF: number ?? '',
    qrCode: invoice.ksef_verification_url,
  })
}
