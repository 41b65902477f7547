/*
 * Shows the page of registers: a header with the choice of branch, and a tab for each register.
 * usePlace decides which branch and tab are shown, and changes to either go back through it. Its
 * chooseTab is also handed down through Opening, so that a register can open another one, at a
 * given part if need be.
 */
import { Download, RefreshCw } from 'lucide-react'
import { Suspense } from 'react'
import { documentationLink } from '@/core/routes/documentationLink'
import { useLanguage } from '@/core/texts'
import { Button, EmptyState, IconButton, PageHeader, SkeletonLines, TabPanel, Tabs } from '@/core/ui'
import { useDashboardStats } from '../dashboard/useDashboardStats'
import { Opening } from './opening'
import { registerNames, registers } from './registers'
import { usePlace } from './usePlace'

/** The food-safety registers of one branch. */
export default function HaccpPage() {
  const { t } = useLanguage()
  // branchId is an empty text while the branch is still sought and also when the wanted one is not
  // open to the user; loading tells the two apart.
  const { branches, loading, branchId, tab, part, chooseBranch, chooseTab } = usePlace()
  // Serves the page itself twice: for the number of unread alerts on their tab, which is 0 until
  // the figures arrive, and for the refresh button, which fetches these figures again.
  const stats = useDashboardStats(branchId)
  // Without any branch, once loading is over, a notice replaces the tabs altogether. Otherwise the
  // tabs stay, and inside them comes the register, the grey lines while loading, or the notice
  // about a closed branch.
  return (
    <>
      <PageHeader
        title={t('haccp.title')}
        documentation={documentationLink('/dokumentacja', t('haccp.documentation'))}
        branch={{ branches, value: branchId, onValueChange: chooseBranch }}
      >
        <IconButton
          className="max-md:hidden"
          icon={RefreshCw}
          label={t('haccp.refresh')}
          busy={stats.isRefetching}
          onClick={() => void stats.refetch()}
        />
        <Button variant="plain" className="max-lg:hidden" icon={Download} onClick={() => chooseTab('export')}>
          {t('haccp.exportSanepid')}
        </Button>
      </PageHeader>
      {branches.length === 0 && !loading ? (
        <EmptyState title={t('haccp.noBranches')}>{t('haccp.noBranchesText')}</EmptyState>
      ) : (
        <Tabs
          aria-label={t('haccp.title')}
          value={tab}
          onValueChange={(name) => chooseTab(name)}
          tabs={registerNames.map((name) => ({
            value: name,
            label: t(registers[name].label),
            ...(name === 'alerts' && { count: stats.data?.alerts.unread ?? 0, wrong: true }),
          }))}
        >
          <Opening value={chooseTab}>
            {registerNames.map((name) => {
              // The capital letter is needed: JSX takes a lower-case name for an HTML element and
              // not for a component.
              const { Register } = registers[name]
              return (
                <TabPanel key={name} value={name} className="mt-5">
                  {branchId ? (
                    <Suspense fallback={<SkeletonLines />}>
                      {/* what one typed for a branch does not stay for another */}
                      <Register key={branchId} branchId={branchId} part={part} />
                    </Suspense>
                  ) : loading ? (
                    <SkeletonLines />
                  ) : (
                    <EmptyState title={t('haccp.selectBranch')}>{t('haccp.closedBranch')}</EmptyState>
                  )}
                </TabPanel>
              )
            })}
          </Opening>
        </Tabs>
      )}
    </>
  )
}
