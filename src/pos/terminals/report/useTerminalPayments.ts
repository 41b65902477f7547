import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchRows } from '@/core/queries'

const FRESH_MS = 60_000

async function read(branchId: string, from: string, to: string) {
  // the report is read in any case
  await Promise.resolve(backendClient.call('expire_stale_terminal_transactions', { p_branch_id: branchId })).catch(
    () => undefined,
  )
  return fetchRows(
    backendClient.call('get_terminal_payments_report', { p_branch_id: branchId, p_date_from: from, p_date_to: to }),
  )
}

/** What the branch's terminals took, by day and terminal; nothing while a day is missing or they stand the wrong way round. */
export function useTerminalPayments(branchId: string, from: string | null, to: string | null) {
  const isValid = from !== null && to !== null && from <= to
  const query = useQuery({
    queryKey: ['terminal-payments-report', branchId, from, to],
    queryFn: () => read(branchId, from!, to!),
    enabled: isValid && branchId !== '',
    staleTime: FRESH_MS,
  })
  return { query, rows: isValid ? query.data : [] }
}
