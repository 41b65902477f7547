/*
 * Shows what an invoice says besides its parties, lines and amounts: accounts, currency,
 * annotations, order and delivery data, then its notes and its KSeF notes. The details are
 * gathered as pairs of label and value, where an empty value means that the row does not apply.
 * Those pairs are filtered once before drawing, and each of the three sections appears only when
 * it has something to show.
 */
import { writeDay } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { Facts, formatRate, Section } from '@/core/ui'
import { INVOICE_ANNOTATIONS, SPLIT_PAYMENT } from '../../shared/codes'
import type { ShownInvoice } from '../useInvoice'

/**
 * From the stored margin type to the key of its text. A type that is not listed here is looked up
 * under its own name.
 */
const MARGIN_TYPES: Record<string, string> = {
  biura_podrozy: 'P_PMarzy_2',
  towary_uzywane: 'P_PMarzy_3_1',
  dziela_sztuki: 'P_PMarzy_3_2',
  przedmioty_kolekcjonerskie: 'P_PMarzy_3_3',
}

/**
 * Drops empty parts before joining, so no separator is left hanging: 'EUR' without a rate gives
 * 'EUR', not 'EUR, '. With nothing left it gives an empty string, which later removes the whole
 * row.
 */
const joined = (parts: readonly unknown[], by = ', ') => parts.filter(Boolean).join(by)

/** Older rows keep one account in columns of their own. */
const accountsOf = (invoice: ShownInvoice) =>
  invoice.bank_accounts?.length
    ? invoice.bank_accounts
    : invoice.bank_account_number
      ? [
          {
            account_number: invoice.bank_account_number,
            swift: invoice.bank_swift,
            bank_name: invoice.bank_name,
            description: invoice.bank_account_description,
          },
        ]
      : []

/**
 * Labels are made by t in the reader's language, while names, numbers and notes are shown as the
 * invoice holds them.
 */
export function Besides({ invoice }: { invoice: ShownInvoice }) {
  const { t, locale } = useLanguage()
  const { annotations, currency_code: currency, exchange_rate: rate, delivery } = invoice
  // An invoice may have no list of annotations at all; that counts as having none of them.
  const has = (annotation: string) => annotations?.includes(annotation) ?? false
  // A missing date passes through as it is, so its row falls out with the other empty ones.
  const day = (date: string | null) => date && writeDay(date, locale)
  // Marks that do not apply are false or empty here and are dropped by joined, which puts the
  // others on lines of their own.
  const marks = [
    invoice.fp && t('invoiceDetails.fp'),
    has(SPLIT_PAYMENT) && t('invoiceDetails.splitPayment'),
    invoice.tp && t('invoiceDetails.tp'),
    ...INVOICE_ANNOTATIONS.map(([id, field]) => has(id) && `${t(`invoiceDetails.annotations.${id}`)} (${field})`),
  ]
  // The annotation decides, not the type: a margin type still stored on an invoice without the
  // 'margin' annotation is not shown. The transport rows below follow their own annotation in the
  // same way.
  const margin = has('margin') ? invoice.margin_procedure_type : null
  const transport = has('wdt_transport')
  // The order here is the order on the page. Conditions are written as "condition && value", so a
  // row that does not apply ends up with a falsy value and needs no branch of its own. The
  // currency is such a row: PLN gives false, and the exchange rate goes with it.
  const facts: [string, string | null | undefined | false][] = [
    ...accountsOf(invoice).map((account): [string, string] => [
      t('invoiceDetails.account'),
      joined([
        account.account_number,
        account.bank_name,
        account.swift && `SWIFT: ${account.swift}`,
        account.description,
      ]),
    ]),
    [
      t('invoiceDetails.currency'),
      currency !== 'PLN' && joined([currency, rate && t('invoiceDetails.exchangeRate', { rate: formatRate(rate) })]),
    ],
    [t('invoiceDetails.advanceKsefNumber'), invoice.advance_invoice_ksef_number],
    [t('invoiceDetails.marks'), joined(marks, '\n')],
    [
      t('invoiceDetails.exemptType'),
      has('tax_exempt') && t('invoiceDetails.exemptTypes', invoice.tax_exempt_type ?? ''),
    ],
    [t('invoiceDetails.exemptBasis'), has('tax_exempt') && invoice.tax_exempt_basis],
    [t('invoiceDetails.marginType'), margin && t('invoiceDetails.marginTypes', MARGIN_TYPES[margin] ?? margin)],
    [t('invoiceDetails.firstRegistered'), transport && day(invoice.wdt_transport_date)],
    [t('invoiceDetails.mileage'), transport && invoice.wdt_transport_mileage],
    [t('invoiceDetails.boatHours'), transport && invoice.wdt_transport_boat_hours],
    [t('invoiceDetails.aircraftHours'), transport && invoice.wdt_transport_aircraft_hours],
    [t('invoiceDetails.orderNumber'), invoice.order_reference],
    [t('invoiceDetails.orderDate'), day(invoice.order_date)],
    [t('invoiceDetails.deliveryNotes'), joined(invoice.dokumenty_wz ?? [])],
    [t('invoiceDetails.sellerEmail'), invoice.seller_email],
    [t('invoiceDetails.sellerPhone'), invoice.seller_phone],
    [t('invoiceDetails.customerNumber'), invoice.nr_klienta],
    [t('invoiceDetails.placeOfIssue'), invoice.place_of_issue],
    [
      t('invoiceDetails.delivery'),
      delivery?.address_l1 && joined([delivery.address_l1, delivery.address_l2, delivery.country], '\n'),
    ],
  ]
  // The one place where empty rows are removed. If none is left, the section's title is not drawn
  // either.
  const known = facts.filter(([, value]) => value)
  return (
    <>
      {known.length > 0 && (
        <Section title={t('invoiceDetails.besides')}>
          <Facts facts={known} />
        </Section>
      )}
      {invoice.notes && (
        <Section title={t('invoiceDetails.notes')} note={t('invoiceDetails.notesNote')}>
          <p className="text-sm whitespace-pre-line">{invoice.notes}</p>
        </Section>
      )}
      {Boolean(invoice.ksef_notes?.length) && (
        <Section title={t('invoiceDetails.ksefNotes')} note={t('invoiceDetails.ksefNotesNote')}>
          <Facts facts={invoice.ksef_notes!.map(({ key, value }) => [key, value])} />
        </Section>
      )}
    </>
  )
}
