/*
 * Draws a summary and a card for each module, showing the stored rights with the unsaved changes
 * laid over them. rightsOf and savedOf build those two views from the same records, and isChanged
 * compares them column by column for the marks. A change in a card goes up through
 * onPermissionChange and returns as pending, so nothing is written here.
 */
import { useState } from 'react'
import type { ModuleName, UserPermission } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import { Grants, Section } from '@/core/ui'
import { ModulePermissionCard } from '../cards/ModulePermissionCard'
import { PermissionGist } from '../cards/PermissionGist'
import { buildEffectivePermission, PERMISSION_MODULES, type PendingRights, type Rights } from '../record/rights'
import { type EmployeeHere, useBranchNames, useLoginRules } from './useEmployeeRights'
import { useAppliedTemplate } from './useAppliedTemplate'

/** What the person may do, module by module; changes wait until the profile is saved. */
export function ModulePermissions({
  employee,
  records,
  pending,
  onPermissionChange,
  disabled,
}: {
  employee: EmployeeHere
  records: UserPermission[]
  pending: PendingRights
  onPermissionChange: (module: ModuleName, changed: Rights) => void
  disabled: boolean
}) {
  const { t } = useLanguage()
  // Holding one name instead of a flag for each card means that opening a card closes the one open
  // before.
  const [open, setOpen] = useState<ModuleName | null>(null)
  const branches = useBranchNames(employee.organizationId).data ?? []
  const template = useAppliedTemplate(employee)
  // Until the rules are known, the cards are told that no code is asked for.
  const rules = useLoginRules(employee.userId).data
  const rightsOf = (module: ModuleName) => buildEffectivePermission(module, records, pending)
  const savedOf = (module: ModuleName) => buildEffectivePermission(module, records)
  // Goes by values, not by the presence of a pending entry, so a right switched on and off again
  // is no longer marked as changed.
  const isChanged = (module: ModuleName) => {
    const saved = savedOf(module)
    // A saved column that is missing counts as false: pending false against nothing saved is no
    // change, pending true is one. Comparing as JSON lets lists be equal by content, since two
    // arrays are never equal by identity; their order still counts.
    return Object.entries(pending[module] ?? {}).some(
      ([column, value]) => JSON.stringify(value) !== JSON.stringify(saved[column as keyof Rights] ?? false),
    )
  }
  return (
    <>
      <PermissionGist rightsOf={rightsOf} isChanged={isChanged} />
      <Section
        title={t('permissions.modulePermissions')}
        tools={template && <span className="k-help">{`(${t('permissions.templateApplied')} ${template})`}</span>}
      >
        <Grants>
          {PERMISSION_MODULES.map((module) => (
            <ModulePermissionCard
              key={module}
              module={module}
              rights={rightsOf(module)}
              saved={savedOf(module)}
              isChanged={isChanged(module)}
              change={(changed) => onPermissionChange(module, changed)}
              disabled={disabled}
              asksForCode={rules?.require_device_code_for_login ?? false}
              branches={branches}
              open={open === module}
              onOpenChange={(isOpen) => setOpen(isOpen ? module : null)}
            />
          ))}
        </Grants>
      </Section>
    </>
  )
}
