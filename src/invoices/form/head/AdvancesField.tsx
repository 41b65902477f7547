/*
 * Lets somebody say which advance invoices this one settles, either by picking from those found or
 * by typing the KSeF number of one issued elsewhere. The parent passes in the query, and Loaded
 * draws the fields from its result. When the list is empty the picker is left out, but the number
 * can still be typed.
 */
import { useWatch } from 'react-hook-form'
import { shortDay } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { FormField, formatAmount, Loaded, Picker, TextInput } from '@/core/ui'
import { currencySign } from '../../shared/amounts'
import type { InvoiceForm } from '../invoice'
import type { useAdvances } from './useAdvances'

export function AdvancesField({ form, found }: { form: InvoiceForm; found: ReturnType<typeof useAdvances> }) {
  const { t } = useLanguage()
  // The currency is that of the form: its sign stands beside each advance.
  const [branchId, contractorId, buyer, currency] = useWatch({
    control: form.control,
    name: ['branch_id', 'contractor_id', 'buyer_name', 'currency_code'],
  })
  // Advances are looked for by branch and buyer, so without a branch, or with neither a contractor
  // nor a buyer's name, a hint takes the place of the fields.
  if (!branchId || (!contractorId && !buyer)) return <p className="k-soft">{t('invoiceForm.advancesOfWhom')}</p>
  return (
    <Loaded from={found}>
      {(advances) => (
        <div className="grid max-w-160 gap-3">
          <h2>{t('invoiceForm.advances')}</h2>
          {advances.length > 0 && (
            <FormField form={form} name="advances">
              {({ value, onValueChange }) => (
                <Picker
                  aria-label={t('invoiceForm.advances')}
                  options={advances.map(({ id, invoice_number, invoice_date, amount_gross }) => ({
                    value: id,
                    label: invoice_number,
                    note: shortDay(invoice_date),
                    side: `${formatAmount(amount_gross)} ${currencySign(currency)}`,
                  }))}
                  value={value}
                  onValueChange={(chosen) => {
                    // The choice is stored first, so that the check of the number field already
                    // sees it. That check is repeated only after a submit, to clear an error that
                    // the choice has settled; before one, picking an advance shouldn't bring up
                    // errors.
                    onValueChange(chosen)
                    // either of the two is enough
                    if (form.formState.isSubmitted) void form.trigger('advance_invoice_ksef_number')
                  }}
                />
              )}
            </FormField>
          )}
          <FormField
            form={form}
            name="advance_invoice_ksef_number"
            label={t('invoiceForm.advanceElsewhere')}
            help={t('invoiceForm.advanceElsewhereHint')}
          >
            {(field) => <TextInput {...field} autoComplete="off" />}
          </FormField>
        </div>
      )}
    </Loaded>
  )
}
