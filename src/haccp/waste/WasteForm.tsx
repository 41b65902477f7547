/*
 * Shows the form for one waste record and saves it as a new entry or as a correction. Unlike a
 * heat treatment, the entries are stored as they are, with no derived fields. Some fields steer
 * others: a product picked from the stock sets the unit, the reason decides whether details are
 * asked for, and the chosen company is passed to the picker of document numbers. Further fields
 * are folded away for a new entry and open for a correction.
 */
import { useLanguage } from '@/core/texts'
import {
  changesOf,
  DateInput,
  FieldRow,
  FormField,
  MoneyInput,
  More,
  NumberInput,
  Select,
  Textarea,
  TextInput,
} from '@/core/ui'
import { CompanyPicker } from '../pickers/CompanyPicker'
import { InventoryProductCombobox } from '../pickers/InventoryProductCombobox'
import { InvoiceNumberCombobox } from '@/core/invoiceNumbers'
import { choicesOf } from '../registers/choices'
import { RecordForm } from '../registers/RecordForm'
import { useRecordForm } from '../registers/useRecordForm'
import { useRegisterWrites } from '../registers/useRegisterWrites'
import { wasteKey, type WasteRecord } from './useWasteRecords'
import {
  disposalMethods,
  emptyWaste,
  enteredFrom,
  wasteReasons,
  wasteSchema,
  wasteTypes,
  wasteUnits,
} from './wasteForm'

/** Enters what was thrown away, or corrects it. */
export function WasteForm({
  branchId,
  record,
  onDone,
}: {
  branchId: string
  /**
   * Null means a new entry; otherwise the form is filled from this record and saving sends the
   * result of changesOf.
   */
  record: WasteRecord | null
  onDone: () => void
}) {
  const { t } = useLanguage()
  // Gives the id under which the entry is saved, whether it is added or changed, and the form
  // filled from emptyWaste or, through enteredFrom, from the record.
  const { id, form } = useRecordForm('haccp_waste_records', record, wasteSchema, emptyWaste, enteredFrom)
  const { add, change } = useRegisterWrites('haccp_waste_records', wasteKey)
  // These three are watched because the rest of the form depends on them. The current unit is
  // added to the choices, so that one unknown to wasteUnits can still be shown and kept; it is
  // then labelled with its own value. The Set drops repeats: with 'kg' chosen, 'kg' stays once, in
  // first place. The reason 'other' brings up the field for details. While no contractor is
  // chosen, the company name stored as text in the record is shown as help under the picker, so it
  // isn't lost from sight.
  const [unit, reason, contractorId] = form.watch(['unit', 'reason', 'contractor_id'])
  // a product of the stock brings its own
  const units = [...new Set(['kg', 'l', ...Object.keys(wasteUnits), unit])]

  // Picking a product writes its unit into the form and marks that field as changed, as if it had
  // been chosen by hand. The unit can still be altered afterwards.
  return (
    <RecordForm
      form={form}
      save={(entered, _, before) =>
        record
          ? change(id, changesOf(before, entered), t('haccp.wasteEntrySaved'))
          : add(id, branchId, entered, t('haccp.wasteEntrySaved'))
      }
      onDone={onDone}
    >
      <FormField form={form} name="product_name" label={t('haccp.product')}>
        {(field) => (
          <InventoryProductCombobox
            {...field}
            onProductSelect={(product) => form.setValue('unit', product.unit, { shouldDirty: true })}
          />
        )}
      </FormField>
      <FieldRow columns={2}>
        <FormField form={form} name="quantity" label={t('haccp.quantity')}>
          {(field) => <NumberInput {...field} />}
        </FormField>
        <FormField form={form} name="unit" label={t('haccp.unit')}>
          {(field) => (
            <Select
              {...field}
              options={units.map((value) => ({ value, label: wasteUnits[value] ? t(wasteUnits[value].label) : value }))}
            />
          )}
        </FormField>
      </FieldRow>
      <FormField form={form} name="waste_type" label={t('haccp.wasteType')}>
        {(field) => <Select {...field} options={choicesOf(wasteTypes, t)} />}
      </FormField>
      <FormField form={form} name="reason" label={t('haccp.reason')}>
        {(field) => <Select {...field} options={choicesOf(wasteReasons, t)} />}
      </FormField>
      {reason === 'other' && (
        <FormField form={form} name="reason_details" label={t('haccp.reasonDetails')}>
          {(field) => <TextInput {...field} />}
        </FormField>
      )}
      <FormField form={form} name="disposal_method" label={t('haccp.disposalMethod')}>
        {(field) => <Select {...field} options={choicesOf(disposalMethods, t)} />}
      </FormField>
      <More title={t('haccp.more')} open={record !== null}>
        <div className="k-form">
          <FieldRow columns={2}>
            <FormField form={form} name="estimated_value" label={t('haccp.estimatedValue')}>
              {(field) => <MoneyInput {...field} />}
            </FormField>
            <FormField form={form} name="expiry_date" label={t('haccp.expiryDate')}>
              {(field) => <DateInput {...field} />}
            </FormField>
            <FormField form={form} name="product_batch" label={t('haccp.batchNumber')}>
              {(field) => <TextInput {...field} />}
            </FormField>
          </FieldRow>
          <FormField
            form={form}
            name="contractor_id"
            label={t('haccp.disposalCompany')}
            help={!contractorId && record?.disposal_company}
          >
            {(field) => <CompanyPicker {...field} />}
          </FormField>
          <FormField form={form} name="disposal_document_number" label={t('haccp.documentNumber')}>
            {(field) => <InvoiceNumberCombobox {...field} contractorId={contractorId} />}
          </FormField>
          <FormField form={form} name="notes" label={t('haccp.wasteNotes')}>
            {(field) => <Textarea {...field} />}
          </FormField>
        </div>
      </More>
    </RecordForm>
  )
}
