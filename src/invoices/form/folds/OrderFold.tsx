/*
 * Edits the order number and date, the WZ numbers and the period an invoice covers. The watched
 * values make up the note of the fold, and use_period decides whether the two period dates are
 * shown at all. Fold is given just those two dates, so an error in either opens it.
 */
import { useWatch } from 'react-hook-form'
import { shortDay } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { Checkbox, DateInput, FormField, TextInput } from '@/core/ui'
import type { InvoiceForm } from '../invoice'
import { Fold, joined } from './Fold'

export function OrderFold({ form }: { form: InvoiceForm }) {
  const { t } = useLanguage()
  // The values come back in the order of the names, so both lists have to change together.
  const [order, day, wz, isPeriod, from, to] = useWatch({
    control: form.control,
    name: ['order_number', 'order_date', 'wz_numbers', 'use_period', 'period_from', 'period_to'],
  })
  // Each part of the note appears only when it is filled. Order 12 without a date and with WZ
  // number 7 reads "12, WZ 7". The period needs the box ticked and both dates, so a half-filled
  // one is left out.
  return (
    <Fold
      form={form}
      names={['period_from', 'period_to']}
      title={t('invoiceForm.orderAndPeriod')}
      note={joined(
        order,
        day && shortDay(day),
        wz && `WZ ${wz}`,
        isPeriod && from && to && `${shortDay(from)}–${shortDay(to)}`,
      )}
    >
      <FormField form={form} name="order_number" label={t('invoiceForm.orderNumber')}>
        {(field) => <TextInput {...field} autoComplete="off" />}
      </FormField>
      <FormField form={form} name="order_date" label={t('invoiceForm.orderDate')}>
        {(field) => <DateInput {...field} />}
      </FormField>
      <FormField
        form={form}
        name="wz_numbers"
        label={t('invoiceForm.wzNumbers')}
        help={t('invoiceForm.separateByCommas')}
        className="col-span-full"
      >
        {(field) => <TextInput {...field} autoComplete="off" />}
      </FormField>
      <FormField form={form} name="use_period" className="col-span-full">
        {(field) => <Checkbox {...field} label={t('invoiceForm.forPeriod')} />}
      </FormField>
      {isPeriod && (
        <>
          <FormField form={form} name="period_from" label={t('common.from')} required>
            {(field) => <DateInput {...field} />}
          </FormField>
          <FormField form={form} name="period_to" label={t('common.to')} required>
            {(field) => <DateInput {...field} />}
          </FormField>
        </>
      )}
    </Fold>
  )
}
