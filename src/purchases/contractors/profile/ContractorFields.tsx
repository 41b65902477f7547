import { Search } from 'lucide-react'
import { useLanguage } from '@/core/texts'
import { Button, FormField, Select, Textarea, TextInput } from '@/core/ui'
import { nipIn } from '../nip'
import { categories, type ContractorForm, countries } from './contractor'
import { DeliveryAddresses } from './DeliveryAddresses'
import { useRegisterLookup } from './useRegisterLookup'

export function ContractorFields({ form }: { form: ContractorForm }) {
  const { t } = useLanguage()
  const { fetchCompanyByNip, isRunning } = useRegisterLookup(form)
  const plain = (name: 'regon' | 'address' | 'city' | 'postal_code' | 'phone', short = false) => (
    <FormField form={form} name={name} label={t(`contractors.${name}`)} short={short}>
      {(field) => <TextInput {...field} autoComplete="off" inputMode={name === 'phone' ? 'tel' : undefined} />}
    </FormField>
  )
  return (
    <>
      <FormField form={form} name="nip" label={t('contractors.nip')}>
        {(field) => (
          <div className="flex gap-2">
            <TextInput {...field} placeholder="1234567890" autoComplete="off" />
            <Button
              icon={Search}
              className="shrink-0"
              disabled={!nipIn(field.value)}
              busy={isRunning}
              onClick={fetchCompanyByNip}
            >
              {t('contractors.fetchFromGus')}
            </Button>
          </div>
        )}
      </FormField>
      <FormField form={form} name="company_name" label={t('contractors.companyName')}>
        {(field) => <TextInput {...field} required autoComplete="off" />}
      </FormField>
      {plain('regon')}
      <FormField form={form} name="bank_account_number" label={t('contractors.bankAccount')}>
        {(field) => (
          <TextInput
            {...field}
            className="tabular-nums"
            inputMode="numeric"
            autoComplete="off"
            placeholder={t('contractors.bankAccountExample')}
          />
        )}
      </FormField>
      {plain('address')}
      {plain('postal_code', true)}
      {plain('city', true)}
      <FormField form={form} name="country_type" label={t('contractors.countryType')} short>
        {(field) => (
          <Select
            {...field}
            value={field.value || 'krajowy'}
            options={countries.map((value) => ({ value, label: t(`contractors.countries.${value}`) }))}
          />
        )}
      </FormField>
      <FormField form={form} name="category" label={t('contractors.category')} short>
        {(field) => (
          <Select
            {...field}
            value={field.value || 'dostawca'}
            options={categories.map((value) => ({ value, label: t(`contractors.categories.${value}`) }))}
          />
        )}
      </FormField>
      <FormField form={form} name="email" label={t('contractors.email')} short>
        {(field) => <TextInput {...field} type="email" autoComplete="off" />}
      </FormField>
      {plain('phone', true)}
      <FormField form={form} name="notes" label={t('contractors.notes')}>
        {(field) => <Textarea {...field} />}
      </FormField>
      <DeliveryAddresses form={form} />
    </>
  )
}
