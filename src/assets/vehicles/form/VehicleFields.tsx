/*
 * Draws the fields of a vehicle in two groups, one for what it is and when its papers expire, the
 * other for purchase, sale, leasing and notes. Neither group loads or saves anything: each field
 * is bound by name to the form state handed in, and the surrounding form submits it. The names
 * must therefore match those of the form's entries. Adding a vehicle and editing one share both
 * groups, apart from the checkbox for an active vehicle.
 */
import { useWatch } from 'react-hook-form'
import { ContractorCombobox } from '@/core/contractors'
import type { Branch } from '@/core/organisation'
import { useLanguage } from '@/core/texts'
import { Checkbox, DateInput, FormField, MoneyInput, NumberInput, Select, Textarea, TextInput } from '@/core/ui'
import { OTHER_TYPE, VEHICLE_TYPES } from '../record/types'
import type { VehicleFormState } from './entries'

/**
 * Both groups receive the same form state, so one submit takes in the fields of both.
 */
type Form = { form: VehicleFormState }

/**
 * `branches` is what may be chosen, and the caller has to include the vehicle's present branch if
 * it should be offered. "No branch" is an option of its own with the value null, not an empty
 * text. With `isNew` the active checkbox is left out, so a new vehicle gets no say on it here.
 */
export function BasicFields({
  form,
  branches,
  isNew,
}: Form & { branches: readonly Pick<Branch, 'id' | 'name'>[]; isNew: boolean }) {
  const { t } = useLanguage()
  // Watched rather than read once, so that the group is drawn again when the type changes. The
  // text field for a type of one's own appears only while `OTHER_TYPE` is selected. That option
  // stands last in the list, and each type serves both as the stored value and as its label, so
  // the types are not translated.
  const isTyped = useWatch({ control: form.control, name: 'vehicle_type' }) === OTHER_TYPE
  return (
    <>
      <FormField form={form} name="vehicle_type" label={t('vehicles.vehicleTypeLabel')}>
        {(field) => (
          <Select
            {...field}
            placeholder={t('vehicles.vehicleTypePlaceholder')}
            options={[...VEHICLE_TYPES, OTHER_TYPE].map((kind) => ({ value: kind, label: kind }))}
          />
        )}
      </FormField>
      {isTyped && (
        <FormField form={form} name="custom_vehicle_type" label={t('vehicles.customVehicleType')} required>
          {(field) => <TextInput {...field} placeholder={t('vehicles.customVehicleTypePlaceholder')} />}
        </FormField>
      )}
      <FormField form={form} name="brand" label={t('vehicles.brand')} short>
        {(field) => <TextInput {...field} autoComplete="off" placeholder={t('vehicles.brandPlaceholder')} />}
      </FormField>
      <FormField form={form} name="model" label={t('vehicles.model')} short>
        {(field) => <TextInput {...field} autoComplete="off" placeholder={t('vehicles.modelPlaceholder')} />}
      </FormField>
      <FormField form={form} name="license_plate" label={t('vehicles.licensePlateLabel')} short>
        {(field) => <TextInput {...field} autoComplete="off" placeholder={t('vehicles.licensePlatePlaceholder')} />}
      </FormField>
      <FormField form={form} name="branch_id" label={t('vehicles.branchLabel')} short>
        {(field) => (
          <Select<string | null>
            {...field}
            options={[
              { value: null, label: t('vehicles.notAssignedToBranch') },
              ...branches.map(({ id, name }) => ({ value: id, label: name })),
            ]}
          />
        )}
      </FormField>
      <FormField form={form} name="year" label={t('vehicles.yearLabel')} short>
        {(field) => <YearInput {...field} />}
      </FormField>
      <FormField form={form} name="current_mileage" label={t('vehicles.currentMileage')} short>
        {(field) => (
          <NumberInput {...field} decimals={0} unit="km" placeholder={t('vehicles.currentMileagePlaceholder')} />
        )}
      </FormField>
      {!isNew && (
        <FormField form={form} name="is_active">
          {(field) => <Checkbox {...field} label={t('vehicles.vehicleActive')} />}
        </FormField>
      )}
      <h2>{t('vehicles.expiryDates')}</h2>
      <FormField form={form} name="insurance_expiry_date" label={t('vehicles.insuranceExpiryDate')} short>
        {(field) => <DateInput {...field} ahead />}
      </FormField>
      <FormField form={form} name="technical_inspection_date" label={t('vehicles.technicalInspectionDate')} short>
        {(field) => <DateInput {...field} ahead />}
      </FormField>
    </>
  )
}

/** Four figures with no space between them. */
const YearInput = ({
  value,
  onValueChange,
  ...field
}: {
  /**
   * The form holds a number or null while the input needs text, so null is shown as an empty field
   * and 2020 as "2020".
   */
  value: number | null
  /**
   * Whatever is not a digit is dropped before the number is formed: "20a2" gives 202, and an
   * emptied field gives 0, which becomes null. A lone "0" also turns into null, so the field
   * cannot hold a year 0. Leading zeros vanish, as "020" is kept as 20. Years still being typed
   * arrive here too, such as 2 and 20 on the way to 2020, so a check of the range cannot be made
   * at this point.
   */
  onValueChange: (year: number | null) => void
}) => (
  <TextInput
    {...field}
    inputMode="numeric"
    maxLength={4}
    placeholder="2020"
    autoComplete="off"
    value={value === null ? '' : String(value)}
    onValueChange={(text) => onValueChange(Number(text.replace(/\D/g, '')) || null)}
  />
)

/**
 * The organisation's id is needed only by the contractor field, which takes it to know whose
 * contractors it deals with. That field is also given its props one by one instead of the whole
 * `field`, and clearing it writes null, the same empty value that the year and the branch use.
 */
export function MoneyFields({ form, organizationId }: Form & { organizationId: string }) {
  const { t } = useLanguage()
  return (
    <>
      <h2>{t('vehicles.purchaseAndSaleInfo')}</h2>
      <FormField form={form} name="purchased_from" label={t('vehicles.purchasedFrom')}>
        {(field) => (
          <ContractorCombobox
            value={field.value}
            onValueChange={field.onValueChange}
            onClear={() => field.onValueChange(null)}
            organizationId={organizationId}
          />
        )}
      </FormField>
      <FormField form={form} name="purchase_date" label={t('vehicles.purchaseDate')} short>
        {(field) => <DateInput {...field} />}
      </FormField>
      <FormField form={form} name="purchase_price" label={t('vehicles.purchasePrice')} short>
        {(field) => <MoneyInput {...field} />}
      </FormField>
      <FormField form={form} name="sale_date" label={t('vehicles.saleDate')} short>
        {(field) => <DateInput {...field} />}
      </FormField>
      <FormField form={form} name="sale_price" label={t('vehicles.salePrice')} short>
        {(field) => <MoneyInput {...field} />}
      </FormField>

      <h2>{t('vehicles.leasingInfo')}</h2>
      <FormField form={form} name="leasing_company" label={t('vehicles.leasingCompany')}>
        {(field) => <TextInput {...field} placeholder={t('vehicles.leasingCompanyPlaceholder')} />}
      </FormField>
      <FormField form={form} name="leasing_amount" label={t('vehicles.leasingAmount')} short>
        {(field) => <MoneyInput {...field} />}
      </FormField>
      <FormField form={form} name="leasing_installment" label={t('vehicles.leasingInstallment')} short>
        {(field) => <MoneyInput {...field} />}
      </FormField>

      <FormField form={form} name="notes" label={t('vehicles.notesSection')}>
        {(field) => <Textarea {...field} rows={4} placeholder={t('vehicles.notesPlaceholder')} />}
      </FormField>
    </>
  )
}
