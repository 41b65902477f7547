/*
 * Draws the entry fields of a piece of equipment, for a new one as well as for one that exists.
 * The form is owned by the caller, and each field is tied to it by name. The contractor is the
 * exception: he lives in the state of this component and serves to narrow the invoices on offer,
 * while the form holds the invoice alone. Changing him therefore has to empty the invoice by hand.
 */
import { useState } from 'react'
import { ContractorCombobox } from '@/core/contractors'
import type { Branch } from '@/core/organisation'
import { useLanguage } from '@/core/texts'
import { DateInput, Field, FormField, Section, Select, Textarea, TextInput } from '@/core/ui'
import { EQUIPMENT_STATUSES } from '../record/status'
import type { EquipmentFormState } from './entries'
import { ExpenseCombobox } from './ExpenseCombobox'

export function EquipmentFields({
  form,
  organizationId,
  branches,
  contractorId = null,
  isNew = false,
}: {
  form: EquipmentFormState
  organizationId: string
  /**
   * The id and the name are enough here, so the caller may pass less than whole branches.
   */
  branches: readonly Pick<Branch, 'id' | 'name'>[]
  /** from whom it was bought */
  contractorId?: string | null
  /**
   * Decides whether the unique code can be written. It is entered with a new piece and is
   * read-only afterwards, and the help text under the field changes accordingly.
   */
  isNew?: boolean
}) {
  const { t } = useLanguage()
  // The prop gives just the starting value. If it changes later, for instance because the
  // contractor was not loaded yet, the field does not follow; the component has to be mounted
  // anew.
  const [contractor, setContractor] = useState(contractorId)
  // Runs both when a contractor is chosen and when he is cleared. An invoice of the former
  // contractor would otherwise stay in the form beside the new one. Marking the field as dirty
  // makes the emptied invoice count as a change.
  const chooseContractor = (id: string | null) => {
    setContractor(id)
    form.setValue('expense_id', null, { shouldDirty: true })
  }
  // The order here is the order on the page. The statuses come from EQUIPMENT_STATUSES, so a new
  // one appears in the list without a change here. The branch list begins with an entry whose
  // value is null, which lets a piece belong to no branch. The invoice field passes on its value
  // and its change handler one by one, and gets the contractor beside them.
  return (
    <>
      <FormField form={form} name="equipment_type" label={t('equipment.equipmentType')}>
        {(field) => <TextInput {...field} autoComplete="off" />}
      </FormField>
      <FormField form={form} name="brand" label={t('equipment.brand')} short>
        {(field) => <TextInput {...field} autoComplete="off" />}
      </FormField>
      <FormField form={form} name="model" label={t('equipment.model')} short>
        {(field) => <TextInput {...field} autoComplete="off" />}
      </FormField>
      <FormField form={form} name="serial_number" label={t('equipment.serialNumber')}>
        {(field) => <TextInput {...field} autoComplete="off" />}
      </FormField>
      <FormField
        form={form}
        name="unique_code"
        label={t('equipment.uniqueCode')}
        help={t(isNew ? 'equipmentForm.codeStays' : 'equipmentForm.codeStands')}
      >
        {(field) => <TextInput {...field} readOnly={!isNew} autoComplete="off" />}
      </FormField>
      <FormField form={form} name="status" label={t('equipment.status')} short>
        {(field) => (
          <Select
            {...field}
            options={Object.entries(EQUIPMENT_STATUSES).map(([value, { label }]) => ({ value, label: t(label) }))}
          />
        )}
      </FormField>
      <FormField form={form} name="branch_id" label={t('equipment.branch')} short>
        {(field) => (
          <Select<string | null>
            {...field}
            placeholder={t('equipment.selectBranch')}
            options={[
              { value: null, label: t('equipment.notAssignedToBranch') },
              ...branches.map(({ id, name }) => ({ value: id, label: name })),
            ]}
          />
        )}
      </FormField>
      <FormField form={form} name="purchase_date" label={t('equipment.purchaseDate')} short>
        {(field) => <DateInput {...field} />}
      </FormField>
      <FormField form={form} name="warranty_date" label={t('equipment.warrantyDate')} short>
        {(field) => <DateInput {...field} ahead />}
      </FormField>
      <FormField form={form} name="purchase_location" label={t('equipment.purchaseLocation')}>
        {(field) => <TextInput {...field} />}
      </FormField>
      <Section title={t('equipment.expenseRelation')}>
        <div className="grid gap-5">
          <Field label={t('equipment.contractor')}>
            <ContractorCombobox
              value={contractor}
              organizationId={organizationId}
              onValueChange={(id) => chooseContractor(id)}
              onClear={() => chooseContractor(null)}
            />
          </Field>
          <FormField form={form} name="expense_id" label={t('equipment.invoice')}>
            {(field) => (
              <ExpenseCombobox
                value={field.value}
                onValueChange={field.onValueChange}
                organizationId={organizationId}
                contractorId={contractor}
              />
            )}
          </FormField>
        </div>
      </Section>
      <FormField form={form} name="notes" label={t('equipment.notes')}>
        {(field) => <Textarea {...field} rows={3} />}
      </FormField>
    </>
  )
}
