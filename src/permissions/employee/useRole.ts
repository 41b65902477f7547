/*
 * Writes a person's role through a database procedure, and tells whether the signed-in user owns
 * the organisation. A role change also names the person's module records and employee entry as
 * changed, not the role alone.
 */
import { useQuery } from '@tanstack/react-query'
import { useAuth } from '@/auth'
import { backendClient } from '@/core/client/backendClient'
import { fetchData } from '@/core/queries'
import { type TextKey, translate } from '@/core/texts'
import { useAtOnce } from '../useAtOnce'
import type { EmployeeHere } from './useEmployeeRights'

export const useRoleChange = ({ userId, organizationId }: EmployeeHere, role: 'admin' | 'member', done: TextKey) =>
  useAtOnce({
    work: () =>
      fetchData(
        backendClient.call('admin_upsert_user_role', {
          p_org_id: organizationId,
          p_target_user_id: userId,
          p_role: role,
        }),
      ),
    done: () => translate(done),
    changes: [
      ['target-user-role', userId, organizationId],
      ['user-permissions', userId, organizationId],
      ['employee', userId],
    ],
  })

/** Whether the signed-in user owns the organisation. */
export function useIsOwner(organizationId: string): boolean {
  const userId = useAuth().user?.id
  // The query is disabled until the user's id is known, which is why queryFn may assert that it is
  // there.
  const { data } = useQuery({
    queryKey: ['is-org-owner', userId, organizationId],
    queryFn: () =>
      fetchData(
        backendClient
          .from('organization_members')
          .select(['is_owner'])
          .eq('user_id', userId!)
          .eq('organization_id', organizationId)
          .maybeSingle(),
      ),
    enabled: Boolean(userId),
    staleTime: 60_000,
  })
  // False also while the query waits or finds no membership, so a caller cannot tell "not yet
  // known" from "no".
  return data?.is_owner === true
}
