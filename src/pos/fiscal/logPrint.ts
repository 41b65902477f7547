import { backendClient } from '@/core/client/backendClient'
import type { Insert } from '@/core/client/tables'

/** Written without waiting: a log never holds up a sale. */
export function logPrint(row: Insert<'printer_logs'>): void {
  backendClient
    .from('printer_logs')
    .insert(row)
    .then(
      ({ error }) => {
        if (error) console.error('[POS] The printer log was not written:', error.message)
      },
      (failure: unknown) => console.error('[POS] The printer log was not written:', failure),
    )
}
