/*
 * Shows net, VAT rate and gross as three linked inputs over whichever form columns the caller
 * names, so one component serves both purchase and selling prices. An edit of one input passes
 * through changePrice, and all three results are written back to the form.
 */
import { useLanguage } from '@/core/texts'
import { FieldRow, FormField, MoneyInput, type Option, Select } from '@/core/ui'
import { changePrice, type Price } from '../prices'
import type { ProductForm } from './ProductFields'

const RATES = [23, 8, 5, 0]

interface Columns {
  net: 'last_purchase_price' | 'sell_price_net'
  vat: 'purchase_vat_rate' | 'vat_rate'
  gross: 'purchase_price_gross' | 'sell_price_gross'
}

export function PriceFields({
  form,
  title,
  offersExempt = false,
  ...columns
}: Columns & { form: ProductForm; title: string; offersExempt?: boolean }) {
  const { t } = useLanguage()
  const rates: Option<number | string>[] = RATES.map((rate) => ({ value: rate, label: `${rate}%` }))
  // These two are strings among numeric rates; changePrice takes both kinds.
  if (offersExempt)
    rates.push({ value: 'zw', label: t('warehouse.vatExempt') }, { value: 'np', label: t('warehouse.vatNotSubject') })

  // Replaces the change handler that comes with each field, so an edit cannot leave the other two
  // amounts behind: typing net 100 at 23% also sets gross 123.
  const change = (changed: Partial<Price>) => {
    const [net, vat, gross] = form.getValues([columns.net, columns.vat, columns.gross])
    const next = changePrice({ net, vat: vat ?? null, gross }, changed)
    // Errors are checked on a change only once the form has been submitted, so a first entry is
    // not met with messages.
    const options = { shouldDirty: true, shouldValidate: form.formState.isSubmitted }
    form.setValue(columns.net, next.net, options)
    // The form's schema accepts undefined for a rate but not null, while changePrice works with
    // null, hence the conversion both ways.
    form.setValue(columns.vat, next.vat ?? undefined, options)
    form.setValue(columns.gross, next.gross, options)
  }
  return (
    <fieldset>
      <legend className="k-label mb-1">{title}</legend>
      <FieldRow>
        <FormField form={form} name={columns.net} label={t('warehouse.priceNet')}>
          {(field) => <MoneyInput {...field} placeholder="0,00" onValueChange={(net) => change({ net })} />}
        </FormField>
        <FormField form={form} name={columns.vat} label={t('warehouse.vatRatePercent')}>
          {(field) => <Select {...field} options={rates} onValueChange={(vat) => change({ vat })} />}
        </FormField>
        <FormField form={form} name={columns.gross} label={t('warehouse.priceGross')}>
          {(field) => <MoneyInput {...field} placeholder="0,00" onValueChange={(gross) => change({ gross })} />}
        </FormField>
      </FieldRow>
    </fieldset>
  )
}
