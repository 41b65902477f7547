/*
 * Shows the fields of an address: street, postal code, city, region and country. The country is
 * watched in the form and decides how the region is entered, so both must belong to the same form.
 */
import { useWatch } from 'react-hook-form'
import { useLanguage } from '@/core/texts'
import { SearchSelect, TextInput } from '@/core/ui'
import { countryOptions } from '../../reference/countries'
import { AddressRegionSelector } from './AddressRegionSelector'
import { EmployeeField, type FieldsProps } from './EmployeeField'

/** Where somebody lives. It brings the division of Poland with it, so it is loaded when an address is typed. */
export default function AddressFields(rules: FieldsProps) {
  const { t } = useLanguage()
  // Watching renders the fields again as soon as another country is chosen. Only 'PL' gives the
  // region its lists; any other value, an empty one too, gives plain text fields.
  const country = useWatch({ control: rules.form.control, name: 'address_country' })
  return (
    <>
      <EmployeeField rules={rules} name="address_street" label="employee.streetAndNumber" wide>
        {(field) => <TextInput {...field} autoComplete="off" />}
      </EmployeeField>
      <EmployeeField rules={rules} name="address_postal_code" label="employee.postalCode">
        {(field) => <TextInput {...field} autoComplete="off" />}
      </EmployeeField>
      <EmployeeField rules={rules} name="address_city" label="employee.city">
        {(field) => <TextInput {...field} autoComplete="off" />}
      </EmployeeField>
      <AddressRegionSelector {...rules} isInPoland={country === 'PL'} />
      <EmployeeField rules={rules} name="address_country" label="employee.country">
        {(field) => <SearchSelect {...field} options={[...countryOptions]} placeholder={t('employee.select')} />}
      </EmployeeField>
    </>
  )
}
