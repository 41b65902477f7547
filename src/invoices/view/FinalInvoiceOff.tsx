/*
 * Warns on an invoice that a final invoice no longer agrees with it, and offers the correction. It
 * renders nothing without `finalToCorrect`; the button also needs the right to create invoices.
 */
import { useModulePermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import { Banner, ButtonLink, formatAmount } from '@/core/ui'
import { currencySign } from '../shared/amounts'
import { newInvoice } from '../shared/paths'
import type { ShownInvoice } from './useInvoice'

/** An advance was corrected after its final invoice, which has to follow. */
export function FinalInvoiceOff({ invoice }: { invoice: ShownInvoice }) {
  const { t } = useLanguage()
  const { canCreate } = useModulePermissions('invoices')
  const final = invoice.finalToCorrect
  if (!final) return null
  const { id, invoice_number: number, missing } = final
  // The sign picks the wording, so the amount is shown without it: -20 gives `tooHigh` with 20,
  // and exactly 0 gives `otherRates`.
  const way = missing > 0 ? 'tooLow' : missing < 0 ? 'tooHigh' : 'otherRates'
  return (
    <Banner
      className="mb-4"
      tone="wait"
      action={
        canCreate && (
          <ButtonLink to={newInvoice({ correction_for: id })}>{t('invoiceDetails.issueCorrection')}</ButtonLink>
        )
      }
    >
      {t(`invoiceDetails.finalOff.${way}`, {
        number,
        amount: `${formatAmount(Math.abs(missing))} ${currencySign(invoice.currency_code)}`,
      })}
    </Banner>
  )
}
