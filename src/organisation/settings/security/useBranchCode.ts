import { useQuery } from '@tanstack/react-query'
import { useDeviceSession } from '@/auth'
import { backendClient } from '@/core/client/backendClient'

/** The code that the branch's trusted devices show at present; null on any other device. */
export function useBranchCode() {
  const { checkDeviceTrust } = useDeviceSession()
  const { data: trust } = useQuery({
    queryKey: ['device-trust'],
    queryFn: checkDeviceTrust,
    staleTime: 0,
    gcTime: 0,
    refetchOnWindowFocus: false,
  })
  const branchId = trust?.isTrusted ? trust.branchId : undefined
  const { data: row } = useQuery({
    queryKey: ['branch-code', branchId],
    queryFn: async () => {
      const { data, error } = await backendClient.call('generate_totp_code', { p_branch_id: branchId! })
      if (error) {
        console.error('[TOTP] Failed to fetch code:', error)
        throw error
      }
      return data[0] ?? null
    },
    enabled: Boolean(branchId),
    // the backend counts; what is shown is always its own figure
    refetchInterval: 1000,
    retry: false,
    staleTime: 0,
    gcTime: 0,
  })
  if (!trust?.isTrusted) return null
  return { branch: trust.branchName, code: row?.code ?? null, left: row?.remaining_seconds ?? CODE_SECONDS }
}

export const CODE_SECONDS = 30
