/*
 * Reads and stores one setting of the current organisation, which says whether messages wait for
 * approval. Saving marks the stored value as out of date, so that it is read again, whether the
 * saving succeeded or not.
 */
import { useMutation, useQuery, useQueryClient } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'
import { fetchData } from '@/core/queries'

/** "preview": somebody reads each message first. "auto": they go out at once. */
export type SendMode = 'preview' | 'auto'

const KEY = 'wa_send_mode'

/** Whether notices wait for approval; they do unless the organisation says otherwise. */
export function useWaSendMode() {
  const id = useOrganization().currentOrganization?.id
  const cache = useQueryClient()
  const stored = useQuery({
    queryKey: ['wa-send-mode', id],
    queryFn: async (): Promise<SendMode> => {
      const settings = backendClient.from('app_settings').select(['value'])
      const setting = await fetchData(settings.eq('organization_id', id!).eq('key', KEY).maybeSingle())
      // A missing row or an unknown value also means preview, so messages go out at once only
      // where exactly "auto" is stored.
      return setting?.value === 'auto' ? 'auto' : 'preview'
    },
    enabled: Boolean(id),
  })
  const save = useMutation({
    // One row for each organisation and key: a second save overwrites the first.
    mutationFn: (value: SendMode) =>
      fetchData(
        backendClient
          .from('app_settings')
          .upsert({ organization_id: id!, key: KEY, value }, { onConflict: ['organization_id', 'key'] }),
      ),
    onSettled: () => cache.invalidateQueries({ queryKey: ['wa-send-mode'] }),
  })
  // The mode reads preview while loading as well; isLoading tells the two apart.
  return {
    sendMode: stored.data ?? 'preview',
    isLoading: stored.isLoading,
    setMode: save.mutateAsync,
    isSaving: save.isPending,
  }
}
