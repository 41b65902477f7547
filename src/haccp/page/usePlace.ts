import { useQuery } from '@tanstack/react-query'
import { useState } from 'react'
import { useLocation, useSearchParams } from 'react-router'
import { backendClient } from '@/core/client/backendClient'
import { useUserBranches } from '@/core/organisation'
import { fetchData } from '@/core/queries'
import { type RegisterName, registerNamed } from './registers'

/** The branch of a cooling device, for whoever has scanned its label. */
const useDeviceBranch = (deviceId: string | null) =>
  useQuery({
    queryKey: ['haccp-device-branch', deviceId],
    queryFn: async () =>
      (
        await fetchData(
          backendClient.from('haccp_cooling_devices').select(['branch_id']).eq('id', deviceId!).maybeSingle(),
        )
      )?.branch_id ?? null,
    enabled: Boolean(deviceId),
  })

type Place = { key: string; tab: RegisterName; part?: string; branch: string | null; device: string | null }

/**
 * The register and the branch that are shown: as the address says, by the branch or by one of its devices, until somebody
 * chooses others here; without either the first branch. An address that names a branch closed to the user chooses none.
 */
export function usePlace() {
  const [address] = useSearchParams()
  const { key } = useLocation()
  const { accessibleBranches: branches, loading } = useUserBranches({ moduleName: 'haccp', includeInactive: false })
  const [place, setPlace] = useState<Place | null>(null)

  const device = address.get('device_id')
  const named = address.get('branch')
  let current = place
  // each link that is followed leads somewhere, also when the page is open already
  if (current?.key !== key) {
    current = {
      key,
      tab: device ? 'temperature' : (registerNamed(address.get('tab')) ?? current?.tab ?? 'dashboard'),
      branch: named ?? current?.branch ?? null,
      device: device ?? (named ? null : (current?.device ?? null)),
    }
    setPlace(current)
  }
  const { data: deviceBranch, isLoading: isSeeking } = useDeviceBranch(current.device)
  const wanted = current.device ? deviceBranch : (current.branch ?? branches[0]?.id)
  return {
    branches,
    loading: loading || isSeeking,
    branchId: branches.find(({ id }) => id === wanted)?.id ?? '',
    tab: current.tab,
    /** Where the register begins, unless at its first part. */
    part: current.part,
    chooseBranch: (branch: string) => setPlace({ ...current, branch, device: null }),
    chooseTab: (tab: RegisterName, part?: string) => setPlace({ ...current, tab, part }),
  }
}
