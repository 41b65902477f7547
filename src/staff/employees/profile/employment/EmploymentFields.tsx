/*
 * Shows one section with the bank account, the branches and the employment status, as facts to
 * read and as fields to change. The branches on offer come from the whole organisation and are
 * narrowed by the user's own access. Facts and fields ask the same rules, so an account or status
 * the user may not see is missing from both.
 */
import { useUserBranches } from '@/core/organisation'
import { usePermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import { TextInput } from '@/core/ui'
import { ChangeableSection } from '../ChangeableSection'
import { EmployeeField } from '../personal/EmployeeField'
import type { OpenProfile } from '../tabs'
import { BranchesField } from './BranchesField'
import { StatusField } from './StatusField'
import { useOrganizationBranches } from './useOrganizationBranches'

/**
 * Names as the rules know them; the form calls the third one branches. The section is locked only
 * when all three are, so one open field is enough to let it be changed.
 */
const changed = ['employment_status', 'bank_account_number', 'branch_assignments']

/** Where somebody works, and the account for his pay. */
export default function EmploymentFields(open: OpenProfile) {
  const { t } = useLanguage()
  const { isFieldLocked, isFieldVisible, organizationId, employee } = open
  const { hasAccessToBranch } = useUserBranches({ moduleName: 'employees' })
  const seesEverybody = usePermissions().getEmployeeVisibilityScope('employees') === 'all'
  // Branches out of the user's reach are disabled, not left out. With a scope other than 'all' and
  // access to A but not B, A can be ticked and B is greyed; with 'all' both are open.
  const branches = useOrganizationBranches(organizationId).map((branch) => ({
    ...branch,
    disabled: !seesEverybody && !hasAccessToBranch(branch.id),
  }))
  const { profile } = employee
  return (
    <ChangeableSection
      title={t('employee.payAndBranches')}
      form={open.form}
      entries={['bank_account_number', 'branches', 'employment_status']}
      isLocked={changed.every(isFieldLocked)}
      facts={[
        isFieldVisible('bank_account_number') && [t('employee.bankAccountNumber'), profile.bank_account_number],
        [t('employee.assignedBranches'), employee.branches.map(({ name }) => name).join('\n')],
        isFieldVisible('employment_status') && [
          t('employee.employmentStatusLabel'),
          t(profile.employment_status === 'active' ? 'employee.activeStatus' : 'employee.inactiveStatus'),
        ],
      ]}
    >
      <EmployeeField rules={open} name="bank_account_number" label="employee.bankAccountNumber" wide>
        {(field) => (
          <TextInput
            {...field}
            inputMode="numeric"
            autoComplete="off"
            placeholder={t('employee.bankAccountPlaceholder')}
          />
        )}
      </EmployeeField>
      <BranchesField rules={open} branches={branches} />
      {isFieldVisible('employment_status') && <StatusField {...open} />}
    </ChangeableSection>
  )
}
