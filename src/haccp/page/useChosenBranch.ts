import { useQuery } from '@tanstack/react-query'
import { useState } from 'react'
import { useSearchParams } from 'react-router'
import { backendClient } from '@/core/client/backendClient'
import { useUserBranches } from '@/core/organisation'
import { fetchData } from '@/core/queries'

/** The branch of a cooling device, for whoever has scanned its label. */
function useDeviceBranch(deviceId: string | null) {
  return useQuery({
    queryKey: ['haccp-device-branch', deviceId],
    queryFn: async () =>
      (
        await fetchData(
          backendClient.from('haccp_cooling_devices').select(['branch_id']).eq('id', deviceId!).maybeSingle(),
        )
      )?.branch_id ?? null,
    enabled: Boolean(deviceId),
  }).data
}

/**
 * The branch whose registers are shown: what was chosen here, else the one that the address names, by its id or by one of
 * its devices, else the first. An address that names a branch closed to the user chooses none.
 */
export function useChosenBranch() {
  const [address] = useSearchParams()
  const { accessibleBranches: branches, loading } = useUserBranches({ moduleName: 'haccp' })
  const [chosen, choose] = useState<string | null>(null)
  const device = address.get('device_id')
  // the register of temperatures takes the device out of the address once its form is open
  const [scanned] = useState(device)
  const deviceBranch = useDeviceBranch(device ?? scanned)
  const named = device || scanned ? deviceBranch : address.get('branch')
  const wanted = chosen ?? named ?? (device || scanned || address.has('branch') ? null : branches[0]?.id)
  return { branches, loading, branchId: branches.find(({ id }) => id === wanted)?.id ?? '', choose }
}
