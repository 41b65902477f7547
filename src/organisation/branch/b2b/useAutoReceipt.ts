/*
 * Reads and writes the one column that switches automatic receipt for a branch. After a change
 * both queries that hold the branch's data are renewed, so the switch shows what is stored.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchData } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'
import { useChange } from '@/core/queries/useChange'

/** Whether the branch takes in shipped goods by itself. */
export function useAutoReceipt(branchId: string) {
  const { t } = useLanguage()
  const settings = useQuery({
    queryKey: ['branch-b2b-settings', branchId],
    queryFn: () => fetchData(backendClient.from('branches').select(['b2b_auto_receipt']).eq('id', branchId).single()),
  })
  // The update is followed by `isOn` as its result, since `done` needs the new value to choose
  // between the two messages.
  const change = useChange(
    (isOn: boolean) =>
      fetchData(backendClient.from('branches').update({ b2b_auto_receipt: isOn }).eq('id', branchId)).then(() => isOn),
    {
      renews: [
        ['branch-b2b-settings', branchId],
        ['branch', branchId],
      ],
      done: (isOn) => notify.success(t(isOn ? 'branchB2B.switchedOn' : 'branchB2B.switchedOff')),
      // An empty message falls back to the general text.
      failed: ({ message }) => message || t('branchB2B.switchFailed'),
    },
  )
  return { settings, change }
}
