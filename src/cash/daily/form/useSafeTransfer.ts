import { useState } from 'react'
import { backendClient } from '@/core/client/backendClient'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'
import { useWrite } from '../../useWrite'
import type { Moved } from './CashTab'
import type { DailyReportFormValues } from './values'

/** Moves cash from the report's register to a safe, as a withdrawal of the report's day. */
export function useSafeTransfer(
  { cash_register_id, report_date }: DailyReportFormValues,
  refresh: () => Promise<unknown>,
) {
  const { t } = useLanguage()
  const { write, idFor } = useWrite()
  return async function transferToSafe(safe: string | null, amount: number | null): Promise<boolean> {
    const missing = !safe
      ? 'dailyReports.selectSafePlaceholder'
      : !cash_register_id
        ? 'dailyReports.selectCashRegister'
        : !report_date && 'dailyReports.selectDate'
    if (missing) {
      notify.error(`${t('dailyReports.safeTransferError')}: ${t(missing)}`)
      return false
    }
    const transfer = {
      p_source_register_id: cash_register_id,
      p_destination_register_id: safe,
      p_amount: amount,
      p_transaction_date: report_date,
      p_notes: t('dailyReports.safeTransferNote'),
    }
    const isDone = await write(
      backendClient.call('transfer_cash_between_registers', { ...transfer, p_id: idFor(transfer) }),
      t('dailyReports.safeTransferSuccess'),
      t('dailyReports.safeTransferError'),
    )
    void refresh()
    return isDone
  }
}

/** The last transfer to a safe. It outlives a reload: whoever is told once more to move cash would move it twice. */
export function useMoved(reportId: string) {
  const key = `daily-report-moved ${reportId}`
  const [moved, setMoved] = useState(() => JSON.parse(sessionStorage.getItem(key) ?? 'null') as Moved | null)
  const note = (now: Moved) => {
    sessionStorage.setItem(key, JSON.stringify(now))
    setMoved(now)
  }
  return [moved, note] as const
}
