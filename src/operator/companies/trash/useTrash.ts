import { useQuery, useQueryClient } from '@tanstack/react-query'
import { useEffect, useRef } from 'react'
import { backendClient } from '@/core/client/backendClient'
import type { Procedures } from '@/core/client/schema'
import { failureText, fetchData, fetchRows } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'

export const ERASING_PHRASE = 'USUN NATYCHMIAST I NIEODWRACALNIE'

export type TrashedCompany = Procedures['get_pending_deletion_organizations']['rows']['row']

/** With fewer days left, a company is about to vanish. */
export const FEW_DAYS = 7

/** Its time is up, and it disappears piece by piece. */
export const isBeingErased = ({ deletion_scheduled_at }: TrashedCompany) =>
  Date.parse(deletion_scheduled_at) <= Date.now()

export const useTrash = () =>
  useQuery({
    queryKey: ['org-trash'],
    queryFn: () => fetchRows(backendClient.call('get_pending_deletion_organizations')),
    refetchInterval: ({ state }) => (state.data?.some(isBeingErased) ? 5000 : false),
  })

/** Says whether the company is given up for good; when the last of it is gone, whoever is still here hears it. */
export function useErasing(trashed: TrashedCompany[] | undefined) {
  const { t } = useLanguage()
  const queryClient = useQueryClient()
  const awaited = useRef(new Set<string>())
  useEffect(() => {
    if (!trashed) return
    for (const id of awaited.current) {
      if (trashed.some((company) => company.id === id)) continue
      awaited.current.delete(id)
      notify.success(t('operator.trash.erased'))
      void queryClient.invalidateQueries({ queryKey: ['all-organizations'] })
    }
  }, [trashed, t, queryClient])

  return async (id: string, phrase: string): Promise<boolean> => {
    try {
      const answer = (await fetchData(
        backendClient.call('force_hard_delete_organization', { p_org_id: id, p_confirmation: phrase }),
      )) as { success: boolean; error?: string }
      if (!answer.success) throw new Error(answer.error ?? 'Hard-delete failed')
    } catch (error) {
      notify.error(t('operator.trash.eraseFailed', { reason: failureText(error) }))
      return false
    }
    awaited.current.add(id)
    await queryClient.invalidateQueries({ queryKey: ['org-trash'] })
    return true
  }
}
