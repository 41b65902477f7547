/*
 * Reads whether a PIN exists and saves a new one through two backend calls, both bound to the
 * current organisation; a successful save marks the cached answer stale so that isSet catches up.
 */
import { useQuery, useQueryClient } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'
import { failureText, fetchData } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { useToast } from '@/core/ui'

/** The PIN by which the signed-in user sells on the shared tills of the current organisation. */
export function useCashierPin() {
  const { t } = useLanguage()
  const { toast } = useToast()
  const queryClient = useQueryClient()
  const organizationId = useOrganization().currentOrganization?.id
  const queryKey = ['has-cashier-pin', organizationId]
  const { data } = useQuery({
    queryKey,
    queryFn: () => fetchData(backendClient.call('has_cashier_pin', { p_organization_id: organizationId! })),
    enabled: Boolean(organizationId),
    staleTime: 60_000,
  })

  /** Says whether it is saved. */
  async function save(pin: string): Promise<boolean> {
    // The organisation is taken for granted here, so save may be called only while isPossible is
    // true.
    const { error } = await backendClient.call('set_cashier_pin', { p_organization_id: organizationId!, p_pin: pin })
    if (error) {
      toast({
        title: t('common.error'),
        description: failureText(error) || t('settings.pin.failed'),
        variant: 'destructive',
      })
      return false
    }
    toast({ title: t('settings.pin.saved'), description: t('settings.pin.savedDescription') })
    // Otherwise the old answer could stand for the 60 seconds of staleTime.
    await queryClient.invalidateQueries({ queryKey })
    return true
  }
  // While the answer is loading or has failed, data is undefined and counts as not set.
  return { isSet: data === true, isPossible: organizationId !== undefined, save }
}
