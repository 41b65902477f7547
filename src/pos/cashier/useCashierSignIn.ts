import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { worded } from '@/core/client/failure'
import { startingFromLastKnown } from '@/core/organisation'
import { failureText, fetchRows } from '@/core/queries'
import { useSignedIn } from '@/core/signedIn'
import { useLanguage } from '@/core/texts'
import { toast, useToast } from '@/core/ui'

const REFUSAL = 'cashier-refusal'
const tell = (title: string, description: string) => toast({ id: REFUSAL, title, description, variant: 'destructive' })

/** The people who may sell on a shared till of the branch, and their way in. */
export function useCashierSignIn(branchId: string, onActivated: () => unknown) {
  const { t } = useLanguage()
  const { dismiss } = useToast()
  const userId = useSignedIn().user?.id
  const cashiers = useQuery({
    ...startingFromLastKnown(['pos-cashiers', branchId, userId], () =>
      fetchRows(backendClient.call('list_pos_cashiers', { p_branch_id: branchId })),
    ),
    enabled: Boolean(branchId),
    networkMode: 'always',
    retry: false,
    // until there is somebody to choose
    refetchInterval: ({ state }) => state.status === 'error' && 5000,
  })

  /** Resolves to whether the cashier sells from now on; a PIN that is too short is not tried. */
  async function signIn(cashierId: string, pin: string): Promise<boolean> {
    const { data: refusal, error } = await backendClient.call('set_active_cashier', {
      p_branch_id: branchId,
      p_cashier_id: cashierId,
      p_pin: pin,
    })
    const reason = error ? failureText(error) || t('cashierPin.failed') : refusal
    if (reason) {
      tell(t('cashierPin.error'), reason.includes('Nieprawidlowy') ? t('cashierPin.wrong') : worded(reason))
      return false
    }
    // a refusal from before would cover the till
    dismiss(REFUSAL)
    await onActivated()
    return true
  }
  return {
    cashiers: cashiers.data ?? [],
    isLoading: cashiers.isLoading,
    isFailed: cashiers.isLoadingError,
    signIn,
    tell,
  }
}
