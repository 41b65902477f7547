/*
 * Shows what is left to see and set for somebody with full access: a summary, the branches in the
 * reports, and the way to take the role back. The branch choice borrows the controls of the module
 * cards by filling their context itself, so a change goes to a mutation at once instead of waiting
 * with the pending rights. Taking the role back is offered neither on one's own profile nor for an
 * operator.
 */
import { useAuth } from '@/auth'
import { useOrganization } from '@/core/organisation'
import type { UserPermission } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import { Gist, Rules, Section } from '@/core/ui'
import { OpenModuleContext } from '../cards/controls'
import { ReportsBranches } from '../cards/ModuleRights'
import { buildEffectivePermission, PERMISSION_MODULES } from '../record/rights'
import { RevokeAdministrator } from './role'
import { type EmployeeHere, useBranchNames } from './useEmployeeRights'
import { useSaveReportsBranches } from './useSaveReportsBranches'

/** Administrators may do everything; what is left to say is which branches the reports show them. */
export function Administrator({
  employee,
  role,
  records,
}: {
  employee: EmployeeHere
  role: 'admin' | 'super_admin'
  records: UserPermission[]
}) {
  const { t } = useLanguage()
  // Compares the signed-in user with the person shown; it blocks both the branch choice and the
  // taking back of the role.
  const isOwn = useAuth().user?.id === employee.userId
  const isOperator = role === 'super_admin'
  return (
    <>
      <Gist
        lines={[
          {
            name: t('permissions.administrator'),
            value: t(isOperator ? 'permissions.superAdminsHaveFullAccess' : 'permissions.adminsHaveFullAccess'),
          },
          {
            name: t('permissions.fullAccessTo'),
            value: PERMISSION_MODULES.map((module) => t(`modules.${module}`)).join(', '),
          },
        ]}
      />
      <ReportsBranchScopeSelector employee={employee} records={records} isOwn={isOwn} />
      {!isOwn && !isOperator && (
        <div className="mt-6">
          <Rules>
            <RevokeAdministrator {...employee} />
          </Rules>
        </div>
      )}
    </>
  )
}

/** Each choice is saved at once, and shown as long as it is on its way; one that fails gives way to what is stored. */
function ReportsBranchScopeSelector({
  employee: { userId, organizationId },
  records,
  isOwn,
}: {
  employee: EmployeeHere
  records: UserPermission[]
  isOwn: boolean
}) {
  const { t } = useLanguage()
  // This speaks of whoever is looking, not of the person shown. Without it the choice can be read
  // but not changed.
  const { isAdministrator } = useOrganization()
  const branches = useBranchNames(organizationId).data ?? []
  const save = useSaveReportsBranches({ userId, organizationId }, records)
  // The order of the spreads matters: the choice being saved lies over the stored rights. Once
  // nothing is pending, false is spread, which adds nothing, and the stored rights show again.
  const rights = { ...buildEffectivePermission('reports', records), ...(save.isPending && save.variables) }
  return (
    <Section title={t('modules.reports')}>
      <p className="k-help">{t('permissions.reportsBranchScopeDesc')}</p>
      <OpenModuleContext
        value={{
          module: 'reports',
          rights,
          // Only the changed columns arrive here, as the controls of a card report them. The
          // choice is disabled during a save, so a second change cannot overtake the first.
          change: (changed) => save.mutate(changed),
          disabled: isOwn || !isAdministrator || save.isPending,
          branches,
        }}
      >
        <ReportsBranches />
      </OpenModuleContext>
    </Section>
  )
}
