/*
 * Holds the two rows that make somebody an administrator or an ordinary member again. Both work
 * alike: the button asks for confirmation, and only a yes starts the mutation from useRoleChange,
 * which keeps the button busy. Taking the role back is shown to fewer viewers than giving it.
 */
import { useOrganization } from '@/core/organisation'
import { useLanguage } from '@/core/texts'
import { Button, confirm, Rule } from '@/core/ui'
import type { EmployeeHere } from './useEmployeeRights'
import { useIsOwner, useRoleChange } from './useRole'

export function GrantAdministrator(employee: EmployeeHere) {
  const { t } = useLanguage()
  const grant = useRoleChange(employee, 'admin', 'permissions.granted')
  // The question is awaited before anything is sent, so closing it without agreeing leaves the
  // role as it is.
  const ask = async () => {
    const question = {
      title: t('permissions.grantAdminQuestion'),
      text: t('permissions.grantAdminWarning'),
      action: t('permissions.grantAdminButton'),
      danger: false,
    }
    if (await confirm(question)) grant.mutate()
  }
  return (
    <Rule title={t('permissions.administrator')} note={t('permissions.adminsHaveFullAccess')}>
      <Button onClick={() => void ask()} busy={grant.isPending}>
        {t('permissions.grantAdminButton')}
      </Button>
    </Rule>
  )
}

/** Only the organisation's owner and the operator take an administrator's rights away. */
export function RevokeAdministrator(employee: EmployeeHere) {
  const { t } = useLanguage()
  const { isSuperAdmin } = useOrganization()
  const isOwner = useIsOwner(employee.organizationId)
  // The person falls back to a member, the role for which the tab shows module cards instead of
  // the administrator's view.
  const revoke = useRoleChange(employee, 'member', 'permissions.revoked')
  // Both conditions concern the viewer, not the person shown. The return stands after the hooks,
  // which must run at each render, and the row stays hidden until the viewer is known to be the
  // owner.
  if (!isOwner && !isSuperAdmin) return null
  const ask = async () => {
    const question = {
      title: `${t('permissions.revokeAdminTitle')}?`,
      text: t('permissions.revokeAdminNote'),
      action: t('permissions.revokeAdmin'),
    }
    if (await confirm(question)) revoke.mutate()
  }
  return (
    <Rule title={t('permissions.revokeAdminTitle')} note={t('permissions.revokeAdminNote')}>
      <Button variant="danger" onClick={() => void ask()} busy={revoke.isPending}>
        {t('permissions.revokeAdmin')}
      </Button>
    </Rule>
  )
}
