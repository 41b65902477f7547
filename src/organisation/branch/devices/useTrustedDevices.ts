/*
 * Reads a branch's active trusted devices, newest registration first, and removes one through a
 * backend call. The two hooks meet in the query key: a removal invalidates the key under which the
 * list is kept, so both must spell it alike.
 */
import { useMutation, useQuery, useQueryClient } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { failureText, fetchData, fetchRows } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'

/** Read again whenever the list is shown: devices come and go on other screens. */
export const useTrustedDevices = (branchId: string, organizationId: string) =>
  useQuery({
    queryKey: ['branch-trusted-devices', branchId],
    queryFn: () =>
      fetchRows(
        backendClient
          .from('registered_devices')
          .select(['id', 'device_name', 'device_token', 'registered_at', 'last_seen_at'])
          .eq('branch_id', branchId)
          .eq('organization_id', organizationId)
          .eq('is_active', true)
          .order('registered_at', 'desc'),
      ),
    staleTime: 0,
  })

export function useRemoveDevice(branchId: string, organizationId: string) {
  const { t } = useLanguage()
  const queryClient = useQueryClient()
  return useMutation({
    mutationFn: (id: string) =>
      fetchData(backendClient.call('admin_remove_trusted_device', { p_org_id: organizationId, p_device_id: id })),
    onSuccess: () => {
      notify.success(t('branchDevices.removed'))
      // Returning this promise keeps the mutation pending until the shown list has been read
      // again, so the buttons stay disabled while the removed device is still on screen.
      return queryClient.invalidateQueries({ queryKey: ['branch-trusted-devices', branchId] })
    },
    onError: (error) => notify.error(`${t('branchDevices.error')}: ${failureText(error)}`),
  })
}
