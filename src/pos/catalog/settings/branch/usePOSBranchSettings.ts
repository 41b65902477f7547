import { useIsMutating, useMutation, useQuery, useQueryClient } from '@tanstack/react-query'
import { startingFromLastKnown, useOrganization } from '@/core/organisation'
import { translate } from '@/core/texts'
import { type TitledNotice, toast } from '@/core/ui'
import {
  type BranchSettings,
  type BranchSettingsChange,
  fetchBranchSettings,
  saveBranchSettings,
} from './branchSettings'

/** Several switches in a row leave one word on the screen, the last one's. */
const tell = (notice: TitledNotice) => toast({ ...notice, id: 'pos-branch-settings' })

/** The POS settings of a branch, one copy for the whole application; each screen that opens reads them again. */
export function usePOSBranchSettings(branchId: string | null) {
  const organizationId = useOrganization().currentOrganization?.id
  const queryClient = useQueryClient()
  const queryKey = ['pos-branch-settings', organizationId, branchId]

  const { data, isLoading, refetch } = useQuery({
    ...startingFromLastKnown(queryKey, () =>
      fetchBranchSettings(organizationId!, branchId!, Boolean(queryClient.getQueryData(queryKey))),
    ),
    enabled: Boolean(organizationId && branchId),
    retry: false,
    refetchOnWindowFocus: false,
  })
  const settings = data ?? null

  const { mutateAsync } = useMutation({
    mutationKey: queryKey,
    mutationFn: (changes: BranchSettingsChange) => saveBranchSettings(settings!, changes),
    // a switch moves under the finger, and back when the change was refused
    onMutate: async (changes) => {
      await queryClient.cancelQueries({ queryKey })
      const before = queryClient.getQueryData<BranchSettings>(queryKey)
      queryClient.setQueryData(queryKey, before && { ...before, ...changes })
      return before
    },
    onSuccess: () =>
      tell({
        title: translate('posConfig.page.saved'),
        description: translate('posConfig.branch.updated'),
        duration: 2000,
      }),
    onError: (error, _changes, before) => {
      console.error('Error updating POS branch settings:', error)
      queryClient.setQueryData(queryKey, before)
      tell({
        title: translate('common.error'),
        description: translate('posConfig.branch.settingsNotSaved'),
        variant: 'destructive',
      })
    },
  })

  /** Resolves to whether the changes were saved. */
  const updateSettings = async (changes: BranchSettingsChange): Promise<boolean> => {
    if (!settings) return false
    return mutateAsync(changes).then(
      () => true,
      () => false,
    )
  }
  return {
    /** Null while they are not known and for users who may not read them. */
    settings,
    loading: isLoading,
    saving: useIsMutating({ mutationKey: queryKey }) > 0,
    updateSettings,
    toggleTableServiceMode: (on: boolean) => updateSettings({ table_service_mode: on }),
    refetch,
  }
}
