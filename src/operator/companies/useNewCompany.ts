import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import type { ServerFunctions } from '@/core/client/schema'
import { failureText, fetchData, fetchRows } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'
import { useCompanyActions } from './useCompany'

/** Says the new company's id, or null when there is none, which the user has then been told. */
export function useNewCompany() {
  const { t } = useLanguage()
  const { reread } = useCompanyActions()
  return async (body: ServerFunctions['admin-create-organization']['body']): Promise<string | null> => {
    try {
      const made = await fetchData(backendClient.invoke('admin-create-organization', { body }))
      notify.success(t('operator.newCompany.created'))
      void reread()
      return made!.organizationId
    } catch (error) {
      notify.error(t('operator.newCompany.failed', { reason: failureText(error) }))
      return null
    }
  }
}

/** People who may administer it, as far as what is typed finds them. */
export const useAccounts = (search: string) =>
  useQuery({
    queryKey: ['accounts', search],
    queryFn: () => fetchRows(backendClient.call('find_accounts', { p_search: search })),
    staleTime: 60_000,
  })
