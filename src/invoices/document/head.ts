/*
 * Turns an invoice into the upper part of its paper: the heading, the two parties, the corrected
 * invoice and the facts. The functions choose and word the content, while the layout comes mostly
 * from the `PaperParts` helpers passed in. Missing values are filtered out before they reach a
 * helper, so no empty line or bare label is printed.
 */
import type { PaperParts, PdfContent } from '@/core/documents'
import { day } from './formats'
import { currencyOf, type InvoiceDocument } from './invoiceDocument'
import { asksForMoney, correctionOf, paymentMethodOf, paymentStatusOf, titleOf } from './labels'
import { LOGO_ROOM } from './logoPlace'

/** What buyers look an invoice up by; until KSeF has given it, the reference under which the invoice was sent. */
const ksefNumberOf = (invoice: InvoiceDocument): string | null =>
  invoice.ksef_invoice_reference || invoice.ksef_reference_number

export function heading(invoice: InvoiceDocument, { head }: PaperParts, logo: string | null): PdfContent {
  const ksefNumber = ksefNumberOf(invoice)
  // The KSeF number takes the place of the place of issue; the two never appear together.
  const place = ksefNumber ? `KSeF: ${ksefNumber}` : invoice.place_of_issue && `Miejsce: ${invoice.place_of_issue}`
  // The kind of correction comes first, on a line above the number or place.
  const notes = [correctionOf(invoice), place].filter(Boolean).join('\n')
  return head(titleOf(invoice), invoice.invoice_number, notes || undefined, logo ? { data: logo, ...LOGO_ROOM } : null)
}

type Part = string | null | undefined

/**
 * Empty parts are dropped before joining, so no comma or space is left over: without a street,
 * '90-001' and 'Łódź' give '90-001 Łódź', and nothing at all gives an empty string.
 */
const addressOf = (street: Part, postalCode: Part, city: Part) =>
  [street, [postalCode, city].filter(Boolean).join(' ')].filter(Boolean).join(', ')

/** Both as they were when the invoice was issued. */
export function partiesOf(invoice: InvoiceDocument, { parties }: PaperParts): PdfContent {
  const { buyer_vat_id: vatId, buyer_nip: nip, buyer_country: country } = invoice
  const written = (lines: (string | null | false)[]) => lines.filter((line): line is string => Boolean(line))
  // An EU-style VAT ID is shown instead of the NIP when both are present. A buyer without a name
  // is printed as a private customer, a seller without one as a hyphen, and a country only when it
  // is not Poland.
  return parties([
    {
      role: 'SPRZEDAWCA',
      name: invoice.seller_name || '-',
      lines: written([
        invoice.seller_nip && `NIP: ${invoice.seller_nip}`,
        addressOf(invoice.seller_address, invoice.seller_postal_code, invoice.seller_city),
      ]),
    },
    {
      role: 'NABYWCA',
      name: invoice.buyer_name || 'Klient indywidualny',
      lines: written([
        vatId ? `VAT ID: ${vatId}` : nip && `NIP: ${nip}`,
        addressOf(invoice.buyer_address, invoice.buyer_postal_code, invoice.buyer_city),
        country !== 'PL' && country && `Kraj: ${country}`,
      ]),
    },
  ])
}

/**
 * Nothing is printed unless the invoice is a correction and at least one of the three lines has
 * content, so the caption never stands alone.
 */
export function correctedInvoice(invoice: InvoiceDocument, { caption }: PaperParts): PdfContent[] {
  const { corrected_invoice_number: number, corrected_invoice_date: date, corrected_ksef_number: ksef } = invoice
  const lines = [
    number && `Nr: ${number}${date ? ` z dnia ${day(date)}` : ''}`,
    ksef && `KSeF: ${ksef}`,
    invoice.correction_reason && `Przyczyna: ${invoice.correction_reason}`,
  ].filter((line): line is string => Boolean(line))
  if (!correctionOf(invoice) || lines.length === 0) return []
  return [caption('FAKTURA KORYGUJĄCA DO'), { stack: lines, fontSize: 9, margin: [0, 0, 0, 17] }]
}

export function details(invoice: InvoiceDocument, { caption, facts, framed }: PaperParts): PdfContent[] {
  const { okres_od: from, okres_do: to, nr_klienta: customer } = invoice
  // Decides on three rows together: the due date, the payment method and the status. An invoice
  // that asks for no money shows none of them.
  const isOwed = asksForMoney(invoice)
  // The filter below removes exactly `false`, so optional conditions go through `Boolean`: an
  // empty string or null left by `from || to` would otherwise pass as an entry. For the type 'ZAL'
  // the sale date is labelled as the day of payment.
  const entries: (readonly [string, string] | false)[] = [
    ['Data wystawienia:', day(invoice.invoice_date)],
    [invoice.invoice_type === 'ZAL' ? 'Data wpłaty:' : 'Data sprzedaży:', day(invoice.sale_date)],
    isOwed && ['Termin płatności:', day(invoice.due_date)],
    ['Waluta:', currencyOf(invoice)],
    isOwed && ['Forma płatności:', paymentMethodOf(invoice)],
    isOwed && ['Status:', paymentStatusOf(invoice)],
    Boolean(from || to) && ['Okres:', `${day(from)} – ${day(to)}`],
    Boolean(customer) && ['Nr klienta:', customer!],
  ]
  return [
    caption('SZCZEGÓŁY FAKTURY'),
    framed(
      facts(
        entries.filter((entry) => entry !== false),
        0,
      ),
    ),
  ]
}
