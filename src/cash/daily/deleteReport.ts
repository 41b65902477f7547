import { backendClient } from '@/core/client/backendClient'
import { removeStorageFiles } from '@/core/files'
import { fetchData } from '@/core/queries'

/** Deletes a report with all that hangs on it; a file that stays behind keeps nobody waiting. */
export async function deleteReport(id: string): Promise<void> {
  const files = await fetchData(backendClient.call('delete_daily_report', { p_id: id }))
  await removeStorageFiles('daily-reports', files).catch((error: unknown) =>
    console.error('Scans of a deleted daily report were left behind:', error),
  )
}
