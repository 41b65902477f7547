import { amountDue, type InvoiceDocument, type InvoiceLetter } from '@/invoices'

/** KSeF has taken it over; until then, the buyer would look for it there in vain. */
const isWithKsef = ({ ksef_status }: InvoiceDocument): boolean =>
  ['pending', 'sending', 'sent', 'confirmed'].includes(ksef_status)

/** What goes with an invoice, until its sender writes something else: nothing that is not so. */
export function invoiceLetter(invoice: InvoiceDocument): InvoiceLetter {
  const { contractor, invoice_number: number } = invoice
  const seller = invoice.seller_name || 'Nasza firma'
  return {
    recipient: contractor?.email ?? '',
    subject: `Faktura VAT nr ${number} - ${seller}`.replace(/[\r\n]/g, ' '),
    text: [
      'Szanowni Państwo,',
      '',
      `W załączeniu przesyłamy fakturę VAT nr ${number} z dnia ${invoice.invoice_date}.`,
      '',
      `Nabywca: ${invoice.buyer_name || 'Szanowni Państwo'}`,
      `Kwota: ${amountDue(invoice).toFixed(2)} ${invoice.currency_code || 'PLN'}`,
      '',
      ...(isWithKsef(invoice) ? ['Faktura została również przekazana do Krajowego Systemu e-Faktur (KSeF).', ''] : []),
      'Z poważaniem,',
      `Zespół ${seller}`,
    ].join('\n'),
  }
}
