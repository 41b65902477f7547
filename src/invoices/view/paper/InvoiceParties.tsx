/*
 * Heads the invoice with its buyer on one side and its dates, branch, type and related invoices on
 * the other. The buyer's data are read from the invoice itself, not from the contractor, so they
 * stay as they were stored with it.
 */
import { Link } from 'react-router'
import { writeDay } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { Facts } from '@/core/ui'
import { invoicePage } from '../../shared/paths'
import type { ShownInvoice } from '../useInvoice'

/**
 * Serves both the correction of an invoice and the final invoice that settles it.
 */
const linkTo = ({ id, invoice_number: number }: { id: string; invoice_number: string }) => (
  <Link to={invoicePage(id)}>{number}</Link>
)

/** Whom it is for, as he was called that day, and its dates. */
export function InvoiceParties({ invoice }: { invoice: ShownInvoice }) {
  const { t, locale } = useLanguage()
  // An absent correction or finalInvoice has to be null, as the rows below test for null alone
  // before linkTo reads the id. With okres_od set, the period takes the place of the sale date,
  // which for a 'ZAL' invoice is called the day of payment; a period without an end shows just its
  // first day.
  const {
    buyer_nip: nip,
    buyer_vat_id: vatId,
    buyer_name: name,
    okres_od: from,
    okres_do: to,
    correction,
    finalInvoice,
  } = invoice
  const day = (date: string | null) => date && writeDay(date, locale)
  // Either part may be missing without leaving a stray space. If both are, the empty result drops
  // out of the address. Above the address, buyer_nip goes before buyer_vat_id, and a buyer is
  // called private only when he has a name but neither number nor contractor_id.
  const place = [invoice.buyer_postal_code, invoice.buyer_city].filter(Boolean).join(' ')
  return (
    <div className="grid gap-x-8 [&_.k-facts]:[--names:8.5rem] gap-y-4 md:grid-cols-[minmax(0,1fr)_minmax(0,1.2fr)]">
      <section>
        <h2>{t('invoiceDetails.buyer')}</h2>
        <p className="pt-1 text-xl font-bold [font-stretch:87.5%]">{name || t('invoiceDetails.unknownBuyer')}</p>
        <p className="text-sm whitespace-pre-line">
          {[
            nip || vatId ? `NIP: ${nip || vatId}` : !invoice.contractor_id && name && t('invoiceDetails.privateBuyer'),
            invoice.buyer_address,
            place,
          ]
            .filter(Boolean)
            .join('\n')}
        </p>
      </section>
      <Facts
        facts={[
          [t('invoiceDetails.issued'), day(invoice.invoice_date)],
          from
            ? [t('invoiceDetails.period'), [day(from), day(to)].filter(Boolean).join(' – ')]
            : [
                t(invoice.invoice_type === 'ZAL' ? 'invoiceDetails.dayPaid' : 'invoiceDetails.saleDate'),
                day(invoice.sale_date),
              ],
          [t('invoiceDetails.dueDate'), day(invoice.due_date)],
          [t('invoiceDetails.branch'), invoice.branch?.name],
          [t('invoiceDetails.type'), t(`invoiceCodes.types.${invoice.invoice_type}`)],
          correction !== null && [t('invoiceDetails.hasCorrection'), linkTo(correction)],
          finalInvoice !== null && [t('invoiceDetails.isSettled'), linkTo(finalInvoice)],
        ]}
      />
    </div>
  )
}
