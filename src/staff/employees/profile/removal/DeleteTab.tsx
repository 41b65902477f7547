/*
 * Shows the warning about removing an employee and, to those with the right to delete employees,
 * the button that starts it. The question, the writes and the messages all happen in
 * useDeleteEmployee.
 */
import { Trash } from 'lucide-react'
import { PermissionGate } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import { Button, Section } from '@/core/ui'
import type { OpenProfile } from '../tabs'
import { useWayBack } from '../useWayBack'
import { useDeleteEmployee } from './useDeleteEmployee'

export default function DeleteTab({ userId, organizationId, employee }: OpenProfile) {
  const { t } = useLanguage()
  // The way back keeps the list's filters but drops the tab: "?search=x&tab=delete" leads to
  // "/dashboard/employees?search=x".
  const deleteEmployee = useDeleteEmployee(userId, organizationId, useWayBack().to)
  return (
    <Section title={<span className="text-red">{t('employee.dangerZone')}</span>}>
      <p className="mb-5">{t('employee.deleteWarning')}</p>
      <PermissionGate module="employees" action="delete" fallback={<p>{t('common.noPermission')}</p>}>
        <Button variant="danger" icon={Trash} onClick={() => deleteEmployee(employee)}>
          {t('employee.deleteEmployee')}
        </Button>
      </PermissionGate>
    </Section>
  )
}
