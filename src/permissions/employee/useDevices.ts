/*
 * Reads the devices of a person and the branches they can belong to, and ties the two together or
 * parts them. Trusting or removing a device marks two groups of queries as out of date: the
 * person's list and the question whether a device for codes exists. The list and the warning
 * beside the login rules therefore follow such a change without reloading the page.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchData, fetchRows } from '@/core/queries'
import { useAtOnce } from '../useAtOnce'
import type { EmployeeHere } from './useEmployeeRights'

/**
 * Counts as stale at once and is read again whenever the window gets focus, so a sign-in made
 * meanwhile on another device turns up.
 */
export const useDevices = ({ userId, organizationId }: EmployeeHere) =>
  useQuery({
    queryKey: ['user-device-sessions', userId, organizationId],
    queryFn: () =>
      fetchRows(backendClient.call('get_user_device_sessions', { p_org_id: organizationId, p_target_user_id: userId })),
    staleTime: 0,
    refetchOnWindowFocus: 'always',
  })

/** Whether a device in the person's branches shows the code that the sign-in asks for. */
export const useHasCodeDevice = ({ userId, organizationId }: EmployeeHere) =>
  useQuery({
    queryKey: ['branch-trusted-devices', 'of', userId, organizationId],
    // Two requests in a row, since the second needs the branches found by the first. Undefined
    // until both have answered, so callers can tell "none" from "not known yet".
    queryFn: async () => {
      const works = await fetchRows(
        backendClient
          .from('employee_branches')
          .select(['branch_id'])
          .eq('user_id', userId)
          .eq('organization_id', organizationId),
      )
      // One active device in any of the branches settles the question, hence the limit of one.
      // Somebody without branches has an empty list to match, which finds nothing and gives false.
      const devices = await fetchRows(
        backendClient
          .from('registered_devices')
          .select(['id'])
          .in(
            'branch_id',
            works.map(({ branch_id }) => branch_id),
          )
          .eq('is_active', true)
          .limit(1),
      )
      return devices.length > 0
    },
    staleTime: 0,
  }).data

/**
 * Gives an empty list while it is not needed, still loading or failed. The branches count as fresh
 * for a minute.
 */
export const useActiveBranches = (organizationId: string, isNeeded: boolean) =>
  useQuery({
    queryKey: ['branches-for-device-reg', organizationId],
    queryFn: () =>
      fetchRows(
        backendClient
          .from('branches')
          .select(['id', 'name'])
          .eq('organization_id', organizationId)
          .eq('status', 'active')
          .order('name'),
      ),
    enabled: isNeeded,
    staleTime: 60_000,
  }).data ?? []

/**
 * Taken from what the query returns, so the type follows the backend call by itself.
 */
export type Device = NonNullable<ReturnType<typeof useDevices>['data']>[number]

/** Makes a device one of a branch, or takes that back. */
export function useDeviceTrust({ userId, organizationId }: EmployeeHere, device: Device) {
  // Keys match by their beginning: the first names this person's list, while the second, being so
  // short, covers the answers of useHasCodeDevice for everybody. That is needed because a device
  // belongs to a branch and so concerns others who work there.
  const changes = [['user-device-sessions', userId, organizationId], ['branch-trusted-devices']]
  const trust = useAtOnce({
    work: (branchId: string) =>
      fetchData(
        backendClient.call('admin_register_trusted_device', {
          p_org_id: organizationId,
          p_branch_id: branchId,
          p_device_token: device.device_token,
          p_device_name: device.device_name,
        }),
      ),
    done: 'permissions.deviceTrusted',
    changes,
  })
  const remove = useAtOnce({
    // Removal goes by the id of the trusted entry, not by the token used for trusting, so it is
    // meant for a device that is trusted already.
    work: () =>
      fetchData(
        backendClient.call('admin_remove_trusted_device', {
          p_org_id: organizationId,
          p_device_id: device.trusted_device_id,
        }),
      ),
    done: 'permissions.deviceRemoved',
    changes,
  })
  return { trust, remove }
}
