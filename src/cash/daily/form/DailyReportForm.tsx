import { useState } from 'react'
import { useParams, useSearchParams } from 'react-router'
import { useLanguage } from '@/core/texts'
import { Loaded, PageHeader } from '@/core/ui'
import { OpenReport } from './OpenReport'
import { useStoredReport } from './useReportSources'

/** The close-of-day report: a new one, a draft, or a filed one to be corrected. */
export default function DailyReportForm() {
  const { id } = useParams()
  const [address] = useSearchParams()
  // a new report names its draft in the address, where a reload finds it
  const [draft] = useState(() => address.get('draft'))
  const stored = id ?? draft
  return stored ? <StoredReport key={stored} id={stored} isNew={!id} /> : <OpenReport key="new" isNew />
}

function StoredReport({ id, isNew }: { id: string; isNew: boolean }) {
  const { t } = useLanguage()
  const report = useStoredReport(id)
  if (report.data) return <OpenReport stored={report.data} isNew={isNew} />
  return (
    <>
      <PageHeader
        title={t('dailyReports.editDraft')}
        back={{ to: '/dashboard/daily-reports', label: t('dailyReports.back') }}
      />
      <Loaded from={report}>{() => null}</Loaded>
    </>
  )
}
