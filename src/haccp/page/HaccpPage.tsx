import { Suspense, useState } from 'react'
import { useSearchParams } from 'react-router'
import { useLanguage } from '@/core/texts'
import { EmptyState, PageHeader, Select, SkeletonLines, TabPanel, Tabs } from '@/core/ui'
import { registerNames, registers, type RegisterName } from './registers'
import { useChosenBranch } from './useChosenBranch'

/** The food-safety registers of one branch. */
export default function HaccpPage() {
  const { t } = useLanguage()
  const [address] = useSearchParams()
  const { branches, loading, branchId, choose } = useChosenBranch()
  const [open, setOpen] = useState<RegisterName>(
    () => registerNames.find((name) => name === address.get('tab')) ?? registerNames[0]!,
  )
  return (
    <>
      <PageHeader title={t('haccp.title')}>
        <Select
          className="max-w-64 max-md:max-w-none"
          aria-label={t('haccp.selectBranch')}
          placeholder={t('haccp.selectBranch')}
          value={branchId || null}
          onValueChange={choose}
          options={branches.map(({ id, name }) => ({ value: id, label: name }))}
        />
      </PageHeader>
      {branches.length === 0 && !loading ? (
        <EmptyState title={t('haccp.noBranches')}>{t('haccp.noBranchesText')}</EmptyState>
      ) : (
        <Tabs
          aria-label={t('haccp.title')}
          value={open}
          onValueChange={setOpen}
          tabs={registerNames.map((name) => ({ value: name, label: t(registers[name].label) }))}
        >
          {registerNames.map((name) => {
            const { Register } = registers[name]
            return (
              <TabPanel key={name} value={name} className="mt-5">
                <Suspense fallback={<SkeletonLines />}>
                  {/* what one typed for a branch does not stay for another */}
                  <Register key={branchId} branchId={branchId} />
                </Suspense>
              </TabPanel>
            )
          })}
        </Tabs>
      )}
    </>
  )
}
