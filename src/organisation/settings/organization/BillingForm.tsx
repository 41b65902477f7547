import { z } from 'zod'
import { isValidNip } from '@/auth'
import { useLanguage } from '@/core/texts'
import { Form, FormField, Loaded, optionalText, Section, Select, TextInput, useForm } from '@/core/ui'
import { type Billing, useBilling } from './billing'
import { countryOptions } from './countries'

const nipLength = (country: string | null) => (country === 'PL' ? 10 : 14)

export function BillingSection() {
  const { t } = useLanguage()
  const { billing, read, save } = useBilling()
  return (
    <Section title={t('settings.billing.title')}>
      <p className="k-soft mb-4">{t('settings.billing.text')}</p>
      <Loaded from={billing}>{(saved) => <BillingForm saved={saved} read={read} save={save} />}</Loaded>
    </Section>
  )
}

function BillingForm({
  saved,
  read,
  save,
}: {
  saved: Billing
  read: () => Promise<Billing>
  save: (changes: Partial<Billing>) => Promise<void | false>
}) {
  const { t, currentLanguage } = useLanguage()
  const schema = z
    .object({
      company_name: optionalText(),
      nip: optionalText(),
      regon: optionalText(),
      country: z.string(),
      address: optionalText(),
      city: optionalText(),
      postal_code: optionalText(),
    })
    .refine(({ country, nip }) => country !== 'PL' || !nip || isValidNip(nip), {
      path: ['nip'],
      message: t('settings.billing.wrongNip'),
    })
  const form = useForm(schema, { values: saved, newest: read })
  const country = form.watch('country')
  return (
    <Form form={form} onSubmit={(_, changes) => save(changes)} saveBar saveLabel={t('settings.billing.save')}>
      <FormField form={form} name="company_name" label={t('settings.billing.company')}>
        {(field) => <TextInput {...field} placeholder={t('settings.billing.companyExample')} />}
      </FormField>
      <FormField form={form} name="nip" label="NIP" short>
        {(field) => <TextInput {...field} placeholder="0000000000" maxLength={nipLength(country)} />}
      </FormField>
      <FormField form={form} name="regon" label="REGON" short>
        {(field) => <TextInput {...field} placeholder="000000000" />}
      </FormField>
      <FormField
        form={form}
        name="country"
        label={t('common.country')}
        help={t(country === 'PL' ? 'settings.billing.vat' : 'settings.billing.noVat')}
      >
        {(field) => <Select {...field} options={countryOptions(currentLanguage, saved.country)} />}
      </FormField>
      <FormField form={form} name="address" label={t('common.address')}>
        {(field) => <TextInput {...field} placeholder="ul. Przykładowa 1" />}
      </FormField>
      <FormField form={form} name="postal_code" label={t('common.postalCode')} short>
        {(field) => <TextInput {...field} placeholder="00-000" />}
      </FormField>
      <FormField form={form} name="city" label={t('common.city')} short>
        {(field) => <TextInput {...field} placeholder="Warszawa" />}
      </FormField>
    </Form>
  )
}
