/*
 * Edits one delivery control in four sections that follow the work at the door: supplier and
 * transport, products, quality, decision. `useRecordForm` fills the form from the record or from
 * `emptyDelivery`, and `deliverySchema` checks it. On saving, the supplier's name is found first,
 * since it is stored next to the contractor's id, and only then is the control added or changed. A
 * new control that is rejected also brings an alert.
 */
import { useLanguage } from '@/core/texts'
import { changesOf, Checkbox, FieldRow, FormField, More, Select, Textarea, TextInput } from '@/core/ui'
import { CompanyPicker } from '../pickers/CompanyPicker'
import { contractorName } from '../pickers/contractorName'
import { InvoiceNumberCombobox } from '@/core/invoiceNumbers'
import { choicesOf } from '../registers/choices'
import { TemperatureInput } from '../registers/TemperatureInput'
import { RecordForm } from '../registers/RecordForm'
import { useRecordForm } from '../registers/useRecordForm'
import { useRegisterWrites } from '../registers/useRegisterWrites'
import {
  decisions,
  deliverySchema,
  emptyDelivery,
  enteredFrom,
  organolepticStates,
  packagingStates,
  vehicleStates,
} from './deliveryForm'
import { ProductLines } from './ProductLines'
import { deliveriesKey, type DeliveryControl } from './useDeliveryControls'

/**
 * The keys are names of form fields and the values their labels. The order here is the order on
 * the screen. `Object.entries` widens the keys to plain strings, hence the cast where they are
 * used.
 */
const checks = {
  labels_correct: 'haccp.labelsCorrect',
  expiry_dates_valid: 'haccp.expiryDatesValid',
  temperature_acceptable: 'haccp.temperatureAcceptable',
} as const

/** Enters the check of a delivery, or corrects it. */
export function DeliveryForm({
  branchId,
  record,
  onDone,
}: {
  branchId: string
  /**
   * Null for a new delivery; otherwise the control to correct.
   */
  record: DeliveryControl | null
  onDone: () => void
}) {
  const { t } = useLanguage()
  // The id is there before a new control is saved, and `add` stores the control under it. It also
  // ties the four sections together as their `group`.
  const { id, form } = useRecordForm('haccp_delivery_controls', record, deliverySchema, emptyDelivery, enteredFrom)
  const { add, change } = useRegisterWrites('haccp_delivery_controls', deliveriesKey)
  // Watched because other parts depend on them: the contractor goes to the choice of invoice
  // numbers and decides whether the stored supplier name is shown as help, and the status decides
  // whether a rejection reason is asked for.
  const [contractorId, status] = form.watch(['contractor_id', 'overall_status'])

  return (
    <RecordForm
      form={form}
      save={async (entered, _, before) => {
        // Gets the chosen contractor, the one before, and the name held so far. The help text
        // above the picker relies on that held name too: a record without a contractor still shows
        // who delivered.
        const supplier_name = await contractorName(entered.contractor_id, before.contractor_id, entered.supplier_name)
        // Null means that the name could not be loaded. The save then stops with a message at the
        // supplier field, and nothing is written, as a control must not be stored with a name that
        // does not fit its contractor.
        if (supplier_name === null) return { contractor_id: t('errors.loadFailed') }
        // The name is set before the changes are worked out, so a correction that picks another
        // contractor carries the new name along with the new id.
        const control = { ...entered, supplier_name }
        // A correction sends only what differs from `before`. The alert belongs to adding alone:
        // its argument is false unless the new control is rejected, and `change` is given none.
        return record
          ? change(id, changesOf(before, control), t('haccp.deliveryControlUpdated'))
          : add(
              id,
              branchId,
              control,
              t('haccp.deliveryControlAdded'),
              control.overall_status === 'rejected' && {
                // it concerns whoever orders, in any branch
                branch_id: null,
                severity: 'critical',
                title: `Dostawa odrzucona: ${supplier_name}`,
                message: `Powód: ${control.rejection_reason ?? 'Nie podano'}`,
              },
            )
      }}
      onDone={onDone}
    >
      <FormField
        form={form}
        name="contractor_id"
        label={t('haccp.supplierName')}
        help={!contractorId && record?.supplier_name}
      >
        {(field) => <CompanyPicker {...field} />}
      </FormField>
      {/* the decision comes last, so no key sends the check before it */}
      <div
        role="presentation"
        onKeyDown={(event) => {
          // Enter in an input would otherwise submit the form, perhaps with the later sections
          // still closed and the decision untouched. Text areas are not `HTMLInputElement`, so
          // Enter still starts a new line there, and buttons still answer to it. The supplier
          // picker stands outside this wrapper and is not covered.
          if (event.key === 'Enter' && event.target instanceof HTMLInputElement) event.preventDefault()
        }}
      >
        <More title={`1. ${t('haccp.supplierAndTransport')}`} group={id} open>
          <div className="k-form">
            <FormField form={form} name="invoice_number" label={t('haccp.invoiceNumber')}>
              {(field) => <InvoiceNumberCombobox {...field} contractorId={contractorId} />}
            </FormField>
            <FormField form={form} name="vehicle_cleanliness" label={t('haccp.vehicleCleanliness')}>
              {(field) => <Select {...field} options={choicesOf(vehicleStates, t)} />}
            </FormField>
            <FieldRow columns={2}>
              <FormField form={form} name="driver_name" label={t('haccp.driverName')}>
                {(field) => <TextInput {...field} />}
              </FormField>
              <FormField form={form} name="vehicle_registration" label={t('haccp.vehicleRegistration')}>
                {(field) => <TextInput {...field} />}
              </FormField>
            </FieldRow>
            <FormField form={form} name="supplier_contact" label={t('haccp.contact')}>
              {(field) => <TextInput {...field} />}
            </FormField>
          </div>
        </More>
        <More title={`2. ${t('haccp.productList')}`} group={id}>
          <ProductLines
            products={form.watch('products')}
            onChange={(products) => form.setValue('products', products, { shouldDirty: true })}
          />
        </More>
        <More title={`3. ${t('haccp.qualityControl')}`} group={id}>
          <div className="k-form">
            <FieldRow columns={2}>
              <FormField form={form} name="temperature_on_arrival" label={t('haccp.temperatureOnArrival')}>
                {(field) => <TemperatureInput {...field} />}
              </FormField>
              <FormField form={form} name="packaging_condition" label={t('haccp.packagingCondition')}>
                {(field) => <Select {...field} options={choicesOf(packagingStates, t)} />}
              </FormField>
            </FieldRow>
            <div className="grid">
              {Object.entries(checks).map(([name, label]) => (
                <FormField key={name} form={form} name={name as keyof typeof checks}>
                  {(field) => <Checkbox {...field} label={t(label)} />}
                </FormField>
              ))}
            </div>
            <FormField form={form} name="organoleptic_assessment" label={t('haccp.organolepticAssessment')}>
              {(field) => <Select {...field} options={choicesOf(organolepticStates, t)} />}
            </FormField>
            <FormField form={form} name="organoleptic_notes" label={t('haccp.organolepticNotes')}>
              {(field) => <TextInput {...field} />}
            </FormField>
          </div>
        </More>
        <More title={`4. ${t('haccp.finalDecision')}`} group={id}>
          <div className="k-form">
            <FormField form={form} name="overall_status" label={t('haccp.deliveryStatus')}>
              {(field) => <Select {...field} options={choicesOf(decisions, t)} />}
            </FormField>
            {status === 'rejected' && (
              <FormField form={form} name="rejection_reason" label={t('haccp.rejectionReason')}>
                {(field) => <Textarea {...field} />}
              </FormField>
            )}
            <FormField form={form} name="notes" label={t('haccp.additionalNotes')}>
              {(field) => <Textarea {...field} />}
            </FormField>
          </div>
        </More>
      </div>
    </RecordForm>
  )
}
