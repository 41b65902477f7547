/*
 * Binds the form's branches entry to a list of checkboxes, one for each branch handed in. The
 * caller decides which branches are offered and which of them are disabled. The lock on the whole
 * group is asked for under branch_assignments, since the rules know the entry by that name and not
 * as branches.
 */
import { useLanguage } from '@/core/texts'
import { CheckboxGroup, FormField } from '@/core/ui'
import type { FieldsProps } from '../personal/EmployeeField'

export function BranchesField({
  rules,
  branches,
}: {
  rules: FieldsProps
  /**
   * An empty list does not hide the field: its help text then says that no branches are available.
   */
  branches: { id: string; name: string; disabled?: boolean }[]
}) {
  const { t } = useLanguage()
  return (
    <FormField
      form={rules.form}
      name="branches"
      label={t('employee.assignedBranches')}
      help={t(branches.length ? 'employee.assignedBranchesDescription' : 'employee.noBranchesAvailable')}
    >
      {({ value, onValueChange }) => (
        <CheckboxGroup
          aria-label={t('employee.assignedBranches')}
          className="max-h-72 overflow-auto"
          options={branches.map(({ id, name, disabled }) => ({ value: id, label: name, disabled }))}
          value={value}
          // in one order, so that a box ticked and unticked again is no change
          onValueChange={(ids) => onValueChange(ids.toSorted())}
          disabled={rules.isFieldLocked('branch_assignments')}
        />
      )}
    </FormField>
  )
}
