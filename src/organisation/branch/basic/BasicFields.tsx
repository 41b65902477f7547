/*
 * Draws the basic part of a branch's form: name, manager, status, address, contact and notes, each
 * bound by name to the form handed in. Without a branch the form is for a new one, so the selling
 * block and the manager choice, which rest on a stored record, are left out. The employees are
 * asked for by branch and organisation, and the active ones go to the combobox as options. What is
 * typed goes into the form; saving it is left to whoever owns that form.
 */
import { useLanguage } from '@/core/texts'
import { FieldRow, FormField, RecordHead, Select, Textarea, TextInput } from '@/core/ui'
import { useBranchEmployees } from '../employees/useBranchEmployees'
import { ForEditors } from '../ForEditors'
import type { BranchFieldsProps } from '../panel'
import { SellingMatter } from '../selling/SellingMatter'
import { EmployeeCombobox } from './EmployeeCombobox'

export function BasicFields({ form, branch }: BranchFieldsProps) {
  const { t } = useLanguage()
  // Called even without a branch, since hooks must run in the same order on each render. Both ids
  // are then undefined, and the result goes unread because the manager field is not drawn.
  const employees = useBranchEmployees(branch?.id, branch?.organization_id)
  // While the employees load, the manager list is empty. Of three employees with one not 'active',
  // two are offered, so a manager who has left may still be held by the form without being among
  // the options.
  return (
    <>
      <RecordHead title={t('branch.tabs.basic')} />
      {branch && <SellingMatter branchId={branch.id} />}
      <ForEditors isNew={!branch}>
        {' '}
        <FormField form={form} name="name" label={t('branch.name')} required>
          {(field) => <TextInput {...field} />}
        </FormField>
        {branch && (
          <FormField form={form} name="manager" label={t('branch.manager')}>
            {(field) => (
              <EmployeeCombobox
                {...field}
                employees={(employees.data ?? []).filter(({ employment_status }) => employment_status === 'active')}
              />
            )}
          </FormField>
        )}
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
        <FormField form={form} name="notes" label={t('branch.notes')}>
          {(field) => <Textarea {...field} />}
        </FormField>
      </ForEditors>
    </>
  )
}
