/*
 * Reads one page of a branch's register through react-query and returns the query. The view's
 * period and page become the arguments of `load`, and a change of either, or of the branch or
 * filter, is a new query key.
 */
import { keepPreviousData, useQuery } from '@tanstack/react-query'
import { boundsOf, leaveEmptyPage, pageOf, type RegisterView } from './period'

type Shown = Pick<RegisterView, 'period' | 'page'>

const argumentsOf = (branchId: string, { period, page }: Shown) => ({
  p_branch_id: branchId,
  ...pageOf(page),
  ...boundsOf(period),
})
export type PageOfBranch = ReturnType<typeof argumentsOf>

/** The page of a register that is shown; `load` reads it. `filter` is what else narrows the register. */
export function useRegisterRecords<Record>(
  listKey: string,
  branchId: string,
  view: Shown & Pick<RegisterView, 'setPage'>,
  load: (page: PageOfBranch) => Promise<Record[]>,
  filter: string | null = null,
) {
  // `load` is not handed `filter`, so the caller's own function has to apply it; the key holds it
  // to keep differently narrowed pages apart in the cache.
  const records = useQuery({
    queryKey: [listKey, branchId, view.period, filter, view.page],
    queryFn: () => load(argumentsOf(branchId, view)),
    enabled: Boolean(branchId),
    placeholderData: keepPreviousData,
    staleTime: 60_000,
  })
  leaveEmptyPage(view, records)
  return records
}
