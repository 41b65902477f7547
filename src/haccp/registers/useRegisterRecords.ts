import { keepPreviousData, useQuery } from '@tanstack/react-query'
import { boundsOf, leaveEmptyPage, pageOf, type RegisterView } from './period'

type Shown = Pick<RegisterView, 'period' | 'page'>

const argumentsOf = (branchId: string, { period, page }: Shown) => ({
  p_branch_id: branchId,
  ...pageOf(page),
  ...boundsOf(period),
})
export type PageOfBranch = ReturnType<typeof argumentsOf>

/** The page of a register that is shown; `load` reads it. */
export function useRegisterRecords<Record>(
  listKey: string,
  branchId: string,
  view: Shown & Pick<RegisterView, 'setPage'>,
  load: (page: PageOfBranch) => Promise<Record[]>,
) {
  const records = useQuery({
    queryKey: [listKey, branchId, view.period, view.page],
    queryFn: () => load(argumentsOf(branchId, view)),
    enabled: Boolean(branchId),
    placeholderData: keepPreviousData,
    staleTime: 60_000,
  })
  leaveEmptyPage(view, records)
  return records
}
