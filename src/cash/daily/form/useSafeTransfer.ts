import { useQueryClient } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchData } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'
import { isUnreached } from './saveReport'
import type { DailyReportFormValues } from './values'

/** Moves cash from the report's register to a safe, as a withdrawal of the report's day. */
export function useSafeTransfer(
  { cash_register_id, report_date }: DailyReportFormValues,
  refresh: () => Promise<unknown>,
) {
  const { t } = useLanguage()
  const queryClient = useQueryClient()
  return async function transferToSafe(safe: string | null, amount: number | null): Promise<boolean> {
    try {
      if (!amount || amount <= 0) throw new Error('Invalid amount')
      if (!safe) throw new Error('No safe selected')
      if (!cash_register_id) throw new Error('No source register')
      if (!report_date) throw new Error(t('dailyReports.selectDate'))
      await fetchData(
        backendClient.call('transfer_cash_between_registers', {
          p_source_register_id: cash_register_id,
          p_destination_register_id: safe,
          p_amount: amount,
          p_transaction_date: report_date,
          p_notes: t('dailyReports.safeTransferNote'),
        }),
      )
      notify.success(t('dailyReports.safeTransferSuccess'))
      return true
    } catch (error) {
      const reason = isUnreached(error) ? t('dailyReports.transferUnsure') : (error as Error).message
      notify.error(`${t('dailyReports.safeTransferError')}: ${reason}`, { duration: 8000 })
      return false
    } finally {
      void refresh()
      void queryClient.invalidateQueries({ queryKey: ['cash-transactions'] })
      void queryClient.invalidateQueries({ queryKey: ['cash-register'] })
    }
  }
}
