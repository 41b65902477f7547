/*
 * Decides whether the signed-in user may stay on the page of one record, and leads him to
 * `redirectPath` with a message if not. The hook gathers user, organisation and permissions, waits
 * until they are loaded and hands them to `check` as one question. `check` picks the backend
 * queries by table and module: when it returns, access is given, and when it throws, access is
 * denied. A `Refused` carries the text for the user, while another error is logged and shown as a
 * general failure.
 */
import { useEffect, useEffectEvent, useState } from 'react'
import { useNavigate } from 'react-router'
import { backendClient } from '@/core/client/backendClient'
import { useSignedIn } from '@/core/signedIn'
import { translate } from '@/core/texts'
import { notify } from '@/core/ui'
import { getModuleBranchScope } from '../organisation/branches'
import { useOrganization } from '../organisation/context'
import type { ModuleName } from './records'
import { usePermissions } from './usePermissions'

/** Tables whose records have a page of their own. */
type CheckableTable =
  | 'branches'
  | 'cash_registers'
  | 'contracts'
  | 'contractors'
  | 'employee_contracts'
  | 'equipment'
  | 'expenses'
  | 'invoices'
  | 'profiles'
  | 'schedules'
  | 'tasks'
  | 'timesheets'
  | 'trainings'
  | 'vehicles'

interface Question {
  recordId: string
  tableName: CheckableTable
  moduleName: ModuleName | undefined
  userId: string
  organizationId: string
  isAdministrator: boolean
  /** of those modules in which somebody may be limited to records of his own */
  isOwnOnly: boolean
  /** opens the pages of those branches alone in which he works */
  isLimitedToBranches: boolean
}

/** Why the user is sent away. */
class Refused extends Error {}

/**
 * For a module outside this list `isOwnOnly` stays false, so `created_by` is neither read nor
 * compared.
 */
const modulesOfAuthors: readonly (ModuleName | undefined)[] = ['invoices', 'expenses', 'contracts']

async function mayOpenTask({ recordId, organizationId }: Question): Promise<boolean> {
  const { data, error } = await backendClient.call('check_task_access', {
    p_task_id: recordId,
    p_organization_id: organizationId,
  })
  // Turned into a `Refused` so that the user reads the message about tasks; thrown as it is, the
  // error would end in the general one.
  if (error) {
    console.error('[AccessCheck] Task access check error:', error)
    throw new Refused(translate('access.taskCheckFailed'))
  }
  return data === true
}

async function isMember({ recordId, organizationId }: Question): Promise<boolean> {
  const { data } = await backendClient.call('check_organization_membership', {
    p_user_id: recordId,
    p_organization_id: organizationId,
  })
  return data === true
}

async function seesEmployee({ recordId, organizationId }: Question): Promise<boolean> {
  const { data, error } = await backendClient.call('get_employee_details_secure', {
    p_target_profile_id: recordId,
    p_organization_id: organizationId,
  })
  if (error) throw error
  return data !== null
}

async function worksThere({ recordId, organizationId, userId }: Question): Promise<boolean> {
  const { data, error } = await backendClient
    .from('employee_branches')
    .select(['id'])
    .eq('branch_id', recordId)
    .eq('organization_id', organizationId)
    .eq('user_id', userId)
    .maybeSingle()
  if (error) throw error
  return data !== null
}

async function belongsHere(question: Question): Promise<boolean> {
  const { tableName, recordId, organizationId, isOwnOnly, userId } = question
  // every table has an id and an organisation, those of the modules with authors also created_by
  const columns = (isOwnOnly ? ['id', 'created_by'] : ['id']) as ['id', 'created_by']
  // The cast only satisfies the types, giving all tables the columns of one; the query still goes
  // to the table in `tableName`.
  const { data, error } = await backendClient
    .from(tableName as 'invoices')
    .select(columns)
    .eq('id', recordId)
    .eq('organization_id', organizationId)
    .maybeSingle()
  if (error) throw error
  // Somebody else's record gets its own message here, whereas a record that was not found returns
  // false and gets its message from `check`. A record without an author counts as somebody else's.
  if (data && isOwnOnly && data.created_by !== userId) throw new Refused(translate('access.ownRecordsOnly'))
  return data !== null
}

async function check(question: Question): Promise<void> {
  const { tableName, moduleName, isAdministrator, isLimitedToBranches } = question
  // The procedure alone settles a task. A task opened under another module goes on to the plain
  // test of id and organisation below.
  if (tableName === 'tasks' && moduleName === 'tasks') {
    if (!(await mayOpenTask(question))) throw new Refused(translate('access.noTask'))
    return
  }
  // An additional condition, not a replacement: a branch in which the user works must still pass
  // `belongsHere`.
  if (tableName === 'branches' && isLimitedToBranches && !(await worksThere(question)))
    throw new Refused(translate('access.noRecord'))
  // For example, a profile under the module employees goes to `seesEmployee` for an ordinary user
  // and to `isMember` for an administrator. Without that module, `isMember` decides for both.
  const isOpen =
    tableName !== 'profiles'
      ? await belongsHere(question)
      : moduleName === 'employees' && !isAdministrator
        ? await seesEmployee(question)
        : await isMember(question)
  if (isOpen) return
  throw new Refused(isAdministrator ? translate('access.otherOrganization') : translate('access.noRecord'))
}

/**
 * For a page that shows one record by the id in its address: sends away whoever may not see it, with a word about why. A
 * form for a new record skips the check.
 */
export function useOrganizationAccessCheck({
  recordId,
  tableName,
  moduleName,
  redirectPath = '/dashboard',
  skipCheck = false,
}: {
  recordId?: string | null | undefined
  tableName: CheckableTable
  moduleName?: ModuleName
  redirectPath?: string
  skipCheck?: boolean
}) {
  const userId = useSignedIn().user?.id
  const { currentOrganization, isAdministrator, loading: organizationLoading } = useOrganization()
  const { loading: recordsLoading, isRestrictedToOwnRecords, permissions } = usePermissions()
  const navigate = useNavigate()
  // Without a record id, or with `skipCheck`, nothing is asked and access is there from the first
  // render.
  const isDue = Boolean(recordId) && !skipCheck
  const [state, setState] = useState({ isChecking: isDue, hasAccess: !isDue })

  const organizationId = currentOrganization?.id
  const isReady = !organizationLoading && !recordsLoading
  const isOwnOnly =
    moduleName !== undefined && modulesOfAuthors.includes(moduleName) && isRestrictedToOwnRecords(moduleName)
  const isLimitedToBranches = getModuleBranchScope('branches', permissions, isAdministrator) === 'assigned'

  // the way out is no reason to ask again: it changes with every address
  const sendAway = useEffectEvent((error: unknown) => {
    // A refusal is an expected outcome and stays out of the console.
    if (!(error instanceof Refused)) console.error('[AccessCheck] Access check error:', error)
    notify.error(error instanceof Refused ? error.message : translate('access.checkFailed'))
    void navigate(redirectPath)
    setState({ isChecking: false, hasAccess: false })
  })

  useEffect(() => {
    // Until user, organisation and permissions are all known the state stays as it is, so that
    // nobody is refused on half-loaded data.
    if (!isDue || !recordId || !userId || !organizationId || !isReady) return
    let isOutdated = false
    check({
      recordId,
      tableName,
      moduleName,
      userId,
      organizationId,
      isAdministrator,
      isOwnOnly,
      isLimitedToBranches,
    }).then(
      () => !isOutdated && setState({ isChecking: false, hasAccess: true }),
      (error: unknown) => !isOutdated && sendAway(error),
    )
    // Runs when a dependency changes or the page is left. A late answer to the earlier question
    // then neither grants access nor sends anybody away.
    return () => {
      isOutdated = true
    }
  }, [
    isDue,
    recordId,
    tableName,
    moduleName,
    userId,
    organizationId,
    isAdministrator,
    isReady,
    isOwnOnly,
    isLimitedToBranches,
  ])
  return state
}
