/*
 * Lays out the inputs for the plain facts of a contract, the same for a new one as for a stored
 * one. It keeps no state: each FormField binds an input to the form by name, and the caller owns
 * the form and its saving. Files and reminders are not among these fields; the caller puts them
 * underneath.
 */
import type { Branch } from '@/core/organisation'
import { useLanguage } from '@/core/texts'
import { DateInput, FormField, MoneyInput, Select, Textarea, TextInput } from '@/core/ui'
import { contractKinds } from '../kinds'
import type { ContractForm } from './contract'
import { ProviderPicker } from './ProviderPicker'

export function ContractFields({
  form,
  branches,
}: {
  /**
   * Each name given to a FormField has to be a key of this form's entries, since it decides which
   * entry the input reads and writes.
   */
  form: ContractForm
  /**
   * Only id and name are needed. The caller decides what is on offer, which for a stored contract
   * can include its own branch even when that is not among the user's.
   */
  branches: readonly Pick<Branch, 'id' | 'name'>[]
}) {
  const { t } = useLanguage()
  // The choice of types is built from contractKinds, so a kind added there appears here as well,
  // in the order of its keys. The end date may stay empty, which means an indefinite contract, and
  // its help text says so.
  return (
    <>
      <FormField form={form} name="provider" label={t('serviceContracts.contractor')}>
        {(field) => <ProviderPicker value={field.value} onValueChange={field.onValueChange} />}
      </FormField>
      <FormField form={form} name="contract_type" label={t('serviceContracts.contractType')} short>
        {(field) => (
          <Select
            {...field}
            options={Object.entries(contractKinds).map(([value, name]) => ({ value, label: t(name) }))}
          />
        )}
      </FormField>
      <FormField form={form} name="contract_number" label={t('serviceContracts.contractNumber')} short>
        {(field) => <TextInput {...field} autoComplete="off" />}
      </FormField>
      <FormField form={form} name="branch_id" label={t('serviceContracts.branch')}>
        {(field) => (
          <Select
            {...field}
            placeholder={t('serviceContracts.selectBranch')}
            options={branches.map(({ id, name }) => ({ value: id, label: name }))}
          />
        )}
      </FormField>
      <FormField form={form} name="start_date" label={t('serviceContracts.startDate')} short>
        {(field) => <DateInput {...field} />}
      </FormField>
      <FormField
        form={form}
        name="end_date"
        label={t('serviceContracts.endDate')}
        help={t('serviceContracts.emptyIsIndefinite')}
        short
      >
        {(field) => <DateInput {...field} ahead />}
      </FormField>
      <FormField form={form} name="monthly_cost" label={t('serviceContracts.monthlyCost')} short>
        {(field) => <MoneyInput {...field} />}
      </FormField>
      <FormField form={form} name="notes" label={t('serviceContracts.notes')}>
        {(field) => <Textarea {...field} />}
      </FormField>
    </>
  )
}
