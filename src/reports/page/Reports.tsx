/*
 * Shows placeholder lines until the permissions and the organisation are known, then either the
 * tabs of the reports or a notice that access is missing. The tabs are keyed by the organisation's
 * id, so a switch to another organisation mounts them afresh with nothing chosen. Which tabs
 * appear follows from REPORT_TABS, cut down to those the permissions allow.
 */
import { Lock } from 'lucide-react'
import { Suspense, useState } from 'react'
import { useOrganization } from '@/core/organisation'
import { usePermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import { EmptyState, PageHeader, SkeletonLines, TabPanel, Tabs } from '@/core/ui'
import { useFinanceChoice } from '../finance/useFinanceChoice'
import { REPORT_TABS, type ReportTab } from './tabs'

/** How the business goes: each tab is a report that somebody may be allowed to see or not. */
export default function Reports() {
  const { t } = useLanguage()
  const { currentOrganization, hasModuleAccess } = useOrganization()
  const { loading } = usePermissions()
  return (
    <>
      <PageHeader title={t('reports.title')} />
      {loading || !currentOrganization ? (
        <SkeletonLines />
      ) : hasModuleAccess('reports') ? (
        <ReportTabs key={currentOrganization.id} />
      ) : (
        <EmptyState icon={Lock} title={t('reports.noAccess')}>
          {t('reports.noAccessText')}
        </EmptyState>
      )}
    </>
  )
}

function ReportTabs() {
  const { t } = useLanguage()
  const { canAccessReportTab } = usePermissions()
  const tabs = REPORT_TABS.filter(({ value }) => canAccessReportTab(value))
  const [chosen, choose] = useState<ReportTab | null>(null)
  // Worked out at each render: a chosen tab that is no longer allowed gives way to the first
  // allowed one, and undefined is left where none is.
  const open = tabs.find(({ value }) => value === chosen) ?? tabs[0]
  // what is chosen there stays while one looks at another report
  const finance = useFinanceChoice(open?.value === 'finance')
  // Has to stand after the hooks, since React needs the same hooks called in every render.
  if (!open) return null
  return (
    <Tabs
      aria-label={t('reports.title')}
      tabs={tabs.map(({ value, name }) => ({ value, label: t(`reports.tabs.${name}`) }))}
      value={open.value}
      onValueChange={choose}
    >
      <TabPanel key={open.value} value={open.value} className="pt-4">
        <Suspense fallback={<SkeletonLines />}>
          <open.Content finance={finance} />
        </Suspense>
      </TabPanel>
    </Tabs>
  )
}
