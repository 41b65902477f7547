/*
 * Turns the chosen view of the schedule into a PDF and hands it to the browser as a file.
 * `exportView` picks the writer from `papers` and reports a failure as a notice, so its caller
 * gets no rejected promise.
 */
import { saveFile } from '@/core/files/saveFile'
import { failureText } from '@/core/queries'
import { translate } from '@/core/texts'
import { notify } from '@/core/ui'
import { weekOf, weeksOfMonth } from '../schedule/period'
import type { ListedEntry } from '../schedule/useScheduleEntries'
import { exportMonthCalendarPdf, exportMonthListPdf, exportWeekCalendarPdf, exportWeekListPdf } from './schedulePapers'

export type View = 'month-calendar' | 'week-calendar' | 'month-list' | 'week-list'

/**
 * The Record type demands a writer for every view. Each gets one selected day and derives its own
 * span from it: the month calendar takes whole weeks, the week views take the week around that
 * day.
 */
const papers: Record<View, (entries: ListedEntry[], day: string) => Promise<{ bytes: Uint8Array; name: string }>> = {
  'month-calendar': (entries, day) => exportMonthCalendarPdf(entries, day, weeksOfMonth(day)),
  'week-calendar': (entries, day) => exportWeekCalendarPdf(entries, weekOf(day)),
  'month-list': exportMonthListPdf,
  'week-list': (entries, day) => exportWeekListPdf(entries, weekOf(day)),
}

/** Saves what a view of the schedule shows on the user's device. */
export async function exportView(view: View, entries: ListedEntry[], day: string): Promise<void> {
  try {
    // The await must stay inside the try, or a paper that fails to be written would escape the
    // notice.
    const { bytes, name } = await papers[view](entries, day)
    saveFile(new Blob([bytes as BlobPart], { type: 'application/pdf' }), name)
  } catch (error) {
    notify.error(`${translate('schedulePapers.failed')}: ${failureText(error)}`)
  }
}
