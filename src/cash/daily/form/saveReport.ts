import { backendClient } from '@/core/client/backendClient'
import { fetchData } from '@/core/queries'
import type { DailyReportFormValues } from './values'

declare module '@/core/client/schema' {
  interface Shapes {
    'save_daily_report.p_changes': Partial<DailyReportFormValues>
  }
}

export interface Filing {
  /** what the person saw */
  expectedCash: number
  /** where no notes and coins were entered: whether the register was found empty */
  isCounted?: boolean
}

/** Stores what was typed; with `file`, the report is filed or corrected, as long as the register holds what was seen. */
export const saveReport = (id: string, changes: Partial<DailyReportFormValues>, file?: Filing) =>
  fetchData(
    backendClient.call('save_daily_report', {
      p_id: id,
      p_changes: changes,
      p_file: file !== undefined,
      p_expected_cash: file?.expectedCash ?? null,
      p_counted: file?.isCounted ?? null,
    }),
  )

/** What the backend answers when the register has changed since its figures were read. */
export const isOutdated = (error: unknown) => (error as { code?: string }).code === '40001'
/** Somebody has filed the report meanwhile. */
export const isFiledMeanwhile = (error: unknown) => (error as { code?: string }).code === '55000'
/** There is a report of this branch, day and station. */
export const isTwin = (error: unknown) => (error as { code?: string }).code === '23505'
