import { useLanguage } from '@/core/texts'
import { Select } from '@/core/ui'
import { EmployeeField, type FieldsProps } from '../personal/EmployeeField'

/** Whether somebody works here. Whoever does not loses every right, and stays in the records. */
export function StatusField(rules: FieldsProps) {
  const { t } = useLanguage()
  return (
    <EmployeeField
      rules={{ ...rules, isFieldVisible: () => true }}
      name="employment_status"
      label="employee.employmentStatusLabel"
    >
      {(field) => (
        <Select
          {...field}
          options={[
            { value: 'active', label: t('employee.activeStatus') },
            { value: 'inactive', label: t('employee.inactiveStatus') },
          ]}
        />
      )}
    </EmployeeField>
  )
}
