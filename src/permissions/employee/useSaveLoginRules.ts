/*
 * Saves one person's login rules through a database procedure and names the cached rules as
 * changed, under the key by which useLoginRules reads them.
 */
import { backendClient } from '@/core/client/backendClient'
import { fetchData } from '@/core/queries'
import { useAtOnce } from '../useAtOnce'
import type { EmployeeHere } from './useEmployeeRights'

interface LoginRules {
  require_location_for_nfc: boolean
  require_device_code_for_login: boolean
}

/** Changes the rules that are named and leaves the others. */
export const useSaveLoginRules = ({ userId, organizationId }: EmployeeHere) =>
  useAtOnce({
    // Null stands for a rule that was not named, and `??` keeps a false: {
    // require_location_for_nfc: false } sends false for that rule and null for the device code.
    work: (changed: Partial<LoginRules>) =>
      fetchData(
        backendClient.call('admin_update_profile_location_settings', {
          p_org_id: organizationId,
          p_target_user_id: userId,
          p_require_location_for_login: null,
          p_require_location_for_nfc: changed.require_location_for_nfc ?? null,
          p_require_device_code_for_login: changed.require_device_code_for_login ?? null,
        }),
      ),
    done: 'permissions.accessSaved',
    failure: 'permissions.accessFailed',
    changes: [['user-location-access', userId]],
  })
