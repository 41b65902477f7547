import { useQuery } from '@tanstack/react-query'
import { useState } from 'react'
import { useOrganization, useUserBranches } from '@/core/organisation'
import { failureText } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { type Days, notify } from '@/core/ui'
import { generateHaccpReportPdf } from './generateHaccpReportPdf'
import { loadHaccpReportData, type ReportRegister, reportRegisters } from './reportData'
import { loadReportSummary } from './summary'

/** What is said of a report takes the place of what was said of the one before. */
const notice = { id: 'haccp-report' }

/** What the branch's registers hold in a period, and their report for the inspector. */
export function useReport(branchId: string, period: Days | null) {
  const { t } = useLanguage()
  const company = useOrganization().currentOrganization?.name
  const branch = useUserBranches({ moduleName: 'haccp' }).accessibleBranches.find(({ id }) => id === branchId)?.name
  const [isWriting, setWriting] = useState(false)
  const summary = useQuery({
    queryKey: ['haccp-export-data', branchId, period && [period.from, period.to]],
    queryFn: () => loadReportSummary(branchId, period!),
    enabled: Boolean(branchId && period),
    staleTime: 0,
    // without a network it says so, instead of waiting for one
    networkMode: 'always',
    refetchOnReconnect: true,
  })

  const generate = async (chosen: readonly ReportRegister[]) => {
    if (!period) return
    setWriting(true)
    try {
      const data = await loadHaccpReportData(branchId, period, chosen)
      const missing = chosen.filter((name) => !data[name])
      if (missing.length > 0 && missing.length === chosen.length) throw new Error(t('errors.loadFailed'))
      await generateHaccpReportPdf(data, period, chosen, [branch, company].filter(Boolean).join(', '))
      const registers = missing.map((name) => t(reportRegisters[name].title)).join(', ')
      if (registers) notify.error(t('haccp.reportLacks', { registers }), notice)
      else notify.success(t('haccp.reportGenerated'), notice)
    } catch (error) {
      console.error('Błąd generowania PDF:', error)
      notify.error(`${t('common.error')}: ${failureText(error)}`, notice)
    } finally {
      setWriting(false)
      // the page tells of the registers what the report told
      void summary.refetch()
    }
  }
  return { summary, generate, isWriting }
}
