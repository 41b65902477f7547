/*
 * Gathers everything the invoice says in words, from payment to linked orders, into named
 * sections. The sections are first written as plain lists in which a missing value leaves a falsy
 * entry; remarks then filters those out in one place and hands the result to parts.notes. The
 * payment section has its own functions, since it must first settle whether money is asked for and
 * which account it should go to.
 */
import type { PaperParts, PdfContent } from '@/core/documents'
import { annotationsOf } from './annotations'
import { accountNumber, day } from './formats'
import type { InvoiceDocument, LinkedOrder } from './invoiceDocument'
import { asksForMoney, paymentMethodOf, paymentStatusOf } from './labels'

const OWN_ACCOUNT_TYPES: Record<number, string> = {
  1: 'Rachunek faktora',
  2: 'Rachunek pośrednika',
  3: 'Rachunek własny banku',
}

type Line = PdfContent | null | undefined | false

const joined = (parts: (string | null | undefined | false)[]) => parts.filter(Boolean).join('   |   ')

/**
 * Lets tax numbers be compared whatever their punctuation or prefix: 'PL 123-45' and '12345' both
 * give '12345'. Null gives an empty string.
 */
const digits = (nip: string | null | undefined) => (nip ?? '').replace(/\D/g, '')

function accountsOf(invoice: InvoiceDocument) {
  if (invoice.bank_accounts?.length) return invoice.bank_accounts
  // money for the seller never goes to the company that the branch has become since
  const isAnothers =
    digits(invoice.branch?.company_nip) && digits(invoice.branch?.company_nip) !== digits(invoice.seller_nip)
  // Only the branch's details are dropped; an account number stored on the invoice is still used.
  // A branch without a NIP is not taken for another company, but when the branch has one and the
  // invoice has no seller_nip, the two differ and the branch's account is left out.
  const branch = isAnothers ? null : invoice.branch
  const number = invoice.bank_account_number || branch?.company_bank_account
  if (!number) return []
  return [
    {
      account_number: number,
      swift: invoice.bank_swift,
      bank_name: invoice.bank_name || branch?.company_bank_name,
      description: invoice.bank_account_description,
    },
  ]
}

/**
 * A correction with nothing left to pay gets no lines at all, so neither an account nor a payment
 * link is printed on it.
 */
function payment(invoice: InvoiceDocument, { heading }: PaperParts): Line[] {
  if (!asksForMoney(invoice)) return []
  const { payment_date: date, ksef_payment_id: ksefId, payment_link: link } = invoice
  const accounts = accountsOf(invoice)
  const accountType = OWN_ACCOUNT_TYPES[invoice.bank_own_account_type ?? 0]
  // Accounts are numbered by their place in the list, and one without a number is skipped but
  // still counted: if the second of three has none, the labels read 'Rachunek 1' and 'Rachunek 3'.
  return [
    joined([
      `Forma: ${paymentMethodOf(invoice)}`,
      `Status: ${paymentStatusOf(invoice)}`,
      date && `Data zapłaty: ${day(date)}`,
    ]),
    ...accounts.flatMap(({ account_number: number, bank_name: bank, swift, description }, index): Line[] =>
      number
        ? [
            {
              text: [
                accounts.length > 1 ? `Rachunek ${index + 1}: ` : 'Rachunek bankowy: ',
                heading(accountNumber(number), 12),
              ],
            },
            joined([bank, swift && `SWIFT: ${swift}`, description]),
          ]
        : [],
    ),
    accountType && `Typ rachunku: ${accountType}`,
    ksefId && `Identyfikator płatności (KSeF): ${ksefId}`,
    link && `Link do płatności: ${link}`,
  ]
}

/** All that is said in words. The invoice's own notes are the seller's, and stay with him. */
export function remarks(invoice: InvoiceDocument, orders: readonly LinkedOrder[], parts: PaperParts): PdfContent {
  const { delivery: place, order_reference: order, order_date, dokumenty_wz: deliveryNotes } = invoice
  const { advance_invoice_ksef_number: advance, seller_email: email, seller_phone: phone } = invoice
  // The order here is the order in which the sections are passed on. A delivery address needs at
  // least one address line, as a country alone does not open the section. The count of delivery
  // notes is wrapped in Boolean because a bare 0 is not a Line. A KSeF note with only a key or
  // only a value is kept, with a dash for the other half.
  const sections: [name: string, lines: Line[]][] = [
    ['PŁATNOŚĆ', payment(invoice, parts)],
    [
      'ADRES DOSTAWY',
      place?.address_l1 || place?.address_l2
        ? [place.address_l1, place.address_l2, place.country !== 'PL' && place.country && `Kraj: ${place.country}`]
        : [],
    ],
    [
      'DOKUMENTY POWIĄZANE',
      [
        order && `Nr zamówienia: ${order}${order_date ? ` z dnia ${day(order_date)}` : ''}`,
        Boolean(deliveryNotes?.length) && `Dokumenty WZ: ${deliveryNotes!.join(', ')}`,
        advance && `Faktura zaliczkowa w KSeF: ${advance}`,
      ],
    ],
    ['DANE DODATKOWE', [email && `E-mail sprzedawcy: ${email}`, phone && `Telefon sprzedawcy: ${phone}`]],
    [
      'NOTATKI KSEF',
      (invoice.ksef_notes ?? [])
        .filter(({ key, value }) => key || value)
        .map(({ key, value }) => `${key || '—'}: ${value || '—'}`),
    ],
    [
      'ADNOTACJE',
      annotationsOf(invoice).map(([label, value]): Line => ({ text: [`${label}: `, { text: value, bold: true }] })),
    ],
    [
      'POWIĄZANE ZAMÓWIENIA',
      orders.map(
        ({ order_number, shipped_at, created_at }) =>
          `Zamówienie nr ${order_number} — z dnia ${day(shipped_at || created_at)}`,
      ),
    ],
  ]
  return parts.notes(
    sections.map(([name, lines]) => {
      // The type guard removes the falsy entries and narrows the type, so that the rest can be
      // stacked. A section left with no lines is passed on as null beside its heading.
      const written = lines.filter((line): line is PdfContent => Boolean(line))
      return [parts.heading(name, 9), written.length > 0 ? { stack: written } : null]
    }),
  )
}
