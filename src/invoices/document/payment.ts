/*
 * Lays out the payment section: method and status first, then the bank accounts, and last the
 * account type, the KSeF identifier and the payment link. accountsOf settles which accounts apply,
 * and payment uses its answer both to decide whether the section appears and to fill it.
 */
import type { PdfContent } from '@/core/documents'
import { linesSection } from './blocks'
import { accountNumber } from './formats'
import type { InvoiceDocument } from './invoiceDocument'
import { paymentMethodOf, paymentStatusOf } from './labels'

const OWN_ACCOUNT_TYPES: Record<number, string> = {
  1: 'Rachunek faktora',
  2: 'Rachunek pośrednika',
  3: 'Rachunek własny banku',
}

const joined = (parts: (string | null | undefined | false)[]) => parts.filter(Boolean).join('   |   ')

/**
 * A filled list of accounts replaces the single account fields entirely. Otherwise at most one
 * account is put together, in the same shape, so that payment can treat both cases alike.
 */
function accountsOf(invoice: InvoiceDocument) {
  if (invoice.bank_accounts?.length) return invoice.bank_accounts
  const { branch } = invoice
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

export function payment(invoice: InvoiceDocument): PdfContent[] {
  const { payment_method: method, payment_date: date, ksef_payment_id: ksefId, payment_link: link } = invoice
  const accounts = accountsOf(invoice)
  // The status is not among these conditions: an invoice that has nothing but a payment status
  // gets no section.
  if (accounts.length === 0 && !method && !date && !ksefId && !link) return []
  // 0 has no entry in the table, so an invoice without an account type gets undefined here and no
  // text for it below.
  const accountType = OWN_ACCOUNT_TYPES[invoice.bank_own_account_type ?? 0]
  return linesSection('PŁATNOŚĆ', 30, [
    joined([
      `Forma: ${paymentMethodOf(invoice)}`,
      `Status: ${paymentStatusOf(invoice)}`,
      date && `Data zapłaty: ${date}`,
    ]),
    ...accounts.flatMap(({ account_number: number, bank_name: bank, swift, description }, index): PdfContent[] =>
      number
        ? [
            [
              { text: accounts.length > 1 ? `Rachunek ${index + 1}: ` : 'Rachunek bankowy: ', bold: true },
              accountNumber(number),
            ],
            joined([bank, swift && `SWIFT: ${swift}`, description]),
          ]
        : [],
    ),
    accountType && `Typ rachunku: ${accountType}`,
    ksefId && `Identyfikator płatności (KSeF): ${ksefId}`,
    link && `Link do płatności: ${link}`,
  ])
}
