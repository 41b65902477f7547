import type { Attachments } from '../attachments/useAttachments'
import type { DailyReportFormValues } from './values'

/** What each part of the form works on. */
export interface PartProps {
  values: DailyReportFormValues
  change: (changes: Partial<DailyReportFormValues>) => void
  attachments: Attachments
  canChange: boolean
}
