/*
 * Holds the fields about a person that the form for a new employee and the personal tab of a known
 * one share. Each entry goes through EmployeeField, which hides, locks or requires it by the
 * rules. They come in three groups, so that each page can place names, phone and personal data
 * where it needs them.
 */
import { useWatch } from 'react-hook-form'
import { useLanguage } from '@/core/texts'
import { DateInput, Field, SearchSelect, Select, TextInput } from '@/core/ui'
import { countryOptions } from '../../reference/countries'
import { EmployeeField, type FieldsProps } from './EmployeeField'
import { useAge } from './useAge'

/**
 * The keys are the values of id_document_type, the right side the keys of their texts. The options
 * below are made from this table and PersonalTab takes its label from it, so a new kind of
 * document needs an entry here.
 */
export const documentTypes = {
  dowod_osobisty: 'employee.idCard',
  paszport: 'employee.passport',
  karta_pobytu: 'employee.residenceCard',
  inne: 'employee.otherDocument',
} as const

/**
 * Both names fall under the one rule full_name, so they are shown and locked together. They are
 * required whatever the settings say.
 */
export const NameFields = (rules: FieldsProps) => (
  <>
    <EmployeeField rules={rules} name="first_name" label="employee.firstName" required>
      {(field) => <TextInput {...field} autoComplete="off" />}
    </EmployeeField>
    <EmployeeField rules={rules} name="last_name" label="employee.lastName" required>
      {(field) => <TextInput {...field} autoComplete="off" />}
    </EmployeeField>
  </>
)

/**
 * On its own because PersonalTab shows the phone under contact, apart from the personal data.
 */
export const PhoneField = (rules: FieldsProps) => (
  <EmployeeField rules={rules} name="phone" label="employee.phone">
    {(field) => <TextInput {...field} type="tel" autoComplete="off" />}
  </EmployeeField>
)

/** Birth, papers and citizenship. */
export function PersonFields(rules: FieldsProps) {
  const { t } = useLanguage()
  const formatYearsMonths = useAge()
  // Watched so that the age follows the date while it is being changed. The age is worked out for
  // display and is no entry of the form; without a date its field is gone. Further down, the kind
  // of document and its number are both shown by the rule for id_number, so they come and go
  // together.
  const born = useWatch({ control: rules.form.control, name: 'birth_date' })
  return (
    <>
      <EmployeeField rules={rules} name="birth_date" label="employee.birthDate">
        {(field) => <DateInput {...field} />}
      </EmployeeField>
      {born && (
        <Field label={t('employee.age')} short>
          <TextInput readOnly value={formatYearsMonths(born)} />
        </Field>
      )}
      <EmployeeField rules={rules} name="pesel" label="employee.pesel">
        {(field) => <TextInput {...field} inputMode="numeric" autoComplete="off" maxLength={14} />}
      </EmployeeField>
      <EmployeeField rules={rules} name="citizenship" label="employee.citizenship">
        {(field) => <SearchSelect {...field} options={[...countryOptions]} placeholder={t('employee.select')} />}
      </EmployeeField>
      <EmployeeField rules={rules} name="id_document_type" label="employee.documentType">
        {(field) => (
          <Select
            {...field}
            placeholder={t('employee.selectDocumentType')}
            options={Object.entries(documentTypes).map(([value, label]) => ({ value, label: t(label) }))}
          />
        )}
      </EmployeeField>
      <EmployeeField rules={rules} name="id_number" label="employee.documentNumber">
        {(field) => <TextInput {...field} autoComplete="off" />}
      </EmployeeField>
    </>
  )
}
