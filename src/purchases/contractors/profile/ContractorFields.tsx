/*
 * Draws the fields of a contractor for both the new and the saved page. The form belongs to the
 * caller: the fields bind to it by name, and the register lookup and the delivery addresses
 * receive the same form object. Saving and permissions are left to the caller as well.
 */
import { Search } from 'lucide-react'
import { nipIn } from '@/core/nip'
import { useLanguage } from '@/core/texts'
import { Button, FormField, Select, Textarea, TextInput } from '@/core/ui'
import { categories, countryTypes } from '../kinds'
import type { ContractorForm } from './contractor'
import { DeliveryAddresses } from './DeliveryAddresses'
import { useRegisterLookup } from './useRegisterLookup'

export function ContractorFields({ form }: { form: ContractorForm }) {
  const { t } = useLanguage()
  // The lookup takes the whole form rather than a NIP, so the button below needs no arguments.
  const { fetchCompanyByNip, isRunning } = useRegisterLookup(form)
  // Builds the fields that need nothing beyond a label and a text input; the union of names keeps
  // out those with a control of their own. The phone gets the telephone keypad, the others the
  // default keyboard.
  const plain = (name: 'regon' | 'address' | 'city' | 'postal_code' | 'phone', label: string, short = false) => (
    <FormField form={form} name={name} label={label} short={short}>
      {(field) => <TextInput {...field} autoComplete="off" inputMode={name === 'phone' ? 'tel' : undefined} />}
    </FormField>
  )
  // The lookup button stays disabled until nipIn finds a NIP in what has been typed. The two
  // selects show 'krajowy' and 'dostawca' when the form holds no value; this affects what is
  // displayed and doesn't write to the form. Their options are built from the records in kinds, in
  // the order written there, so a kind added there turns up here without further change. The
  // account number is given a numeric keypad but remains a text input, which keeps leading zeros
  // and spaces.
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
      <FormField form={form} name="company_name" label={t('contractors.companyNameRequired')}>
        {(field) => <TextInput {...field} required autoComplete="off" />}
      </FormField>
      {plain('regon', t('contractors.regon'))}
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
      {plain('address', t('contractors.address'))}
      {plain('postal_code', t('contractors.postalCode'), true)}
      {plain('city', t('contractors.city'), true)}
      <FormField form={form} name="country_type" label={t('contractors.countryType')} short>
        {(field) => (
          <Select
            {...field}
            value={field.value || 'krajowy'}
            options={Object.entries(countryTypes).map(([value, key]) => ({ value, label: t(key) }))}
          />
        )}
      </FormField>
      <FormField form={form} name="category" label={t('contractors.category')} short>
        {(field) => (
          <Select
            {...field}
            value={field.value || 'dostawca'}
            options={Object.entries(categories).map(([value, key]) => ({ value, label: t(key) }))}
          />
        )}
      </FormField>
      <FormField form={form} name="email" label={t('contractors.email')} short>
        {(field) => <TextInput {...field} type="email" autoComplete="off" />}
      </FormField>
      {plain('phone', t('contractors.phone'), true)}
      <FormField form={form} name="notes" label={t('contractors.notes')}>
        {(field) => <Textarea {...field} />}
      </FormField>
      <DeliveryAddresses form={form} />
    </>
  )
}
