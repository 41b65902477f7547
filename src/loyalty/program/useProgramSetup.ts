/*
 * Reads and writes a loyalty programme along with the branches it runs in. A save takes two steps,
 * first the programme's row and then its branches, with no transaction around them here. The
 * function from `useSavingSetup` runs either kind of save, then refreshes the cached data and
 * navigates, or turns a refusal into messages keyed by form field.
 */
import { useQuery, useQueryClient } from '@tanstack/react-query'
import { useNavigate } from 'react-router'
import { backendClient } from '@/core/client/backendClient'
import { addOnce, failureOf, fetchData, fetchRows } from '@/core/queries'
import { type TextKey, useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'
import { LOYALTY } from '../shared/paths'
import { readProgram } from '../shared/useLoyaltyProgram'
import type { ProgramEntries } from './program'

/** The organisation's branches, each with whether it takes part. */
const readBranches = (organizationId: string) =>
  fetchRows(
    backendClient
      .from('branches')
      .select(['id', 'name', { loyalty_program_branches: ['program_id'] }])
      .eq('organization_id', organizationId)
      .eq('status', 'active')
      .order('name')
      .order('id'),
  )
export type ProgramBranch = Awaited<ReturnType<typeof readBranches>>[number]

/**
 * With `gcTime` 0 the list leaves the cache once no component uses it, so a later visit does not
 * start from an old choice.
 */
export const useProgramBranches = (organizationId: string) =>
  useQuery({
    queryKey: ['loyalty-program-branches', organizationId],
    queryFn: () => readBranches(organizationId),
    gcTime: 0,
  })

/**
 * One link is enough: branches with 1, 0 and 2 links give the first and third ids.
 */
export const takingPart = (branches: readonly ProgramBranch[]): string[] =>
  branches.filter((branch) => branch.loyalty_program_branches.length > 0).map(({ id }) => id)

export async function readSetup(organizationId: string) {
  // Neither read needs the other, so they run side by side; if one fails, the whole read fails.
  const [program, branches] = await Promise.all([readProgram(organizationId), readBranches(organizationId)])
  return { ...program!, branch_ids: takingPart(branches) }
}

export const setBranches = (p_program_id: string, p_branch_ids: string[]) =>
  fetchData(backendClient.call('loyalty_set_program_branches', { p_program_id, p_branch_ids }))

export async function createProgram(organization_id: string, id: string, entries: ProgramEntries): Promise<void> {
  const { branch_ids, ...columns } = entries
  const row = { ...columns, id, organization_id }
  const table = backendClient.from('loyalty_programs')
  // The id comes from the caller, so the update handed along as the second way can reach the same
  // row.
  await addOnce(table.insert(row), () => table.update(columns).eq('id', id), row)
  await setBranches(id, branch_ids)
}

export async function changeProgram(id: string, { branch_ids, ...changes }: Partial<ProgramEntries>): Promise<void> {
  // A change of branches alone leaves nothing for the row, so the update is skipped.
  if (Object.keys(changes).length > 0)
    await fetchData(backendClient.from('loyalty_programs').update(changes).eq('id', id))
  // An empty list is truthy and still sent, which clears the branches; undefined leaves them
  // alone.
  if (branch_ids) await setBranches(id, branch_ids)
}

/** Saves, and leads back to the programme; what is refused comes back for the form. */
export function useSavingSetup() {
  const { t } = useLanguage()
  const cache = useQueryClient()
  const navigate = useNavigate()
  return async (work: () => Promise<void>, done: TextKey) => {
    try {
      await work()
    } catch (error) {
      const { code, message = '' } = error as { code?: string; message?: string }
      // 23505 is PostgreSQL's code for a broken unique constraint; other failures go to the form
      // as a whole.
      if (code !== '23505') return { form: failureOf(error) }
      // a second window was quicker
      if (message.includes('organization_id')) return { form: t('loyalty.setup.existsAlready') }
      return { slug: t('loyalty.setup.slugTaken') }
    }
    notify.success(t(done))
    // Awaited before leaving, so active queries have refetched by then. Each name matches as a
    // prefix, whatever organisation id follows it in the key.
    await Promise.all(
      ['loyalty-program', 'loyalty-program-branches'].map((name) => cache.invalidateQueries({ queryKey: [name] })),
    )
    void navigate(LOYALTY)
  }
}
