/*
 * Offers a change that takes a telephone number, has the database clear it within one
 * organization, and reports the count it gets back.
 */
import { backendClient } from '@/core/client/backendClient'
import { failureOf, fetchData } from '@/core/queries'
import { useChange } from '@/core/queries/useChange'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'
import { HISTORY_KEY } from './useHistoryOrders'

/** Empties names, telephones and addresses in what was ordered and booked with a number. */
export function useForgetGuest(organizationId: string | undefined) {
  const { t } = useLanguage()
  return useChange(
    (phone: string) =>
      fetchData(backendClient.call('forget_guest_phone', { p_organization_id: organizationId!, p_phone: phone })),
    {
      renews: [HISTORY_KEY],
      // A count of 0 picks the text that nobody was found; any other count goes into the text
      // itself.
      done: (count) => notify.success(t(count ? 'posHistory.forgotten' : 'posHistory.nobodyToForget', { count })),
      failed: failureOf,
    },
  )
}
