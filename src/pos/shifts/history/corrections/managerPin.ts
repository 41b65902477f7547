import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { worded } from '@/core/client/failure'
import { failureText, fetchData } from '@/core/queries'
import { translate } from '@/core/texts'

const FRESH_MS = 5 * 60_000

export const SHORTEST_PIN = 4
const LONGEST_PIN = 6

/** What of the typed text may be a PIN. */
export const asPin = (typed: string) => typed.replace(/\D/g, '').slice(0, LONGEST_PIN)

/** The reason why a PIN does not count; nothing when it does. */
export async function refusalOfPin(branchId: string, pin: string): Promise<string | null> {
  const { data, error } = await backendClient.call('verify_manager_pin', { p_branch_id: branchId, p_pin: pin })
  if (error) return failureText(error)
  return data.ok ? null : data.error ? worded(data.error) : translate('posHistory.void.wrongPin')
}

/** Whether a void takes a manager here; as long as nobody knows, it does. */
export function useAsksManagerPin(branchId: string): boolean {
  const { data } = useQuery({
    queryKey: ['require-manager-pin-void', branchId],
    queryFn: () => fetchData(backendClient.call('asks_manager_pin', { p_branch_id: branchId })),
    enabled: Boolean(branchId),
    staleTime: FRESH_MS,
  })
  return data !== false
}
