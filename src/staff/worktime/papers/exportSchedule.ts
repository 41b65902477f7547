import { saveFile } from '@/core/files/saveFile'
import { failureText } from '@/core/queries'
import { translate } from '@/core/texts'
import { notify } from '@/core/ui'
import { monthCalendarPaper, monthListPaper, weekCalendarPaper, weekListPaper } from './schedulePapers'

/** Saves what a view of the schedule shows on the user's device. */
const exportOf =
  <Given extends unknown[]>(write: (...given: Given) => Promise<{ bytes: Uint8Array; name: string }>) =>
  async (...given: Given): Promise<void> => {
    try {
      const { bytes, name } = await write(...given)
      saveFile(new Blob([bytes as BlobPart], { type: 'application/pdf' }), name)
    } catch (error) {
      notify.error(`${translate('schedulePapers.failed')}: ${failureText(error)}`)
    }
  }

export const exportMonthCalendarPdf = exportOf(monthCalendarPaper)
export const exportWeekCalendarPdf = exportOf(weekCalendarPaper)
export const exportMonthListPdf = exportOf(monthListPaper)
export const exportWeekListPdf = exportOf(weekListPaper)
