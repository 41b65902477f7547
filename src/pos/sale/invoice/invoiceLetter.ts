import type { InvoiceDocument } from '@/invoices'

export interface InvoiceLetter {
  recipient: string
  subject: string
  text: string
}

const ATTACHED = 'W załączeniu przesyłamy fakturę'

/** What goes with an invoice, until its sender writes something else. */
export function invoiceLetter(invoice: InvoiceDocument): InvoiceLetter {
  const { branch, contractor, invoice_number: number } = invoice
  const seller = branch?.company_legal_name || branch?.name || 'Nasza firma'
  return {
    recipient: contractor?.email ?? '',
    subject: `Faktura VAT nr ${number} - ${seller}`.replace(/[\r\n]/g, ' '),
    text: [
      'Szanowni Państwo,',
      '',
      `${ATTACHED} VAT nr ${number} z dnia ${invoice.invoice_date}.`,
      '',
      `Nabywca: ${contractor?.company_name || invoice.buyer_name || 'Szanowni Państwo'}`,
      `Kwota: ${(invoice.amount_gross ?? 0).toFixed(2)} ${invoice.currency_code || 'PLN'}`,
      '',
      'Faktura została również przekazana do Krajowego Systemu e-Faktur (KSeF).',
      '',
      'Z poważaniem,',
      `Zespół ${seller}`,
    ].join('\n'),
  }
}

/** No letter speaks of a document that does not come with it. */
export const withoutDocument = (text: string): string => text.replace(ATTACHED, 'Wystawiliśmy fakturę')
