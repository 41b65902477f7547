import { formatMoment, shortDay } from '@/core/dates'
import { foldPolishDiacritics as fold } from '@/core/documents'
import { saveFile } from '@/core/files/saveFile'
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
  t: (key: string) => string,
): Promise<void> {
  const generated = `${t('haccp.generatedAt')}: ${formatMoment(Date.now())}`
  const bytes = await writeReport({
    owner: fold(owner),
    period: `Okres: ${shortDay(from)} - ${shortDay(to)}`,
    generated: fold(generated),
    foot: fold(`${t('haccp.fullReport')} | ${generated}`),
    page: fold(t('common.page')),
    of: fold(t('common.of')),
    sections: await sectionsOf(data, chosen, t),
  })
  const days = [from, to].map((day) => day.replaceAll('-', ''))
  saveFile(
    new Blob([bytes as BlobPart], { type: 'application/pdf' }),
    `HACCP_${t('haccp.fullReport')}_${days.join('_')}.pdf`,
  )
}
