import type { ReactNode } from 'react'
import { type TextKey, useLanguage } from '@/core/texts'
import { type BoundField, FormField } from '@/core/ui'
import type { EmployeeForm, EmployeeFormState } from '../employeeForm'
import type { FieldRules } from '../useFieldRules'

/** What the fields of one part of the form need, for a new employee as for a known one. */
export interface FieldsProps extends FieldRules {
  form: EmployeeForm
}

/** The name under which the rules know an entry. */
export const ruleOf = (name: keyof EmployeeFormState): string =>
  name === 'first_name' || name === 'last_name' ? 'full_name' : name

/** One entry, as the organisation's settings and the user's rights have it. */
export function EmployeeField<Name extends keyof EmployeeFormState>({
  name,
  label,
  required,
  wide,
  rules,
  children,
}: {
  name: Name
  /** key of a text */
  label: TextKey
  /** whatever the settings say */
  required?: boolean
  wide?: boolean
  rules: FieldsProps
  children: (field: BoundField<EmployeeFormState[Name] | null> & { required?: boolean }) => ReactNode
}) {
  const { t } = useLanguage()
  const rule = ruleOf(name)
  // a kind of document without its number says nothing
  if (!rules.isFieldVisible(rule === 'id_document_type' ? 'id_number' : rule)) return null
  const isRequired = required || rules.isFieldRequired(rule)
  return (
    <FormField form={rules.form} name={name} label={t(label)} required={isRequired} short={!wide}>
      {(field) => children({ ...(field as BoundField<never>), disabled: rules.isFieldLocked(rule) })}
    </FormField>
  )
}
