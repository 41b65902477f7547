import { useLanguage } from '@/core/texts'
import { FieldRow, FormField, RecordHead, Select, Textarea, TextInput } from '@/core/ui'
import type { BranchForm } from '../record'

export function BasicFields({ form }: { form: BranchForm }) {
  const { t } = useLanguage()
  return (
    <>
      <RecordHead title={t('branch.tabs.basic')} />
      <FormField form={form} name="name" label={t('branch.name')}>
        {(field) => <TextInput {...field} />}
      </FormField>
      <FormField form={form} name="status" label={t('branch.status')}>
        {(field) => (
          <Select
            {...field}
            options={[
              { value: 'active', label: t('branch.active') },
              { value: 'inactive', label: t('branch.inactive') },
            ]}
          />
        )}
      </FormField>
      <FormField form={form} name="address_street" label={t('branch.street')}>
        {(field) => <TextInput {...field} autoComplete="off" />}
      </FormField>
      <FieldRow columns={2}>
        <FormField form={form} name="address_postal_code" label={t('branch.postalCode')}>
          {(field) => <TextInput {...field} autoComplete="off" />}
        </FormField>
        <FormField form={form} name="address_city" label={t('branch.city')}>
          {(field) => <TextInput {...field} autoComplete="off" />}
        </FormField>
        <FormField form={form} name="phone" label={t('branch.phone')}>
          {(field) => <TextInput {...field} type="tel" autoComplete="off" />}
        </FormField>
        <FormField form={form} name="email" label={t('branch.email')}>
          {(field) => <TextInput {...field} type="email" autoComplete="off" />}
        </FormField>
      </FieldRow>
      <FormField form={form} name="notes" label={t('branch.notes')} optional>
        {(field) => <Textarea {...field} />}
      </FormField>
    </>
  )
}
