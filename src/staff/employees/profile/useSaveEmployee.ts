/*
 * Runs the whole save of an open profile: first the form's entries, then the rights and positions
 * that were waiting in the pending state. The first error ends the run, and only a full run clears
 * what was pending and renews the cached data.
 */
import { useQueryClient } from '@tanstack/react-query'
import { failureText } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'
import { saveEmployeePositions } from '@/staff/worktime'
import { renewEmployeeLists } from '../list/renewEmployeeLists'
import type { EmployeeEntries } from './employeeForm'
import { replaceEmployeeBranches, savePermissions, saveProfile } from './saving'
import type { Pending } from './usePending'

/** Saves what was changed in the profile, one thing after the other; a failure leaves the rest to the next try. */
export function useSaveEmployee(
  userId: string,
  organizationId: string,
  pending: Pending,
  onSaved: (saved: Pending) => void,
) {
  const client = useQueryClient()
  const { t } = useLanguage()

  const save = async (now: EmployeeEntries, changes: Partial<EmployeeEntries>, before: EmployeeEntries) => {
    // Nothing is rolled back: if the branches fail, the profile columns written here stay.
    await saveProfile(userId, before, now)
    if (changes.branches) await replaceEmployeeBranches({ userId, organizationId }, before.branches, now.branches)
    if (Object.keys(pending.permissions).length) {
      await savePermissions(userId, organizationId, pending.permissions)
      await client.invalidateQueries({ queryKey: ['user-permissions', userId, organizationId] })
    }
    if (pending.positions) {
      await saveEmployeePositions(userId, organizationId, pending.positions)
      await client.invalidateQueries({ queryKey: ['employee-positions', userId, organizationId] })
    }
  }

  // Gives false on failure, so that the caller can tell it from a finished save.
  return async (...entries: Parameters<typeof save>): Promise<void | false> => {
    try {
      await save(...entries)
    } catch (error) {
      console.error('Error saving employee permissions:', error)
      notify.error(`${t('errors.saveFailed')}: ${failureText(error) || 'Unknown error'}`)
      return false
    }
    // Hands back the very object that was saved, since usePending compares by identity to keep
    // whatever was changed meanwhile.
    onSaved(pending)
    renewEmployeeLists(client)
    // The key is a prefix, so it matches this employee's query whatever the organisation.
    void client.invalidateQueries({ queryKey: ['employee', userId] })
    notify.success(t('employees.employeeUpdated'))
  }
}
