import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchRows } from '@/core/queries'

const read = (branch: string) => fetchRows(backendClient.call('invoice_numbering', { p_branch_id: branch }))

/** How the branch numbers its invoices, its defaults first, and what the next one of each pattern would be called. */
export const useInvoicePatterns = (branch: string | null, isWanted: boolean) =>
  useQuery({
    queryKey: ['invoice-patterns-for-form', branch],
    queryFn: () => read(branch!),
    enabled: isWanted && branch !== null,
    staleTime: 0,
  })

type Pattern = Awaited<ReturnType<typeof read>>[number]

export const findInvoicePattern = (patterns: readonly Pattern[] = [], type: string): Pattern | undefined =>
  patterns.find((pattern) => pattern.invoice_type === type)
