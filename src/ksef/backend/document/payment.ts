/*
 * Describes how the invoice is paid and what deposits do to the amount due. The payment section
 * gathers what was paid, the deadline, the form and the accounts, and leaves out the deadline and
 * the accounts once the invoice is paid. The settlement section is written separately, but both
 * reckon the amount due as the gross amount plus the deposit, so a change to that sum belongs in
 * both.
 */
import type { InvoiceSource } from './source'
import { amount, group, text } from './xmlWriter'

/**
 * Polish and English names lead to the same codes, so invoices saved with either come out alike.
 */
const FORMS: Record<string, number> = {
  gotowka: 1,
  cash: 1,
  karta: 2,
  card: 2,
  bon: 3,
  przelew: 6,
  transfer: 6,
}
const OTHER_FORMS: Record<string, string> = { kompensata: 'Kompensata', za_pobraniem: 'Za pobraniem' }

function form({ payment_method: method, payment_method_other: other }: InvoiceSource['invoice']): string {
  if (!method) return ''
  // A method that is already a digit from 1 to 7 is used as the code itself. Any other unknown
  // name is described in words: 'inna' gives way to the buyer's own wording if there is some, and
  // the rest appear as they are.
  const code = FORMS[method] ?? (/^[1-7]$/.test(method) ? Number(method) : null)
  if (code) return text('FormaPlatnosci', code)
  return (
    text('PlatnoscInna', 1) +
    text('OpisPlatnosci', OTHER_FORMS[method] ?? (method === 'inna' && other ? other : method))
  )
}

function accounts({ invoice, branch }: InvoiceSource): string[] {
  // A list on the invoice replaces the single account altogether. Only without one do the single
  // fields count, and each blank number or bank name is then filled from the branch.
  const listed = invoice.bank_accounts?.length
    ? invoice.bank_accounts
    : [
        {
          account_number: invoice.bank_account_number || branch.company_bank_account,
          bank_name: invoice.bank_name || branch.company_bank_name,
          swift: invoice.bank_swift,
          description: invoice.bank_account_description,
        },
      ]
  return listed.flatMap(({ account_number, bank_name, swift, description }) => {
    const number = (account_number ?? '').replace(/[\s-]/g, '')
    const code = (swift ?? '').replace(/\s/g, '').toUpperCase()
    // The length is measured without spaces and hyphens. An account outside 10 to 34 characters is
    // dropped with its bank name and description, whereas a malformed SWIFT code costs only its
    // own element.
    if (number.length < 10 || number.length > 34) return []
    return group(
      'RachunekBankowy',
      text('NrRB', number),
      /^[A-Z]{6}[A-Z\d]{2}([A-Z\d]{3})?$/.test(code) && text('SWIFT', code),
      text('RachunekWlasnyBanku', invoice.bank_own_account_type),
      text('NazwaBanku', bank_name),
      text('OpisRachunku', description),
    )
  })
}

function paid({ invoice, payments }: InvoiceSource): string {
  if (payments.length === 0) return ''
  // A paid invoice without a payment date falls through and lists its payments one by one, as a
  // partly paid one does. At most the first 100 are listed.
  if (invoice.payment_status === 'paid' && invoice.payment_date)
    return text('Zaplacono', 1) + text('DataZaplaty', invoice.payment_date)
  return [
    text('ZnacznikZaplatyCzesciowej', 1),
    ...payments
      .slice(0, 100)
      .map((payment) =>
        group(
          'ZaplataCzesciowa',
          amount('KwotaZaplatyCzesciowej', payment.amount),
          text('DataZaplatyCzesciowej', payment.payment_date),
        ),
      ),
  ].join('')
}

/** How the buyer pays; who gets money back is asked for none. */
export function payment(source: InvoiceSource): string {
  const { invoice } = source
  // A refund of 500.00 with a deposit of 20.00 comes to -480.00 and gets no payment section.
  // Exactly zero still gets one.
  if (invoice.amount_gross + invoice.deposit_amount < 0) return ''
  return group(
    'Platnosc',
    paid(source),
    invoice.payment_status !== 'paid' && group('TerminPlatnosci', text('Termin', invoice.due_date)),
    form(invoice),
    invoice.payment_status !== 'paid' && accounts(source),
    /^\d{3}[a-z\d]{10}$/i.test(invoice.ksef_payment_id ?? '') && text('IPKSeF', invoice.ksef_payment_id),
  )
}

/** Deposits for packaging are no sale: they stand beside the sum and change what is to pay. */
export function settlement({ invoice }: InvoiceSource): string {
  const deposits = (invoice.deposit_items ?? []).filter(({ amount: sum }) => sum)
  // Deposits that cancel out, such as 5.00 and -5.00, still get a section, because each of them
  // has to be named.
  if (!invoice.deposit_amount && deposits.length === 0) return ''
  const parts = (name: string, sign: 1 | -1) =>
    deposits.flatMap(({ amount: sum, description }) =>
      sum && Math.sign(sum) === sign
        ? [group(name, amount('Kwota', sum * sign), text('Powod', description || 'Kaucja za opakowania zwrotne'))]
        : [],
    )
  // Amounts of the other sign count as 0, so each side adds up alone and comes out positive. With
  // 123.00 gross, deposits of 10.00 and -4.00 and a deposit amount of 6.00, the charges are 10.00,
  // the deductions 4.00 and the amount to pay 129.00.
  const total = (sign: 1 | -1) => deposits.reduce((sum, deposit) => sum + Math.max((deposit.amount ?? 0) * sign, 0), 0)
  const due = invoice.amount_gross + invoice.deposit_amount
  return group(
    'Rozliczenie',
    parts('Obciazenia', 1),
    total(1) > 0 && amount('SumaObciazen', total(1)),
    parts('Odliczenia', -1),
    total(-1) > 0 && amount('SumaOdliczen', total(-1)),
    due >= 0 ? amount('DoZaplaty', due) : amount('DoRozliczenia', -due),
  )
}
