/*
 * Asks once per branch and treats the answer as fresh for five minutes (5 × 60,000 ms); an empty
 * branch id sends no request.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchData } from '@/core/queries'

/** Whether the branch takes part in one. */
export const useLoyaltyProgram = (branchId: string) =>
  useQuery({
    queryKey: ['loyalty-branch-program', branchId],
    queryFn: () => fetchData(backendClient.call('loyalty_branch_has_program', { p_branch_id: branchId })),
    enabled: Boolean(branchId),
    staleTime: 5 * 60_000,
  })
