/*
 * Reads the permission records of one user in one organisation and shares them through a cached
 * query. The types for modules and actions that the rules work with come from here too.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import type { Row } from '@/core/client/tables'
import { startingFromLastKnown } from '../organisation/lastKnown'

/** What a user may do in one module of an organisation. */
export type UserPermission = Omit<Row<'user_permissions'>, 'dashboard_layout'>
export type ModuleName = UserPermission['module_name']
export type PermissionAction = 'view' | 'create' | 'edit' | 'delete' | 'manage' | 'fill'

/**
 * Throws the backend's error, so that the query treats it as a failure and not as an empty list.
 */
export async function loadUserPermissions(userId: string, organizationId: string): Promise<UserPermission[]> {
  const { data, error } = await backendClient
    .from('user_permissions')
    .select()
    .eq('user_id', userId)
    .eq('organization_id', organizationId)
  if (error) throw error
  return data
}

/**
 * The same array each time, so memos that depend on the records stay put while there is no data.
 */
const none: UserPermission[] = []

/** The signed-in user's records, shared by every check of the application. */
export function usePermissionRecords(userId: string | undefined, organizationId: string | undefined) {
  // The query does not start by itself until both ids are known.
  const { data, isLoading, refetch } = useQuery({
    ...startingFromLastKnown(['user-permissions', userId, organizationId], () =>
      loadUserPermissions(userId!, organizationId!),
    ),
    enabled: Boolean(userId && organizationId),
    staleTime: 5 * 60_000,
    gcTime: 10 * 60_000,
  })
  return { records: data ?? none, isLoading, refetch }
}
