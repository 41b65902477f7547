/*
 * Decides what the viewer gets to see of an employee's rights. Somebody who is neither that
 * employee nor an administrator gets a short note and perhaps the templates he may give. Otherwise
 * the role is read: administrators have a view of their own, members get the module cards. The
 * parts that save at once, such as templates, login rules and devices, follow the cards only when
 * the viewer may change something.
 */
import { useAuth } from '@/auth'
import { useOrganization } from '@/core/organisation'
import type { ModuleName } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import { Loaded, Rules, Section } from '@/core/ui'
import type { PendingRights, Rights } from '../record/rights'
import { AccessControl } from './AccessControl'
import { Administrator } from './Administrator'
import { Devices } from './Devices'
import { ModulePermissions } from './ModulePermissions'
import { GrantAdministrator } from './role'
import { ApplyAllowedTemplate, ApplyTemplate, TemplateRight } from './templates'
import { useEmployeeRecords, useEmployeeRole } from './useEmployeeRights'

/** What an employee may do. Only administrators see it of others, and nobody changes his own. */
export default function EmployeePermissionsTab({
  userId,
  organizationId,
  pendingUpdates = {},
  onPermissionChange,
}: {
  userId: string
  organizationId: string
  pendingUpdates?: PendingRights
  /**
   * Changes to modules are not saved here: they go up to the owner of the profile and come back
   * down as pendingUpdates.
   */
  onPermissionChange: (module: ModuleName, changed: Rights) => void
}) {
  const { t } = useLanguage()
  const { isAdministrator } = useOrganization()
  // One's own profile is read-only even for an administrator.
  const isOwn = useAuth().user?.id === userId
  const employee = { userId, organizationId }
  // The own profile passes this test without administrator rights, so everybody can read what he
  // himself may do.
  if (!isOwn && !isAdministrator)
    return (
      <>
        <p className="k-help pb-4">{t('permissions.onlyForAdministrators')}</p>
        <ApplyAllowedTemplate employee={employee} />
      </>
    )
  return (
    <Rights employee={employee} pending={pendingUpdates} onPermissionChange={onPermissionChange} isReadOnly={isOwn} />
  )
}

/**
 * Stands apart so that the employee's role and records are not requested for a viewer turned away
 * above. It shares its name with the imported type, which is possible because one is a value and
 * the other a type; in the annotations below, Rights means the type.
 */
function Rights({
  employee,
  pending,
  onPermissionChange,
  isReadOnly,
}: {
  employee: { userId: string; organizationId: string }
  pending: PendingRights
  onPermissionChange: (module: ModuleName, changed: Rights) => void
  isReadOnly: boolean
}) {
  const { t } = useLanguage()
  // Both hooks run in the same render, so neither request is started by the other's result. The
  // role is unwrapped first because it decides which view the records go to.
  const role = useEmployeeRole(employee)
  const records = useEmployeeRecords(employee)
  return (
    <Loaded from={role}>
      {(held) => (
        <Loaded from={records}>
          {(known) =>
            held !== 'member' ? (
              <Administrator employee={employee} role={held} records={known} />
            ) : (
              <>
                {isReadOnly && <p className="k-help pb-4">{t('permissions.viewingOwnPermissionsReadOnly')}</p>}
                <ModulePermissions
                  employee={employee}
                  records={known}
                  pending={pending}
                  onPermissionChange={onPermissionChange}
                  disabled={isReadOnly}
                />
                {!isReadOnly && (
                  <>
                    <ApplyTemplate employee={employee} />
                    <AccessControl {...employee} />
                    <Devices {...employee} />
                    <TemplateRight employee={employee} records={known} />
                    <Section title={t('permissions.beyondOwnWork')}>
                      <Rules>
                        <GrantAdministrator {...employee} />
                      </Rules>
                    </Section>
                  </>
                )}
              </>
            )
          }
        </Loaded>
      )}
    </Loaded>
  )
}
