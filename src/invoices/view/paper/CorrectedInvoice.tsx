/*
 * Shows, on a correction, which invoice it corrects: a link to it, its date, its KSeF number and
 * the reason for the change.
 */
import { Link } from 'react-router'
import { writeDay } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { Facts, Section } from '@/core/ui'
import { invoicePage } from '../../shared/paths'
import type { ShownInvoice } from '../useInvoice'

export function CorrectedInvoice({ invoice }: { invoice: ShownInvoice }) {
  const { t, locale } = useLanguage()
  const { corrected_invoice_id: id, corrected_invoice_date: date } = invoice
  // The id is what makes an invoice a correction for this section. It is also needed for the link,
  // so a corrected number without an id shows nothing.
  if (!id) return null
  return (
    <Section title={t('invoiceDetails.corrected')}>
      <Facts
        facts={[
          [
            t('invoiceDetails.correctedNumber'),
            <Link key="corrected" to={invoicePage(id)}>
              {invoice.corrected_invoice_number}
            </Link>,
          ],
          [t('invoiceDetails.correctedDate'), date && writeDay(date, locale)],
          [t('invoiceDetails.ksefNumber'), invoice.corrected_ksef_number || t('invoiceDetails.notInKsef')],
          [t('invoiceDetails.reason'), invoice.correction_reason],
        ]}
      />
    </Section>
  )
}
