/*
 * Reads and changes the branch's direct links through one server function, where the action in the
 * body says what is wanted. Two hooks share one cached list per branch: one pauses and resumes
 * orders, the other links and unlinks restaurants. Since both use the same key, a change through
 * either makes the list be read again for both. A sign-in ends in another window, and its news
 * arrives as a message instead of a mutation's result.
 */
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

/**
 * The branch is part of the key, so switching branches never shows the links of the former one.
 */
const keyOf = (branch_id: string) => ['delivery-links', branch_id]

const linksOf = (branch_id: string) => ({
  queryKey: keyOf(branch_id),
  // An answer without links becomes an empty list, because a query function must not return
  // undefined.
  queryFn: async () =>
    (await fetchData(backendClient.invoke('delivery-links', { body: { action: 'list', branch_id } })))?.links ?? [],
  enabled: Boolean(branch_id),
})

/**
 * Somebody at another till or at the platform may change the pause, so the list is read every half
 * minute where the pause is shown.
 */
const OTHERS_CHANGE_IT_MS = 30_000

/** Whether these restaurants take orders; nothing where the branch has none. */
export function useLinksPause(branch_id: string) {
  const queryClient = useQueryClient()
  const { data: links = [] } = useQuery({ ...linksOf(branch_id), refetchInterval: OTHERS_CHANGE_IT_MS })
  // One mutation for both directions: a number of minutes pauses, null resumes. So 30 sends a
  // pause with duration_minutes 30, and null sends a resume without a duration.
  const change = useMutation({
    mutationFn: (minutes: number | null) =>
      fetchData(
        backendClient.invoke('delivery-links', {
          body:
            minutes === null
              ? { action: 'resume', branch_id }
              : { action: 'pause', branch_id, duration_minutes: minutes },
        }),
      ),
    onSuccess: (_, minutes) =>
      notify.success(translate(`deliveryConnection.done.${minutes === null ? 'resume' : 'pause'}`)),
    onError: async (failure) =>
      notify.error(`${translate('deliveryConnection.failed.other')}: ${await describeFunctionError(failure)}`),
    // some may have heard it where others have not
    onSettled: () => queryClient.invalidateQueries({ queryKey: keyOf(branch_id) }),
  })
  // One restaurant with a working key is enough to count as linked, and one with an end of pause
  // is enough to count as paused, even if others still take orders.
  return {
    isLinked: links.some(({ restaurant, is_refused }) => restaurant && !is_refused),
    isPaused: links.some(({ paused_until }) => paused_until),
    change,
  }
}

/** The branch's restaurants at the platforms that the server reaches by itself. */
export function useLinks(branch_id: string) {
  const queryClient = useQueryClient()
  const readAgain = () => queryClient.invalidateQueries({ queryKey: keyOf(branch_id) })
  const links = useQuery(linksOf(branch_id))
  // The sign-in window reports here once the platform is linked; signIn itself is over before that
  // and therefore neither announces success nor reads the list.
  useSignedInWindow(() => void readAgain(), 'delivery-linked')

  const signIn = useMutation({
    mutationFn: (platform: SignInPlatform) =>
      openWindow(
        async () => {
          // The constant type keeps begin as that very word, not any string, so that the body fits
          // the function's declared actions.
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
    // Returning the promise of the new reading keeps the mutation pending until the list is fresh,
    // so the button stays busy and the old state is not offered again in between.
    onSuccess: (_, restaurant) => {
      notify.success(translate('directLinks.linked', { restaurant }))
      return readAgain()
    },
    onError: reportFailure,
  })
  // Works for directly entered and signed-in platforms alike, as the platform's name is all it
  // needs besides the branch.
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
