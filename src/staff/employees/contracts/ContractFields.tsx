/*
 * Draws the inputs of a contract, the same for a new one and a stored one. The values belong to
 * the form passed in, and each field reaches its own by name, so the names must match the keys of
 * the contract schema. The chosen payment type decides whether the salary is asked for.
 */
import { useWatch } from 'react-hook-form'
import { type TextKey, useLanguage } from '@/core/texts'
import { DateInput, FormField, MoneyInput, Select, Textarea, TextInput } from '@/core/ui'
import type { ContractForm } from './contractForm'
import { contractTypes, paymentTypes } from './words'

/**
 * isNew changes one thing, the hint under the payment type that hourly rates can be entered after
 * saving; a stored contract has no need of it.
 */
export function ContractFields({ form, isNew = false }: { form: ContractForm; isNew?: boolean }) {
  const { t } = useLanguage()
  // Watching the value draws the fields again as soon as another payment type is chosen, before
  // anything is saved. Nothing here clears salary_amount when its field disappears.
  const payment = useWatch({ control: form.control, name: 'payment_type' })
  // Makes one option for each key, in the order in which the words are written. Object.entries
  // gives the keys as plain strings, hence the cast back to the type the field expects.
  const optionsOf = <Value extends string>(words: Record<Value, TextKey>) =>
    Object.entries<TextKey>(words).map(([value, key]) => ({ value: value as Value, label: t(key) }))
  return (
    <>
      <FormField form={form} name="contract_type" label={t('contractForm.contractType')}>
        {(field) => <Select {...field} options={optionsOf(contractTypes)} placeholder={t('contractForm.selectType')} />}
      </FormField>
      <FormField form={form} name="start_date" label={t('contractForm.startDate')} short>
        {(field) => <DateInput {...field} />}
      </FormField>
      <FormField
        form={form}
        name="end_date"
        label={t('contractForm.endDate')}
        help={t('contractForm.emptyIsIndefinite')}
        short
      >
        {(field) => <DateInput {...field} ahead />}
      </FormField>
      <FormField form={form} name="position" label={t('contractForm.position')} short>
        {(field) => <TextInput {...field} autoComplete="off" />}
      </FormField>
      <FormField form={form} name="department" label={t('contractForm.department')} short>
        {(field) => <TextInput {...field} autoComplete="off" />}
      </FormField>
      <FormField
        form={form}
        name="payment_type"
        label={t('contractForm.paymentType')}
        help={isNew && payment === 'hourly' && t('contractForm.hourlyRatesAfterSave')}
        short
      >
        {(field) => <Select {...field} options={optionsOf(paymentTypes)} />}
      </FormField>
      {payment === 'monthly' && (
        <FormField form={form} name="salary_amount" label={t('contractForm.salaryAmount')} short>
          {(field) => <MoneyInput {...field} />}
        </FormField>
      )}
      <FormField form={form} name="additional_info" label={t('contractForm.additionalInfo')}>
        {(field) => <Textarea {...field} rows={4} />}
      </FormField>
    </>
  )
}
