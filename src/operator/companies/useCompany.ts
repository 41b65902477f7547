/*
 * Reads a single company and offers the actions on a whole one: switching it on or off, moving it
 * to the trash and restoring it. Each action hands its request to act, which shows the success or
 * failure message and turns the outcome into a boolean. After a success the cached queries that
 * show companies are invalidated.
 */
import { useQuery, useQueryClient } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import type { Procedures } from '@/core/client/schema'
import { failureText, fetchData, fetchRows } from '@/core/queries'
import { type TextKey, useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'

export type Company = Procedures['get_company']['rows']['row']

/** The operator is asked in other words; whoever deletes his own company types it. */
const PHRASE = 'USUŃ WSZYSTKIE MOJE DANE Z TEGO SYSTEMU'

export const useCompany = (id: string | undefined) =>
  useQuery({
    queryKey: ['organization-details', id],
    // The assertion rests on enabled, which holds the query back until there is an id. No row
    // becomes null, because a query function must not resolve to undefined.
    queryFn: async () => (await fetchRows(backendClient.call('get_company', { p_org_id: id! })))[0] ?? null,
    enabled: id !== undefined,
    staleTime: 60_000,
  })

/** What the operator does with a whole company. Each says whether it is done; the user has then been told. */
export function useCompanyActions() {
  const { t } = useLanguage()
  const queryClient = useQueryClient()
  // Keys match by prefix, so 'all-organizations' alone covers every search and page that
  // useCompanies has cached.
  const reread = () =>
    Promise.all(
      ['organization-details', 'all-organizations', 'org-trash'].map((key) =>
        queryClient.invalidateQueries({ queryKey: [key] }),
      ),
    )
  // The work returns the text to show on success and throws to signal failure; failed must be a
  // text that takes a reason.
  async function act(work: () => Promise<string>, failed: TextKey): Promise<boolean> {
    try {
      const done = await work()
      notify.success(done)
    } catch (error) {
      notify.error(t(failed, { reason: failureText(error) }))
      return false
    }
    // Awaited, so a caller's busy state lasts until the lists on screen have been refetched.
    await reread()
    return true
  }
  return {
    reread,
    changeStatus: (id: string, status: 'active' | 'inactive') =>
      act(async () => {
        await fetchData(backendClient.from('organizations').update({ status }).eq('id', id))
        return t(status === 'active' ? 'operator.company.switchedOn' : 'operator.company.switchedOff')
      }, 'operator.company.statusFailed'),
    moveToTrash: (organizationId: string) =>
      act(async () => {
        const answer = await fetchData(
          backendClient.invoke('delete-organization', { body: { organizationId, confirmationPhrase: PHRASE } }),
        )
        // An error carried inside the answer is thrown, so that act handles it like a failed
        // request.
        if (answer?.error) throw new Error(answer.error)
        return t('operator.company.inTrash')
      }, 'operator.company.trashFailed'),
    restore: (organizationId: string) =>
      act(async () => {
        const answer = await fetchData(backendClient.invoke('restore-organization', { body: { organizationId } }))
        if (answer?.error) throw new Error(answer.error)
        return answer?.message || t('operator.trash.restored')
      }, 'operator.trash.restoreFailed'),
  }
}
