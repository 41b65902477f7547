/*
 * Builds the recipient, subject and plain text of the Polish email that goes out with an invoice.
 * The amounts come first: what is due and what remains decide between asking for the whole, asking
 * for the rest, thanking for payment and saying that nothing is to be paid. The chosen pair of
 * sentences is then set into a fixed frame of lines.
 */
import type { Row } from '@/core/client/tables'
import { amountDue } from '../../shared/amounts'
import type { InvoiceLetter } from '../../document/sendInvoice'
import type { InvoiceDocument } from '../../document/invoiceDocument'

const RULE = '-'.repeat(40)

/** What goes with an invoice, until its sender writes something else. It asks for what the invoice asks for, to the grosz. */
export function letterOf(invoice: Row<'invoices'> & Partial<Pick<InvoiceDocument, 'contractor'>>): InvoiceLetter {
  const { invoice_number: number, due_date: due, amount_paid: paid, amount_credited: credited } = invoice
  // An empty name counts as missing too. The result goes into the subject, the summary and the
  // signature.
  const seller = invoice.seller_name || 'Nasza firma'
  // Two grammatical forms of one name: the first for the subject, the second for the sentence that
  // says what is enclosed.
  const [kind, sent] =
    invoice.invoice_type === 'PRO' ? ['Faktura pro forma', 'fakturę pro forma'] : ['Faktura VAT', 'fakturę VAT']
  const money = (amount: number) => `${amount.toFixed(2)} ${invoice.currency_code}`
  // The total is taken before corrections and payments: 90 gross with 10 deposit stays 100.00 even
  // when 55.00 is left.
  const [total, left] = [money(amountDue(invoice)), money(invoice.amount_remaining)]
  // What remains is always listed, so more than one part means that something was credited or
  // paid.
  const parts = [
    credited > 0 && `korekty: ${money(credited)}`,
    paid > 0 && `wpłacono: ${money(paid)}`,
    `pozostało: ${left}`,
  ].filter(Boolean)
  // Empty without a due date, so that the sentences using it still end properly.
  const byThen = due ? ` do dnia ${due}` : ''
  const [amount, request] =
    invoice.amount_remaining > 0
      ? parts.length > 1
        ? [`Kwota: ${total} (${parts.join(', ')})`, `Prosimy o uregulowanie pozostałej kwoty ${left}${byThen}.`]
        : [`Kwota do zapłaty: ${total}`, `Prosimy o terminową realizację płatności${byThen}.`]
      : paid > 0
        ? [`Kwota: ${total} (opłacona)`, 'Faktura została opłacona. Dziękujemy.']
        : // a correction that takes something off, for one
          [`Kwota: ${total}`, 'Ta faktura nie wymaga żadnej wpłaty.']
  // Without a contractor's email the recipient is empty. Only the subject is put on one line; the
  // text keeps line breaks within names.
  return {
    recipient: invoice.contractor?.email ?? '',
    subject: `${kind} nr ${number} - ${seller}`.replace(/[\r\n]/g, ' '),
    text: [
      'Szanowni Państwo,',
      '',
      'Dziękujemy za skorzystanie z naszych usług.',
      '',
      `W załączeniu przesyłamy ${sent} nr ${number} z dnia ${invoice.invoice_date}.`,
      '',
      'Podsumowanie:',
      RULE,
      `Sprzedawca: ${seller}`,
      `Nabywca: ${invoice.buyer_name || 'Szanowni Państwo'}`,
      amount,
      ...(due && invoice.amount_remaining > 0 ? [`Termin płatności: ${due}`] : []),
      RULE,
      '',
      request,
      '',
      'W razie jakichkolwiek pytań pozostajemy do dyspozycji.',
      '',
      'Z poważaniem,',
      `Zespół ${seller}`,
    ].join('\n'),
  }
}
