/*
 * Holds the writes behind saving an employee's profile: the profile row, the assigned branches and
 * the rights for each module. Each function compares or looks up first, so that it sends only what
 * is needed. A write that comes back without a row counts as refused for the profile and the
 * rights: the user is told and an error is thrown, which stops the caller's later steps.
 */
import { backendClient } from '@/core/client/backendClient'
import type { Insert, Update } from '@/core/client/tables'
import type { ModuleName } from '@/core/permissions'
import { fetchData, fetchRows } from '@/core/queries'
import { translate } from '@/core/texts'
import { changesOf, notify } from '@/core/ui'
import { type PendingRights, toUserPermissionColumns } from '@/permissions'
import type { EmployeeEntries } from './employeeForm'

/** The columns of the profile that the entries stand for. */
function columnsOf({ first_name, last_name, ...entries }: EmployeeEntries): Update<'profiles'> {
  // Works on a copy, because the deletes below would otherwise strip the caller's entries. Email,
  // password and branches are not written to the profile here.
  const columns: Partial<typeof entries> = { ...entries }
  delete columns.email
  delete columns.password
  delete columns.branches
  // The outer trim covers an empty part: "Anna " and "" give "Anna", without a space at the end.
  return { ...columns, full_name: `${first_name.trim()} ${last_name.trim()}`.trim() } as Update<'profiles'>
}

const refusals = new Set(['42501', 'PGRST116', 'PGRST301'])

function tell(error: { code: string; message: string }): void {
  if (refusals.has(error.code)) notify.error(translate('employee.noPermissionToUpdate'))
  else if (error.code === '23514') notify.error(translate('employee.invalidPaymentType'))
  else notify.error(`${translate('employee.errorUpdatingData')}: ${error.message}`)
}

/** Writes the columns that were changed, and no other. */
export async function saveProfile(userId: string, before: EmployeeEntries, now: EmployeeEntries): Promise<void> {
  // Both sides go through columnsOf, so names are compared as the joined full_name and the
  // left-out entries never count as changes.
  const changes = changesOf(columnsOf(before), columnsOf(now))
  if (Object.keys(changes).length === 0) return
  const { data, error } = await backendClient
    .from('profiles')
    .update(changes)
    .eq('id', userId)
    .select(['id'])
    .maybeSingle()
  if (error) {
    tell(error)
    throw error
  }
  // With maybeSingle an update that matches no row gives null data and no error, so it has to be
  // caught separately.
  if (!data) {
    notify.error(translate('employee.noPermissionToUpdate'))
    throw new Error('No rows updated')
  }
}

/** New branches come before the old ones go, so that a failure in between leaves nobody without any. */
export async function replaceEmployeeBranches(
  { userId, organizationId }: { userId: string; organizationId: string },
  before: string[],
  now: string[],
): Promise<void> {
  // From [a, b] to [b, c] this adds c and removes a; b is in both and is left alone.
  const added = now.filter((id) => !before.includes(id))
  const removed = before.filter((id) => !now.includes(id))
  if (added.length)
    await fetchData(
      backendClient
        .from('employee_branches')
        // one that an earlier try or a colleague has added is there already
        .upsert(
          added.map((branch_id) => ({ user_id: userId, organization_id: organizationId, branch_id })),
          { onConflict: ['user_id', 'branch_id'], ignoreDuplicates: true },
        ),
    )
  if (removed.length)
    await fetchData(
      backendClient
        .from('employee_branches')
        .delete()
        .eq('user_id', userId)
        .eq('organization_id', organizationId)
        .in('branch_id', removed),
    )
}

export async function savePermissions(userId: string, organizationId: string, updates: PendingRights): Promise<void> {
  // Modules are written one by one, so those before a failure stay written.
  for (const [module, changed] of Object.entries(updates)) {
    const row = { user_id: userId, organization_id: organizationId, module_name: module as ModuleName }
    const columns = toUserPermissionColumns(changed)
    const [known] = await fetchRows(
      backendClient
        .from('user_permissions')
        .select(['id'])
        .eq('user_id', userId)
        .eq('organization_id', organizationId)
        .eq('module_name', row.module_name),
    )
    // For a new row the defaults come first so that the changed columns can override them, and the
    // identifying columns come last so that nothing overrides them.
    const written = known
      ? backendClient.from('user_permissions').update(columns).eq('id', known.id)
      : backendClient.from('user_permissions').insert({
          scope_all_branches: false,
          scope_own_records: true,
          ...columns,
          ...row,
        } as Insert<'user_permissions'>)
    if ((await fetchRows(written.select(['id']))).length) continue
    notify.error(translate('common.noPermission'))
    throw new Error(`No permission to ${known ? 'update' : 'insert'} user_permissions`)
  }
}
