/*
 * Removes an employee from an organisation after a confirmation. The returned function checks the
 * role and asks first; only then does the inner step clear the references, delete the membership,
 * renew the lists and go back to them.
 */
import { useQueryClient } from '@tanstack/react-query'
import { useNavigate } from 'react-router'
import { backendClient } from '@/core/client/backendClient'
import { fetchRows } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { confirm, notify } from '@/core/ui'
import { renewEmployeeLists } from '../../list/renewEmployeeLists'
import type { EmployeeDetails } from '../employee'

/** Ends somebody's work for the organisation. What he has done stays in his name; his account is his own. */
export function useDeleteEmployee(userId: string, organizationId: string, back: string) {
  const client = useQueryClient()
  const navigate = useNavigate()
  const { t } = useLanguage()

  const leave = async () => {
    // This goes first: if it reports an error or no success, the membership is not touched.
    const freed = await backendClient.call('cleanup_employee_references', {
      p_employee_id: userId,
      p_organization_id: organizationId,
    })
    if (freed.error || !freed.data.success) return notify.error(t('employee.mayNotDelete'))
    const removed = await fetchRows(
      backendClient
        .from('organization_members')
        .delete()
        .eq('user_id', userId)
        .eq('organization_id', organizationId)
        .select(['id']),
    )
    // A delete that matches no row is no error in itself, so the returned ids are what proves that
    // a membership went.
    if (!removed.length) return notify.error(`${t('employee.errorDeletingDocument')} (brak uprawnień)`)
    notify.success(t('employees.employeeDeleted'))
    renewEmployeeLists(client)
    void navigate(back)
  }

  return async ({ role, profile }: EmployeeDetails): Promise<void> => {
    // Only plain members can be removed here; any other role is turned away before the question is
    // asked.
    if (role !== 'member') return void notify.error(t('employee.cannotDeleteAdmin'))
    const question = {
      title: t('employee.confirmDelete', { name: profile.full_name ?? profile.email }),
      text: t('employee.deleteWarning'),
      action: t('employee.deleteEmployee'),
    }
    if (!(await confirm(question))) return
    try {
      await leave()
    } catch (error) {
      console.error(error)
      // Postgres gives 23503 when a foreign key still points at the row, so the message can name
      // linked data as the cause.
      const isLinked = (error as { code?: string }).code === '23503'
      notify.error(t(isLinked ? 'employee.hasLinkedData' : 'employee.errorDeletingDocument'))
    }
  }
}
