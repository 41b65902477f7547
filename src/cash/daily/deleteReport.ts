import { backendClient } from '@/core/client/backendClient'
import { fetchData } from '@/core/queries'

/** Deletes a report with all that hangs on it. */
export const deleteReport = (id: string) => fetchData(backendClient.call('delete_daily_report', { p_id: id }))
