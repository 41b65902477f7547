import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { useSignedIn } from '@/core/signedIn'
import { translate } from '@/core/texts'
import { notify } from '@/core/ui'
import { startingFromLastKnown } from './lastKnown'

export interface ActiveCashier {
  cashier_id: string
  cashier_name: string
}

declare module '@/core/client/schema' {
  interface Shapes {
    get_active_cashier: ActiveCashier | null
  }
}

/** Whether a shared till is signed in, and who sells on it at present. */
export function usePosTerminal() {
  const userId = useSignedIn().user?.id

  const terminal = useQuery({
    ...startingFromLastKnown(['is-pos-terminal', userId], async () => {
      const { data, error } = await backendClient
        .from('profiles')
        .select(['is_pos_terminal'])
        .eq('id', userId!)
        .maybeSingle()
      if (error) throw error
      return data?.is_pos_terminal === true
    }),
    enabled: Boolean(userId),
    staleTime: 5 * 60_000,
  })
  const isTerminal = terminal.data === true

  const cashier = useQuery({
    ...startingFromLastKnown(['active-cashier', userId], async () => {
      const { data, error } = await backendClient.call('get_active_cashier')
      if (error) throw error
      return data
    }),
    enabled: Boolean(userId) && isTerminal,
    staleTime: 30_000,
  })

  return {
    isTerminal,
    isTerminalLoading: terminal.isLoading,
    activeCashier: cashier.data ?? null,
    // a read that is tried again after a lost network does not take the PIN screen from under somebody's fingers
    activeCashierLoading: cashier.isLoading && !cashier.isFetched,
    refetchActiveCashier: cashier.refetch,
    /** Says why somebody else cannot take over; resolves to whether the till is free now. */
    clearCashier: async (): Promise<boolean> => {
      const { error } = await backendClient.call('clear_active_cashier')
      if (error) {
        notify.error(translate(error.status === 0 ? 'organization.cashierStays' : 'common.unknownError'))
        return false
      }
      await cashier.refetch()
      return true
    },
  }
}
