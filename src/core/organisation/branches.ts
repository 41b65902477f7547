/*
 * Reads the branches of an organisation for a user, as two lists: all of them and those assigned
 * to him. One backend function answers both; where the backend does not have it, two table queries
 * build the same result. Which of the lists counts in a module is decided apart from that, by
 * getModuleBranchScope from the permission records.
 */
import { backendClient } from '@/core/client/backendClient'
import type { Row } from '@/core/client/tables'
import type { ModuleName, UserPermission } from '../permissions/records'

export type Branch = Pick<Row<'branches'>, 'id' | 'name' | 'status' | 'daily_report_stations'> & {
  /** in the list of all branches */
  display_order?: number
}

interface UserBranches {
  allBranches: Branch[]
  /** those in which the user works */
  assignedBranches: Branch[]
}

declare module '@/core/client/schema' {
  interface Shapes {
    'branches.daily_report_stations': { id: string; name: string; isActive: boolean }[]
    get_user_branches: { all_branches?: Branch[]; assigned_branches?: Branch[] } | null
  }
}

const columns = ['id', 'name', 'status', 'daily_report_stations'] as const

/** The same from the tables, for an application that is newer than its backend. */
async function readTables(organizationId: string, userId: string, includeInactive: boolean): Promise<UserBranches> {
  // Both queries run at once. Their failures come back as values and do not reject, so each is
  // checked before its data is used.
  const [all, assigned] = await Promise.all([
    backendClient
      .from('branches')
      .select([...columns, 'display_order'])
      .eq('organization_id', organizationId)
      .order('display_order'),
    backendClient
      .from('employee_branches')
      .select([{ branches: columns }])
      .eq('user_id', userId)
      .eq('organization_id', organizationId),
  ])
  if (all.error) throw all.error
  if (assigned.error) throw assigned.error
  // The queries ask for every status, so the filter for active branches happens here, alike for
  // both lists.
  const wanted = (branch: Branch) => includeInactive || branch.status === 'active'
  return {
    allBranches: all.data.filter(wanted),
    assignedBranches: assigned.data.flatMap(({ branches }) => branches ?? []).filter(wanted),
  }
}

export async function fetchUserBranches(
  organizationId: string,
  userId: string,
  includeInactive: boolean,
): Promise<UserBranches> {
  // The user's id is not sent here; only the fallback needs it.
  const { data, error } = await backendClient.call('get_user_branches', {
    p_organization_id: organizationId,
    p_include_inactive: includeInactive,
  })
  // PostgREST's code for a function it cannot find. Any other error is thrown and does not lead to
  // the tables.
  if (error?.code === 'PGRST202') return readTables(organizationId, userId, includeInactive)
  if (error) throw error
  // An empty answer is a failure, so that it cannot pass for a user without branches.
  if (!data) throw new Error('The backend gave no branches')
  return { allBranches: data.all_branches ?? [], assignedBranches: data.assigned_branches ?? [] }
}

/** Whether the user works with all branches in this module or only with those assigned to him. */
export function getModuleBranchScope(
  module: ModuleName,
  records: readonly UserPermission[],
  isAdministrator: boolean,
): 'all' | 'assigned' {
  if (isAdministrator) return 'all'
  const record = records.find(({ module_name }) => module_name === module)
  // Without a record the narrower scope holds.
  if (!record) return 'assigned'
  if (module === 'pos') return record.pos_branch_scope
  if (module === 'google_reviews') return record.google_reviews_branch_scope
  return record.scope_all_branches ? 'all' : 'assigned'
}
