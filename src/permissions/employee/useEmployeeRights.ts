/*
 * Reads through react-query what is stored about one employee: module records, role and login
 * rules, besides the names of the organisation's branches. Each hook caches under its own key,
 * built from the ids it filters by. The hooks that write list the same keys under `changes`, so a
 * key altered here has to be altered there too.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { loadUserPermissions } from '@/core/permissions'
import { fetchData, fetchRows } from '@/core/queries'

export interface EmployeeHere {
  userId: string
  organizationId: string
}

/**
 * Spread ahead of a hook's own options, so that a later entry wins: branch names stay fresh for
 * five minutes, the rest for 30 seconds.
 */
const calm = { staleTime: 30_000, refetchOnWindowFocus: false }

/** The person's record of each module. */
export const useEmployeeRecords = ({ userId, organizationId }: EmployeeHere) =>
  useQuery({
    queryKey: ['user-permissions', userId, organizationId],
    queryFn: () => loadUserPermissions(userId, organizationId),
    ...calm,
  })

/** Whether the person administers the organisation. */
export const useEmployeeRole = ({ userId, organizationId }: EmployeeHere) =>
  useQuery({
    queryKey: ['target-user-role', userId, organizationId],
    queryFn: async () => {
      const row = await fetchData(
        backendClient
          .from('user_roles')
          .select(['role'])
          .eq('user_id', userId)
          .eq('organization_id', organizationId)
          .maybeSingle(),
      )
      // No row counts as 'member'. A query function of react-query may not answer undefined
      // either.
      return row?.role ?? 'member'
    },
    ...calm,
  })

export const useBranchNames = (organizationId: string) =>
  useQuery({
    queryKey: ['org-branches-for-perms', organizationId],
    queryFn: () =>
      fetchRows(
        backendClient.from('branches').select(['id', 'name']).eq('organization_id', organizationId).order('name'),
      ),
    ...calm,
    staleTime: 5 * 60_000,
  })

/** What the person must prove to sign in and to clock in. */
export const useLoginRules = (userId: string) =>
  useQuery({
    queryKey: ['user-location-access', userId],
    queryFn: () =>
      fetchData(
        backendClient
          .from('profiles')
          .select(['require_location_for_nfc', 'require_device_code_for_login'])
          .eq('id', userId)
          .maybeSingle(),
      ),
    ...calm,
  })
