import { backendClient } from '@/core/client/backendClient'
import type { Row } from '@/core/client/tables'
import { keepKnown, lastKnown } from '@/core/organisation/lastKnown'

/** What the user's profile says about his coming in. */
type EntryRules = Pick<Row<'profiles'>, 'employment_status' | 'require_device_code_for_login' | 'organization_id'>

/** Nobody looks at an empty page because the backend does not answer. */
const patienceMs = 5000

const keyOf = (userId: string) => ['entry', userId]

export async function readEntryRules(userId: string): Promise<EntryRules> {
  const { data, error } = await backendClient
    .from('profiles')
    .select(['employment_status', 'require_device_code_for_login', 'organization_id'])
    .eq('id', userId)
    .signal(AbortSignal.timeout(patienceMs))
    .single()
  if (error) throw error
  return keepKnown(keyOf(userId), data)
}

/** As they were when this device last read them. */
export const lastEntryRules = (userId: string) => lastKnown<EntryRules>(keyOf(userId))
