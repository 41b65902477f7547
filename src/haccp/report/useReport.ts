import { useQuery } from '@tanstack/react-query'
import { useState } from 'react'
import { saveFile } from '@/core/files/saveFile'
import { useOrganization, useUserBranches } from '@/core/organisation'
import { failureText } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { type Days, notify, shortDay } from '@/core/ui'
import { foldPolishDiacritics } from '@/core/documents'
import { writeMoment } from '../registers/wallTime'
import { loadHaccpReportData, type ReportRegister, reportRegisters } from './reportData'
import { sectionsOf } from './sections'
import { writeReport } from './writeReport'

const id = 'haccp-report'

/** What the branch's registers hold in a period, and their report for the inspector. */
export function useReport(branchId: string, period: Days | null) {
  const { t } = useLanguage()
  const company = useOrganization().currentOrganization?.name
  const branch = useUserBranches({ moduleName: 'haccp' }).accessibleBranches.find(({ id }) => id === branchId)?.name
  const [isWriting, setWriting] = useState(false)
  const loaded = useQuery({
    queryKey: ['haccp-export-data', branchId, period && [period.from, period.to]],
    queryFn: () => loadHaccpReportData(branchId, period!),
    enabled: Boolean(branchId && period),
    staleTime: 0,
    // comparing thousands of records with those before would stop the page
    structuralSharing: false,
  })
  const missingIn = (data: object, names: readonly ReportRegister[]) => names.filter((name) => !(name in data))

  const generate = async (chosen: readonly ReportRegister[]) => {
    if (!loaded.data || !period) return notify.error(t('common.error'))
    setWriting(true)
    try {
      // an inspector reads the registers as they are now, not as they were when the page was opened
      const data = (await loaded.refetch({ cancelRefetch: false })).data ?? loaded.data
      if (chosen.length > 0 && missingIn(data, chosen).length === chosen.length) throw new Error(t('errors.loadFailed'))
      const { from, to } = period
      const generated = `${t('haccp.generatedAt')}: ${writeMoment(new Date().toISOString())}`
      const fold = foldPolishDiacritics
      const bytes = await writeReport({
        owner: fold([branch, company].filter(Boolean).join(', ')),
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
      const missing = missingIn(data, chosen).map((name) => t(reportRegisters[name].title))
      // what is said now takes the place of what was said of the try before
      if (missing.length > 0) notify.error(t('haccp.reportLacks', { registers: missing.join(', ') }), { id })
      else notify.success(t('haccp.reportGenerated'), { id })
    } catch (error) {
      console.error('Błąd generowania PDF:', error)
      notify.error(`${t('common.error')}: ${failureText(error)}`, { id })
    } finally {
      setWriting(false)
    }
  }
  return { loaded, generate, isWriting }
}
