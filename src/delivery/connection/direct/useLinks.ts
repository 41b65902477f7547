import { useMutation, useQuery, useQueryClient } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { openWindow } from '@/core/openWindow'
import { fetchData } from '@/core/queries'
import { translate } from '@/core/texts'
import { notify } from '@/core/ui'
import { describeFunctionError } from '../../orders/describeFunctionError'
import type { DirectPlatform, SignInPlatform } from '../../serverFunctions'
import { signInFeatures, useSignedInWindow } from '../signInWindow'

const reportFailure = async (failure: unknown) =>
  notify.error(`${translate('deliveryConnection.failed.connect')}: ${await describeFunctionError(failure)}`)

/** The branch's restaurants at the platforms that the server reaches by itself. */
export function useLinks(branch_id: string) {
  const queryClient = useQueryClient()
  const queryKey = ['delivery-links', branch_id]
  const readAgain = () => queryClient.invalidateQueries({ queryKey })
  const links = useQuery({
    queryKey,
    queryFn: async () =>
      (await fetchData(backendClient.invoke('delivery-links', { body: { action: 'list', branch_id } })))?.links ?? [],
    enabled: Boolean(branch_id),
  })
  useSignedInWindow(() => void readAgain(), 'delivery-linked')

  const signIn = useMutation({
    mutationFn: (platform: SignInPlatform) =>
      openWindow(
        async () => {
          const body = { action: 'begin', branch_id, platform } as const
          return (await fetchData(backendClient.invoke('delivery-links', { body })))?.auth_url
        },
        'delivery-link',
        signInFeatures(),
      ),
    onError: reportFailure,
  })
  const enter = useMutation({
    mutationFn: (store_id: string) =>
      fetchData(backendClient.invoke('delivery-links', { body: { action: 'enter', branch_id, store_id } })),
    onSuccess: (_, restaurant) => {
      notify.success(translate('directLinks.linked', { restaurant }))
      return readAgain()
    },
    onError: reportFailure,
  })
  const end = useMutation({
    mutationFn: (platform: DirectPlatform) =>
      fetchData(backendClient.invoke('delivery-links', { body: { action: 'end', branch_id, platform } })),
    onSuccess: () => {
      notify.success(translate('directLinks.ended'))
      return readAgain()
    },
    onError: reportFailure,
  })
  return { links, signIn, enter, end }
}
