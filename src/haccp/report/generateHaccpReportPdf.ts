/*
 * Puts the owner, period, page words and chosen sections together in Polish, has `writeReport`
 * turn them into the bytes of a PDF, and saves that under a name made from the period.
 */
import { formatMoment, shortDay } from '@/core/dates'
import { saveFile } from '@/core/files/saveFile'
import { inPolish } from '@/core/texts'
import { type Days } from '@/core/ui'
import type { HaccpReportData, ReportRegister } from './reportData'
import { sectionsOf } from './sections'
import { writeReport } from './writeReport'

/** Saves the chosen registers as one paper. `owner` is whose they are: the branch and its company. */
export async function generateHaccpReportPdf(
  data: HaccpReportData,
  { from, to }: Days,
  chosen: readonly ReportRegister[],
  owner: string,
): Promise<void> {
  // Taken once, so that both places on the paper tell the same moment.
  const generated = `${inPolish('haccp.generatedAt')}: ${formatMoment(Date.now())}`
  const bytes = await writeReport({
    owner,
    period: `Okres: ${shortDay(from)} - ${shortDay(to)}`,
    generated,
    foot: `${inPolish('haccp.fullReport')} | ${generated}`,
    page: inPolish('common.page'),
    of: inPolish('common.of'),
    sections: await sectionsOf(data, chosen),
  })
  // The days from 2026-06-01 to 2026-06-30 end the file name as `20260601_20260630`.
  const days = [from, to].map((day) => day.replaceAll('-', ''))
  saveFile(
    new Blob([bytes as BlobPart], { type: 'application/pdf' }),
    `HACCP_${inPolish('haccp.fullReport')}_${days.join('_')}.pdf`,
  )
}
